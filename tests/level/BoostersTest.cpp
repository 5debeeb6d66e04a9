/*
 * Uses boosters as a player would, by pressing their buttons and touching the board, and checks
 * the stock, the board and the requests to the server. The fixture enters a level with three boxes
 * in its third row and answers requests itself from a prepared reply. Choose selects a booster,
 * Touch aims it at a cell, and Run or Settle lets it do its work. The last test needs no level and
 * works out when a flying arrow passes each cell.
 */
#include "LevelGame.h"
#include "engine/input/Input.h"
#include "engine/ui/widgets/Button.h"
#include "foundation/widgets/CameraSprites.h"
#include "level/boosters/GameBoostersController.h"
#include "level/boosters/LineBooster.h"
#include "playerdata/PlayerDataPorts.h"

namespace {

using namespace game;
using engine::Vec2;
using testing::ElementsAre;
using testing::IsEmpty;

struct Boosters : LevelGame {
    std::vector<std::string> asked;
    std::string reply = R"({"Code":200})";

    Boosters() {
        UserData player;
        player.gameLevel = 20;
        UserDataManager::Instance().SetUserData(player);
        // The goal of 99 red chips is far more than a test collects, so the level stays open.
        Enter(Rows({"ggggg", "*****", "*bbb*", "*****"}, {{GameItem::ColorChip, ItemColor::Red, 99}}));
        auto& post = PlayerDataPorts::Instance().post;
        post = [this](const Request& request, const PlayerDataPorts::Answer& answer) {
            // Takes for granted that a request has at least one field, as those for boosters do.
            asked.push_back(request.name + " " + request.fields.front().second.Text());
            answer(reply);
        };
    }

    static GameBoostersController& Controller() { return *GameBoostersController::Instance(); }
    static const UserBoosters& Stock() { return *UserDataManager::UserData().boosters; }
    engine::Button& ButtonOf(const std::string& name) { return *world.FindByName(name)->Get<engine::Button>(); }
    void Choose(const std::string& name) {
        ButtonOf(name).Click();
        Run(0.05f);
    }
    // Goes from the cell to the world and through the camera to the screen, so the touch takes the
    // same way as a finger's.
    void Touch(int x, int y) {
        Vec2 place = Field().ToWorld(Field().Data().GetCellByCoords(x, y)->position);
        world.Get<engine::Input>().ClickAt(MainCamera(world)->WorldToScreen(place));
        Run(0.05f);
    }
    static size_t Boxes() {
        return std::ranges::count(Field().Data().itemsData, GameItem::BlockerStatic, &ItemData::gameItem);
    }
};

TEST_F(Boosters, TheHammerBreaksOneThingAndIsSpentWhenItStrikes) {
    reply = R"({"Code":500})";
    Choose("Hummer");
    EXPECT_EQ(Controller().SelectedBooster(), BoosterType::Hammer);
    // While one booster is chosen, the others can't be pressed.
    EXPECT_FALSE(ButtonOf("Hand").interactable);
    Touch(3, 3);
    EXPECT_TRUE(Controller().BoosterActivated());
    // The touch alone costs nothing; the hammer leaves the stock when it strikes, within the
    // following second.
    EXPECT_EQ(Stock().hammerBooster, 3);
    Run(1);
    EXPECT_EQ(Stock().hammerBooster, 2);
    Settle();
    // One of the three boxes is gone, and using a booster hasn't counted as a move.
    EXPECT_EQ(Boxes(), 2u);
    EXPECT_EQ(Level().progress.MovesDone(), 0);
    EXPECT_TRUE(ButtonOf("Hand").interactable);
    // The server's refusal changes nothing here.
    EXPECT_THAT(asked, ElementsAre("use_booster 0"));
    EXPECT_EQ(UserDataManager::Instance().gameCounters.useHammer, 1);
}

TEST_F(Boosters, TheBowClearsItsRowAndTheSawItsColumn) {
    Choose("Rake");
    // The first cell of the row holds no box, so all three must be broken by the flight along the
    // row.
    Touch(1, 3);
    EXPECT_EQ(Controller().SelectedBooster(), BoosterType::None);
    Run(2);
    Settle();
    EXPECT_EQ(Boxes(), 0u);
    // The first letter is the Cyrillic Es, as in the object's name; a Latin C would find nothing.
    Choose("\u0421hainsaw");
    Touch(1, 3);
    Run(2.5f);
    Settle();
    EXPECT_THAT(asked, ElementsAre("use_booster 2", "use_booster 3"));
}

TEST_F(Boosters, APressBesideTheBoardPutsItBackAndTheButtonsWaitForTheFinger) {
    Choose("Hummer");
    auto& input = world.Get<engine::Input>();
    // Pressed but not released: the choice is dropped at once, while the buttons stay off until
    // the pointer goes up.
    input.PressPointer({1, 1});
    Run(0.1f);
    EXPECT_EQ(Controller().SelectedBooster(), BoosterType::None);
    EXPECT_FALSE(ButtonOf("Hummer").interactable);
    input.ReleasePointer();
    Run(0.1f);
    EXPECT_TRUE(ButtonOf("Hummer").interactable);
    EXPECT_THAT(asked, IsEmpty());
    EXPECT_EQ(Stock().hammerBooster, 3);
}

TEST_F(Boosters, TheHandAsksFirst) {
    Choose("Hand");
    ASSERT_TRUE(world.FindByName("ReshuffleButton"));
    // Closes the question without using the hand, so the stock still holds three when it is chosen
    // again.
    ButtonOf("Around").Click();
    EXPECT_FALSE(world.FindByName("ReshuffleButton"));
    world.Get<engine::Input>().ClickAt({1, 1});
    Run(0.1f);
    Choose("Hand");
    ButtonOf("ReshuffleButton").Click();
    // Unlike the hammer, the hand is spent as soon as the player agrees, before the shuffle
    // begins.
    EXPECT_EQ(Stock().handBooster, 2);
    Run(0.5f);
    EXPECT_TRUE(Field().shuffle.shuffleInProcess);
}

TEST_F(Boosters, AMissingOneIsOfferedForAFilmUntilThePlayerPays) {
    auto& ads = AdsPort::Instance();
    ads.rewardedAvailable = [](VideoAdPlacement) { return true; };
    ads.showRewarded = [](VideoAdPlacement, const auto& done) { done(true); };
    // Makes the game look again at what it can offer. Nothing is missing yet, so an available film
    // alone brings no button.
    ads.rewardedChanged(VideoAdPlacement::Meta);
    EXPECT_FALSE(world.FindByName("RewardedBooster"));
    UserDataManager::UserData().boosters->verticalLineBooster = 0;
    ads.rewardedChanged(VideoAdPlacement::Meta);
    ASSERT_TRUE(world.FindByName("RewardedBooster"));
    Run(0.1f);

    Choose("RewardedBooster");
    Run(0.5f);
    ASSERT_EQ(Screens::Instance().CurrentScreen(), ScreenType::RewardedVideoBoosterScreen);
    // Has to be set before the click, as the film ends at once here and the new stock of 1 comes
    // from this reply.
    reply = R"({"Code":200,"UserBoosters":{"VerticalLineBooster":1}})";
    ButtonOf("WatchButton").Click();
    EXPECT_EQ(Stock().verticalLineBooster, 1);
    EXPECT_THAT(asked, ElementsAre("rewarded_video_booster 3"));
    Run(1);
    EXPECT_FALSE(world.FindByName("RewardedBooster"));
    UserDataManager::UserData().paymentsData.emplace_back();
    ads.rewardedChanged(VideoAdPlacement::Meta);
    EXPECT_FALSE(world.FindByName("RewardedBooster"));
}

TEST(LineFlight, ACellIsHitAsTheArrowPassesItAndTheLastOnesTogether) {
    CellData cells[4];
    CellList line;
    for (int i = 0; i < 4; ++i) {
        cells[i].position = {static_cast<float>(i), 0};
        line.push_back(&cells[i]);
    }
    // The arrow covers 3.5 in a time of 7, so 2 for each unit of length. The cell at 0 is 1 from
    // the start and is hit at 2, the next at 4. The one at 3 lies behind the target and shares the
    // time of the cell before it.
    LineFlight flight{{-1, 0}, {2.5f, 0}, 0, 7, engine::Curve("0:0:1 1:1:1")};
    auto times = PassTimes(flight, line, true);
    EXPECT_NEAR(times[0], 2, 0.15f);
    EXPECT_NEAR(times[1], 4, 0.15f);
    EXPECT_EQ(times[3], times[2]);
    flight.target = {-0.5f, 0}; // reaches none
    // When no cell is passed, all of them are hit at the end of the flight.
    EXPECT_EQ(PassTimes(flight, line, true), std::vector<float>(4, 7));
}

} // namespace

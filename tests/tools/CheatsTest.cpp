/*
 * Types console commands as a developer would and checks both the text they return and the
 * requests they send. The fixture replaces the port to the server with a function that writes
 * every request down as one line and answers at once with a prepared reply. Tests set that reply
 * first, run a command, then look at the noted requests or at the player's record. The record, the
 * rule cache and the port are shared singletons, so the fixture sets them up anew for each test.
 */
#include <gmock/gmock.h>

#include "engine/platform/LogCapture.h"
#include "level/LevelHandover.h"
#include "playerdata/PlayerDataPorts.h"
#include "playerdata/UserDataManager.h"
#include "playerdata/apicore/XMLUtil.h"
#include "playerdata/rewards/PendingRewards.h"
#include "tools/cheats/CheatController.h"
#include "tools/cheats/ConsoleCommands.h"

namespace {

using namespace game;
using testing::ElementsAre;
using testing::IsEmpty;

// A developer with a server that notes what it is asked.
struct Cheats : testing::Test {
    engine::World world{engine::Headless, 1};
    std::vector<std::string> asked;
    // A failure by default, so a test that looks only at requests doesn't have the record changed
    // by an answer.
    std::string reply = R"({"Code":500})";

    Cheats() {
        // The function holds this fixture by pointer, so it must be replaced before a command is
        // run after the fixture is gone; the next fixture does so in its constructor.
        PlayerDataPorts::Instance().post = [this](const Request& request, const PlayerDataPorts::Answer& answer) {
            std::string line = request.name;
            for (const auto& [name, value] : request.fields) line += " " + name + "=" + value.Text();
            asked.push_back(line);
            // The answer comes inside the call, so its effects are in place when Type returns.
            answer(reply);
        };
        UserDataManager::Instance().SetUserData({});
        // Two levels are the whole game here, which makes 2 the highest level a command can ask
        // for.
        XMLUtil::AddToCache("movesData", R"(<Moves><Moves Id="1" Moves="20"/><Moves Id="2" Moves="20"/></Moves>)");
    }
    ~Cheats() override { XMLUtil::ClearCache(); }

    static std::string Type(std::string_view line) { return ConsoleCommands::RunLine(line); }
    static UserData& Player() { return UserDataManager::UserData(); }
};

TEST_F(Cheats, CommandsAskTheServerWithTheirWords) {
    // Typed words are turned into what the server expects. Win stacks are held between 0 and 3, so
    // 7 becomes 3 and -2 becomes 0. Boosters are numbered from 1 for the developer and from 0 in
    // the request. Minutes become milliseconds, so 2 is sent as 120000. A highest level of 1 is
    // sent as level 2, the one after it.
    const std::tuple<const char*, const char*, const char*> rows[] = {
        {"SetWinStack 7", "Done", "cheat_charge winStack=3"},
        {"SetWinStack -2", "Done", "cheat_charge winStack=0"},
        {"AddGold 50", "50 gold added", "cheat_add_money moneyAmount=50"},
        {"RemoveEndlessStartBooster 1", "Endless start booster 0 removed",
         "remove_endless_start_booster boosterIndex=0"},
        {"GiveEndlessStartBooster3 5", "Endless start booster 3 given",
         "give_endless_start_booster minutes=5 boosterIndex=2"},
        {"SetEventDuration FunTime 2", "Done", "cheat_set_event_duration eventId=FunTime duration=120000"},
        {"CompleteEvent FunTime", "Done", "cheat_set_event_duration eventId=FunTime duration=5000"},
        {"EventSetPlace \"FunTime\" 3", "Place in FunTime set",
         "cheat_set_event_place eventId=FunTime place=0 minScore=0 maxScore=0"},
        {"AddWildWestAmount", "Очки добавлены", "cheat_add_event_points eventId=HighSpeedExpress amount=0"},
        {"StartSeasonPass", "Сизонпас начат", "cheat_start_season_pass duration=300000"},
        {"StartSeasonPass 60000", "Сизонпас начат", "cheat_start_season_pass duration=60000"},
        {"SetUserGameMaxLevel 1", "", "cheat_set_user_game_level levelNumber=2"}};
    for (const auto& [line, says, asks] : rows) {
        // The list outlives a row, and ElementsAre expects exactly one request.
        asked.clear();
        EXPECT_EQ(Type(line), says);
        EXPECT_THAT(asked, ElementsAre(asks)) << line;
    }
}

// A refusal comes in two ways: as a returned text, or as a CommandError when the line itself
// cannot be carried out, such as a word for a number or an unknown command. In both cases no
// request may have left.
TEST_F(Cheats, CommandsThatCannotBeDoneChangeNothing) {
    EXPECT_EQ(Type("AddGold"), "Amount is required!");
    EXPECT_EQ(Type("StartEvent FunTime"), "Event Id and duration in min required.");
    EXPECT_EQ(Type("SetUserGameLevel 3"), "") << "there are two levels";
    EXPECT_EQ(Type("AddEventEntity none 3"), "EventEntityType none не действительный!");
    EXPECT_EQ(Type("AddEventEntity bonusinit 0"), "Требуется количество больше 0!");
    EXPECT_EQ(Type("ShowPopup none"), "Тип попапа none не действительный!");
    EXPECT_THROW(Type("AddGold many"), CommandError);
    EXPECT_THROW(Type("AddSeasonPassSticks 5"), CommandError);
    EXPECT_THROW(Type("MakeCoffee"), CommandError);
    EXPECT_THAT(asked, IsEmpty());
}

TEST_F(Cheats, StartBonusesAreChosenForTheNextLevel) {
    EXPECT_EQ(Type("SetStartBonuses 2 true"), "1:False 2:True 3:False");
    EXPECT_EQ(Type("SetStartBonuses 4 true"), "Bonuses number is wrong (1-3 needed)");
}

TEST_F(Cheats, AnAnswerReplacesItsPartOfTheRecord) {
    reply = R"({"Code":200,"Content":{"MoneyAmount":77}})";
    Type("AddGold 7");
    EXPECT_EQ(Player().wallet->moneyAmount, 77);
    // The code decides, not the content: with 500 the amount of 1 must be ignored and 77 stay.
    reply = R"({"Code":500,"Content":{"MoneyAmount":1}})";
    Type("AddGold 7");
    EXPECT_EQ(Player().wallet->moneyAmount, 77);

    // Content may also be a string with JSON in it, and the events inside are such a string once
    // more, so two layers have to be unwrapped before FunTime is found.
    reply = R"({"Code":200,"Content":"{\"UserEventsJson\":\"[{\\\"Id\\\":\\\"FunTime\\\"}]\"}"})";
    Type("StartEvent FunTime 5");
    EXPECT_TRUE(UserDataManager::Instance().GetUserEvent("FunTime"));

    engine::LogCapture log;
    // A good code with content that is no JSON must leave the record as it was.
    reply = R"({"Code":200,"Content":"what?"})";
    Type("AddGold 7");
    EXPECT_EQ(Player().wallet->moneyAmount, 77);
}

TEST_F(Cheats, NewSticksFlyToTheSeasonPass) {
    // The record goes from 10 sticks to the 15 of the answer, and the 5 between them wait as a
    // reward to be shown.
    Player().userSeasonPass.emplace().magicSticks = 10;
    reply = R"({"Code":200,"Content":{"MagicSticks":15}})";
    Type("AddSeasonPassSticks 5 false");
    EXPECT_EQ(PendingRewards::Instance().GetEventEntityAmount("SeasonPass"), 5);
}

TEST_F(Cheats, ANewLevelIsFollowedByTheEvents) {
    reply = R"({"Code":200,"Content":{}})";
    Type("SetUserGameLevel 2");
    // The order counts: the events are asked for after the level has been set.
    EXPECT_THAT(asked, ElementsAre("cheat_set_user_game_level levelNumber=2", "cheat_events_update"));
    EXPECT_EQ(Player().gameLevel, 2);
    EXPECT_EQ(Player().userMetaGameData->lastSeenPoint, 2);
}

TEST_F(Cheats, DevelopersSwitchTheWinStreak) {
    auto& level = LevelHandover::Instance();
    Player().gameLevel = 14;
    EXPECT_FALSE(level.StackBonusesAvailable(Player()));
    // Level 14 alone is not enough for the bonuses; the override makes them available, and the
    // other switch below wins even while the override is still on.
    level.stackBonusOverrideByCheat = true;
    EXPECT_TRUE(level.StackBonusesAvailable(Player()));
    level.stackBonusDisableByCheat = true;
    EXPECT_FALSE(level.StackBonusesAvailable(Player()));
}

} // namespace

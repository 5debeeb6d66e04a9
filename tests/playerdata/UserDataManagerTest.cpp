/*
 * Runs UserDataManager and its neighbours against a pinned clock, with functions in
 * PlayerDataPorts standing in for the server. A record comes in whole through SetUserData or in
 * parts through a server reply. SetUserData alone calls no listener that is already there;
 * SendDataUpdatedEvent does, and so does a successful reply. The other tests read the record back
 * through boosters, events, settings, ads and purchases. Game data is XML put into a cache that
 * outlives a test, so the fixture empties it.
 */
#include <gmock/gmock.h>

#include "engine/fields/JsonFields.h"
#include "engine/platform/LogCapture.h"
#include "foundation/BuildConfiguration.h"
#include "foundation/events/EventBus.h"
#include "foundation/events/Events.h"
#include "playerdata/PlayerDataPorts.h"
#include "playerdata/PurchasedRewards.h"
#include "playerdata/UserDataManager.h"
#include "playerdata/apicore/TimeUtil.h"
#include "playerdata/apicore/XMLUtil.h"
#include "playerdata/apicore/api/APIPaths.h"
#include "playerdata/apicore/api/LevelReplies.h"
#include "playerdata/requests/Ask.h"
#include "playerdata/rewards/PendingRewards.h"

namespace {

using namespace game;
using testing::ElementsAre;

constexpr int64_t now = 1'741'176'000'000;

class Counter : public UserDataUpdateListener {
public:
    void UserDataUpdated(const UserData& userData) override {
        levels.push_back(userData.gameLevel);
        if (whenCalled) whenCalled();
    }
    std::vector<int> levels;
    std::function<void()> whenCalled;
};

// Pins the time to now, so that end times can be tested to the millisecond, and notes every
// request as its name, followed by the text of its first field if it has one.
class Manager : public testing::Test {
protected:
    Manager() {
        TimeUtil::SetUtcSource([] { return now; });
        ports.post = [this](const Request& request, const auto&) {
            requests.push_back(request.name + (request.fields.empty() ? "" : " " + request.fields[0].second.Text()));
        };
    }
    // The time source and the XML cache are static. Left in place, they would leak into the next
    // test.
    ~Manager() override {
        TimeUtil::SetUtcSource({});
        XMLUtil::ClearCache();
    }

    engine::World world{engine::Headless, 1};
    UserDataManager& manager = UserDataManager::Instance();
    PlayerDataPorts& ports = PlayerDataPorts::Instance();
    std::vector<std::string> requests;
};

TEST_F(Manager, ListenersHearOfThePlayerWhileTheyAreEnabled) {
    engine::Object& object = world.Create("counter");
    auto& counter = object.Add<Counter>();
    manager.SendDataUpdatedEvent();
    EXPECT_TRUE(counter.levels.empty()); // nobody has logged in
    manager.SetUserData({.gameLevel = 5});
    EXPECT_TRUE(counter.levels.empty());
    manager.SendDataUpdatedEvent();
    object.SetActive(false);
    manager.userData.gameLevel = 6;
    manager.SendDataUpdatedEvent();
    object.SetActive(true);
    // Three sends give two entries: the first came before there was a player, and the change to 6
    // made while the object was inactive is heard once, neither lost nor doubled.
    EXPECT_THAT(counter.levels, ElementsAre(5, 6));
}

TEST_F(Manager, ListenersMayEndEachOther) {
    manager.SetUserData({});
    auto& first = world.Create("first").Add<Counter>();
    auto& second = world.Create("second").Add<Counter>();
    // The first listener destroys the second in the middle of a send, so the manager must not go
    // on to call a listener that has ended since the send began.
    first.whenCalled = [&] { second.Owner().DestroyNow(); };
    // Counted here because adding a listener to a known player may already have called it; only
    // the send below matters.
    size_t heard = second.levels.size();
    manager.SendDataUpdatedEvent();
    EXPECT_EQ(second.levels.size(), heard);
    manager.SendDataUpdatedEvent();
}

TEST_F(Manager, EventsAreFoundByTheirIds) {
    UserData player;
    // B comes twice. The later entry wins but keeps the place of the earlier one, which gives
    // savedPlace 2 and the order B, A. An event whose endTime equals now has ended, one at now + 1
    // has not, and C is not active by default.
    player.SetUserEvents({{.id = "B", .state = EventState::Active, .endTime = now},
                          {.id = "A", .state = EventState::Active, .endTime = now + 1},
                          {.id = "C"},
                          {.id = "B", .state = EventState::Active, .savedPlace = 2, .endTime = now}});
    int resets = 0;
    ports.resetEventsCache = [&] { ++resets; };
    int ready = 0;
    UniversalEventBus::EventBus().Subscribe<UserDataReadyEvent>(manager, [&](const auto&) { ++ready; });
    manager.SetUserData(player);
    EXPECT_EQ(resets, 1);
    EXPECT_EQ(ready, 1);
    EXPECT_EQ(manager.GetUserEvent("B")->savedPlace, 2);
    EXPECT_FALSE(manager.GetUserEvent("b"));
    EXPECT_THAT(manager.GetActiveEvents(), ElementsAre("B", "A"));
    EXPECT_THAT(manager.GetActiveAndNotEndEvents(), ElementsAre("A"));
}

TEST_F(Manager, UnreadableEventsOfAServerAreNoEvents) {
    engine::LogCapture log;
    UserEvents events;
    // The list is JSON text inside the record and is cut off here. It has to fail by itself, both
    // inside a whole record and when set alone, and leave the level at 5.
    events.userEventsJson = "[{";
    manager.SetUserData({.gameLevel = 5, .userEvents = events});
    manager.SetUserEvents(events, false);
    EXPECT_TRUE(manager.Events().empty() && manager.userData.GetUserEvents().empty());
    EXPECT_EQ(manager.userData.gameLevel, 5);
    EXPECT_TRUE(log.Has("unreadable lists"));
}

TEST_F(Manager, BoostersOpenWithTheLevels) {
    std::pair<BoosterType, int> cases[] = {{BoosterType::Hammer, 8},
                                           {BoosterType::Hand, 14},
                                           {BoosterType::VerticalLine, 17},
                                           {BoosterType::HorizontalLine, 19}};
    // Tries both sides of each threshold: the hammer is locked at level 7 and open at level 8.
    for (auto [type, level] : cases) {
        manager.userData.gameLevel = level - 1;
        EXPECT_FALSE(manager.boosters.BoosterUnlocked(type));
        manager.userData.gameLevel = level;
        EXPECT_TRUE(manager.boosters.BoosterUnlocked(type));
    }
    manager.userData.gameLevel = 6;
    EXPECT_FALSE(manager.boosters.StartBonusesUnlocked(0));
    EXPECT_TRUE(manager.boosters.StartBonusesUnlocked(3));
    // Forcing opens start bonus 0 below its level, and taking the force back locks it again, so
    // the flag leaves nothing behind in the record.
    manager.boosters.SetBoostersForceUnlocked(true);
    EXPECT_TRUE(manager.boosters.StartBonusesUnlocked(0));
    manager.boosters.SetBoostersForceUnlocked(false);
    EXPECT_FALSE(manager.boosters.StartBonusesUnlocked(0));

    manager.userData.boosters->handBooster = 0;
    manager.UseBooster(BoosterType::Hand);
    // Use is not stopped at zero: 0 less one is -1.
    EXPECT_EQ(manager.boosters.GetBoosterAmount(BoosterType::Hand), -1);
    EXPECT_EQ(manager.boosters.GetBoosterAmount(BoosterType::None), 0);
    manager.userData.boosters->endlessStartBooster2EndTime = now + 1;
    // Bonuses are counted from 0 but the fields from 1, so index 1 reads
    // endlessStartBooster2EndTime. An index without a field, such as 7, is not endless.
    EXPECT_TRUE(manager.boosters.StartBonusIsEndless(1));
    EXPECT_FALSE(manager.boosters.StartBonusIsEndless(0) || manager.boosters.StartBonusIsEndless(7));
}

TEST_F(Manager, SaysWhatThePlayerMayDo) {
    UserData& player = manager.userData;
    // The text holds one flag for each day. A bonus needs both a 1 somewhere in it and level 23.
    player.dailyBonus->dailyBonusReadyRewards = "0,1,0,0,0,0,0";
    player.gameLevel = 22;
    EXPECT_FALSE(manager.DailyBonusAvailableForTake());
    player.gameLevel = 23;
    EXPECT_TRUE(manager.DailyBonusAvailableForTake());
    player.dailyBonus->dailyBonusReadyRewards = "0,0,0,0,0,0,0";
    EXPECT_FALSE(manager.DailyBonusAvailableForTake());

    EXPECT_TRUE(manager.InterstitialAdAvailable());
    // Any payment ends the interstitial ads.
    player.userStat->payAmount = 1.99f;
    EXPECT_FALSE(manager.InterstitialAdAvailable());

    manager.maxMetaLevel = 2;
    EXPECT_TRUE(manager.NextMetaLevelAvailable());
    player.metaLevel = 2;
    EXPECT_FALSE(manager.NextMetaLevelAvailable());

    // A level can be run only if the moves data has an entry with its number; here that is level 1
    // alone.
    XMLUtil::AddToCache("movesData", "<Moves><Moves Id='1'/></Moves>");
    EXPECT_TRUE(UserDataManager::LevelCanBeRun({.gameLevel = 1}));
    EXPECT_FALSE(UserDataManager::LevelCanBeRun({.gameLevel = 2}));
}

TEST_F(Manager, ReportsSettingsAndSticksOnce) {
    ports.currentLanguage = [] { return std::string("ru"); };
    std::string language;
    ports.setLanguage = [&](const std::string& chosen) { language = chosen; };
    manager.UpdateUserSettings();
    // The settings hold no language yet, so there is nothing to apply. Sending them first stores
    // the current language, and the next update passes on "ru".
    EXPECT_EQ(language, "");
    manager.SendUserSettings();
    manager.UpdateUserSettings();
    EXPECT_EQ(language, "ru");
    manager.userData.userSeasonPass = UserSeasonPass{.magicSticks = 3};
    manager.UpdateLastShowedSeasonPass();
    // The second call finds the pass already marked as shown and sends no request.
    manager.UpdateLastShowedSeasonPass();
    EXPECT_THAT(requests, ElementsAre(testing::StartsWith(R"(update_user_settings {"Id":0,"Lang":"ru")"),
                                      "update_lase_showed_season_pass"));
}

TEST_F(Manager, AnotherAccountBringsWhatItHas) {
    // A null in the JSON leaves the default settings in place, so code that reads them needs no
    // check.
    auto player = engine::ReadJson<UserData>(R"({"Id":12,"UserHash":"key","Settings":null})", "player");
    manager.SetUserData(player);
    EXPECT_EQ(manager.Settings().soundEnabled, 1);
    EXPECT_EQ(manager.UserId(), "12");
    EXPECT_EQ(manager.UserHash(), "key");
    EXPECT_EQ(UserDataManager::Platform(), "PC");
    BuildConfiguration::Instance().platformMode = PlatformMode::MOBILE;
    EXPECT_EQ(UserDataManager::Platform(), "ANDROID");
}

TEST_F(Manager, ABoughtPackFliesIntoTheCounters) {
    XMLUtil::AddToCache("bankData", R"(<BankData><Item Id="pack"><Reward Reward="Gold" Amount="100"/>
        <Reward Reward="SpinPoint" Amount="2"/></Item><Item Id="seasonpass1"><Reward Amount="1"/></Item></BankData>)");
    XMLUtil::AddToCache("offersData", R"(<OffersData><Offer OfferID="Start"><OfferPacks><Pack ProductID="other"/>
        <Pack ProductID="offerpack"><Reward Reward="BoosterHand" Amount="3"/></Pack></OfferPacks></Offer></OffersData>)");
    int gold = 0;
    ports.reportGold = [&](int count, int, std::string_view) { gold += count; };
    // The reward of this item names no type and adds nothing to the pending ones.
    PurchasedRewards::GivePurchasedRewardFromServer("seasonpass1");
    PurchasedRewards::GivePurchasedRewardFromServer("pack");
    PurchasedRewards::GivePurchasedRewardFromServer("offerpack");
    auto& pending = PendingRewards::Instance();
    // This counts kinds, not pieces: 100 gold, 2 spin points and 3 hand boosters make 3. The hand
    // boosters come from the offers, where a pack is found by its ProductID.
    EXPECT_EQ(pending.RewardsAmount(), 3);
    EXPECT_EQ(pending.GetRewardAmount(RewardType::SpinPoint), 2);
    EXPECT_EQ(pending.GetRewardAmount(RewardType::BoosterHand), 3);
    EXPECT_EQ(gold, 100);
    engine::LogCapture log;
    PurchasedRewards::GivePurchasedRewardFromServer("unknown");
    EXPECT_TRUE(log.Has("Not bank data for sku: unknown"));
}

TEST(GameCounters, TriesOutliveTheLevelButNotTheMap) {
    GameCounters counters;
    std::string text = counters.ToString();
    EXPECT_TRUE(text.starts_with("buyHammer: 0\n") && text.ends_with("\nstart time: 0"));
    // 25 line breaks make 26 lines, as the last line has no break after it.
    EXPECT_EQ(std::ranges::count(text, '\n'), 25);
    counters.tryCount = 2;
    counters.chipOrange = 4;
    // Starting a level clears the chips and keeps the tries; the start time drops its fraction, so
    // 7.9 becomes 7. ResetCounters clears the tries too.
    counters.ResetStartLevelCounters(20, 7.9f);
    EXPECT_EQ(counters.ToString().substr(0, 45), "buyHammer: 0\nbuyHand: 0\nstartingStep: 20\nstep");
    EXPECT_EQ(counters.chipOrange, 0);
    EXPECT_EQ(counters.tryCount, 2);
    EXPECT_EQ(counters.startTime, 7);
    counters.ResetCounters(0, 8);
    EXPECT_EQ(counters.tryCount, 0);
}

// What the server said, and what became of it.
TEST_F(Manager, AnAnswerGoesToTheRecordThenToTheAskerThenToAllWhoShowThePlayer) {
    std::string answer, story;
    // The reply arrives inside the call to post, so story is complete when ask returns it and
    // empties it for the next question.
    ports.post = [&](const Request&, const auto& reply) { reply(answer); };
    manager.SetUserData({.gameLevel = 5});
    auto& counter = world.Create("counter").Add<Counter>();
    counter.whenCalled = [&] { story += " told"; };
    auto ask = [&] {
        Ask<APILevelCompleteMessage>(
            {APIPaths::LEVEL_COMPLETE}, counter,
            [&](const auto& reply) {
                story += " coins " + std::to_string(manager.userData.wallet->moneyAmount) + " rewards " +
                         std::to_string(reply.rewards.size());
            },
            [&](const APIReply& reply) { story += " failed " + std::to_string(reply.code); });
        return std::exchange(story, "");
    };
    answer = R"({"Code":200,"GameLevel":6,"Wallet":{"MoneyAmount":70},"Rewards":[{"rewardAmount":70}]})";
    // The asker already sees 70 coins in the record, and the listeners are told last. Swapping
    // these steps would show old amounts.
    EXPECT_EQ(ask(), " coins 70 rewards 1 told");
    EXPECT_EQ(counter.levels.back(), 6);
    EXPECT_TRUE(manager.userData.boosters) << "what is not in the reply stays";

    engine::LogCapture log;
    // A body that is not JSON reaches the asker as code 505, and its text stays out of the log.
    answer = "<html>Bad gateway</html>";
    EXPECT_EQ(ask(), " failed 505");
    EXPECT_FALSE(log.Has("gateway"));
    // A failed reply changes nothing, even if it carries a wallet: the 70 coins stay, and no
    // listener is told.
    answer = R"({"Code":501,"Wallet":{"MoneyAmount":1}})";
    EXPECT_EQ(ask(), " failed 501");
    EXPECT_EQ(manager.userData.wallet->moneyAmount, 70);

    answer = R"({"Code":200,"Wallet":{"MoneyAmount":90}})";
    ports.post = [&](const Request&, const auto& reply) {
        // The asker ends before its answer comes. The record must still take the 90 coins, but the
        // callbacks belong to the asker and are dropped.
        counter.Owner().DestroyNow();
        reply(answer);
    };
    EXPECT_EQ(ask(), "") << "nobody is called any more";
    EXPECT_EQ(manager.userData.wallet->moneyAmount, 90);
}

} // namespace

/*
 * Checks how a player's data is read, written, repaired and copied, together with the small
 * records inside it. Text goes through ReadJson into UserData, where missing parts get their
 * defaults, and FillAbsent afterwards repairs what the text set to null or too low. Events, offer
 * slots and given chest rewards are kept as JSON text inside their records, so their getters and
 * setters convert on the way. The exact texts matter: they fix field names, field order and enums
 * written as numbers.
 */
#include <gmock/gmock.h>

#include "engine/fields/JsonFields.h"
#include "playerdata/apicore/player/UserChestLevels.h"
#include "playerdata/apicore/player/UserData.h"

namespace {

using namespace game;
using engine::ReadJson;
using engine::WriteJson;
using testing::ElementsAre;

TEST(UserData, AnEmptyTextIsANewPlayer) {
    auto player = ReadJson<UserData>("{}", "player");
    EXPECT_EQ(player.gameLevel, 1);
    EXPECT_EQ(player.wallet->moneyAmount, 3000);
    EXPECT_EQ(player.boosters->verticalLineBooster, 3);
    EXPECT_EQ(player.userMetaGameData->lives, 3);
    // These parts stay absent for a new player, unlike the wallet or the boosters, so code has to
    // check for them before use.
    EXPECT_FALSE(player.userEvents || player.userMoneyEvents || player.userSeasonPass);
    std::string text = WriteJson(player);
    EXPECT_EQ(text, WriteJson(UserData{}));
    EXPECT_TRUE(text.starts_with(R"({"Id":0,"UserId":"","Asid":"","UserHash":null,"UserName":"","AvatarUrl":"",)"
                                 R"("MetaLevel":1,"GameLevel":1,"Settings":{"Id":0,"Lang":"","SoundEnabled":1,)"
                                 R"("SoundVolume":1.0,)"))
        << text;
}

TEST(UserData, NullLeavesAPartAbsentUntilItIsFilled) {
    // An explicit null removes the default wallet, while the unknown key $type is skipped without
    // an error.
    auto player = ReadJson<UserData>(R"({"Wallet":null,"$type":"x","FortuneWheel":{"SpinsAmount":2}})", "player");
    EXPECT_FALSE(player.wallet);
    player.FillAbsent();
    EXPECT_EQ(player.wallet->moneyAmount, 3000);
    // Filling touches absent parts alone, so the 2 spins read from the text survive.
    EXPECT_EQ(player.fortuneWheel->spinsAmount, 2);
}

TEST(UserData, NobodyStandsBeforeTheFirstLevel) {
    auto player = ReadJson<UserData>(R"({"GameLevel":-5,"UserMetaGameData":{"LastSeenPoint":0}})", "player");
    // After this, levels and map points below 1 are raised to 1: -5 and 0 both end there.
    player.FillAbsent();
    EXPECT_EQ(player.gameLevel, 1);
    EXPECT_EQ(player.userMetaGameData->lastSeenPoint, 1);
}

TEST(UserData, EventsAreChangedByTheirFirstEntry) {
    UserData player;
    EXPECT_TRUE(player.GetUserEvents().empty());
    // The first event also creates the userEvents record, which a new player doesn't have.
    player.SetUserEvent({.id = "FunTime", .state = EventState::Active});
    EXPECT_EQ(player.userEvents->userEventsJson.Text(),
              R"([{"Id":"FunTime","State":1,"CurrentRewardIndex":0,"ShareCounter":0,"ActiveEventCounter":0,)"
              R"("SavedPlace":0,"EndTime":0,"EventOpponentsData":null}])");
    player.SetUserEvents({{.id = "A"}, {.id = "B"}, {.id = "A"}});
    // With A, B, A stored, the first A is replaced as a whole; the second keeps its place 0 and
    // nothing is appended.
    player.SetUserEvent({.id = "A", .savedPlace = 4});
    auto events = player.GetUserEvents();
    ASSERT_EQ(events.size(), 3u);
    EXPECT_EQ(events[0].savedPlace, 4);
    EXPECT_EQ(events[2].savedPlace, 0);
    // Ids are case-sensitive.
    EXPECT_FALSE(player.GetUserEvent("a"));
    // An object where a list belongs is an error, not an empty list.
    player.userEvents->userEventsJson = "{}";
    EXPECT_THROW(player.GetUserEvents(), engine::DataError);
}

TEST(UserData, ACopyLeavesBehindWhatBelongsToTheAccount) {
    UserData player;
    player.id = 5;
    player.userId = "account";
    player.userHash = "key";
    player.wallet = {.id = 6, .moneyAmount = 70, .crystalsAmount = 8};
    player.boosters->winStack = 3;
    player.userStat->payAmount = 1.99f;
    player.userSeasonPass = UserSeasonPass{.id = 9, .magicSticks = 10};
    player.userOffers = {{.id = 1, .offerId = "gold"}};
    player.paymentsData = {{.itemId = "pack", .paymentAmount = 2, .gameLevel = 3}};
    UserData copy = player.Copy();
    // Gold goes along, but crystals and the row ids don't.
    EXPECT_EQ(WriteJson(copy.wallet), R"({"Id":0,"MoneyAmount":70,"CrystalsAmount":0,"UserDataId":0})");
    EXPECT_EQ(copy.id, 0);
    EXPECT_EQ(copy.userId, "");
    // The hash is copied, although id and userId are cleared.
    EXPECT_EQ(copy.userHash, "key");
    EXPECT_EQ(copy.boosters->winStack, 0);
    EXPECT_EQ(copy.userStat->payAmount, 0);
    EXPECT_EQ(copy.userSeasonPass->magicSticks, 10);
    EXPECT_EQ(copy.userSeasonPass->id, 0);
    EXPECT_FALSE(copy.userEvents);
    EXPECT_EQ(copy.userOffers[0].offerId, "gold");
    EXPECT_EQ(copy.paymentsData[0].paymentAmount, 2);
    // A payment keeps its amount and loses the name of the item.
    EXPECT_EQ(copy.paymentsData[0].itemId, "");
}

TEST(UserOffer, SlotsAreMadeOnce) {
    // The argument isn't the number of slots: 3 makes one slot and 2 makes two.
    UserOffer one, two;
    one.CreateSlots(3);
    two.CreateSlots(2);
    EXPECT_EQ(one.slotsState, "[0]");
    EXPECT_EQ(two.slotsState, "[0,0]");
    two.SetSlotStates({SpecialOfferSlotState::Bought, SpecialOfferSlotState::Available});
    // Slots that exist are left alone, or a bought one would become available again.
    two.CreateSlots(2);
    EXPECT_THAT(two.GetSlotsStates(), ElementsAre(SpecialOfferSlotState::Bought, SpecialOfferSlotState::Available));
    EXPECT_TRUE(UserOffer{}.GetSlotsStates().empty());
}

TEST(UserChestLevels, KeysPointAtAChest) {
    // The chest changes at 4, 8 and 15 keys; at 15 it starts again from chest 0.
    std::pair<int, int> cases[] = {{3, 0}, {4, 1}, {7, 1}, {8, 2}, {14, 2}, {15, 0}};
    for (auto [keys, chest] : cases) EXPECT_EQ(UserChestLevels{.keysAmount = keys}.GetNextChestIndex(), chest) << keys;
    UserChestLevels levels;
    EXPECT_FALSE(levels.RewardTakeAvailable());
    levels.SetRewardForGiven({{RewardType::Gold, 5}});
    // Gold is written as its number, 0, and a stored reward is what makes a take available.
    EXPECT_EQ(levels.rewardForGiven, R"([{"reward":0,"rewardAmount":5}])");
    EXPECT_TRUE(levels.RewardTakeAvailable());
}

} // namespace

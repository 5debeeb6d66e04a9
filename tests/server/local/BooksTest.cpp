/*
 * Sends requests to the local server and checks what each one does to the player's record. Check
 * takes a table and gives each entry a fresh player: it writes the record as JSON before and after
 * the request and has ListChanges put the difference into words. The other tests call Ask directly
 * and let one player carry its state from request to request, with the fixture's now as the clock.
 * The last one keeps its own coin count and compares it with the wallet after each day.
 */
#include <nlohmann/json.hpp>

#include "playerdata/apicore/files/DailyBonusData.h"
#include "playerdata/apicore/files/MovesData.h"
#include "server/local/ServerFixture.h"

namespace game {

namespace {

using engine::Json;
using P = APIPaths;

// "MoneyAmount 1100, HandBooster 6": every field of the record that has another value now.
void ListChanges(const Json& before, const Json& after, std::string& changes) {
    // Walks the fields of after, so a field that has vanished goes unreported, and one that is new
    // is compared with null. The words come in the order of the written record, which the expected
    // texts must follow.
    for (const auto& [name, value] : after.items()) {
        const Json& old = before.contains(name) ? before[name] : Json();
        if (value == old) continue;
        // Descends only where both sides are objects and names inner fields without their parent.
        // An object that was null before is written out whole.
        if (value.is_object() && old.is_object()) {
            ListChanges(old, value, changes);
            continue;
        }
        // A changed array shows as a bare plus sign. dump keeps the quotes of a string, hence
        // those around [0] in the expected TakenRewards.
        changes += (changes.empty() ? "" : ", ") + name + " " + (value.is_array() ? "+" : value.dump());
    }
}

// One row of a table: before prepares the fresh player, then the request must answer with code and
// change just what changes says, which is nothing if the text is empty.
struct Entry {
    Request request;
    int code;
    std::string changes;
    std::function<void(UserData& player)> before = [](UserData&) {};
};

} // namespace

class Books : public ServerFixture {
protected:
    void Check(const std::vector<Entry>& entries) {
        for (const Entry& entry : entries) {
            player = {.id = 7};
            entry.before(player);
            // Written after the preparation, or the amount set by coins(3900) would itself be part
            // of the change.
            Json before = Json::parse(engine::WriteJson(player));
            EXPECT_EQ(Ask(entry.request).code, entry.code) << entry.request.name;
            std::string changes;
            ListChanges(before, Json::parse(engine::WriteJson(player)), changes);
            EXPECT_EQ(changes, entry.changes) << entry.request.name;
        }
    }
};

TEST_F(Books, WhatIsBoughtIsPaid) {
    auto coins = [](int amount) { return [amount](UserData& player) { player.wallet->moneyAmount = amount; }; };
    // A fresh player has 3000 coins and 3 of a booster. Booster 1 leaves 1100 coins and 3 + 3 = 6
    // pieces, so it costs 1900. Booster 3 costs 3900 and is refused with 501 until coins(3900)
    // provides exactly that.
    Check({
        {{P::BUY_BOOSTER, {{"booster", 1}}}, 200, "MoneyAmount 1100, HandBooster 6"},
        {{P::BUY_BOOSTER, {{"booster", 3}}}, 501, ""},
        {{P::BUY_BOOSTER, {{"booster", 3}}}, 200, "MoneyAmount 0, VerticalLineBooster 6", coins(3900)},
        {{P::BUY_START_BONUS, {{"start_bonus_index", 2}}}, 200, "MoneyAmount 1100, StartBonuses3Amount 6"},
        {{P::BUY_START_BONUS, {{"start_bonus_index", 5}}}, 200, ""},
        {{P::BUY_START_BONUS, {{"start_bonus_index", 0}}}, 501, "", coins(899)},
        {{P::BUY_CONTINUE_MOVES, {{"continue_counter", 0}}}, 200, "MoneyAmount 2100"},
        {{P::BUY_CONTINUE_MOVES, {{"continue_counter", 5}}}, 501, ""},
        {{P::BUY_LIVES},
         200,
         "MoneyAmount 2100, Lives 3",
         [](UserData& player) { player.userMetaGameData->lives = 1; }},
        {{P::BUY_LIVES}, 505, ""}, // none is missing
        {{P::BUY_LIVES},
         501,
         "",
         [](UserData& player) { player.userMetaGameData->lives = player.wallet->moneyAmount = 0; }},
        {{P::PAY, {{"itemId", "nothing"}}}, 406, ""},
        {{P::START_OFFER, {{"offer_id", "nothing"}}}, 408, ""},
        {{P::BUY_OFFER_SLOT, {{"offer_id", "OfferDebug"}, {"slot", 0}}}, 408, ""},
    });
}

TEST_F(Books, PresentsAreGivenOnceAndWhenTheyAreDue) {
    auto cups = [](int count) { return [count](UserData& player) { player.userCupsData->cupsCount = count; }; };
    auto sticks = [this](UserData& player) { player.userSeasonPass = {.magicSticks = 1, .endTime = now + day}; };
    Request firstCup(P::CUPS_TAKE_REWARD, {{"rewardIndex", 0}});
    auto step = [](int index, bool free) {
        return Request(P::SEASON_PASS_TAKE_REWARD, {{"rewardIndex", index}, {"freeReward", free}});
    };
    // With one stick the free step 1 is paid, while the paid row and step 2 are refused with 511.
    // Stocks start at 3, so a video makes 4 hammers and a use leaves 2.
    Check({
        {firstCup, 511, "", cups(0)},
        {firstCup, 200, R"(MoneyAmount 3100, TakenRewards "[0]")", cups(1)},
        {{P::CUPS_TAKE_REWARD, {{"rewardIndex", -1}}}, 511, "", cups(1)},
        {step(1, true), 200, R"(StartBonuses1Amount 4, TakenFreeRewards "[1]")", sticks},
        {step(1, false), 511, "", sticks},
        {step(2, true), 511, "", sticks},
        {{P::ROLL_FORTUNE_WHEEL}, 508, ""},
        {{P::REWARDED_VIDEO}, 200, "MoneyAmount 3100"},
        {{P::REWARDED_VIDEO_BOOSTER, {{"booster", 0}}}, 200, "HammerBooster 4"},
        {{P::LEVEL_COMPLETE_REWARDED_VIDEO, {{"level_reward", 47}}}, 200, "MoneyAmount 3009"},
        {{P::USE_BOOSTER, {{"used_booster", 0}}}, 200, "HammerBooster 2"},
        {{P::USE_BOOSTER, {{"used_booster", -1}}}, 505, ""},
        {{P::EVENT_TAKE_REWARD, {{"eventId", "AirMail"}}}, 510, ""},
    });
}

// Days 0 and 2 are flagged as ready, so one request must bring the rewards of both and clear both
// flags, and a second one must find nothing.
TEST_F(Books, OfADailyBonusEveryReadyDayIsTaken) {
    player.dailyBonus = {.dailyBonusEnterTime = now, .dailyBonusReadyRewards = "1,0,1,0,0,0,0"};
    auto reply = Ask<APITakeDailyBonusMessage>({P::TAKE_DAILY_BONUS});
    const auto& days = XMLUtil::LoadXmlData<DailyBonusData>("dailyBonusData").items;
    EXPECT_EQ(reply.rewards.size(), days[0].content.size() + days[2].content.size());
    EXPECT_EQ(player.dailyBonus->dailyBonusReadyRewards, "0,0,0,0,0,0,0");
    EXPECT_TRUE(Ask<APITakeDailyBonusMessage>({P::TAKE_DAILY_BONUS}).rewards.empty());
}

TEST_F(Books, DaysThatWereNotTakenAddUp) {
    player.dailyBonus = {.dailyBonusEnterTime = now};
    for (int days = 0; days < 2; ++days) {
        // The extra minute puts the clock past the full day each time, so two updates flag two
        // days.
        now += day + minute;
        Ask({P::UPDATE_DAILY_REWARD_TIMER});
    }
    EXPECT_EQ(player.dailyBonus->dailyBonusReadyRewards, "1,1,0,0,0,0,0");
    // Read before the clock moves on: a take that restarted the wait at now would leave a later
    // time than this.
    int64_t nextDay = player.dailyBonus->dailyBonusEnterTime;
    now += minute;
    EXPECT_EQ(Ask<APITakeDailyBonusMessage>({P::TAKE_DAILY_BONUS}).rewards.size(), 2u);
    EXPECT_EQ(player.dailyBonus->dailyBonusEnterTime, nextDay); // taking late doesn't put off the third
}

TEST_F(Books, AnOfferSellsEachOfItsPacks) {
    Ask({P::START_OFFER, {{"offer_id", "OfferDebug"}}});
    ASSERT_EQ(player.userOffers.size(), 1u);
    EXPECT_EQ(player.userOffers[0].endTime, now + 600'000);
    auto reply = Ask<APIOffersUpdateMessage>({P::BUY_OFFER_SLOT, {{"offer_id", "OfferDebug"}, {"slot", 1}}});
    EXPECT_EQ(reply.boosters->handBooster, 4);
    // Slots count from 0, so slot 1 is the second flag. Slot 0 is still for sale, slot 2 is
    // answered with 408, and the offer ends once both flags are set.
    EXPECT_EQ(player.userOffers[0].slotsState, "[0,1]");
    ASSERT_EQ(player.paymentsData.size(), 1u);
    EXPECT_FLOAT_EQ(player.paymentsData[0].paymentAmount, 3.99f);
    EXPECT_EQ(Ask({P::BUY_OFFER_SLOT, {{"offer_id", "OfferDebug"}, {"slot", 2}}}).code, 408);
    Ask({P::BUY_OFFER_SLOT, {{"offer_id", "OfferDebug"}, {"slot", 0}}});
    EXPECT_EQ(player.userOffers[0].state, SpecialOfferState::Ended);
}

// The game was installed again before it could credit the purchase.
TEST_F(Books, AnOfferThatWasPaidForIsSoldThoughNobodyKnowsIt) {
    Request paid(P::BUY_OFFER_SLOT, {{"offer_id", "OfferDebug"}, {"slot", 1}});
    // Both sendings carry the same key, so the second is answered with 200 too but adds nothing: 3
    // + 1 = 4 pieces, not 5.
    paid.key = "payment";
    for (int times = 0; times < 2; ++times) EXPECT_EQ(Ask(paid).code, 200);
    EXPECT_EQ(player.boosters->handBooster, 4);
}

TEST_F(Books, PaymentsAreWrittenDown) {
    player.userSeasonPass.emplace();
    auto reply = Ask<APIPurchaseMessage>({P::PAY, {{"itemId", "seasonpass2"}}});
    EXPECT_TRUE(reply.seasonPass->purchased && player.userSeasonPass->firstPurchased);
    ASSERT_EQ(player.paymentsData.size(), 1u);
    EXPECT_FLOAT_EQ(player.paymentsData[0].paymentAmount, 9.99f);
    EXPECT_EQ(player.paymentsData[0].paymentTime, now);
}

// Five weeks of ten levels a day with everything that is to be had. Every coin must have come from somewhere.
TEST_F(Books, APlayersCoinsBalanceAfterWeeks) {
    // Read from the wallet once; from here on it moves only by rewards in answers and by the 900
    // paid for moves. A coin that the server adds or loses unannounced shows up at the day's end.
    int64_t coins = player.wallet->moneyAmount;
    int wins = 0;
    auto earn = [&](const std::vector<RewardData>& rewards) {
        for (const RewardData& reward : rewards)
            if (reward.reward == RewardType::Gold) coins += reward.rewardAmount;
    };
    auto playALevel = [&] {
        Ask({P::LEVEL_START, {{"startBonuses1", true}, {"startBonuses2", false}, {"startBonuses3", false}}});
        if (coins >= 900 && RandomExtension::GetRandomInRange(0, 5) == 0) { // lost but for a few moves more
            Ask({P::BUY_CONTINUE_MOVES, {{"continue_counter", 0}}});
            coins -= 900;
        }
        auto won = Ask<APILevelCompleteMessage>(
            {P::LEVEL_COMPLETE,
             {{"event_entities", R"({"AirplaneInit":4,"RocketInit":5,"ColorChipRed":37,"LevelComplete":1})"},
              {"stack_bonus_override_by_cheat", false}}});
        ASSERT_EQ(won.code, 200);
        ++wins;
        earn(won.rewards);
        for (const EventRewardsData& event : won.eventRewards)
            for (const EventRewardsDataItem& item : event.rewards) earn(item.rewards);
        ASSERT_EQ(won.wallet->moneyAmount, player.wallet->moneyAmount);
        // Odd wins score 5 against 1 and even ones 0, so both outcomes take turns. The level bonus
        // is 0, and this answer isn't counted into coins.
        Ask({P::LEVEL_BONUS, {{"level_bonus", 0}, {"enemy_score", 1}, {"player_score", wins % 2 * 5}}});
    };
    auto takeAll = [&] {
        Ask({P::SEASON_PASS_TUTORIAL_WATCHED});
        earn(Ask<APITakeDailyBonusMessage>({P::TAKE_DAILY_BONUS}).rewards);
        while (player.fortuneWheel->spinsAmount > 0)
            earn(Ask<APIRollFortuneWheelMessage>({P::ROLL_FORTUNE_WHEEL}).rewards);
        // Asks for every step, due or not; a refused one must bring no coins.
        for (int index = 0; index < 40; ++index) {
            earn(Ask<APITakeCupsRewardMessage>({P::CUPS_TAKE_REWARD, {{"rewardIndex", index}}}).rewards);
            earn(Ask<APITakeSeasonPassRewardMessage>(
                     {P::SEASON_PASS_TAKE_REWARD, {{"rewardIndex", index}, {"freeReward", true}}})
                     .rewards);
        }
    };
    for (int days = 0; days < 35; ++days, now += day) {
        Ask({P::LOGIN});
        takeAll();
        for (int level = 0; level < 10; ++level) playALevel();
        ASSERT_EQ(player.wallet->moneyAmount, coins) << "after day " << days;
    }
    EXPECT_GE(coins, 0);
    EXPECT_GT(player.userCupsData->GetTakenRewardsList().size(), 5u);
    // Each win moves one level on until the data runs out: 350 wins give level 351 with 350 levels
    // or more, and 201 with 200.
    EXPECT_EQ(player.gameLevel, std::min<int>(wins, XMLUtil::LoadXmlData<MovesData>("movesData").moves.size()) + 1);
    EXPECT_EQ(player.userMetaGameData->lives, 3);
}

} // namespace game

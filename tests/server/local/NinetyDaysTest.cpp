/*
 * Plays a made-up player day by day against the local server while keeping separate books of what
 * the player should own. PlayADay drives it: restart, take everything offered, play five levels,
 * take again, shop, then compare the books with the record. Requests go through Send, which also
 * notices newly joined events; Earn and Spend enter most results, and Try sometimes repeats a
 * request as if its answer had been lost. The tests move now from day to day, and the books last
 * through a whole test.
 */
#include <cstdio>
#include <cstdlib>
#include <set>

#include "playerdata/apicore/BankUtil.h"
#include "playerdata/apicore/CupsUtils.h"
#include "playerdata/apicore/EventsUtil.h"
#include "playerdata/apicore/MoneyEventsUtil.h"
#include "playerdata/apicore/SeasonPassUtil.h"
#include "playerdata/apicore/api/GameConstants.h"
#include "playerdata/apicore/files/CupsData.h"
#include "server/local/ServerFixture.h"

namespace game {

using P = APIPaths;
using Rewards = std::vector<RewardData>;

// Somebody who plays five levels a day, joins and takes whatever is offered, and has a phone that loses answers, closes
// the game and changes its clock. The books are kept from the answers and the prices alone.
class NinetyDays : public ServerFixture {
protected:
    using Stock = std::map<RewardType, int64_t>;
    struct Week {
        int64_t earned = 0;
        int64_t bought = 0; // with money
        int64_t spent = 0;
        int joined = 0;
        int paid = 0;
    };

    // Lists the nine kinds that the books follow. PlayADay compares whole maps, so a kind added to
    // the books must be read here too.
    static Stock StockOf(const UserData& player) {
        const UserBoosters& boosters = *player.boosters;
        return {{RewardType::Gold, player.wallet->moneyAmount},
                {RewardType::SpinPoint, player.fortuneWheel->spinsAmount},
                {RewardType::BoosterHand, boosters.handBooster},
                {RewardType::BoosterHammer, boosters.hammerBooster},
                {RewardType::BoosterHorizontalLine, boosters.horizontalLineBooster},
                {RewardType::BoosterVerticalLine, boosters.verticalLineBooster},
                {RewardType::StartBonuses1, boosters.startBonuses1Amount},
                {RewardType::StartBonuses2, boosters.startBonuses2Amount},
                {RewardType::StartBonuses3, boosters.startBonuses3Amount}};
    }

    // --- The books

    void Earn(const Rewards& rewards, int64_t Week::*source = &Week::earned) {
        for (const RewardData& reward : rewards) {
            // Looks up with find, since indexing would create an entry for a kind that StockOf
            // doesn't know, and the daily comparison would fail.
            if (auto good = books.find(reward.reward); good != books.end()) good->second += reward.rewardAmount;
            if (reward.reward == RewardType::Gold) week.*source += reward.rewardAmount;
        }
    }
    void Spend(int coins) {
        books[RewardType::Gold] -= coins;
        week.spent += coins;
    }
    // insert reports false for a key that is already there, so a step paid a second time fails at
    // once.
    void PaidOnce(const std::string& what, int step) {
        EXPECT_TRUE(paid.insert(what + " step " + std::to_string(step)).second) << what << " pays twice: " << step;
    }
    // The round is part of the key, so a step may pay again when its event comes back: "AirMail 1
    // step 0" and "AirMail 2 step 0" are different entries.
    void EventPaid(const std::string& id, int step) {
        PaidOnce(id + " " + std::to_string(rounds[id]), step);
        ++week.paid;
    }

    // --- The phone

    static bool Chance(int percent) { return RandomExtension::GetRandomInRange(0, 100) < percent; }

    // Looks at the events after each answer, because requests other than a join can start one, as
    // a won level does. An event seen as Available and later as Active has begun a round. Its
    // activation rewards are booked here, so callers mustn't book them again.
    template <class Reply = APIMessage> Reply Send(const Request& request) {
        auto reply = Ask<Reply>(request);
        for (const UserEventData& event : player.GetUserEvents()) {
            if (event.state == EventState::Available) offered.insert(event.id);
            // erase returns how many entries it removed, so a running event counts once until it
            // has been Available again.
            if (event.state != EventState::Active || !offered.erase(event.id)) continue;
            ++rounds[event.id];
            ++week.joined;
            Earn(EventsUtil::GetEvent(EventsUtil::EventsData(), event.id)->activationRewards);
        }
        return reply;
    }

    void Restart() {
        std::string stored = engine::WriteJson(player);
        player = engine::ReadJson<UserData>(stored, "player");
        // Compared as a truth value, so that a failure doesn't print two whole records.
        EXPECT_TRUE(engine::WriteJson(player) == stored) << "A restart changes the player";
        Send({P::LOGIN});
    }

    // Now and then the answer gets lost, and the player asks again, perhaps after a restart.
    template <class Action> void Try(const Action& action) {
        // The action may run twice, so what it books must come from that run's own answer. An
        // amount known beforehand is booked outside, as Buy does.
        action();
        if (!Chance(15)) return;
        if (Chance(50)) Restart();
        action();
    }

    // --- What there is to take

    void JoinEvents() {
        for (const UserEventData& event : player.GetUserEvents()) {
            if (event.state != EventState::Available) continue;
            Request join(P::EVENT_ACTIVATION, {{"eventId", event.id}});
            Send(join);
            std::string joined = engine::WriteJson(player);
            Send(join);
            EXPECT_TRUE(engine::WriteJson(player) == joined) << event.id << " changes when it is joined again";
        }
    }

    // The player's own row comes first. A saved place is returned as it is; otherwise the place is
    // one more than the number of rows that have a saved place or a higher counter: 10 against 12,
    // 7 and one finished rival gives 1 + 2 = 3. An empty board gives 0.
    int PlaceIn(const std::string& id) {
        auto board = Send<APIEventLeaderboardDataMessage>({P::GET_EVENT_LEADERBOARD, {{"eventId", id}}}).content;
        if (board.empty()) return 0;
        if (board[0].savedPlace > 0) return board[0].savedPlace;
        return 1 + static_cast<int>(std::ranges::count_if(
                       board, [&](const auto& row) { return row.savedPlace > 0 || row.counter > board[0].counter; }));
    }

    void TakeEventRewards() {
        const EventsData& events = EventsUtil::EventsData();
        for (const UserEventData& seen : player.GetUserEvents()) {
            const EventData& config = *EventsUtil::GetEvent(events, seen.id);
            if (seen.state != EventState::Active) continue;
            int place = config.players > 1 ? PlaceIn(seen.id) : 0;
            // Fetches the event anew at each call, because a reward taken on a track moves it on.
            auto isDue = [&] {
                return EventsUtil::UserInteractionNeeded(events, *player.GetUserEvent(seen.id), player);
            };
            // The number of prizes bounds the loop, so a reward that stays due after it was taken
            // can't hang the test.
            for (size_t prize = 0; prize < config.eventRewards.size() && isDue(); ++prize)
                TakeEventReward(seen.id, place);
        }
    }

    void TakeEventReward(const std::string& id, int place) {
        Try([&] {
            // Read within each attempt: once a track's step is paid, a repeated request is for the
            // next step and gets that step's key. For a race the step is 0, so a second payment in
            // the same round fails.
            int step = place > 0 ? 0 : player.GetUserEvent(id)->currentRewardIndex;
            auto reply = Send<APITakeEventRewardMessage>({P::EVENT_TAKE_REWARD, {{"eventId", id}, {"place", place}}});
            if (reply.code == 200) EventPaid(id, step);
            Earn(reply.rewards);
        });
    }

    void Buy(const std::string& itemId) {
        Request pay(P::PAY, {{"itemId", itemId}});
        // The key is made once per order, outside Try, so a repeated payment carries the same one.
        // The rewards are booked once from the price list; goods handed out twice would leave the
        // stock above the books.
        pay.key = "order" + std::to_string(++orders);
        Earn(BankUtil::GetBankItem(itemId)->rewards, &Week::bought);
        Try([&] { EXPECT_EQ(Send<APIPurchaseMessage>(pay).code, 200); });
    }

    // Free steps, and the packs between them on some days.
    void TakeTreasures() {
        for (const UserMoneyEventData& seen : player.GetUserMoneyEvents()) {
            if (MoneyEventsUtil::IsOver(seen, player)) continue;
            const auto& steps = MoneyEventsUtil::GetMoneyEvent(MoneyEventsUtil::EventsData(), seen.id)->eventRewards;
            auto next = [&] { return player.GetUserMoneyEvent(seen.id)->currentRewardIndex; };
            while (next() < std::ssize(steps)) {
                int step = next();
                if (const std::string& pack = steps[step].purchaseItemId; !pack.empty()) {
                    // Without the pack the steps behind it stay closed, and a later call tries
                    // again.
                    if (!Chance(5)) break;
                    Buy(pack);
                    EXPECT_EQ(next(), step + 1);
                    continue;
                }
                auto reply = Send<APITakeMoneyEventRewardMessage>({P::MONEY_EVENT_TAKE_REWARD, {{"eventId", seen.id}}});
                ASSERT_EQ(reply.code, 200);
                PaidOnce(seen.id + std::to_string(seen.endTime), step);
                Earn(reply.rewards);
            }
        }
    }

    void TakeSeasonPass() {
        if (!player.userSeasonPass || player.userSeasonPass->endTime == 0) return;
        Send({P::SEASON_PASS_TUTORIAL_WATCHED});
        // What is left of a pass that has run out is taken before the pass is completed. The
        // season number rises after that, so later keys belong to the new season.
        if (player.userSeasonPass->endTime < now) {
            Try([&] { Earn(Send<APITakeSeasonPassRewardMessage>({P::SEASON_PASS_TAKE_ALL_REWARDS}).rewards); });
            Send({P::SEASON_PASS_COMPLETE});
            Restart();
            ++seasons;
        }
        // Buys in odd seasons, so that a season without the paid row is played too.
        if (seasons % 2 == 1 && !player.userSeasonPass->purchased && Chance(20)) Buy("seasonpass2");
        int reached =
            SeasonPassUtil::GetNextRewardIndex(SeasonPassUtil::SeasonPassData(), player.userSeasonPass->magicSticks);
        // Counts both rows together: even numbers are free steps and odd ones paid, so index 5 is
        // step 2 of the paid row. The same number goes into the key, which keeps the rows apart.
        for (int index = 0; index < 2 * reached; ++index) {
            bool free = index % 2 == 0;
            Request take(P::SEASON_PASS_TAKE_REWARD, {{"rewardIndex", index / 2}, {"freeReward", free}});
            const UserSeasonPass& pass = *player.userSeasonPass;
            auto taken = free ? pass.GetTakenFreeRewardsList() : pass.GetTakenPaidRewardsList();
            if (std::ranges::count(taken, index / 2)) continue;
            Try([&] {
                auto reply = Send<APITakeSeasonPassRewardMessage>(take);
                if (reply.code == 200) PaidOnce("Season " + std::to_string(seasons), index);
                Earn(reply.rewards);
            });
        }
        EXPECT_FALSE(SeasonPassUtil::TakeRewardAvailable(SeasonPassUtil::SeasonPassData(), *player.userSeasonPass));
    }

    void TakePresents() {
        Try([&] {
            auto reply = Send<APITakeDailyBonusMessage>({P::TAKE_DAILY_BONUS});
            dailyBonuses += !reply.rewards.empty();
            Earn(reply.rewards);
        });
        while (player.fortuneWheel->spinsAmount > 0) {
            // The spin is written off before the roll, and Earn adds any spins that the prize
            // brings.
            --books[RewardType::SpinPoint];
            Earn(Send<APIRollFortuneWheelMessage>({P::ROLL_FORTUNE_WHEEL}).rewards);
        }
        const auto& cups = XMLUtil::LoadXmlData<CupsData>("cupsData");
        while (CupsUtils::RewardReadyForTake(*player.userCupsData, cups)) {
            // Fixed before Try, so a repeat asks for the same step and must not be paid again.
            int step = static_cast<int>(player.userCupsData->GetTakenRewardsList().size());
            Try([&] {
                auto reply = Send<APITakeCupsRewardMessage>({P::CUPS_TAKE_REWARD, {{"rewardIndex", step}}});
                if (reply.code == 200) PaidOnce("Cups", step);
                Earn(reply.rewards);
            });
            // Ends the loop after a failure, since a ready reward that isn't handed out would keep
            // it going.
            if (HasFailure()) return;
        }
    }

    // --- A day

    void GoShopping() {
        // The answers aren't read: prices come from the constants and each purchase brings 3
        // pieces, so the daily comparison checks both.
        if (books[RewardType::Gold] < 5000) return;
        Send({P::BUY_BOOSTER, {{"booster", static_cast<int>(BoosterType::Hammer)}}});
        Spend(GameConstants::hammerPrice);
        books[RewardType::BoosterHammer] += 3;
        Send({P::BUY_START_BONUS, {{"start_bonus_index", 0}}});
        Spend(GameConstants::startBoosterPrice0);
        books[RewardType::StartBonuses1] += 3;
    }

    void PlayALevel() {
        // Read before the start and before the clock moves, since the endless bonus may run out
        // during the level.
        bool isFree = player.boosters->endlessStartBooster1EndTime > now;
        int64_t& bonuses = books[RewardType::StartBonuses1];
        bool useBonus = bonuses > 0;
        Send({P::LEVEL_START, {{"startBonuses1", useBonus}}});
        if (useBonus && !isFree) --bonuses;
        now += 5 * minute;
        if (books[RewardType::BoosterHammer] > 0 && Chance(30)) {
            Send({P::USE_BOOSTER, {{"used_booster", static_cast<int>(BoosterType::Hammer)}}});
            --books[RewardType::BoosterHammer];
        }
        if (books[RewardType::Gold] >= 900 && Chance(10)) {
            Send({P::BUY_CONTINUE_MOVES, {{"continue_counter", 0}}});
            Spend(900);
        }
        static const std::string counted = R"({"AirplaneInit":4,"RocketInit":5,"BonusInit":25,"GatherByRainbow":9,)"
                                           R"("ColorChipRed":37,"ColorChipBlue":37,"LevelComplete":1})";
        TakeLevelRewards(Send<APILevelCompleteMessage>({P::LEVEL_COMPLETE, {{"event_entities", counted}}}));
        // The bonus of 15 is booked whether the score is 2 to 1 or 0 to 1.
        Earn({{RewardType::Gold, 15}});
        TakeLevelRewards(Send<APILevelCompleteMessage>(
            {P::LEVEL_BONUS, {{"level_bonus", 15}, {"enemy_score", 1}, {"player_score", Chance(60) ? 2 : 0}}}));
        if (Chance(10)) Restart();
    }

    void TakeLevelRewards(const APILevelCompleteMessage& reply) {
        ASSERT_EQ(reply.code, 200);
        Earn(reply.rewards);
        for (const EventRewardsData& event : reply.eventRewards) {
            for (const EventRewardsDataItem& step : event.rewards) {
                // Uses the same event, round and step number as TakeEventReward, so a step paid
                // with a level and paid again on request is caught.
                EventPaid(event.eventId, step.rewardIndex);
                Earn(step.rewards);
            }
        }
    }

    // Joining comes first, so that what new events bring is taken in the same pass. The wheel
    // comes late to use up spins won on the way; spins from cups wait for the next call.
    void TakeAll() {
        JoinEvents();
        TakeEventRewards();
        TakeTreasures();
        TakeSeasonPass();
        TakePresents();
    }

    // A track that is over or replaced with a step unpaid has cheated its player.
    void NothingIsOwed() {
        for (const UserEventData& event : player.GetUserEvents()) {
            const EventData& config = *EventsUtil::GetEvent(EventsUtil::EventsData(), event.id);
            if (config.players > 1 || event.currentRewardIndex >= std::ssize(config.eventRewards)) continue;
            // The counter must lie below the beginning of the next step: if that is at 30, 29
            // passes, while 30 means that a due step went unpaid.
            EXPECT_LT(event.activeEventCounter, EventsUtil::GetEventProgressBegin(event.currentRewardIndex + 1, config))
                << event.id;
        }
    }

    void PlayADay() {
        Restart();
        TakeAll();
        for (int level = 0; level < 5; ++level) PlayALevel();
        TakeAll();
        GoShopping();
        NothingIsOwed();
        EXPECT_EQ(StockOf(player), books);
    }

    void PrintWeek(int number) {
        if (!std::getenv("BOOKS")) return;
        if (number == 1) std::puts("week  earned  bought   spent  joined  paid   coins");
        std::printf("%4d %7lld %7lld %7lld %7d %5d %7lld\n", number, static_cast<long long>(week.earned),
                    static_cast<long long>(week.bought), static_cast<long long>(week.spent), week.joined, week.paid,
                    static_cast<long long>(books[RewardType::Gold]));
    }

    // Copied from the record once. Copying it again later would hide the differences that the
    // daily comparison looks for.
    Stock books = StockOf(player);
    Week week;
    std::set<std::string> paid;    // every step that was, by its event and round
    std::set<std::string> offered; // events that wait to be joined
    std::map<std::string, int> rounds;
    int seasons = 1;
    int orders = 0;
    int dailyBonuses = 0;
};

TEST_F(NinetyDays, NoEventCheatsItsPlayer) {
    constexpr int days = 90;
    int jumps = 0;
    // Kept apart from now, which each level moves on by 5 minutes, so that playing doesn't push
    // the days along.
    int64_t morning = now;
    for (int today = 1; today <= days; ++today) {
        PlayADay();
        // A mistake stays in the books, so playing on would repeat the same failure every day.
        ASSERT_FALSE(HasFailure()) << "on day " << today;
        if (today % 7 == 0 || today == days) {
            // Day 7 gives week 1, and day 90 gives 96 / 7 = 13, a last week of six days.
            PrintWeek((today + 6) / 7);
            week = {};
        }
        // Slightly more than a day, so that a wait of one day is over by the next morning.
        morning += day + 2 * minute;
        if (Chance(10)) {
            ++jumps;
            morning += RandomExtension::GetRandomInRange(-5, 40) * hour;
        }
        now = morning;
    }
    // The first day and each jump may cost a bonus: with 9 jumps at least 80 must have come.
    EXPECT_GE(dailyBonuses, days - 1 - jumps);
    for (const EventData& event : EventsUtil::EventsData().events)
        EXPECT_GE(rounds[event.id], 2) << event.id << " hardly ever comes: does another of its group run on its days?";
}

// For three days the phone believes that it is next year. What has been started then must not last until then.
TEST_F(NinetyDays, AWrongClockIsForgotten) {
    auto play = [&](int days) {
        for (; days > 0; --days, now += day) PlayADay();
    };
    play(20);
    int64_t before = now;
    now += 365 * day;
    play(3);
    // The clock comes back to ten days after the point where it left, and what the wrong year
    // started has to end during the ten days played next.
    now = before + 10 * day;
    play(10); // what was started runs out
    // The copy and the reset counter set the last 35 days apart: in them each event must begin
    // another round, and at least 30 daily bonuses must come.
    auto earlier = rounds;
    dailyBonuses = 0;
    play(35);
    EXPECT_GE(dailyBonuses, 30);
    EXPECT_EQ(seasons, 3); // March's, the one of next year, which ends with April, and May's
    for (const EventData& event : EventsUtil::EventsData().events)
        EXPECT_GT(rounds[event.id], earlier[event.id]) << event.id;
}

} // namespace game

/*
 * Runs a player's season: sticks won in levels unlock steps of free and paid rewards, and sticks
 * beyond the last step turn into coins. UpdateSeasonPass drives the cycle: it hands out what is
 * left of a finished season and then starts the next one. The state lives in
 * player.userSeasonPass, while the steps and their costs come from the configuration. Single steps
 * and the safe can be claimed until the end time, the collective claim works from the end time on.
 */
#include "playerdata/apicore/SeasonPassUtil.h"

#include <utility>

#include "playerdata/apicore/GiveRewards.h"
#include "playerdata/apicore/TimeUtil.h"
#include "playerdata/apicore/XMLUtil.h"
#include "playerdata/apicore/api/GameConstants.h"

namespace game {

using Reply = APITakeSeasonPassRewardMessage;

static bool Contains(const std::vector<int>& list, int value) { return std::ranges::find(list, value) != list.end(); }

static int StepCount(const SeasonPassData& data) { return static_cast<int>(data.rewards.size()); }

// The season ends at 12:00 on the first of the next month. Adding a month to a year_month carries
// over the year, so 15 December gives 1 January, and 1 May at 08:00 gives 1 June, not noon of the
// same day.
static int64_t EndOfMonth(const UserData& player) {
    using namespace std::chrono;
    year_month_day today(floor<days>(TimeUtil::TimeNowFormat(player)));
    sys_days end = (year_month(today.year(), today.month()) + months(1)) / 1;
    return TimeUtil::TimeToMilliseconds(end + hours(12));
}

// Resets what belongs to one season. The flags tutorialWatched and firstPurchased stay, so a
// returning player doesn't have to earn them again.
static void StartUntil(UserData& player, int64_t endTime) {
    if (!player.userSeasonPass) player.userSeasonPass.emplace();
    UserSeasonPass& pass = *player.userSeasonPass;
    pass.endTime = endTime;
    pass.magicSticks = pass.lastShowedMagicSticks = 0;
    pass.purchased = false;
    pass.takenFreeRewards.clear();
    pass.takenPaidRewards.clear();
    pass.state = SeasonPassState::Available;
}

// One entry for each kind of reward, in the order in which they first came, but gold before all.
static std::vector<RewardData> Merge(const std::vector<RewardData>& rewards) {
    std::vector<RewardData> merged;
    for (const RewardData& reward : rewards) {
        auto same = std::ranges::find(merged, reward.reward, &RewardData::reward);
        if (same == merged.end()) {
            merged.push_back(reward);
        } else {
            same->rewardAmount += reward.rewardAmount;
        }
    }
    // A stable partition moves gold to the front and keeps the others in order: Star 1, Gold 50,
    // Star 2 is merged to Star 3, Gold 50 and ends as Gold 50, Star 3.
    std::ranges::stable_partition(
        merged, [](RewardType type) { return type == RewardType::Gold; }, &RewardData::reward);
    return merged;
}

// Within the class this method hides the type of the same name, which is why the type is written
// as game::SeasonPassData here and below.
const game::SeasonPassData& SeasonPassUtil::SeasonPassData() {
    return XMLUtil::LoadXmlData<game::SeasonPassData>("seasonPassData");
}

// Gives null for an index outside the steps. The pointer leads into data and lives no longer than
// it.
const SeasonPassRewards* SeasonPassUtil::GetReward(const game::SeasonPassData& data, int index) {
    return index >= 0 && index < StepCount(data) ? &data.rewards[index] : nullptr;
}

void SeasonPassUtil::UpdateSeasonPass(UserData& player) {
    if (!player.userSeasonPass) player.userSeasonPass.emplace();
    UserSeasonPass& pass = *player.userSeasonPass;
    // A purchase or a claimed first free step proves that the player knows the pass. Without this
    // flag no sticks are collected and none are turned into coins.
    if (!pass.tutorialWatched)
        pass.tutorialWatched = pass.firstPurchased || Contains(pass.GetTakenFreeRewardsList(), 0);
    if (player.gameLevel < GameConstants::seasonPassUnlockLevel) return;
    // A season that was started while the clock was wrong would last until that time comes.
    constexpr int64_t Longest = int64_t{32} * 24 * 3'600'000;
    // A regular season lasts at most 31 and a half days, from midnight on the first of a 31-day
    // month to noon on the next first, so 32 days never cut one short. A season started with a
    // longer duration is shortened here too.
    if (pass.endTime > TimeUtil::TimeNow(player) + Longest) pass.endTime = EndOfMonth(player);
    // A season goes on until its state is Complete; passing the end time alone doesn't start a new
    // one. An end time of 0 means that none has been started yet.
    if (pass.state != SeasonPassState::Complete && pass.endTime != 0) return;
    // The game can be closed between the end of a season and the screen that hands out what is left of it.
    // The clock may have been put back since.
    if (pass.endTime != 0) {
        // SeasonPassTakeAllRewards refuses while the end time lies ahead, and the rewards would
        // then be lost when StartSeasonPass clears the record.
        pass.endTime = std::min(pass.endTime, TimeUtil::TimeNow(player));
        SeasonPassTakeAllRewards(SeasonPassData(), player);
    }
    StartSeasonPass(player);
}

void SeasonPassUtil::StartSeasonPass(UserData& player) { StartUntil(player, EndOfMonth(player)); }

// The duration is in milliseconds; a fraction is dropped.
void SeasonPassUtil::StartSeasonPass(UserData& player, double duration) {
    StartUntil(player, TimeUtil::TimeNow(player) + static_cast<int64_t>(duration));
}

// StartUntil clears purchased with each new season, whereas firstPurchased remains and lets
// UpdateSeasonPass set tutorialWatched.
void SeasonPassUtil::SeasonPassPurchased(UserData& player) {
    if (!player.userSeasonPass) player.userSeasonPass.emplace();
    player.userSeasonPass->purchased = player.userSeasonPass->firstPurchased = true;
}

void SeasonPassUtil::AddMagicSticksOnLevelComplete(UserData& player, std::vector<EventEntitiesData>& entities,
                                                   bool x2) {
    if (!player.userSeasonPass || !player.userSeasonPass->tutorialWatched) return;
    UserSeasonPass& pass = *player.userSeasonPass;
    if (pass.endTime <= 0 || pass.endTime < TimeUtil::TimeNow(player)) return;
    int amount = x2 ? 2 : 1;
    pass.magicSticks += amount;
    // Lets the caller show what the level brought in; the sticks themselves are already on the
    // pass.
    entities.push_back({std::string(GameConstants::seasonPassEventId), amount});
}

// Only sticks beyond the cost of all steps are exchanged, and only in whole packs, so no reached
// step is lost. If a pack took 10 sticks, a surplus of 27 would give two packs and leave 7 for the
// next call.
void SeasonPassUtil::MagicSticksToGold(const game::SeasonPassData& data, UserData& player) {
    if (!player.userSeasonPass || !player.userSeasonPass->tutorialWatched) return;
    UserSeasonPass& pass = *player.userSeasonPass;
    int surplus = pass.magicSticks - GetSeasonPassProgressBegin(StepCount(data), data);
    int packs = std::max(surplus, 0) / GameConstants::seasonPassCoinsToGoldPack;
    pass.magicSticks -= packs * GameConstants::seasonPassCoinsToGoldPack;
    pass.coins += packs * GameConstants::seasonPassCoinsCountInGoldPack;
    // Without a purchase the coins stop at the maximum, though the sticks for them are spent all
    // the same. A purchased pass may hold more.
    if (!pass.purchased) pass.coins = std::min(pass.coins, GameConstants::maxSeasonPassCoinsCount);
}

// The sticks needed to reach a step, which is the cost of all steps before it. With costs of 5 and
// 10, index 1 gives 5, and 2 or more gives the total of 15.
int SeasonPassUtil::GetSeasonPassProgressBegin(int index, const game::SeasonPassData& data) {
    int begin = 0;
    for (int step = 0; step < index && step < StepCount(data); ++step) begin += data.rewards[step].magicSticksCount;
    return begin;
}

// The step the player is working on, which is also the number of steps completed. With costs of 5
// and 10, 4 sticks give 0, 5 to 14 give 1, and 15 or more give 2, one past the last index. Loops
// over reached steps therefore stop before this value.
int SeasonPassUtil::GetNextRewardIndex(const game::SeasonPassData& data, int magicSticks) {
    int index = 0;
    for (int end = 0; index < StepCount(data); ++index) {
        end += data.rewards[index].magicSticksCount;
        if (magicSticks < end) break;
    }
    return index;
}

int SeasonPassUtil::GetLastTakenRewardValue(const game::SeasonPassData& data, const UserData& player) {
    if (!player.userSeasonPass) return 0;
    const UserSeasonPass& pass = *player.userSeasonPass;
    // Coins come only from sticks beyond the last step, so the whole track counts as passed.
    if (pass.coins > 0) return GetSeasonPassProgressBegin(StepCount(data), data);
    int last = 0;
    for (const auto& taken : {pass.GetTakenFreeRewardsList(), pass.GetTakenPaidRewardsList()})
        for (int index : taken) last = std::max(last, index);
    return GetSeasonPassProgressBegin(last + 1, data);
}

bool SeasonPassUtil::TakeRewardAvailable(const game::SeasonPassData& data, const UserSeasonPass& pass) {
    int reached = GetNextRewardIndex(data, pass.magicSticks);
    auto hasUntaken = [&](const std::vector<int>& taken) {
        for (int index = 0; index < reached; ++index)
            if (!Contains(taken, index)) return true;
        return false;
    };
    // Paid rewards count only after the purchase; a free one left on any reached step is enough by
    // itself.
    return hasUntaken(pass.GetTakenFreeRewardsList()) || (pass.purchased && hasUntaken(pass.GetTakenPaidRewardsList()));
}

Reply SeasonPassUtil::SeasonPassTakeReward(UserData& player, int index, bool freeReward) {
    if (!player.userSeasonPass || player.userSeasonPass->endTime < TimeUtil::TimeNow(player))
        return Refuse<Reply>(APIMessageCodes::USER_EVENT_ISNT_EXIST);
    UserSeasonPass& pass = *player.userSeasonPass;
    auto taken = freeReward ? pass.GetTakenFreeRewardsList() : pass.GetTakenPaidRewardsList();
    // All refusals come before GiveRewards, so a refused claim changes nothing.
    if (Contains(taken, index)) return Refuse<Reply>(APIMessageCodes::REWARD_ALREADY_TAKEN);
    const SeasonPassRewards* step = GetReward(SeasonPassData(), index);
    if (!step || (!freeReward && !pass.purchased)) return Refuse<Reply>(APIMessageCodes::USER_EVENT_REWARD_IS_EMPTY);

    Reply reply;
    const auto& rewards = freeReward ? step->freeRewards : step->paidRewards;
    GiveRewards(player, {rewards.begin(), rewards.end()}, reply);
    taken.push_back(index);
    // The list is a local copy and has to be written back before the pass goes into the reply, or
    // both would still show the step as untaken.
    freeReward ? pass.SetTakenFreeRewardsList(taken) : pass.SetTakenPaidRewardsList(taken);
    reply.userSeasonPass = pass;
    return reply;
}

// Pays out exactly one full safe. Coins above that stay on the pass for another call or for
// SeasonPassTakeAllRewards. The player must have a wallet.
Reply SeasonPassUtil::SeasonPassTakeSafe(UserData& player) {
    constexpr int Full = GameConstants::maxSeasonPassCoinsCount;
    auto& pass = player.userSeasonPass;
    if (!pass || pass->endTime < TimeUtil::TimeNow(player) || !pass->purchased || pass->coins < Full)
        return Refuse<Reply>(APIMessageCodes::USER_EVENT_ISNT_EXIST);
    player.wallet->moneyAmount += Full;
    pass->coins -= Full;
    Reply reply;
    reply.code = APIMessageCodes::OK;
    reply.userWallet = player.wallet;
    reply.userSeasonPass = pass;
    return reply;
}

Reply SeasonPassUtil::SeasonPassTakeAllRewards(const game::SeasonPassData& data, UserData& player) {
    if (!player.userSeasonPass || TimeUtil::TimeNow(player) < player.userSeasonPass->endTime)
        return Refuse<Reply>(APIMessageCodes::USER_EVENT_ISNT_EXIST);
    UserSeasonPass& pass = *player.userSeasonPass;
    std::vector<RewardData> left;
    // Marks a step as taken while collecting its rewards, so a second call finds nothing left on
    // it.
    auto take = [&](int index, std::vector<int>& taken, const std::vector<SeasonPassReward>& rewards) {
        if (Contains(taken, index)) return;
        left.insert(left.end(), rewards.begin(), rewards.end());
        taken.push_back(index);
    };
    auto takenFree = pass.GetTakenFreeRewardsList();
    auto takenPaid = pass.GetTakenPaidRewardsList();
    int reached = GetNextRewardIndex(data, pass.magicSticks);
    for (int index = 0; index < reached; ++index) {
        take(index, takenFree, data.rewards[index].freeRewards);
        if (pass.purchased) take(index, takenPaid, data.rewards[index].paidRewards);
    }
    pass.SetTakenFreeRewardsList(takenFree);
    pass.SetTakenPaidRewardsList(takenPaid);
    // The exchange empties the safe as it adds the coins, so they can't be paid twice. Unlike
    // SeasonPassTakeSafe, this also pays a safe that isn't full.
    if (pass.purchased && pass.coins > 0) left.push_back({RewardType::Gold, std::exchange(pass.coins, 0)});

    Reply reply;
    // Merging comes last so that gold from the steps and from the safe ends up in one entry.
    GiveRewards(player, Merge(left), reply);
    reply.userSeasonPass = pass;
    return reply;
}

} // namespace game

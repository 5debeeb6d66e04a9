/*
 * Lengthens the cups track with its looping steps, finds where a count of cups stands on it, and
 * hands out step rewards. Taken rewards are remembered by their index in the list, so the order of
 * the steps must stay the same between calls. GetCurrentCupIndex and GetUsedCupsCount also rely on
 * cupCount rising along the list.
 */
#include "playerdata/apicore/CupsUtils.h"

#include "playerdata/apicore/GiveRewards.h"

namespace game {

static constexpr int cycleCupsCountPattern[] = {10, 5, 10, 5, 10, 5, 10, 5, 20};
static constexpr int cycleLimited = 100;

void CupsUtils::ModifyCupDates(CupsData& cups) {
    auto& steps = cups.cupsUsualData.cupsData;
    int count = steps.empty() ? 0 : steps.back().cupCount;
    for (int round = 0; round < cycleLimited; ++round) {
        for (const LoopingData& loop : cups.cupsLoopingData.loopingData) {
            for (size_t i = 0; i < loop.cupsData.size(); ++i) {
                // The pattern starts anew with each loop and repeats after nine steps, which add
                // 80 cups together. If the last step so far is at 50, the next ones come at 60, 65
                // and 75.
                count += cycleCupsCountPattern[i % std::size(cycleCupsCountPattern)];
                steps.push_back(loop.cupsData[i]);
                // Replaces the count that came with the copied step.
                steps.back().cupCount = count;
            }
        }
    }
}

int CupsUtils::GetCurrentCupIndex(const std::vector<CupData>& steps, int cups) {
    // A step counts as reached at exactly its cupCount: with steps at 10 and 20, 10 cups give
    // index 1. Both 5 and 20 cups give index 0, so the index alone doesn't tell the start from the
    // end.
    auto next = std::ranges::find_if(steps, [&](const CupData& step) { return cups < step.cupCount; });
    return next == steps.end() ? 0 : static_cast<int>(next - steps.begin());
}

const CupData* CupsUtils::GetTargetCupData(const std::vector<CupData>& steps, int cups) {
    return steps.empty() ? nullptr : &steps[GetCurrentCupIndex(steps, cups)];
}

int CupsUtils::GetUsedCupsCount(const std::vector<CupData>& steps, int cups) {
    int used = 0;
    for (const CupData& step : steps) {
        if (step.cupCount > cups) break;
        used = step.cupCount;
    }
    return used;
}

std::optional<int> CupsUtils::GetFirstReadyIndex(const UserCupsData& player, const std::vector<CupData>& steps) {
    auto taken = player.GetTakenRewardsList();
    for (int index = 0; index < std::ssize(steps); ++index) {
        if (player.cupsCount < steps[index].cupCount) continue;
        if (std::ranges::find(taken, index) == taken.end()) return index;
    }
    return std::nullopt;
}

bool CupsUtils::RewardReadyForTake(const UserCupsData& player, const CupsData& cups) {
    return GetFirstReadyIndex(player, cups.cupsUsualData.cupsData).has_value();
}

APITakeCupsRewardMessage CupsUtils::TakeReward(const std::vector<CupData>& steps, UserData& player, int index) {
    using Reply = APITakeCupsRewardMessage;
    // The player must have userCupsData here, as it is used unchecked.
    auto taken = player.userCupsData->GetTakenRewardsList();
    if (std::ranges::find(taken, index) != taken.end()) return Refuse<Reply>(APIMessageCodes::REWARD_ALREADY_TAKEN);
    if (index < 0 || index >= std::ssize(steps)) return Refuse<Reply>(APIMessageCodes::USER_EVENT_REWARD_IS_EMPTY);

    Reply reply;
    GiveRewards(player, steps[index].reward, reply);
    taken.push_back(index);
    player.userCupsData->SetTakenRewardsList(taken);
    // Set after the list is updated, so that the reply shows this reward as taken.
    reply.userCupsData = player.userCupsData;
    return reply;
}

} // namespace game

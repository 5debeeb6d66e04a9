/*
 * Shows the player's cups and the way to the next step on a button. New player data set the count
 * without the cups that are still pending; when a reward lands on the `FlightTarget` below, the
 * full count is shown.
 */
#include "meta/bonus/CupsAchievementMetaButton.h"

#include "playerdata/DataLoaders.h"
#include "playerdata/UserDataManager.h"
#include "playerdata/apicore/CupsUtils.h"
#include "playerdata/rewards/FlightTarget.h"
#include "playerdata/rewards/PendingRewards.h"

namespace game {

static const engine::Register<CupsAchievementMetaButton> known;

void CupsAchievementMetaButton::Start() {
    if (auto* target = Owner().GetBelow<FlightTarget>())
        target->landed.Connect(*this, [this](int, int) { AnimateNewProgress(); });
}

void CupsAchievementMetaButton::UserDataUpdated(const UserData& userData) {
    // With 25 cups, 3 of them pending, the button says 22 until they land.
    UpdateProgress(userData.userCupsData->cupsCount - PendingRewards::Instance().GetEventEntityAmount("CupItem"));
    // The bubble goes by the player's data as they are, without taking off pending cups.
    notificationBubble->SetActive(CupsUtils::RewardReadyForTake(*userData.userCupsData, CupsDataLoader::CupData()));
}

void CupsAchievementMetaButton::AnimateNewProgress() {
    UpdateProgress(UserDataManager::UserData().userCupsData->cupsCount);
}

void CupsAchievementMetaButton::UpdateProgress(int cups) {
    const auto& steps = CupsDataLoader::CupData().cupsUsualData.cupsData;
    const CupData* next = CupsUtils::GetTargetCupData(steps, cups);
    int used = CupsUtils::GetUsedCupsCount(steps, cups);
    // With 10 cups used, the next step at 30 and 15 in hand, the way is 20 and the bar stands at
    // 0.25. When there is no next step the way is 0 and the bar is empty.
    int way = next ? next->cupCount - used : 0;
    progressBar->SetValue(way > 0 ? engine::Clamp01(static_cast<float>(cups - used) / static_cast<float>(way)) : 0);
    textField->text = std::to_string(cups);
}

} // namespace game

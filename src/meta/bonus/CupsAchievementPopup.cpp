/*
 * Shows the steps of the cups track in a horizontal list and sends the request when a reward is
 * taken. `Show` lets the band find the player's place, reload its cells and slide in; the list
 * asks the band for the number, size and content of its cells. A cell that is taken calls back to
 * the popup, which refreshes the list if the request fails.
 */
#include "meta/bonus/CupsAchievementPopup.h"

#include "meta/bonus/CupsAchievementItem.h"
#include "playerdata/DataLoaders.h"
#include "playerdata/UserDataManager.h"
#include "playerdata/apicore/CupsUtils.h"
#include "playerdata/apicore/api/APIPaths.h"
#include "playerdata/requests/Ask.h"

namespace game {

static const engine::Register<CupsAchievementEnhancedScroller, CupsAchievementPopup> known;

static constexpr float cellSize = 422;

static const std::vector<CupData>& Steps() { return CupsDataLoader::CupData().cupsUsualData.cupsData; }

// --- the band

void CupsAchievementEnhancedScroller::Initialize() {
    const UserCupsData& player = *UserDataManager::UserData().userCupsData;
    currentIndex = CupsUtils::GetCurrentCupIndex(Steps(), player.cupsCount);
    // Both indices are set before the reload, because `MakeCell` marks the current step by
    // `currentIndex`.
    firstIndex = CupsUtils::GetFirstReadyIndex(player, Steps()).value_or(currentIndex);
    scroller->Reload();
    // Ends a slide that is still waiting from an earlier opening, which would otherwise give
    // dragging back too early.
    StopRoutines();
    Run(ShowCurrentStep());
}

engine::Routine CupsAchievementEnhancedScroller::ShowCurrentStep() {
    constexpr float Before = 150, Way = 700, Time = 0.5f;
    scrollRect->horizontal = false; // or it would spring back
    co_await engine::NextFrame();   // it knows its length then
    engine::Object& content = *scrollRect->content;
    float end = scrollRect->ViewSize().x - scrollRect->ContentSize().x;
    // Never scrolls past the end. In a view of 1000 with content of 2110 the end is -1110: step 1
    // gives -422, step 4 would give -1688 and is held at -1110. `Before` then moves the band back
    // by 150, so that a piece of the step before can be seen.
    float x = std::max(end, -cellSize * static_cast<float>(firstIndex));
    if (firstIndex > 0) x += Before;
    auto slideIn = [&content, x](float t) {
        content.SetAnchoredPosition({x + Way * (1 - t), content.AnchoredPosition().y});
    };
    Animate(Time, slideIn).By(engine::Ease::CubicOut);
    // Dragging stays off for just as long as the slide takes, so the two don't pull at the content
    // together.
    co_await engine::Seconds(Time);
    scrollRect->horizontal = true;
}

int CupsAchievementEnhancedScroller::CellCount(engine::ListView&) { return static_cast<int>(Steps().size()); }

float CupsAchievementEnhancedScroller::CellSize(engine::ListView&, int) { return cellSize; }

engine::ListCell& CupsAchievementEnhancedScroller::MakeCell(engine::ListView& list, int index) {
    auto& cell = list.TakeCell<CupsAchievementItem>(rewardsItem);
    // The bar of a step begins at the cups of the one before it, and that of the first at 0.
    int last = index > 0 ? Steps()[index - 1].cupCount : 0;
    cell.SetData(index, last, Steps()[index], index == currentIndex);
    return cell;
}

// --- the window

void CupsAchievementPopup::Show() {
    ScreenBase::Show();
    scroller->Initialize();
}

void CupsAchievementPopup::TakeReward(int rewardIndex) {
    Request request{APIPaths::CUPS_TAKE_REWARD, {{"rewardIndex", rewardIndex}}};
    // A step that wasn't taken after all can be taken again.
    Ask<APITakeCupsRewardMessage>(request, *this, {}, [this](const APIReply& reply) {
        // The item made itself look taken before the request was sent; this has it read the
        // player's data again.
        scroller->Refresh();
        ShowFailure(reply);
    });
}

} // namespace game

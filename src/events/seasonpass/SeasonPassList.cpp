/*
 * Gives the list its cells and decides where the band stands when it opens. Step cells lie one
 * index behind their step, because the header takes index 0. Initiate reloads the cells and stops
 * dragging, then either leaves the band to the tutorial or runs Scroll, which goes to the player's
 * step and allows dragging once the progress bar is done.
 */
#include "events/seasonpass/SeasonPassList.h"

#include "events/seasonpass/SeasonPassItem.h"
#include "events/seasonpass/SeasonPassTrack.h"
#include "level/tutorial/TutorialManager.h"
#include "playerdata/DataLoaders.h"
#include "playerdata/UserDataManager.h"

namespace game {

static const engine::Register<SeasonPassEnhancedScroller> known;

static int StepCount() { return static_cast<int>(SeasonPassDataLoader::SeasonPassData().rewards.size()); }

// Before the steps is the header, behind them the safe.
int SeasonPassEnhancedScroller::CellCount(engine::ListView&) { return StepCount() + 2; }

float SeasonPassEnhancedScroller::CellSize(engine::ListView&, int index) {
    constexpr float Tickets = 180, Safe = 460;
    if (index == 0) return Tickets;
    // With 30 steps, index 0 is the header, 1 to 30 are steps and 31 is the safe.
    return index > StepCount() ? Safe : SeasonPassItem::width;
}

engine::ListCell& SeasonPassEnhancedScroller::MakeCell(engine::ListView& list, int index) {
    if (index == 0) return list.TakeCell<engine::ListCell>(ticketsItem);
    if (index > StepCount()) return list.TakeCell<engine::ListCell>(safeItem);
    auto& item = list.TakeCell<SeasonPassItem>(rewardsItem);
    item.SetView(index - 1);
    return item;
}

void SeasonPassEnhancedScroller::Initiate() {
    // The popup can call this again while an earlier tour or scroll still runs, and both would
    // move the same band.
    if (tour) tour->Stop();
    StopRoutines();
    scroller->Reload();
    scrollRect->horizontal = false;
    if (TutorialManager::Instance().TutorialIsActive()) return ShowForTutorial();
    Run(Scroll());
}

engine::Routine SeasonPassEnhancedScroller::Scroll() {
    constexpr int Far = 16; // from this step on the band is pushed further
    constexpr float Step = 220, More = 500, Rest = 0.25f;
    const int shown = SeasonPassOf(UserDataManager::UserData()).lastShowedMagicSticks;
    const int current = std::max(0, StretchAt(SeasonPassDataLoader::SeasonPassData(), shown).step - 1);
    // If the next step is 4, current is 3 and x is -660; at current 16 it is -3520 - 500 = -4020.
    float x = -Step * static_cast<float>(current) - (current < Far ? 0 : More);
    // A view of 1000 over contents of 4000 gives -3000 as the furthest place. The limit of 0
    // covers contents narrower than the view, as clamp needs its lower bound not to exceed the
    // upper.
    const float end = std::min(0.f, scrollRect->ViewSize().x - scrollRect->ContentSize().x);
    engine::Object& content = *scrollRect->content;
    content.SetAnchoredPosition({std::clamp(x, end, 0.f), content.AnchoredPosition().y});
    co_await engine::Seconds(Rest);
    progressBar->WhenDone([this] { scrollRect->horizontal = true; });
}

// The first tutorial shows all there is to win before it points at the first gift.
void SeasonPassEnhancedScroller::ShowForTutorial() {
    constexpr float Look = 0.5f, Way = 3;
    auto put = [this](float place) { scrollRect->SetNormalizedPosition({place, 0}); };
    // Place 0 is the header's end and 1 the safe's. Dragging stays off on both ways through here,
    // since only Scroll turns it on again.
    if (TutorialManager::Instance().Machine().ActiveTutorial()->id == TutorialManager::seasonPass2id) return put(0);
    put(1);
    tour = Animate(Way, [put](float t) { put(1 - t); }).Delay(Look).By(engine::Ease::QuadInOut);
}

} // namespace game

/*
 * Loads the land and swaps it when the visit crosses into the next one. SetModel starts loading
 * the land to be seen first; Play should follow once IsLoaded is true, as it needs the view. A
 * change runs as a routine: wait, close the curtain, load, open, and report with
 * MetaBackgroundChanged.
 */
#include "meta/map/MetaBackgroundContainerView.h"

#include "engine/platform/Log.h"
#include "engine/scenes/Content.h"
#include "engine/scenes/Templates.h"
#include "foundation/events/Events.h"
#include "meta/map/MapTimes.h"
#include "server/loading/SceneLoaderCanvas.h"

namespace game {

static const engine::Register<MetaBackgroundContainerView> known;

static std::string AddressOf(int location) { return "map/Land" + std::to_string(location); }

const MetaBackgroundView* MetaBackgroundContainerView::LookOf(int location) {
    const engine::Object* land = engine::World::Current().Get<engine::Templates>().Find(AddressOf(location));
    return land ? land->Get<MetaBackgroundView>() : nullptr;
}

void MetaBackgroundContainerView::SetModel(const MetaGameModel& newModel) {
    model = newModel;
    // If the last level won led into a new land, the visit begins in the land of the level before
    // it.
    int first = LocationChanges(model) ? model.currentLevel - 1 : model.currentLevel;
    Run(LoadLocationBackground(LocationOf(first)));
}

void MetaBackgroundContainerView::Play() {
    if (LocationChanges(model)) Run(ChangeLocation());
    // The view is null if the land could not be loaded; then there is nothing to scroll.
    if (view && model.onChainUp) view->Scroll();
}

engine::Routine MetaBackgroundContainerView::LoadLocationBackground(int location) {
    loading = true;
    engine::Download download = GetWorld().Get<engine::Content>().Fetch("templates/" + AddressOf(location));
    if (!download.IsDone()) co_await engine::Until([&download] { return download.IsDone(); });
    // The old land is removed only now, so it stays in place during a long download.
    Owner().DestroyChildrenNow();
    // Without it the sky stays: the player can go on all the same.
    engine::Object* made =
        download.HasFailed() ? nullptr : GetWorld().Get<engine::Templates>().Make(AddressOf(location), &Owner());
    view = made ? made->Get<MetaBackgroundView>() : nullptr;
    if (view) view->SetModel(model, location);
    loading = false;
}

engine::Routine MetaBackgroundContainerView::ChangeLocation() {
    constexpr float Closing = 0.8f, Settling = 1;
    co_await engine::Seconds(MapTimes::beforeScroll);
    SceneLoaderCanvas::Instance().SetState(SceneLoaderCanvas::State::Close);
    co_await engine::Seconds(Closing);
    // The new land is awaited behind the closed curtain. A failed download also ends the wait, so
    // the curtain opens in either case.
    co_await LoadLocationBackground(LocationOf(model.currentLevel));
    SceneLoaderCanvas::Instance().SetState(SceneLoaderCanvas::State::Open);
    co_await engine::Seconds(Settling);
    // Set before the event, so that a listener which asks ChangeDone gets true.
    changeDone = true;
    UniversalEventBus::EventBus().Post(MetaBackgroundChanged());
}

} // namespace game

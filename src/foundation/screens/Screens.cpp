/*
 * Keeps the list of screens, finds them by type and carries out on them what NavigationModel
 * decides. A screen gets into the list when it wakes and calls AddScreen(), also when GetScreen()
 * has just loaded its scene. The navigation then reaches it through GetScreen() and learns nothing
 * of scenes.
 */
#include "foundation/screens/Screens.h"

#include "engine/scenes/Content.h"
#include "engine/scenes/Scenes.h"
#include "foundation/BuildConfiguration.h"
#include "foundation/events/Events.h"
#include "foundation/ports/MapPort.h"

namespace game {

static const engine::Register<Screens> known;

void Screens::Awake() {
    // Has to come before the loading: screens that wake in those scenes call Screens::Instance()
    // to register.
    TheOne<Screens>::Here().component = *this;
    LoadUIScenes();
}

void Screens::LoadUIScenes() {
    if (!screensToLoad) return;
    auto& scenes = GetWorld().Get<engine::Scenes>();
    for (const std::string& name : screensToLoad->ScenesNames()) scenes.LoadBeside(name);
    if (BuildConfiguration::Instance().buildMode != BuildMode::DEVELOPER) return;
    for (const std::string& name : screensToLoad->DebugScenesNames()) scenes.LoadBeside(name);
}

void Screens::AddScreen(ScreenBase& screen, bool destroyParent) {
    screens.emplace_back(screen);
    // Read before the move, because afterwards Top() would lead to the top of this object instead.
    engine::Object& container = screen.Owner().Top();
    screen.Owner().SetParent(&Owner(), engine::KeepPlace::Local);
    if (screen.IsOverlay()) screen.Owner().SetSiblingIndex(0);
    // The screen has left the container by now, so it survives. A screen that was itself at the
    // top, or one from the hub's own tree, has no container to remove.
    if (destroyParent && &container != &screen.Owner() && &container != &Owner().Top()) container.Destroy();
}

ScreenBase* Screens::FindScreen(ScreenType screenType) const {
    for (const auto& screen : screens)
        if (screen && screen->Type() == screenType) return screen.Get();
    return nullptr;
}

// Settings is looked for as "scenes/Screens/Settings" and loaded as "Screens/Settings". The second
// search succeeds only if the new screen has registered by the time LoadBeside() returns;
// otherwise the result is null.
ScreenBase* Screens::GetScreen(ScreenType screenType) const {
    if (ScreenBase* screen = FindScreen(screenType)) return screen;
    std::string scene = "Screens/" + std::string(engine::EnumName(screenType));
    if (!IsLive() || !GetWorld().Get<engine::Content>().Has("scenes/" + scene)) return nullptr;
    GetWorld().Get<engine::Scenes>().LoadBeside(scene);
    return FindScreen(screenType);
}

void Screens::ShowEventPopup(ScreenType screenType) {
    // During a level the request is dropped, not kept for later.
    if (CurrentScreen() != ScreenType::MainGame) ShowPopup(screenType);
}

engine::Routine Screens::NextPopup() {
    co_await engine::EndOfFrame();
    navigation.ShowPopup();
}

// --- what the navigation does

void Screens::HideAllBut(ScreenType screenType) {
    // Runs over a copy, so that the loop stays valid if hiding one screen changes the list.
    for (const auto& screen : std::vector(screens))
        if (screen && screen->Type() != screenType) screen->Hide();
}

void Screens::ShowClouds(bool on) {
    if (!cloudsScreen) return;
    if (on)
        cloudsScreen->Show();
    else
        cloudsScreen->Hide();
}

ScreenType Screens::HomeScreen() const {
    return MapPort::Instance().exists() ? ScreenType::MainMeta : ScreenType::MainGame;
}

static void Post(ScreensEventType type) { UniversalEventBus::EventBus().Post(ScreensEvent{{}, type}); }

void Screens::PopupShown() { Post(ScreensEventType::ShowPopup); }
void Screens::PopupHidden() { Post(ScreensEventType::HidePopup); }

} // namespace game

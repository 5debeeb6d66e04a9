#include "commerce/accounts/FBLoginLogoutBundlesController.h"

#include "commerce/accounts/UserSignInManager.h"
#include "foundation/events/Events.h"
#include "foundation/screens/Screens.h"
#include "playerdata/UserDataManager.h"
#include "server/loading/SceneLoaderCanvas.h"

namespace game {

static const engine::Register<FBLoginLogoutBundlesController> known;

static void ShowMap() { Screens::Instance().ShowScreen(ScreenType::MainMeta, true); }

void FBLoginLogoutBundlesController::Awake() {
    Singleton::Awake();
    locationBundlesLoader = Owner().GetOrAdd<LocationBundlesLoader>();
}

// The player may decide late or never, so the map stays open meanwhile.
void FBLoginLogoutBundlesController::SignIn(UserSignInMode mode) {
    ShowMap();
    UserSignInManager::Instance().SignIn(mode, [this] { Run(LoadLocation()); }, {});
}

void FBLoginLogoutBundlesController::SignOut(UserSignInMode mode) {
    UserSignInManager::Instance().SignOut(mode, [this] { Run(LoadLocation()); });
}

engine::Routine FBLoginLogoutBundlesController::LoadLocation() {
    constexpr float ClosingTime = 0.5f;
    auto& curtain = SceneLoaderCanvas::Instance();
    curtain.SetState(SceneLoaderCanvas::State::Close);
    co_await engine::Seconds(ClosingTime);
    locationBundlesLoader->Load();
    while (!locationBundlesLoader->isDone) co_await engine::NextFrame();
    StaticEventBus::Instance().Post(StateUpdatedEvent());
    UserDataManager::Instance().SendDataUpdatedEvent();
    curtain.LoadScene(SceneName::Map); // anew: the tree still shows how far the player before had come
}

} // namespace game

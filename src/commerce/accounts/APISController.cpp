/*
 * Ties the startup, account and map ports to the platform service of this build. Awake only
 * installs callbacks; they read `api` when they are called, so before Init they answer as if there
 * were no platform. Init, run by the startup's `begin`, then makes the platform's component and
 * opens the adverts on the same object.
 */
#include "commerce/accounts/APISController.h"

#include "commerce/accounts/FBAPI.h"
#include "commerce/accounts/OKAPI.h"
#include "commerce/accounts/PhoneApi.h"
#include "commerce/accounts/UserSignInManager.h"
#include "commerce/accounts/VKAPI.h"
#include "commerce/accounts/YAAPI.h"
#include "commerce/ads/AdService.h"
#include "foundation/BuildConfiguration.h"
#include "meta/flow/MapGuests.h"
#include "server/startup/StartupPort.h"

namespace game {

static const engine::Register<APISController> known;

void APISController::Awake() {
    Singleton::Awake();
    // A second instance must stop here, or it would put its own callbacks over those of the first.
    if (&Instance() != this) return;
    auto& startup = StartupPort::Instance();
    startup.begin.Connect(*this, [this] { Init(); });
    startup.signInProcess = [] { return UserSignInManager::Instance().SignInProcess(); };
    // Without a platform `known` is called at once, so the search still gets an answer.
    startup.findAccount = [this](const auto& known, const auto& failed) {
        if (api)
            api->FindPlayer(known, failed);
        else
            known();
    };
    AccountPort::Instance().current = [this] { return api ? api->Account() : PlayerAccount(); };
    startup.playerLite = MapGuests::Instance().isLitePlayer = [this] {
        auto* yandex = api ? api->As<YAAPI>() : nullptr;
        return yandex && yandex->PlayerLite();
    };
}

static PlatformApi* MakeApi(PlatformMode platform, engine::Object& place) {
    switch (platform) {
        case PlatformMode::PC:
            // Null is a valid result: the callbacks check `api` before they use it.
            return nullptr;
        case PlatformMode::MOBILE:
        case PlatformMode::AMAZON_ANDROID:
            return &place.Add<PhoneApi>();
        case PlatformMode::VK:
            return &place.Add<VKAPI>();
        case PlatformMode::FB:
            return &place.Add<FBAPI>();
        case PlatformMode::OK:
            return &place.Add<OKAPI>();
        case PlatformMode::YA:
            return &place.Add<YAAPI>();
    }
    return nullptr;
}

void APISController::Init() {
    api = MakeApi(BuildConfiguration::Instance().platformMode, Owner());
    AdService::Instance().Open(Owner());
}

} // namespace game

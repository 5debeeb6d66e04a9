/*
 * Ties the game's ports to AnalyticsUtil and decides which services hear them. Awake fills in the
 * port callbacks at once, but the services are added only when startup's `begin` fires. Whatever
 * is told before that meets an empty list and is dropped. Each `loggedIn` then starts devtodev for
 * the player.
 */
#include "commerce/analytics/Analytics.h"

#include "commerce/analytics/AnalyticsServices.h"
#include "commerce/analytics/AnalyticsUtil.h"
#include "foundation/BuildConfiguration.h"
#include "foundation/ports/AnalyticsPort.h"
#include "playerdata/PlayerDataPorts.h"
#include "playerdata/UserDataManager.h"
#include "server/startup/StartupPort.h"

namespace game {

static const engine::Register<Analytics> known;

void Analytics::Awake() {
    auto& startup = StartupPort::Instance();
    startup.begin.Connect(*this, [this] { RegisterServices(); });
    startup.loggedIn.Connect(*this, [this] { PlayerCame(); });
    Listen();
}

void Analytics::RegisterServices() {
    const auto& build = BuildConfiguration::Instance();
    if (build.buildMode == BuildMode::DEVELOPER || build.serverMode != ServerMode::Prod) return;
    auto& analytics = AnalyticsUtil::Instance();
    analytics.Add(std::make_unique<AnalyticsServiceDevToDev>());
    // Off mobile devtodev stays the only service. The order of the Add calls is the order in which
    // the services get each event.
    if (build.platformMode != PlatformMode::MOBILE) return;
    analytics.Add(std::make_unique<AnalyticsServiceAppmetrica>());
    analytics.Add(std::make_unique<AnalyticsServiceFirebase>());
}

void Analytics::Listen() {
    // The callbacks outlive this call. `analytics` is a reference, so they reach the service
    // itself and not a local.
    auto& analytics = AnalyticsUtil::Instance();
    auto& port = AnalyticsPort::Instance();
    port.screenShown = [&](int, std::string_view screen) { analytics.ScreenShown(screen); };
    port.buyForGold = [&](std::string_view item) { analytics.BuyForGold(item); };
    port.adWatched = [&](std::string_view origin) { analytics.AdWatched(origin); };
    port.levelStart = [&] { analytics.LevelStart(); };
    port.levelFinish = [&](std::string_view result) { analytics.LevelFinish(result); };
    port.tutorial = [&](std::string_view event, int id, int step) { analytics.Tutorial(event, id, step); };
    port.wheelActivate = [&](int total, std::string_view reward) { analytics.WheelActivate(total, reward); };

    PlayerDataPorts::Instance().reportGold = [&](int count, int total, std::string_view from) {
        analytics.GetGold(count, total, from);
    };
    auto& startup = StartupPort::Instance();
    startup.startScreenPlay = [&] { analytics.StartScreenPlay(); };
    // Ends in the same event as `levelStart` above, so reports can't tell the two apart.
    startup.firstLevelStart = [&] { analytics.LevelStart(); };
}

// At the start, and whenever another player signs in.
void Analytics::PlayerCame() {
    PlatformMode platform = BuildConfiguration::Instance().platformMode;
    // On any other platform the key stays empty, and Init returns without starting anything.
    std::string key;
    if (platform == PlatformMode::FB) key = devToDevFacebookKey;
    if (platform == PlatformMode::MOBILE) key = devToDevMobileKey;
    AnalyticsServiceDevToDev::Init(UserDataManager::Instance().UserId(), key);

    // Sets the flag and yields its old value: the first login goes on, later ones stop here, after
    // Init has already taken the new player.
    if (std::exchange(launchReported, true)) return;
    if (UserDataManager::UserData().userStat->sessionsAmount == 1)
        AnalyticsUtil::Instance().FirstStart();
    else
        AnalyticsUtil::Instance().GameLaunch();
}

} // namespace game

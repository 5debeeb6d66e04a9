/*
 * Asks for a rating at two points of the game and remembers the answer under a preferences key.
 * CheckForRateUsWindow decides by level and stored status whether to ask; ShowWindow then puts up
 * the alert and calls one of the two callbacks, which write the new status.
 */
#include "level/complete/RateUsWindowUtil.h"

#include "engine/Platform.h"
#include "engine/platform/Log.h"
#include "engine/ui/dialogs/Alert.h"
#include "foundation/BuildConfiguration.h"

namespace game {

static constexpr const char* AppName = "Mirefold";
static constexpr const char* AppIdentifier = "com.mirefold.game";

// In other platform modes ShowWindow returns before using the callbacks, so the stored status
// stays as it was.
static bool ComesFromStore() {
    PlatformMode mode = BuildConfiguration::Instance().platformMode;
    return mode == PlatformMode::MOBILE || mode == PlatformMode::AMAZON_ANDROID;
}

void RateUsWindowUtil::ShowWindow(std::function<void()> declineCallback, std::function<void()> rateCallBack) {
    enum Button { Later, Rate };
    if (!ComesFromStore()) return;
    engine::Log("appName", AppName);
    engine::Log("appIdentifier", AppIdentifier);
    const std::string name = AppName;
    engine::AlertText text{
        .title = "Rate " + name + "!",
        .message = "If you enjoy using " + name + ", please take a moment to rate it.Thanks for your support!",
        .buttons = {"Remind me later", "Rate"}};
    engine::World& world = engine::World::Current();
    auto answer = [&world, decline = std::move(declineCallback), rate = std::move(rateCallBack)](int button) {
        engine::Log("dialog: ", button == Rate ? "Rate" : "Remind me later", " button was clicked");
        // Button numbers follow the order of the alert's `buttons`: 0 is later, 1 is rate.
        // Whatever isn't 1 counts as declining.
        if (button != Rate) return decline();
        // The status is stored before the game hands over to the store page.
        rate();
        world.Get<engine::Platform>().device->OpenAddress(std::string("market://details?id=") + AppIdentifier);
    };
    engine::Alert::Show(world, text, answer);
}

void RateUsWindowUtil::CheckForRateUsWindow(int gameLevel) {
    constexpr const char* StatusKey = "RateUsStatusKey";
    constexpr int Declined = 1, Rated = 2;
    constexpr int FirstLevel = 6, SecondLevel = 11;
    auto& preferences = engine::Memory();
    int status = preferences.GetInt(StatusKey);
    engine::Log("CheckForRateUs: level ", gameLevel, ", status ", status);
    // Declining at level 6 stores 1, which still lets the question through at level 11; a stored 2
    // stops it.
    if ((gameLevel != FirstLevel && gameLevel != SecondLevel) || status == Rated) return;
    ShowWindow([&preferences] { preferences.SetInt(StatusKey, Declined); },
               [&preferences] { preferences.SetInt(StatusKey, Rated); });
}

} // namespace game

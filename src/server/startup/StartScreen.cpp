/*
 * Makes sure in Awake that there is a player, logging in offline if none is set, then prepares the
 * templates in a routine while the bar fills. The play button stays hidden until that routine
 * ends.
 */
#include "server/startup/StartScreen.h"

#include "engine/scenes/Content.h"
#include "engine/scenes/Templates.h"
#include "playerdata/UserDataManager.h"
#include "server/startup/OfflineStart.h"

namespace game {

using namespace engine;

static const Register<StartScreen> known;

void StartScreen::Awake() {
    if (!UserDataManager::Instance().HasUserData()) StartOffline(GetWorld());
}

void StartScreen::Start() {
    playButton->SetActive(false);
    Run(MakeReady());
}

// Reads every template once, a few each frame, so that no wait is left for later.
Routine StartScreen::MakeReady() {
    constexpr int aFrame = 8;
    auto addresses = GetWorld().Get<Content>().List("templates/");
    for (size_t i = 0; i < addresses.size(); ++i) {
        GetWorld().Get<Templates>().Prepare(addresses[i].substr(sizeof "templates"));
        progress->SetValue(static_cast<float>(i + 1) / static_cast<float>(addresses.size()));
        // Waits after the templates 0, 8, 16 and so on, so the bar is drawn once early and then
        // after every eight.
        if (i % aFrame == 0) co_await NextFrame();
    }
    // Without templates the loop never touches the bar, so it is filled here.
    progress->SetValue(1);
    co_await Seconds(0.2f);
    progress->Owner().SetActive(false);
    playButton->SetActive(true);
    Animate(0.3f, [this](float t) { playButton->SetLocalScale(t); }).By(Curve("0:0 0.7:1.08 1:1"));
}

} // namespace game

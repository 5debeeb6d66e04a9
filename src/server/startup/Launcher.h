#pragma once

#include "engine/animation/Animator.h"
#include "foundation/base/Singleton.h"
#include "server/startup/LoadingSlider.h"
#include "server/startup/StartupLoaders.h"

namespace game {

// Leads the first scene: chooses the server, runs the steps of the start one after the other under a bar, and hands the
// player over to the map, or a new player to the first level.
//
// The steps are the `Loader` components below it, in the order of the scene. Those that need the account, the server's
// parameters, the rule files or the player stand behind the ones that bring them.
class Launcher : public SceneController<Launcher> {
public:
    // The map waits with everything that wants the player's attention until this screen is gone.
    static bool LaunchScreenIsActive() { return Instance() && Instance()->isShown; }

    // --- buttons
    void Play();
    void TermsAccepted();
    // Moves the play button aside for those that sign the player in.
    void CheckLoginButtonVisibility();

    // --- signing in; whoever does it says how it went
    void DisableButtons();
    // Another player means another place on the map.
    void ReloadBundles();
    void SignInError();

    void Awake();
    void Update();

    template <class V> static void Fields(V& v) {
        v("slider", &Launcher::slider);
        v("playButton", &Launcher::playButton);
        v("updateButton", &Launcher::updateButton);
        v("launcherCanvas", &Launcher::launcherCanvas);
        v("locationBundlesLoader", &Launcher::locationBundlesLoader);
        v("contentAddress", &Launcher::contentAddress);
        v("localServer", &Launcher::localServer);
        v("testServer", &Launcher::testServer);
        v("productionServer", &Launcher::productionServer);
    }
    template <class V> static void Operations(V& v) { v("Play", &Launcher::Play); }

private:
    void LoadConfiguration();
    void TakeConfiguration(const std::string& text);
    bool RunSteps();
    engine::Routine ShowPlayButton();
    engine::Routine ShowUpdateButton();
    bool StartsInFirstLevel() const;
    void StartFirstLevel();
    void Unload();
    void UnloadScene();

    engine::Ref<LoadingSlider> slider;
    engine::Ref<engine::Object> playButton;
    engine::Ref<engine::Object> updateButton;
    engine::Ref<engine::Animator> launcherCanvas;
    engine::Ref<Loader> locationBundlesLoader;
    std::string contentAddress;
    std::string localServer;
    std::string testServer;
    std::string productionServer;

    std::vector<engine::Ref<Loader>> loaders;
    bool configurationLoaded = false;
    bool allLoadersComplete = false;
    bool updateUserDataOnLoadComplete = false;
    bool isShown = true;
};

} // namespace game

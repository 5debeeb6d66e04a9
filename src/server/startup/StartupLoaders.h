#pragma once

#include "engine/scenes/Scenes.h"
#include "foundation/Loader.h"
#include "playerdata/ServerParameters.h"
#include "playerdata/apicore/player/UserData.h"
#include "server/loading/BundlesLoadingSlider.h"

// The steps of the start that the launcher runs, beside those that bring the rule files.
namespace game {

// A step that was begun and will say when it is done.
class StartupLoader : public Loader {
public:
    void Load() final;

protected:
    virtual void Begin() = 0;
};

// Who is signed in on the page or phone: the server has to know before anything else.
class AccountLoader : public StartupLoader {
    void Begin() override;
};

// What the server announces, and how far the map is built.
class ServerParametersLoader : public StartupLoader {
    void Begin() override;
    void Take(const ServerParameters& parameters);
    void ShowError(const std::string& reason);
};

// Brings the player. The first time ever only the far server can, where there is one.
class LoginLoader : public StartupLoader {
    void Begin() override;
    void ShowRetryButton();
};

// The art of the place on the map that the player has reached.
class LocationBundlesLoader : public StartupLoader {
public:
    template <class V> static void Fields(V& v) { v("loadingSlider", &LocationBundlesLoader::loadingSlider); }

private:
    void Begin() override;

    engine::Ref<BundlesLoadingSlider> loadingSlider;
};

// The map, which waits behind the first screen.
class MetaSceneLoader : public StartupLoader {
public:
    void Update();

private:
    void Begin() override;

    std::shared_ptr<const engine::SceneLoad> sceneLoader;
};

} // namespace game

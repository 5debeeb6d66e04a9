#pragma once

#include "engine/ui/CanvasGroup.h"
#include "foundation/base/Singleton.h"
#include "server/loading/SceneBundlesLoader.h"
#include "server/loading/SceneLoaderAdditionalBase.h"

namespace game {

// The scenes that the curtain leads to.
namespace SceneName {
constexpr std::string_view Map = "MetaScene";
constexpr std::string_view Level = "GameScene";
constexpr std::string_view Empty = "MemoryCleanerScene";
} // namespace SceneName

// The curtain of clouds between two scenes. It lives as long as the game, and every change of scene goes through it:
//
//     SceneLoaderCanvas::Instance().LoadScene(SceneName::Map);              // leave a level
//     SceneLoaderCanvas::Instance().LoadSceneAfterItems(SceneName::Level);  // enter the level that was prepared
//
// The calls return at once. The curtain closes, shows a panel on the way into or out of a level, brings what the next
// scene needs, replaces the scene and opens again when that one is ready. Callers start one change at a time.
//
// It also covers work of others: `SetState(Close)`, wait, do it, `SetState(Open)`.
class SceneLoaderCanvas : public Singleton<SceneLoaderCanvas> {
public:
    enum class State { Open, Close };

    // Into the map it brings the content that the map will need; a level only starts again with what is there.
    void LoadScene(std::string_view name) { Leave(name, Needs::Content); }
    // Brings the pictures of the prepared level first.
    void LoadSceneAfterItems(std::string_view name) { Leave(name, Needs::Items); }

    // Closes at once; opens when the scene behind it is ready.
    void SetState(State state);
    bool IsClosed() const { return isClosed; }

    bool GameSceneIsPrevious() const { return previousSceneName == SceneName::Level; }
    bool GameSceneIsNext() const { return sceneName == SceneName::Level; }
    bool IsChangeScreen() const { return sceneName != previousSceneName; }

    // Lets the next change show an advert. Every change takes the wish back.
    bool showAd = false;

    void Awake();

    template <class V> static void Fields(V& v) {
        v("loadingSlider", &SceneLoaderCanvas::loadingSlider);
        v("sceneBundlesLoader", &SceneLoaderCanvas::sceneBundlesLoader);
        v("hints", &SceneLoaderCanvas::sceneLoaderHints);
        v("competitionBar", &SceneLoaderCanvas::sceneLoaderCompetitionBar);
    }

private:
    enum class Needs { Content, Items };

    void Leave(std::string_view name, Needs needs);
    void ChangeWithoutCurtain(Needs needs);
    engine::Routine Change(Needs needs);
    engine::Routine Bring(Needs needs);
    engine::Routine ShowAdvert();
    engine::Routine Open();
    void DisableCanvasAlpha();

    engine::Ref<BundlesLoadingSlider> loadingSlider;
    engine::Ref<SceneBundlesLoader> sceneBundlesLoader;
    engine::Ref<SceneLoaderAdditionalBase> sceneLoaderHints;
    engine::Ref<SceneLoaderAdditionalBase> sceneLoaderCompetitionBar; // on the way into a level, where there is one
    engine::Ref<SceneLoaderAdditionalBase> panel;                     // of the change under way

    std::string previousSceneName;
    std::string sceneName;
    bool isClosed = false;
    bool contentIsHere = false; // of the change under way
    bool advertIsOver = false;
    engine::Ref<engine::Job> change;
    engine::Ref<engine::Job> opening;
};

} // namespace game

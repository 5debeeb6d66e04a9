#pragma once

#include "foundation/base/Singleton.h"
#include "meta/map/CharacterView.h"
#include "meta/map/MetaBackgroundContainerView.h"

namespace game {

// Finds out what has changed since the last visit, shows the map as it was then, and lets it play the change once the
// curtain is open. The server is told that the player has seen it. Whoever has lost all lives gets new ones first, and
// falls back to the last checkpoint.
class MetaGameController : public SceneController<MetaGameController> {
public:
    // Null until it is known.
    const MetaGameModel* Model() const { return model ? &*model : nullptr; }
    // The curtain is open: the map plays what has changed.
    bool IsPlaying() const { return playing; }

    // Shows an earlier land with its part of the tree, and the present again.
    void Visit(int location);
    void ComeBack();

    void Awake();
    void Start();
    void Update();

    template <class V> static void Fields(V& v) {
        v("tree", &MetaGameController::tree);
        v("character", &MetaGameController::character);
        v("background", &MetaGameController::background);
    }

private:
    void UpdateData();
    void ResetUserProgress();
    void UpdateMetaGameModel(bool afterDowngrade);
    void MetaSeenUpdate();
    void Show(const MetaGameModel& shown);
    bool IsReady() const;

    engine::Ref<TreeView> tree;
    engine::Ref<CharacterView> character;
    engine::Ref<MetaBackgroundContainerView> background;
    std::optional<MetaGameModel> model;
    bool requestsCompleted = false;
    bool playing = false;
};

} // namespace game

#pragma once

#include "engine/Object.h"
#include "server/loading/SceneLoaderAdditionalBase.h"

namespace game {

// One of the game's hints at random, long enough to be read.
class SceneLoaderHints : public SceneLoaderAdditionalBase {
public:
    void Show() override;
    void Hide() override;

    template <class V> static void Fields(V& v) { v("hints", &SceneLoaderHints::hints); }

private:
    void DisableHint();

    std::vector<engine::Ref<engine::Object>> hints;
    engine::Ref<engine::Object> activeHint;
};

} // namespace game

#pragma once

#include "engine/text/Text.h"
#include "server/avatars/AvatarLoader.h"

namespace game {

// The face of whom the player competes with in this level, and the score to beat. Shown as soon as the opponent is
// known.
class OpponentAvatar : public engine::Component {
public:
    void OnEnable();
    void OnDisable();

    template <class V> static void Fields(V& v) { v("opponentScore", &OpponentAvatar::opponentScore); }

private:
    void Apply();

    engine::Ref<engine::Text> opponentScore;
};

} // namespace game

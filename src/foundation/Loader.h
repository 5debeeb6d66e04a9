#pragma once

#include "engine/Component.h"

namespace game {

// One step of the start of the game. The launcher loads its steps one after the other, in the order of its scene, and
// goes on when a step is done.
//
// A step that fails says why in the message box and calls `Fail`; when the player has read it, the step begins anew.
class Loader : public engine::Component {
public:
    bool loadingInProcess = false;
    float progress = 0; // 0 to 1
    bool isDone = false;

    void Fail() { loadingInProcess = false; }

    virtual void Load() {}
    virtual void Done() {
        loadingInProcess = false;
        progress = 1;
        isDone = true;
    }
};

} // namespace game

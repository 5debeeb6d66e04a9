#pragma once

#include "engine/World.h"

namespace game {

// The picture of a pack, whose coins can jump.
class BankItemIconAnimation : public engine::Component {
public:
    void Play();

    template <class V> static void Fields(V& v) { v("animationName", &BankItemIconAnimation::animationName); }

private:
    std::string animationName;
};

// Every few seconds the coins of the packs below jump, one pack after the other from left to right.
class BankPacksHighlightController : public engine::Component {
public:
    void OnEnable() { Run(HighlightCycle()); }

private:
    engine::Routine HighlightCycle();
};

} // namespace game

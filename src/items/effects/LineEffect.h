#pragma once

#include "engine/Object.h"
#include "engine/scenes/Templates.h"

namespace game {

// A line goes off: a beam widens over the cell, then both halves of the rocket shoot along the row, drawing the beam
// out between them, until a blocking cell breaks them. It is drawn lying; the template of a column is turned.
class LineEffect : public engine::Component {
public:
    // How far the blocking cells are, to the left or top and to the right or bottom; 0 where nothing blocks.
    void Init(float firstBlock, float secondBlock, bool crossBonusLine);

    void Update();

    template <class V> static void Fields(V& v) {
        v("firstLineMove", &LineEffect::firstLineMove);
        v("secondLineMove", &LineEffect::secondLineMove);
        v("beam", &LineEffect::beam);
        v("beamLength", &LineEffect::beamLength);
    }

private:
    struct Half {
        engine::Ref<engine::Object> object;
        float direction;
        float blockCell = 0;
        float distance = 0;
        bool broken = false;
    };
    void Widen(float t);
    void Move(Half& half, float deltaTime);
    void DrawBeam(float deltaTime);

    engine::Ref<engine::Object> firstLineMove;
    engine::Ref<engine::Object> secondLineMove;
    engine::Ref<engine::Object> beam;
    float beamLength = 1; // of its picture

    Half halves[2];
    bool crossBonusLine = false;
    float timer = 0;
};

} // namespace game

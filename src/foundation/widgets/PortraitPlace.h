#pragma once

#include "engine/World.h"

namespace game {

// Moves an element to where another one stands as long as the window is taller than wide:
//
//     <Object name="Moves" anchor="left" ...> <PortraitPlace place="#MovesAbove"/> ... </Object>
//     <Object name="MovesAbove" anchor="top" size="200 120" position="-120 -80"/>
class PortraitPlace : public engine::Component {
public:
    void Awake();
    void Update();

    static bool IsPortrait(engine::World& world);

    template <class V> static void Fields(V& v) { v("place", &PortraitPlace::place); }

private:
    engine::Ref<engine::Object> place; // under the same parent
    engine::Anchors landscape;
    float landscapeScale = 1;
    float landscapeRotation = 0; // a turned place turns the element further
    bool portrait = false;
};

// A column whose members stand in a row while the window is taller than wide, or the other way round. Needs both
// layouts.
class PortraitRow : public engine::Component {
public:
    void Awake() { Update(); }
    void Update();

    template <class V> static void Fields(V& v) { v("column", &PortraitRow::column); }

private:
    bool column = false; // a row that becomes one
};

} // namespace game

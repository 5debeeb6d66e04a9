#pragma once

#include "engine/scenes/Templates.h"
#include "tools/editor/LevelEditor.h"
#include "tools/editor/panels/Stepper.h"

namespace game {

// How often chips of each colour fall. A colour without weight is out of the level.
class ColorsPanel : public engine::Component {
public:
    void Start();

    template <class V> static void Fields(V& v) { v("row", &ColorsPanel::row); }

private:
    engine::Template row{"editor/ColorRow"};
};

} // namespace game

#pragma once

#include "engine/graphics/LineRenderer.h"

namespace game {

// Draws a thin line around each board part, one cell outside, so that everyone sees which cells belong together.
class FieldPartsChecker : public engine::Component {
public:
    void Start();

    template <class V> static void Fields(V& v) { v("lines", &FieldPartsChecker::lines); }

private:
    void Follow();

    std::vector<engine::Ref<engine::LineRenderer>> lines; // one for each part
};

} // namespace game

#pragma once

#include <optional>

#include "engine/World.h"
#include "engine/graphics/Sorting.h"

namespace engine {

// Changes how everything visible on its object and below is drawn: a canvas gives it a place in the drawing order, a
// group its transparency, a scroll view the window that it is seen through.
class Enclosure : public Component {
public:
    // Multiplied into all colours.
    virtual Color Tint() const { return {}; }
    // For what has no sorting of its own. Whoever changes it calls `DrawList::Resort`.
    virtual std::optional<Sorting> InnerSorting() const { return {}; }
    virtual std::optional<Rect> InnerArea() const { return {}; }
};

} // namespace engine

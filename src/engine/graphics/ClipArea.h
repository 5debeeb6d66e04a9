#pragma once

#include "engine/graphics/Enclosure.h"

namespace engine {

// The window of a scroll view: whatever lies below its object is drawn inside its rectangle only. One inside another
// shows what lies in both.
class ClipArea : public Enclosure {
public:
    // Within those around it.
    Rect WorldArea() const;
    std::optional<Rect> InnerArea() const override { return WorldArea(); }
};

} // namespace engine

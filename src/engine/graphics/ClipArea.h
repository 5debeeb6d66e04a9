#pragma once

#include "engine/World.h"

namespace engine {

// The window of a scroll view: whatever lies below its object is drawn inside its rectangle only. One inside another
// shows what lies in both.
class ClipArea : public Component {
public:
    Rect WorldArea() const;
};

} // namespace engine

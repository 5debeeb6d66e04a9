#pragma once

#include "engine/World.h"

namespace game {

// On the "Content" of a popup that is laid out for a wide window: where a squarer or taller one leaves room above and
// below, it grows. While the screen opens and closes, its movement goes up to this size.
class RoomToGrow : public engine::Component {
public:
    // 1 for an object that has none.
    static float SizeOf(const engine::Object& content);

    void Update();

    template <class V> static void Fields(V& v) {
        v("beside", &RoomToGrow::beside);
        v("most", &RoomToGrow::most);
    }

private:
    static constexpr float Rim = 30;

    float FullSize() const;
    void Grow() { Owner().SetLocalScale(FullSize()); }

    float beside = Rim; // the left and the right keep it free for what a tall window has above
    float most = 1.25f;
    float lastSize = 1;
};

} // namespace game

#include "foundation/screens/RoomToGrow.h"

#include "foundation/widgets/PortraitPlace.h"

namespace game {

static const engine::Register<RoomToGrow> known;

float RoomToGrow::SizeOf(const engine::Object& content) {
    auto* room = content.Get<RoomToGrow>();
    return room ? room->FullSize() : 1;
}

float RoomToGrow::FullSize() const {
    constexpr float WideHeight = 720, Share = 0.86f; // the title and buttons on the rim need the rest
    engine::Vec2 window = Owner().Parent()->Size(), size = Owner().Size();
    float sides = PortraitPlace::IsPortrait(GetWorld()) ? Rim : beside;
    float fitting = std::min((window.x - 2 * sides) / size.x, window.y * Share / size.y);
    return std::clamp(std::min(fitting, window.y / WideHeight), 1.0f, most);
}

// In a window that was turned, the popup first takes its other shape.
void RoomToGrow::Update() {
    float size = FullSize();
    if (std::exchange(lastSize, size) != size) Invoke<&RoomToGrow::Grow>(0);
}

} // namespace game

/*
 * Rearranges elements by the shape of the window, either by borrowing the placement of another
 * object or by swapping two layouts. A square window counts as landscape.
 */
#include "foundation/widgets/PortraitPlace.h"

#include "engine/graphics/Display.h"
#include "engine/ui/layout/LineLayout.h"

namespace game {

static const engine::Register<PortraitPlace, PortraitRow> known;

bool PortraitPlace::IsPortrait(engine::World& world) {
    engine::Vec2 window = world.Get<engine::Display>().Size();
    return window.y > window.x;
}

void PortraitPlace::Awake() {
    // Saved before the first `Update`, which may overwrite all three values.
    landscape = Owner().GetAnchors();
    landscapeScale = Owner().LocalScale().x;
    landscapeRotation = Owner().LocalRotation();
    Update();
}

void PortraitPlace::Update() {
    if (std::exchange(portrait, IsPortrait(GetWorld())) == portrait) return;
    Owner().SetAnchors(portrait ? place->GetAnchors() : landscape);
    Owner().SetLocalScale(portrait ? place->LocalScale().x : landscapeScale);
    // Rotations add up, while anchors and scale are replaced: 10 degrees with a place at 90 gives
    // 100.
    Owner().SetLocalRotation(landscapeRotation + (portrait ? place->LocalRotation() : 0));
}

void PortraitRow::Update() {
    bool row = PortraitPlace::IsPortrait(GetWorld()) != column;
    Get<engine::ColumnLayout>()->SetEnabled(!row);
    Get<engine::RowLayout>()->SetEnabled(row);
}

} // namespace game

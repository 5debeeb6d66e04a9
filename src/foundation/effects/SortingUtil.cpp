/*
 * Turns an object's y into a start order and hands consecutive orders from there to its renderers,
 * kind by kind.
 */
#include "foundation/effects/SortingUtil.h"

#include "engine/graphics/MeshRenderer.h"
#include "engine/graphics/ParticleSystem.h"
#include "engine/graphics/SpriteRenderer.h"

namespace game {

// Returns the order after the last one.
template <class Renderer> static int Sort(engine::Object& object, int order) {
    for (auto* renderer : object.GetAllBelow<Renderer>(true)) renderer->SetSortingOrder(order++);
    return order;
}

int SortingUtil::GetStartOrder(const engine::Object& building) {
    // The minus makes higher buildings sort lower: y 5 gives -1050 and y 6 gives -1060.
    return static_cast<int>((building.Position().y + 100) * -10);
}

void SortingUtil::SortBuildingSprites(engine::Object& building) {
    int start = GetStartOrder(building);
    Sort<engine::SpriteRenderer>(building, start);
    Sort<engine::MeshRenderer>(building, start);
}

void SortingUtil::SortBuildingEffects(const engine::Object& building, engine::Object& effect) {
    // Starting ten higher leaves the building ten orders for a kind of renderer, and the effect's
    // sprites go on where its particle systems end.
    int next = Sort<engine::ParticleSystem>(effect, GetStartOrder(building) + 10);
    Sort<engine::SpriteRenderer>(effect, next);
}

} // namespace game

/*
 * Creates the pieces under the board's views with the place and turn of the broken object, then
 * hides them until their delay is over.
 */
#include "items/effects/ItemBrokenEffect.h"

#include "items/ItemViews.h"

namespace game {

static const engine::Register<ItemBrokenEffect> known;

engine::Object* ItemBrokenEffect::Create(const engine::Template& effect, const engine::Object& at, float delay) {
    auto* views = at.GetInParents<ItemViews>();
    if (!views || !effect.IsSet()) return nullptr;
    engine::Object* made = views->CreateEffect(effect, at.Position());
    if (!made) return nullptr;
    made->SetRotation(at.Rotation());
    made->GetOrAdd<ItemBrokenEffect>().Init(delay);
    return made;
}

void ItemBrokenEffect::Init(float delay) {
    // The delay is added so the pieces keep their full time: 0.5 and 2 make 2.5 seconds.
    Owner().Destroy(delay + destroyTime);
    if (delay <= 0) return;
    Owner().SetActive(false);
    Invoke<&ItemBrokenEffect::CreateEffect>(delay);
}

} // namespace game

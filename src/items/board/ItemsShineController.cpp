/*
 * Starts a sweep over the board each time itemsShineEffectDelay has passed in active play.
 * StartEffect gathers the pictures below its object, and the animation calls Pass with a growing
 * distance, which takes out those it has reached and lets them shine.
 */
#include "items/board/ItemsShineController.h"

#include "items/pictures/ItemPicture.h"
#include "playerdata/apicore/api/GameConstants.h"

namespace game {

using engine::Vec2;

static const engine::Register<ItemsShineController> known;

// Relative to the board's middle. The sweep covers twice its length, about 15.6, and so ends at
// the opposite corner, {6, 5}.
static constexpr Vec2 Corner{-6, -5};

void ItemsShineController::Update() {
    auto* field = Get<GameField>();
    // The timer stands still while the level isn't active on this field; it doesn't start anew.
    if (!field || !field->IsGenerated() || !field->Level().IsActive(*field)) return;
    timer += GetWorld().clock.delta;
    if (timer < GameConstants::itemsShineEffectDelay) return;
    timer = 0;
    StartEffect();
}

void ItemsShineController::StartEffect() {
    auto pictures = Owner().GetAllBelow<ItemPicture>();
    waiting.assign(pictures.begin(), pictures.end());
    Animate(GameConstants::itemsShineEffectDuration, [this](float t) { Pass(t * (Corner * 2).Length()); });
}

void ItemsShineController::Pass(float distance) {
    constexpr float Visible = 0.9f;
    Vec2 begin = Owner().Position() + Corner;
    // A picture leaves the list once reached, even if it is too faint or has no lives left to
    // shine, so one sweep lights it at most once.
    std::erase_if(waiting, [&](const engine::Ref<ItemPicture>& picture) {
        if (!picture) return true;
        if (Distance(picture->Owner().Position(), begin) >= distance) return false;
        if (picture->Alpha() >= Visible && picture->Data().shownLives > 0) picture->Shine();
        return true;
    });
}

} // namespace game

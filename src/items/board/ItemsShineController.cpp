#include "items/board/ItemsShineController.h"

#include "items/ItemViews.h"
#include "items/pictures/ItemPicture.h"
#include "playerdata/apicore/api/GameConstants.h"

namespace game {

using engine::Ref;
using engine::Vec2;

static const engine::Register<ItemShineView, ItemsShineController> known;

void ItemShineView::ShowIdleAnimation() {
    constexpr float Visible = 0.9f;
    auto* picture = Get<ItemPicture>();
    bool broken = picture && picture->Lives() && picture->Lives()->Lives() < 1;
    if (showed || !animationParticles || broken || (picture && picture->Alpha() < Visible)) return;
    showed = true;
    animationParticles->SetActive(true);
    Invoke<&ItemShineView::DisableParticles>(disableParticlesDelay);
}

void ItemShineView::DisableParticles() { animationParticles->SetActive(false); }

void ItemsShineController::Update() {
    auto* field = Get<GameField>();
    if (!field || !field->IsGenerated() || !field->Level().IsActive(*field)) return;
    timer += GetWorld().clock.delta;
    if (timer < GameConstants::itemsShineEffectDelay) return;
    timer = 0;
    StartEffect();
}

void ItemsShineController::StartEffect() {
    constexpr Vec2 Corner{-6, -5};
    auto found = Owner().GetAllBelow<ItemShineView>();
    if (found.empty()) return;
    std::vector<Ref<ItemShineView>> views(found.begin(), found.end());
    Animate(GameConstants::itemsShineEffectDuration, [this, views](float t) {
        Vec2 begin = Owner().Position() + Corner;
        float front = t * (Corner * 2).Length();
        for (const auto& view : views)
            if (view && Distance(view->Owner().Position(), begin) < front) view->ShowIdleAnimation();
    }).Then([views] {
        for (const auto& view : views)
            if (view) view->ResetShow();
    });
}

} // namespace game

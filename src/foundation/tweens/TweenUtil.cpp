/*
 * Changes scale and alpha over time for objects and whole screens. A step function receives the
 * progress, and `CreateTween` puts it in the scheduler of the object's world. Scaling builds on
 * that, while screens run through the canvas group's own `Animate`.
 */
#include "foundation/tweens/TweenUtil.h"

#include "foundation/screens/RoomToGrow.h"

namespace game {

using engine::Clamp01;

engine::Tween& TweenUtil::CreateTween(engine::Object& object, float duration, engine::Tween::Step updateAction) {
    auto tween = std::make_unique<engine::Tween>(duration, std::move(updateAction));
    return static_cast<engine::Tween&>(object.GetWorld().scheduler.Add(object, std::move(tween), 0));
}

engine::Tween& TweenUtil::ScaleTween(engine::Object& object, float endScale, float duration,
                                     std::function<void()> onCompleteAction) {
    // Only x is read, so the object is taken to be scaled evenly.
    float start = object.LocalScale().x;
    auto step = [&object, start, endScale](float t) { object.SetLocalScale(engine::Lerp(start, endScale, t)); };
    return CreateTween(object, duration, step).Then(std::move(onCompleteAction));
}

engine::Tween& TweenUtil::ScreenAnimationTween(engine::CanvasGroup& canvasGroup, engine::Object* content, bool reverse,
                                               std::function<void()> onComplete) {
    static const engine::Curve popUp("0:0.6 0.6:1.05 1:1");
    constexpr float OpenTime = 0.35f, CloseTime = 0.25f;

    float startAlpha = canvasGroup.alpha;
    // Tested in each step: with null content only the alpha changes.
    engine::Ref<engine::Object> scaled = content;
    auto open = [&canvasGroup, scaled, startAlpha](float p) {
        // Opaque at half time, whatever alpha it starts from: from 0.4, a p of 0.25 gives 0.4 +
        // 0.5 * 0.6 = 0.7.
        canvasGroup.alpha = startAlpha + Clamp01(2 * p) * (1 - startAlpha);
        if (scaled) scaled->SetLocalScale(popUp.At(p) * RoomToGrow::SizeOf(*scaled));
    };
    auto close = [&canvasGroup, scaled](float t) {
        float p = Clamp01(1 - t);
        canvasGroup.alpha = p;
        if (scaled) scaled->SetLocalScale(p * RoomToGrow::SizeOf(*scaled));
    };
    auto& tween = reverse ? canvasGroup.Animate(CloseTime, close) : canvasGroup.Animate(OpenTime, open);
    return tween.Then(std::move(onComplete));
}

} // namespace game

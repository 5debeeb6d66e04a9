#pragma once

#include "engine/World.h"
#include "engine/ui/CanvasGroup.h"

namespace game {

// The movements that the interface uses everywhere. The returned tween can be stopped early.
namespace TweenUtil {

// A value from 0 to 1 that belongs to an object. Components have `Animate` for their own.
engine::Tween& CreateTween(engine::Object& object, float duration, engine::Tween::Step updateAction);

// From its present size to another, the same both ways.
engine::Tween& ScaleTween(engine::Object& object, float endScale, float duration,
                          std::function<void()> onCompleteAction = {});

// A screen opens, or with `reverse` closes.
engine::Tween& ScreenAnimationTween(engine::CanvasGroup& canvasGroup, engine::Object* content, bool reverse,
                                    std::function<void()> onComplete = {});

} // namespace TweenUtil

} // namespace game

/*
 * Sends a bolt from its own place to a target. Init sets up one animation that calls SetOff after
 * the delay, Fly along the way and Strike at the end. Whether the target can be hit is asked at
 * the start and again on arrival, since it may be killed in between.
 */
#include "items/effects/ColorBombBolt.h"

#include "foundation/sound/AnySound.h"
#include "items/config/GameConfiguration.h"
#include "items/deformations/ViewDeformationController.h"
#include "items/effects/ColorBombLight.h"

namespace game {

using engine::Vec2;

static const engine::Register<ColorBombBolt> known;

void ColorBombBolt::Init(ItemViews& board, ItemData& aim, ItemColor, float delay) {
    constexpr float Lingers = 0.35f;
    views = &board;
    target = &aim;
    targetView = aim.view;
    way = board.Field().ToWorld(aim.position) - Owner().Position();
    float time = Tuning().colorBombEffectFlyTime;
    head->SetActive(false);
    Animate(time, [this](float t) { Fly(t); }).Delay(delay).First([this] { SetOff(); }).Then([this] { Strike(); });
    // The lingering time is longer than the fade of the thread in Strike, which would otherwise be
    // cut off.
    Owner().Destroy(delay + time + Lingers);
}

// The view is tested first: once it is gone, the plain pointer to the target is not read.
bool ColorBombBolt::CanStrike() const {
    return targetView && !target->killed && views->Field().Level().FieldAppearanceComplete();
}

void ColorBombBolt::SetOff() {
    constexpr int Sounds = 4;
    flies = CanStrike();
    if (!flies) return;
    ViewOf(*target->cellData).HelpHighlight();
    PlayAnySound("r_m3_final_blast_flying_lights_0{0}_snd", Sounds);
    head->SetActive(true);
}

void ColorBombBolt::Fly(float t) {
    constexpr int Joints = 7;
    constexpr float Jitter = 0.12f;
    if (!flies) return;
    // Slow at first: at half the time the tip has covered a quarter of the way.
    Vec2 tip = way * engine::Apply(engine::Ease::QuadIn, t);
    head->SetLocalPosition(tip);
    if (!thread) return;
    thread->points.clear();
    Vec2 side = way.Normalized().Rotated(90);
    // Seven stretches need eight points, from 0 at the start to 1 at the tip.
    for (int i = 0; i <= Joints; ++i) {
        float part = static_cast<float>(i) / Joints;
        // Taut at both ends.
        float off = i == 0 || i == Joints ? 0 : std::sin(part * 37 + static_cast<float>(GetWorld().clock.now) * 60);
        thread->points.push_back(tip * part + side * (off * Jitter));
    }
}

void ColorBombBolt::Strike() {
    constexpr float FadeTime = 0.2f;
    if (thread) Animate(FadeTime, [this, width = thread->startWidth](float t) { thread->SetWidth(width * (1 - t)); });
    if (!flies || !CanStrike()) return;
    auto* picture = dynamic_cast<ItemPicture*>(targetView.Get());
    if (picture && picture->Deformation() && !target->cellData->Blocked()) picture->Deformation()->SetShaking(true);
    auto* made = views->CreateEffect(Look().itemColorBombLightEffect, views->Field().ToWorld(target->position));
    if (auto* light = made && picture ? made->Get<ColorBombLight>() : nullptr) light->Init(*picture, *target);
}

} // namespace game

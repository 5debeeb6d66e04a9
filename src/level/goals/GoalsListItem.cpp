/*
 * Every change to an entry stores its number or flag and then runs ShowCount, which alone decides
 * between number and checkmark; only AnimateCounter and the fade during a flight touch the text
 * directly. FillData has to come first, because the goal it stores decides what counts as done and
 * which sounds and sparks follow. When the level opens, one entry flies onto a second, hidden
 * entry of the same goal, reveals it on landing and destroys itself.
 */
#include "level/goals/GoalsListItem.h"

#include "board/model/Kinds.h"
#include "engine/ui/Canvas.h"
#include "foundation/sound/SoundSheduler.h"
#include "foundation/tuning/GameParameters.h"
#include "items/config/GameConfiguration.h"

namespace game {

static const engine::Register<GoalsListItem> known;

void GoalsListItem::FillData(const Goal& to, const GoalPicture& picture, int startCount, bool startsHidden) {
    goal = to;
    hidden = startsHidden;
    count = startCount;
    icon->sprite = GameConfiguration::GetSprite(picture.front, goal.itemColor);
    beside->sprite = GameConfiguration::GetSprite(picture.beside, goal.itemColor);
    beside->Owner().SetActive(picture.beside != GameItem::None);
    icon->Owner().SetActive(!hidden);
    ShowCount();
}

void GoalsListItem::SetCountShown(bool shown) {
    countShown = shown;
    ShowCount();
}

void GoalsListItem::ShowCount() {
    // Coins are never done, as their number grows instead of running out. For other goals a count
    // of 0 swaps the number for the checkmark, or leaves a plain 0 if there is no checkmark.
    bool done = count <= 0 && goal.gameItem != GameItem::Coin;
    countLeftText->text = std::to_string(count);
    countLeftText->Owner().SetActive(countShown && !hidden && !(done && checkmark));
    if (checkmark) checkmark->SetActive(countShown && !hidden && done);
}

void GoalsListItem::UpdateCountLeft(int removedCount, int left) {
    count = left;
    ShowCount();
    if (removedCount <= 0) return;
    // Moss spreads over many cells at once: that would only be noise.
    if (goal.gameItem != GameItem::Carpet) {
        int variant = GetWorld().random.Range(1, 5);
        SoundSheduler::Play("r_m3_collect_goal_chip_0" + std::to_string(variant) + "_snd");
    }
    if (count == 0) SoundSheduler::Play("r_m3_finish_goal_snd");
}

void GoalsListItem::AnimateCounter(int amount) {
    constexpr float Duration = 1;
    // The count takes its final value at once and only the text lags behind. From 10 to 30 the
    // text reads 20 when the eased progress is at 0.5.
    auto from = static_cast<float>(std::exchange(count, amount));
    auto show = [this, from, amount](float t) {
        countLeftText->text = std::to_string(static_cast<int>(engine::Lerp(from, static_cast<float>(amount), t)));
    };
    Component::Animate(Duration, show).By(engine::Ease::QuadInOut);
}

void GoalsListItem::Animate() {
    using enum GameItem;
    constexpr KindSet Sparkling =
        kinds::Idols | KindSet{ColorChip, Artefact, Stone, Prill, Flask, Bulbs, Polaroid, Column, Coin, Snail, Compass};
    constexpr float EffectTime = 0.8f;
    if (auto* animator = Get<engine::Animator>()) animator->SetTrigger("Pick");
    // The animator has been triggered by now, so kinds outside the set still react, just without
    // sparks.
    if (!collected.IsSet() || !Sparkling.Has(goal.gameItem)) return;
    if (engine::Object* effect = collected.Make(GetWorld(), &icon->Owner())) effect->Destroy(EffectTime);
}

void GoalsListItem::Show() {
    hidden = false;
    icon->Owner().SetActive(true);
    ShowCount();
}

engine::Vec2 GoalsListItem::IconPosition() const { return icon->Owner().Center(); }

void GoalsListItem::FlyToGoal(GoalsListItem& mainGoal) {
    static const engine::Curve Progress("0:0:0 0.25:-0.04:0 1:1:0");
    static const engine::Curve Turn("0:0 0.3:-14 0.8:10 1:0");
    constexpr float StartScale = 1.5f;

    // Nothing around it moves or hides it on the way.
    if (auto* canvas = Owner().GetInParents<engine::Canvas>()) Owner().SetParent(&canvas->Owner());
    engine::Vec2 start = IconPosition();
    engine::Vec2 offset = Owner().Position() - start;
    // The flight outlasts this call, so the target is held as a Ref and tested on each step. If it
    // disappears, the entry stops moving but is still destroyed at the end.
    auto fly = [this, start, offset, target = engine::Ref(mainGoal)](float t) {
        if (!target) return;
        float scale = engine::Lerp(StartScale, 1, t);
        // The offset was measured at the start, so it shrinks along with the scale: factor 1 at
        // 1.5, two thirds at 1. That keeps the icon, not the entry's origin, on the path.
        Owner().SetPosition(Lerp(start, target->IconPosition(), Progress.At(t)) + offset * (scale / StartScale));
        Owner().SetRotation(-Turn.At(t));
        Owner().SetLocalScale(scale);
        countLeftText->color.a = 1 - t; // the counter beside the board takes over
    };
    auto land = [this, target = engine::Ref(mainGoal)] {
        if (target) target->Show();
        Owner().Destroy();
    };
    Component::Animate(GameParameters::Instance().startGoalToMainGoalFlyTime, fly).Then(land);
}

} // namespace game

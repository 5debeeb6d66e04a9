/*
 * One picture with its amount in the row of rewards, which grows in and shrinks away by scale. The
 * cup's item starts as an invisible gap instead, is widened step by step from outside and then
 * filled.
 */
#include "level/complete/LevelCompleteScreenRewardItem.h"

namespace game {

static const engine::Register<LevelCompleteScreenRewardItem> known;

void LevelCompleteScreenRewardItem::Fill(engine::Sprite picture, std::string amount) {
    icon->sprite = std::move(picture);
    text->text = std::move(amount);
}

void LevelCompleteScreenRewardItem::Scale(float from, float to, float duration, float delay) {
    // Set at once, so that an item waiting for its delay is already at its starting scale.
    Owner().SetLocalScale(from);
    Animate(duration, [this, from, to](float t) { Owner().SetLocalScale(engine::Lerp(from, to, t)); })
        .Delay(delay)
        .By(engine::Ease::QuadInOut);
}

void LevelCompleteScreenRewardItem::Show(float delay) { Scale(0, 1, 0.25f, delay); }
// Shrinking starts from the present scale, so an item that is only half grown does not jump.
void LevelCompleteScreenRewardItem::Hide(float delay) { Scale(Owner().LocalScale().x, 0, 0.15f, delay); }

void LevelCompleteScreenRewardItem::ShowAsGap() {
    Get<engine::CanvasGroup>()->alpha = 0;
    OpenGap(0);
}

void LevelCompleteScreenRewardItem::OpenGap(float part) {
    constexpr engine::Vec2 Size{144, 132};
    // Half open means 72 by 132; the height stays.
    Owner().SetSize({Size.x * part, Size.y});
}

void LevelCompleteScreenRewardItem::FillGap() {
    OpenGap(1);
    Get<engine::CanvasGroup>()->alpha = 1;
}

} // namespace game

/*
 * Fills in a reward's picture and amount and moves the item in and out of view. Init sets the
 * content and the base scale; then the item is either seen at once or goes through Show and Hide,
 * whose delayed starts set the state that Update plays frame by frame. One timer serves flying in,
 * vanishing and bobbing, so it returns to 0 whenever the state changes. The placeholder is asked
 * for its position anew while the item flies in or bobs, so the item follows it.
 */
#include "meta/rewards/ChestRewardItem.h"

#include "engine/graphics/SpriteCatalogue.h"
#include "foundation/format/StringExtend.h"
#include "foundation/sound/AnySound.h"
#include "items/config/GameConfiguration.h"

namespace game {

using enum RewardType;

static const engine::Register<ChestRewardItem> known;

ChestRewardItem* ChestRewardItem::Make(const engine::Template& original, engine::Object& parent,
                                       const game::RewardData& reward, engine::Vec2 scale) {
    engine::Object* made = original.IsSet() ? original.Make(parent.GetWorld(), &parent) : nullptr;
    auto* item = made ? made->Get<ChestRewardItem>() : nullptr;
    if (!item) return nullptr;
    item->Init(reward, scale);
    item->ShowImmediately();
    return item;
}

engine::Sprite ChestRewardItem::PictureOf(const game::RewardData& reward) {
    constexpr int Some = 150, Many = 1500;
    // Gold has three pictures: up to 149 the common sprite, from 150 to 1499 some_gold, from 1500
    // on much_gold.
    if (reward.reward != Gold || reward.rewardAmount < Some)
        return GameConfiguration::GetRewardItemSprite(reward.reward);
    return engine::Sprites().Find(reward.rewardAmount < Many ? "rewards/some_gold" : "rewards/much_gold");
}

// --- what it shows

static std::string AmountText(const RewardData& reward, bool alwaysShowAmount) {
    if (reward.reward == MaxLiveEnergy) return "MAX";
    std::string time = StringExtend::GetTimeString(reward.rewardAmount, false, false);
    if (reward.reward == EndlessLives) return "<b>∞</b>" + time;
    // Relies on the order of RewardType: whatever stands between these two is written as a time.
    if (reward.reward >= StartBonuses1Endless && reward.reward <= MultiplierX2) return time;
    // An amount of 1 gives an empty text unless alwaysShowAmount is set; 3 gives "x3".
    return reward.rewardAmount > 1 || alwaysShowAmount ? "x" + std::to_string(reward.rewardAmount) : "";
}

void ChestRewardItem::Init(const game::RewardData& reward, engine::Vec2 scale) {
    rewardData = reward;
    forceScale = scale;
    std::string amount = AmountText(reward, alwaysShowAmount);
    // Has to come before the text is moved out of amount.
    if (tape) tape->SetActive(!amount.empty());
    if (text) text->text = std::move(amount);
    if (icon) icon->sprite = PictureOf(reward);
}

void ChestRewardItem::HideTape() {
    if (tape) tape->SetActive(false);
}

// --- how it moves

void ChestRewardItem::SetAlpha(float alpha) {
    if (canvasGroup) canvasGroup->alpha = alpha;
}

void ChestRewardItem::Awake() {
    if (startsTransparent) SetAlpha(0);
}

void ChestRewardItem::ShowImmediately() {
    // An Awake that runs after this must not make the item transparent again.
    startsTransparent = false;
    SetAlpha(1);
    Owner().SetLocalScale(forceScale);
}

void ChestRewardItem::Show(engine::Object& at, float delay, std::string sound) {
    SetAlpha(0);
    placeholder = at;
    // Kept in a member until the delay is over; Hide uses the same one.
    soundName = std::move(sound);
    Invoke<&ChestRewardItem::StartShow>(delay);
}

void ChestRewardItem::Hide(float delay, std::string sound) {
    soundName = std::move(sound);
    Invoke<&ChestRewardItem::StartHide>(delay);
}

void ChestRewardItem::StartShow() {
    startPosition = Owner().Position();
    if (particles) particles->Play();
    Begin(Moving::In);
}

void ChestRewardItem::StartHide() {
    // A second call while it vanishes must not start the animation again.
    if (moving == Moving::Out) return;
    SetAlpha(1);
    // Cuts short a flight that is still on its way in.
    if (placeholder) Owner().SetPosition(placeholder->Position());
    Begin(Moving::Out);
}

void ChestRewardItem::Begin(Moving way) {
    constexpr int Sounds = 4;
    moving = way;
    timer = 0;
    if (!soundName.empty()) PlayAnySound(soundName, Sounds);
}

// Each starts when it has landed, so no two move alike.
void ChestRewardItem::Bob() {
    constexpr float Height = 0.05f, Speed = 2.2f;
    if (!placeholder) return;
    timer += GetWorld().clock.delta;
    Owner().SetPosition(placeholder->Position() + engine::Vec2{0, Height * std::sin(timer * Speed)});
}

void ChestRewardItem::Update() {
    if (moving == Moving::No) return Bob();
    const GameConfiguration& look = Look();
    timer += GetWorld().clock.delta;
    float t = timer / look.chestRewardAnimationTime;
    float scale;
    if (moving == Moving::In) {
        // Starts at a quarter and is fully opaque from t = 0.75 on.
        SetAlpha(engine::Clamp01(t + 0.25f));
        engine::Vec2 target = placeholder ? placeholder->Position() : startPosition;
        target.x += look.chestRewardXOffsetCurve.At(t);
        Owner().SetPosition(Lerp(startPosition, target, engine::Clamp01(look.chestRewardAnimationCurve.At(t))));
        scale = look.chestRewardShowScaleCurve.At(t);
    } else {
        // Vanishing takes twice as long: with an animation time of 0.5 s, t reaches 1 after 1 s.
        t /= 2;
        scale = look.chestRewardHideScaleCurve.At(t);
    }
    Owner().SetLocalScale(forceScale * scale);
    if (t < 1) return;
    // Bob does nothing without a placeholder, so the vanished item stays where it is.
    if (moving == Moving::Out) placeholder = nullptr;
    moving = Moving::No;
    timer = 0;
    if (particles) particles->Stop();
}

void ChestRewardItem::OnDisable() {
    if (particles) particles->Stop();
}

} // namespace game

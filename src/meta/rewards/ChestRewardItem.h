#pragma once

#include "engine/graphics/ParticleSystem.h"
#include "engine/scenes/Templates.h"
#include "engine/text/Text.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Image.h"
#include "playerdata/apicore/RewardData.h"

namespace game {

// One reward as every list of rewards shows it: a picture and how much of it. It may jump out of a chest to its place
// and vanish again.
//
//     for (const RewardData& reward : rewards) ChestRewardItem::Make(templateOf(reward.reward), *row, reward, 0.6f);
class ChestRewardItem : public engine::Component {
public:
    // A copy that is seen at once; null, and a line in the log, for a reward that has no template.
    static ChestRewardItem* Make(const engine::Template& original, engine::Object& parent, const RewardData& reward,
                                 engine::Vec2 scale = {1, 1});
    static engine::Sprite PictureOf(const RewardData& reward);

    void Init(const RewardData& reward, engine::Vec2 forceScale = {1, 1});
    const game::RewardData& RewardData() const { return rewardData; }

    // --- it comes and goes
    void Show(engine::Object& placeholder, float delay, std::string sound);
    void ShowImmediately();
    void MoveTo(engine::Object& newPlaceholder) { placeholder = newPlaceholder; }
    void Hide(float delay, std::string sound);
    // "x300" and its ribbon, for a reward that was taken.
    void HideTape();

    void Awake();
    void Update();
    void OnDisable();

    template <class V> static void Fields(V& v) {
        v("text", &ChestRewardItem::text);
        v("icon", &ChestRewardItem::icon);
        v("canvasGroup", &ChestRewardItem::canvasGroup);
        v("particles", &ChestRewardItem::particles);
        v("tape", &ChestRewardItem::tape);
        v("alwaysShowAmount", &ChestRewardItem::alwaysShowAmount);
    }

private:
    enum class Moving { No, In, Out };

    void StartShow();
    void StartHide();
    void Begin(Moving way);
    void Bob();
    void SetAlpha(float alpha);

    engine::Ref<engine::Text> text;
    engine::Ref<engine::Image> icon;
    engine::Ref<engine::CanvasGroup> canvasGroup;
    engine::Ref<engine::ParticleSystem> particles;
    engine::Ref<engine::Object> tape;
    bool alwaysShowAmount = false;

    game::RewardData rewardData;
    engine::Vec2 forceScale{1, 1};
    engine::Ref<engine::Object> placeholder;
    std::string soundName;
    engine::Vec2 startPosition;
    float timer = 0;
    Moving moving = Moving::No;
    bool startsTransparent = true;
};

} // namespace game

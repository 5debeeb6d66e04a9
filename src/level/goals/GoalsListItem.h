#pragma once

#include "engine/animation/Animator.h"
#include "engine/scenes/Templates.h"
#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "level/goals/GoalRules.h"

namespace game {

// One goal of the level: its picture and how many are left, or for coins how many there are.
//
// It counts twice. `currentCountLeft` changes when the board gives a piece up, `animatedCountLeft` when the piece has
// flown here; the player sees the second.
class GoalsListItem : public engine::Component {
public:
    Goal goal;
    int animatedCountLeft = 0;
    int currentCountLeft = 0;
    bool bonusLevel = false; // coins: counts up and is never done

    void FillData(const Goal& goal, engine::Sprite sprite, int count, bool hidden);
    void SetCountShown(bool shown);

    bool IsWanted() const { return bonusLevel || currentCountLeft > 0; }
    bool IsSeenWanted() const { return bonusLevel || animatedCountLeft > 0; }
    bool IsCalm() const { return animatedCountLeft == currentCountLeft; }

    // A negative count: the board has more of them again.
    void UpdateCurrentCountLeft(int removedCount);
    void UpdateCountLeft(int removedCount);
    // Counts up to an amount of coins.
    void AnimateCounter(int amount);
    // Something has arrived.
    void Animate();

    void Show();
    // Flies to the entry of the same goal, which then shows itself, and is gone.
    void FlyToGoal(GoalsListItem& mainGoal);
    engine::Vec2 IconPosition() const;

    void OnDisable();

    template <class V> static void Fields(V& v) {
        v("icon", &GoalsListItem::icon);
        v("countLeftText", &GoalsListItem::countLeftText);
        v("checkmark", &GoalsListItem::checkmark);
        v("collected", &GoalsListItem::collected);
    }

private:
    int Changed(int count, int removedCount) const {
        return std::max(count + (bonusLevel ? removedCount : -removedCount), 0);
    }
    void ShowCount();

    engine::Ref<engine::Image> icon;
    engine::Ref<engine::Text> countLeftText;
    engine::Ref<engine::Object> checkmark; // none: a goal that is reached shows a 0
    engine::Template collected;            // the sparks around a piece that lands
    bool hidden = false;
    bool countShown = true;
};

} // namespace game

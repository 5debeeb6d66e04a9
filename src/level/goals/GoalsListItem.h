#pragma once

#include "board/progress/GoalRules.h"
#include "engine/animation/Animator.h"
#include "engine/scenes/Templates.h"
#include "engine/text/Text.h"
#include "engine/ui/Image.h"

namespace game {

// One goal of the level as the player sees it: its picture and how many are left, or for coins how many there are.
class GoalsListItem : public engine::Component {
public:
    Goal goal;

    void FillData(const Goal& goal, const GoalPicture& picture, int count, bool hidden);
    void SetCountShown(bool shown);

    // Some have arrived. A negative count: the board has more of them again.
    void UpdateCountLeft(int removedCount, int left);
    // Counts up to an amount of coins.
    void AnimateCounter(int amount);
    // Something has arrived.
    void Animate();

    void Show();
    // Flies to the entry of the same goal, which then shows itself, and is gone.
    void FlyToGoal(GoalsListItem& mainGoal);
    engine::Vec2 IconPosition() const;

    template <class V> static void Fields(V& v) {
        v("icon", &GoalsListItem::icon);
        v("beside", &GoalsListItem::beside);
        v("countLeftText", &GoalsListItem::countLeftText);
        v("checkmark", &GoalsListItem::checkmark);
        v("collected", &GoalsListItem::collected);
    }

private:
    void ShowCount();

    engine::Ref<engine::Image> icon;
    engine::Ref<engine::Image> beside; // small, another kind that counts as well
    engine::Ref<engine::Text> countLeftText;
    engine::Ref<engine::Object> checkmark; // none: a goal that is reached shows a 0
    engine::Template collected;            // the sparks around a piece that lands
    int count = 0;
    bool hidden = false;
    bool countShown = true;
};

} // namespace game

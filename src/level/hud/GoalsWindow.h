#pragma once

#include "level/goals/GoalsList.h"

namespace game {

// Opens a level: shows what is to be collected, then lets the goals fly to their places beside the board. Its animation
// says when.
class GoalsWindow : public engine::Component {
public:
    void FlyGoals() { startGoalsList->FlyGoals(*mainGoalsContent); }
    void Disable() { Owner().SetActive(false); }
    void OnEnable();

    template <class V> static void Fields(V& v) {
        v("startGoalsList", &GoalsWindow::startGoalsList);
        v("mainGoalsContent", &GoalsWindow::mainGoalsContent);
        v("title", &GoalsWindow::title);
    }
    template <class V> static void Operations(V& v) {
        v("FlyGoals", &GoalsWindow::FlyGoals);
        v("Disable", &GoalsWindow::Disable);
    }

private:
    engine::Ref<GoalsList> startGoalsList;
    engine::Ref<engine::Object> mainGoalsContent;
    engine::Ref<engine::Text> title;
};

} // namespace game

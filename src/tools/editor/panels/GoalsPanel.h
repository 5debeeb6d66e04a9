#pragma once

#include "tools/editor/panels/PieceButton.h"
#include "tools/editor/panels/Stepper.h"

namespace game {

// What the level wants: its moves and its goals. A press on a goal opens the window to change it, its cross or a right
// click takes it away.
class GoalsPanel : public engine::Component {
public:
    void EditGoal(int index);
    void AddGoal() { EditGoal(static_cast<int>(LevelEditor::Instance()->Level().goals.goals.size())); }
    void RemoveGoal(int index);
    // The window's buttons.
    void TakeGoal();
    void CloseWindow() { window->SetActive(false); }

    void Start();
    void Update();

    template <class V> static void Fields(V& v) {
        v("moves", &GoalsPanel::moves);
        v("goals", &GoalsPanel::goals);
        v("addButton", &GoalsPanel::addButton);
        v("window", &GoalsPanel::window);
        v("kinds", &GoalsPanel::kinds);
        v("count", &GoalsPanel::count);
    }
    template <class V> static void Operations(V& v) {
        v("AddGoal", &GoalsPanel::AddGoal);
        v("TakeGoal", &GoalsPanel::TakeGoal);
        v("CloseWindow", &GoalsPanel::CloseWindow);
    }

private:
    void Follow();
    void Choose(const Piece& piece);

    engine::Ref<Stepper> moves;
    engine::Ref<PieceList> goals;
    engine::Ref<engine::Object> addButton;
    engine::Ref<engine::Object> window;
    engine::Ref<PieceList> kinds;
    engine::Ref<Stepper> count;

    std::vector<LevelGoal> shown;
    int edited = 0;
    Piece wanted;
};

} // namespace game

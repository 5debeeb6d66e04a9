/*
 * Shows the level's move count and goals, and runs the window in which one goal is added or
 * changed. Opening the window records the goal's index in edited and its piece in wanted; a press
 * on a kind only replaces wanted, and the level stays as it is until TakeGoal writes the piece
 * together with the count. Changes go through the editor's Edit, and its changed signal leads to
 * Follow, which redraws from the level.
 */
#include "tools/editor/panels/GoalsPanel.h"

#include "engine/input/Input.h"
#include "foundation/localization/LocalizationService.h"

namespace game {

using enum GameItem;

static const engine::Register<GoalsPanel> known;

static std::vector<Piece> PossibleGoals() {
    std::vector<Piece> pieces = AllChips();
    for (GameItem item :
         {BlockerStatic, BlockerDynamic, Coin,     Chain,  Ice,   Plate,         Artefact, Flask,    Jelly,
          Bush,          Stone,          Flower,   Ground, Prill, LogHorizontal, IdolBig,  Airplane, LineVertical,
          Bomb,          Bulbs,          Polaroid, Column, Cloud, Snail,         Carpet,   Compass})
        pieces.push_back({item});
    for (const PlainObstacle& plain : PlainObstacles()) pieces.push_back({plain.kind});
    return pieces;
}

void GoalsPanel::Start() {
    LevelEditor& editor = *LevelEditor::Instance();
    kinds->Fill(PossibleGoals());
    kinds->pressed.Connect(*this, [this](PieceButton& button, int) { Choose(button.Shown()); });
    goals->pressed.Connect(*this, [this](PieceButton& button, int mouse) {
        // The place among the siblings serves as the goal's index, so goal buttons must stand
        // first and in the order of the level's goals.
        int index = button.Owner().SiblingIndex();
        mouse == 1 ? RemoveGoal(index) : EditGoal(index);
    });
    moves->changed.Connect(*this, [&editor](int value) {
        editor.Edit([value](EditorDocument& desk) { desk.level.goals.movesCount = value; });
    });
    editor.changed.Connect(*this, [this] { Follow(); });
}

void GoalsPanel::Update() {
    if (!window->IsActive()) return;
    auto& input = GetWorld().Get<engine::Input>();
    if (input.HotKeyPressed(engine::Key::Enter)) TakeGoal();
    if (input.HotKeyPressed(engine::Key::Escape)) CloseWindow();
}

// The goal buttons are rebuilt only when the goals differ from the copy in shown; a change
// elsewhere in the level refreshes just the moves and the add button, which hides once there are
// four goals.
void GoalsPanel::Follow() {
    constexpr size_t Room = 4;
    const LevelGoals& wants = LevelEditor::Instance()->Level().goals;
    moves->Show(wants.movesCount);
    addButton->SetActive(wants.goals.size() < Room);
    if (shown == wants.goals) return;
    shown = wants.goals;
    goals->Clear();
    for (int index = 0; const LevelGoal& goal : shown) {
        ItemColor color = goal.gameItem == ColorChip ? goal.color : ItemColor::None;
        PieceButton& made = goals->Add({goal.gameItem, color});
        // A count of 0 means all of that kind, so a word is shown for it.
        made.SetText(goal.count ? std::to_string(goal.count) : Localize("Editor_All"));
        made.Owner().Find("Remove")->Get<engine::Button>()->clicked.Connect(*this,
                                                                            [this, index] { RemoveGoal(index); });
        ++index;
    }
    addButton->SetLastSibling();
}

void GoalsPanel::EditGoal(int index) {
    edited = index;
    // An index past the last goal finds none, which is how AddGoal works: with two goals it passes
    // 2, and the window opens with no piece and a count of 0.
    const LevelGoal* goal = LevelEditor::Instance()->Level().goals.GetLevelGoal(index);
    Choose(goal ? Piece{goal->gameItem, goal->gameItem == ColorChip ? goal->color : ItemColor::None} : Piece());
    count->Show(goal ? goal->count : 0);
    window->SetActive(true);
}

void GoalsPanel::Choose(const Piece& piece) {
    wanted = piece;
    kinds->Choose(piece);
}

void GoalsPanel::TakeGoal() {
    // Without a piece nothing is written and the window stays open.
    if (wanted.item == None) return;
    LevelEditor::Instance()->Edit([this](EditorDocument& desk) {
        // A camera stands on moss where moss is wanted.
        for (int cell = 0; wanted.item == Carpet && cell < static_cast<int>(desk.level.cells.size()); ++cell)
            if (desk.level.cells[cell].Holds(Polaroid) && !desk.level.cells[cell].Holds(Carpet))
                desk.placer.Place(cell, Carpet);
        desk.level.goals.AddGoal(edited, {wanted.item, wanted.color, count->Value()});
    });
    CloseWindow();
}

void GoalsPanel::RemoveGoal(int index) {
    LevelEditor::Instance()->Edit([index](EditorDocument& desk) { desk.level.goals.RemoveGoal(index); });
}

} // namespace game

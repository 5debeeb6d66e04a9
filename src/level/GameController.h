#pragma once

#include "board/GameField.h"
#include "board/LevelContext.h"
#include "foundation/base/Singleton.h"
#include "items/LevelScreen.h"
#include "level/complete/LevelCompleteController.h"
#include "level/events/EventsController.h"
#include "level/goals/CoinFlights.h"
#include "level/goals/GoalsList.h"
#include "level/hud/LevelTypeImageChanger.h"
#include "level/score/ScoreCounterController.h"

namespace game {

// Leads through a level. It builds the board parts of the level that was handed over, plays the entrance, moves on to
// the next part when the goals of one are gone, and is the one place where a level ends and goes on. How the level
// stands is its `progress`; what else the board reports it passes on to live events and the player's counters.
//
// Parts stand below each other, 12 units apart; this object's own height decides which one is in view.
class GameController : public SceneController<GameController>, public LevelContext, public LevelScreen {
public:
    static GameField* ActiveGameField();
    // What a streak of won levels puts on the board.
    static std::vector<GameItem> GetStackBoosters(int wins, engine::Random& random);

    // --- the beginning
    void StartLevel();
    void GenerateField(const GameFieldSaveData& level);
    void ShowGoals();
    void ShowMainUI();
    void FieldAppearance();
    void FieldMomentalAppearance();
    void FieldDisappear();
    // The entrance is over once the first part is in view.
    void MoveField();

    // --- the end; only the first one counts
    void LevelComplete() override;
    void LevelLose(bool shuffleLose) override;
    // For developers: the moves stay as they are.
    void ForceLevelLose();
    // A lost level goes on with more moves.
    void ContinueLevel(int moves);
    // The player leaves, or can't go on: the board fades.
    void GiveUp();
    // A won level counts coins instead of goals.
    void BeginFinalBlast();
    void AnimateCoins(int amount);

    void PlayGameMusic();
    void StopGameMusic();

    void Start();
    void Update();
    void OnDestroy();

    // --- what the board wants to know
    bool LevelAppearanceComplete() const override { return levelAppearanceComplete; }
    bool FieldAppearanceComplete() const override { return fieldAppearanceComplete; }
    bool IsActive(const GameField& field) const override { return &field == ActiveGameField(); }
    bool FieldPartChangeInProcess() const override { return fieldPartChangeInProcess; }
    bool FieldCalmWaitingForPartChange() const override { return fieldCalmWaitingForPartChange; }
    void CheckActiveFieldPartForGoals() override;
    void CheckActiveFieldPartForGoalsWithDelay() override;
    void ChangeFieldPart() override;

    // --- score, live events, counters
    void ShowPoints(int points, ItemColor color, engine::Vec2 position, float delay) override;
    void CountGameItemInit(GameItem kind, engine::Vec2 position, int amount) override;
    void CountGameItemKill(GameItem kind, ItemColor color, engine::Vec2 position, int amount, float delay) override;
    void CountGameItemAffectedByRainbow(engine::Vec2 position, int amount) override;
    void CountBonusMade(GameItem kind) override;
    void CountChipKill(ItemColor color) override;
    void BonusCoinFly(engine::Vec2 position) override { levelCompleteController->BonusCoinFly(position); }

    // --- boosters
    BoosterType SelectedBooster() const override;
    bool BoosterActivated() const override;
    void BoosterStarted() override;
    void BoosterUsed() override;
    void BoosterCancel() override;
    void CreateHammerAnimation(engine::Vec2 position, std::function<void()> onHit) override;
    float ActivateLineBooster(CellData& cell, bool horizontal) override;
    void ShowHand(ItemData& item, float time) override;

    GameItem TakeSelectedItem() override;

    // --- tutorials
    bool TutorialIsActive() const override;
    bool TutorialAllowsSwap(const CellData& cell, const CellData& other) const override;
    bool TutorialAllowsTap(const CellData& cell) const override;
    bool TutorialAllowsTouch(const CellData& cell) const override;
    bool GetTutorialSwipeCells(std::vector<const CellData*>& cells) const override;
    void NextTutorialStep() override;

    // --- the screen around the board
    bool GetGoalPosition(GameItem kind, ItemColor color, engine::Vec2& position) const override {
        return goalsList->GetGoalPosition(kind, color, position);
    }
    void SetFieldAppearanceComplete(bool complete) override { fieldAppearanceComplete = complete; }
    void CollectCoin(engine::Vec2 from) override;
    void ShowNoMovesHint() override;
    void ShowWinStackDog() override;

    template <class V> static void Fields(V& v) {
        v("gameFieldPrefab", &GameController::gameFieldPrefab);
        v("goalsList", &GameController::goalsList);
        v("startGoalsList", &GameController::startGoalsList);
        v("startGoals", &GameController::startGoals);
        v("imageChangers", &GameController::imageChangers);
        v("noMoves", &GameController::noMoves);
        v("score", &GameController::score);
        v("events", &GameController::events);
        v("coins", &GameController::coins);
        v("levelCompleteController", &GameController::levelCompleteController);
        v("moveCurve", &GameController::moveCurve);
    }

private:
    void FollowProgress();
    void AddPart(const FieldPart& part, const AvailableColors& colors);
    void AddStartBonuses();
    void AddStackBonuses();
    void PlanEntrance();
    void LevelAppearanceDone();
    void StartPart();
    // Brings another part into view.
    void MoveTo(float height, float seconds, float delay, std::function<void()> then);
    // The player can do no more, nor is told to.
    void Quieten();
    void ShowGameOverWindow();
    bool EndsTest() const;

    engine::Template gameFieldPrefab;
    engine::Ref<GoalsList> goalsList;
    engine::Ref<GoalsList> startGoalsList; // a copy on the panel that opens the level
    engine::Ref<engine::Object> startGoals;
    std::vector<engine::Ref<LevelTypeImageChanger>> imageChangers;
    engine::Ref<engine::Object> noMoves;
    engine::Ref<ScoreCounterController> score;
    engine::Ref<EventsController> events;
    engine::Ref<CoinFlights> coins;
    engine::Ref<LevelCompleteController> levelCompleteController;
    engine::Curve moveCurve{"0:0:0 1:1:0"};

    std::vector<engine::Ref<GameField>> gameFields;
    size_t currentFieldIndex = 0;
    bool levelAppearanceComplete = false;
    bool fieldAppearanceComplete = false;
    bool fieldPartChangeInProcess = false;
    bool fieldCalmWaitingForPartChange = false;
};

} // namespace game

/*
 * Runs a level from building its boards to a win, a loss or giving up. Start connects the
 * listeners, StartLevel makes the boards and bonuses, and timers bring in the board, the goals and
 * the screen before StartPart begins play. All parts hang below one owner, which is raised to
 * bring the next one into view; currentFieldIndex names the active one. A level tried out from the
 * editor ends in a popup of its own.
 */
#include "level/GameController.h"

#include <algorithm>

#include "board/input/InputManager.h"
#include "foundation/events/Events.h"
#include "foundation/ports/AnalyticsPort.h"
#include "foundation/ports/TutorialPort.h"
#include "foundation/screens/Screens.h"
#include "foundation/sound/SoundSheduler.h"
#include "foundation/tuning/GameParameters.h"
#include "items/board/GameCameraController.h"
#include "level/LevelHandover.h"
#include "level/hud/MainGameScreen.h"
#include "level/over/BoughtMoves.h"
#include "level/over/ContinueOffer.h"
#include "playerdata/UserDataManager.h"
#include "playerdata/apicore/UserDataUtil.h"
#include "playerdata/rewards/PendingRewards.h"

namespace game {

static const engine::Register<GameController> known;

static constexpr float PartDistance = 12;
static constexpr const char* Music = "r_music_theme_M3";

// Null without a level or while the index has no board, as before GenerateField adds the first, so
// callers that may run that early have to check.
GameField* GameController::ActiveGameField() {
    GameController* level = Instance();
    return level && level->currentFieldIndex < level->gameFields.size()
               ? level->gameFields[level->currentFieldIndex].Get()
               : nullptr;
}

void GameController::Start() {
    // The listeners come first, so they miss no change that StartLevel makes to the progress.
    FollowProgress();
    goalsList->Follow(progress);
    StartLevel();
    GameParameters::Instance().timeScale = 1;
}

void GameController::Update() {
    // A new timeScale reaches the clock through this line, at the next Update.
    GetWorld().clock.scale = GameParameters::Instance().timeScale;
    progress.Update(GetWorld().clock.delta);
}

void GameController::OnDestroy() {
    StopGameMusic();
    TutorialPort::Instance().cancelTutorial();
}

void GameController::FollowProgress() {
    progress.movesChanged.Connect(*this, [this] {
        UserDataManager::Instance().gameCounters.step = progress.MovesDone();
        UserDataManager::Instance().SendDataUpdatedEvent();
        const bool isTriedOut = LevelHandover::Instance().editorPlayMode;
        // Bought moves are used up last: with 5 kept, 7 left changes nothing, while 4 left lowers
        // the store to 4. The store never rises here.
        if (!isTriedOut && progress.MovesLeft() < BoughtMoves::Left()) BoughtMoves::Keep(progress.MovesLeft());
    });
    // The last piece to arrive may decide the level.
    progress.goalLanded.Connect(*this, [this](size_t, int) {
        GameField* field = ActiveGameField();
        if (field && (progress.MovesOut() || progress.VisualGoalsComplete())) field->calm.CheckWithDelay();
    });
}

// --- the beginning

void GameController::StartLevel() {
    levelAppearanceComplete = fieldAppearanceComplete = false;
    ++UserDataManager::Instance().gameCounters.tryCount;
    // What the map had no time to show is the player's all the same.
    PendingRewards::Instance().ResetRewardsAndUpdateUserData();
    const auto& level = LevelHandover::Instance().startFieldSaveData;
    // Without level data no board is made, yet the music and the tutorial still start.
    if (level) GenerateField(*level);
    PlayGameMusic();
    for (const auto& changer : imageChangers) changer->ChangeImages(level && level->levelGoals.hard);
    TutorialPort::Instance().showTutorial(TutorialType::Game);
}

void GameController::GenerateField(const GameFieldSaveData& level) {
    SoundSheduler::Play("r_m3_start_lvl_snd", 0.3f);
    const bool isTriedOut = LevelHandover::Instance().editorPlayMode;
    // Begin sets up the level's own counts, so the bought moves are added after it, and the goal
    // lists and counters copy the result only then.
    progress.Begin(level);
    if (!isTriedOut) progress.IncreaseMovesCount(BoughtMoves::Left());
    goalsList->CopyGoals(progress);
    startGoalsList->CopyGoals(progress);
    UserDataManager::Instance().gameCounters.ResetStartLevelCounters(progress.MovesLeft(),
                                                                     static_cast<float>(GetWorld().clock.now));

    std::vector<FieldPart> parts = SplitIntoParts(level);
    for (const FieldPart& part : parts) AddPart(part, level.availableColors);
    // The parts hang 12 units apart with the first on top. With three of them the owner starts at
    // 24, which puts the last at 0; MoveField then lowers the owner to 0 and so brings the first
    // one there.
    if (parts.size() > 1) Owner().SetPosition({0, PartDistance * static_cast<float>(parts.size() - 1)});
    engine::Vec2 extent;
    for (const auto& field : gameFields) {
        field->CenterField();
        // The greatest width and height of all parts, so the camera's room fits each of them and
        // needn't change between parts.
        extent = {std::max(extent.x, field->Extent().x), std::max(extent.y, field->Extent().y)};
    }
    if (auto* camera = GetWorld().Find<GameCameraController>()) camera->MakeRoomFor(extent);

    // A designer sees the level as it stands.
    if (!isTriedOut) {
        // The bonuses are only handed to the first board here; MoveField has them created after
        // the board has arrived.
        AddStartBonuses();
        AddStackBonuses();
    }
    PlanEntrance();
}

void GameController::AddPart(const FieldPart& part, const AvailableColors& colors) {
    engine::Object& object = *gameFieldPrefab.Make(GetWorld(), &Owner());
    object.name = "GameField" + std::to_string(part.index + 1);
    object.SetLocalPosition({0, -PartDistance * static_cast<float>(part.index)});
    // The board is in the list before it is generated, so ActiveGameField already finds the first
    // one during its generation.
    gameFields.emplace_back(object.Get<GameField>())->GenerateField(part, colors);
}

// What the player chose before the level. A bonus that is free for a while costs nothing and needs no choice.
void GameController::AddStartBonuses() {
    using enum GameItem;
    auto& handover = LevelHandover::Instance();
    auto& player = UserDataManager::Instance();
    GameCounters& counters = player.gameCounters;
    // The counters and the bonuses below share the index of the player's choice, so their orders
    // have to match.
    int* const used[] = {&counters.useBooster1, &counters.useBooster2, &counters.useBooster3};
    const GameItem bonuses[] = {AnyLine(GetWorld().random), Bomb, ColorBomb};
    for (int i = 0; i < 3; ++i) {
        // An endless bonus leaves its counter at 0 and a chosen one sets it to 1; a slot that is
        // passed over keeps its value.
        bool endless = player.boosters.StartBonusIsEndless(i);
        if (!endless && !handover.IsStartBoosterSelected(i)) continue;
        gameFields.front()->startBonuses.AddStartBooster(bonuses[i]);
        *used[i] = !endless;
    }
    // Cleared only after the loop has read them, so the same choice doesn't count again for the
    // next level.
    handover.ClearStartBoosters();
}

std::vector<GameItem> GameController::GetStackBoosters(int wins, engine::Random& random) {
    using enum GameItem;
    constexpr int LongestStreak = 3;
    // A streak above 3 gives nothing at all; it isn't cut down to 3.
    if (wins <= 0 || wins > LongestStreak) return {};
    std::vector<GameItem> bonuses{Airplane, AnyLine(random), Bomb, ColorBomb};
    // The order of the list is the order of reward: one win keeps the airplane and a line, two add
    // the bomb, three the colour bomb.
    bonuses.resize(static_cast<size_t>(wins) + 1);
    return bonuses;
}

void GameController::AddStackBonuses() {
    const UserData& player = UserDataManager::UserData();
    if (!LevelHandover::Instance().StackBonusesAvailable(player)) return;
    for (GameItem bonus : GetStackBoosters(player.boosters->lastWinStack, GetWorld().random))
        gameFields.front()->startBonuses.AddStackBooster(bonus);
}

void GameController::PlanEntrance() {
    // Reads the flag and sets it again in one go, so a request for a quick entrance holds for one
    // level.
    bool slow = std::exchange(LevelHandover::Instance().fieldAppearanceDelay, true);
    const auto& tuning = GameParameters::Instance();
    // The quick entrance shows the goals at 0 seconds, the board at 0.1 and the screen at 0.5, and
    // moves at 1.
    Invoke<&GameController::FieldAppearance>(slow ? tuning.fieldAppearanceDelay - 1 : 0.1f);
    Invoke<&GameController::ShowGoals>(slow ? tuning.goalsAppearanceDelay - 1 : 0);
    Invoke<&GameController::ShowMainUI>(slow ? tuning.uiAppearanceDelay - 1.5f : 0.5f);
    // In the slow entrance this comes 1.5 seconds after ShowMainUI, as both count from the same
    // tuned delay.
    Invoke<&GameController::MoveField>(slow ? tuning.uiAppearanceDelay : 1);
}

void GameController::ShowGoals() { startGoals->SetActive(true); }

void GameController::ShowMainUI() { Screens::Instance().ShowScreen(ScreenType::MainGame, true); }

void GameController::FieldAppearance() {
    for (const auto& field : gameFields) field->FieldAppearance(false);
    // A board that nobody sees is there at once.
    if (!gameFields.front()->Get<FieldViews>()) fieldAppearanceComplete = true;
}

void GameController::FieldMomentalAppearance() {
    for (const auto& field : gameFields) field->FieldAppearance(true);
}

void GameController::FieldDisappear() {
    for (const auto& field : gameFields) field->FieldDisappear();
}

void GameController::MoveField() {
    constexpr float StartBonusesDelay = 1;
    auto arrived = [this] {
        LevelAppearanceDone();
        ActiveGameField()->startBonuses.CreateStartBonusesInvoke(StartBonusesDelay);
    };
    // A single board is in place already, so play starts at once without the move and its sound.
    if (gameFields.size() < 2) return arrived();
    MoveTo(0, 2, 1, arrived);
}

void GameController::LevelAppearanceDone() {
    levelAppearanceComplete = true;
    StartPart();
}

// Begins play on the active part: on arrival for the first, after the move in ChangeFieldPart for
// the later ones.
void GameController::StartPart() {
    GameField& field = *ActiveGameField();
    field.calm.CheckWithDelay();
    field.plaids.UpdatePlaidGoalConstraints();
}

void GameController::MoveTo(float height, float seconds, float delay, std::function<void()> then) {
    // The starting place is read now and not after the delay, so nothing else may move the owner
    // in between.
    engine::Vec2 from = Owner().Position(), to{0, height};
    Animate(seconds, [this, from, to](float t) { Owner().SetPosition(Lerp(from, to, t)); })
        .Delay(delay)
        .By(moveCurve)
        .First([] { SoundSheduler::Play("r_m3_change_field_snd"); })
        .Then(std::move(then));
}

// --- the next part

void GameController::CheckActiveFieldPartForGoalsWithDelay() {
    // Dropping the pending call makes a burst of requests end in one check, 0.2 seconds after the
    // last.
    CancelInvoke<&GameController::CheckActiveFieldPartForGoals>();
    Invoke<&GameController::CheckActiveFieldPartForGoals>(0.2f);
}

void GameController::CheckActiveFieldPartForGoals() {
    // The last part has no successor: with three parts, index 2 gives 3 >= 3. There the end of the
    // goals is no matter for this check.
    if (fieldPartChangeInProcess || currentFieldIndex + 1 >= gameFields.size()) return;
    GameField& field = *ActiveGameField();
    if (field.calm.GoalsExist()) return;
    // Set even before the board is calm, so further checks can't start a second change; it is
    // cleared when the move ends.
    fieldPartChangeInProcess = true;
    // A board still in motion only leaves a flag behind, and ChangeFieldPart has to be called once
    // it has come to rest.
    if (field.calm.FieldIsCalm(false))
        ChangeFieldPart();
    else
        fieldCalmWaitingForPartChange = true;
}

void GameController::ChangeFieldPart() {
    fieldCalmWaitingForPartChange = false;
    // The index rises before the move, so ActiveGameField already means the next board while it
    // slides in.
    ++currentFieldIndex;
    // Part 1 hangs at -12, so raising the owner to 12 brings it to 0.
    MoveTo(PartDistance * static_cast<float>(currentFieldIndex), 1.5f, 0.5f, [this] {
        fieldPartChangeInProcess = false;
        StartPart();
    });
}

// --- the end

void GameController::Quieten() {
    BoosterCancel();
    if (auto* input = GetWorld().Find<InputManager>()) input->UnselectCell();
    if (GameField* field = ActiveGameField()) {
        field->hints.BreakMoveHelp();
        field->hints.BreakBoosterHandHelp();
    }
}

// Won, lost or left, the level was only tried out: the player's record never hears of it.
bool GameController::EndsTest() const {
    // True tells the caller to stop, as the popup has taken the place of the usual ending.
    if (!LevelHandover::Instance().editorPlayMode) return false;
    Screens::Instance().ShowScreen(ScreenType::EditorPlayModeWinPopup, true);
    return true;
}

void GameController::LevelComplete() {
    // Win decides whether the level can still be won; if it says no, nothing below runs, neither
    // the report nor the end of the music.
    if (!progress.Win()) return;
    Quieten();
    StopGameMusic(); // the jingle is next
    if (EndsTest()) return;
    // Whatever the player was looking at: the question whether to leave comes too late now.
    if (Screens::Instance().CurrentScreen() != ScreenType::MainGame) ShowMainUI();
    // Unused bought moves end with the level; kept, they would be added to the next one by
    // GenerateField.
    BoughtMoves::Keep(0);
    AnalyticsPort::Instance().levelFinish("complete");
    levelCompleteController->LevelCompleteServer();
}

void GameController::LevelLose(bool shuffleLose) {
    if (!progress.Lose()) return;
    Quieten();
    progress.SetMovesLeft(0);
    StopGameMusic();
    // After everything in this frame has heard that it is over.
    After(0, [this, shuffleLose] {
        SoundSheduler::Play("r_m3_end_moves_snd");
        if (EndsTest()) return;
        if (shuffleLose)
            Screens::Instance().ShowScreen(ScreenType::RestartGame, true);
        else
            ShowGameOverWindow();
    });
}

void GameController::ForceLevelLose() {
    // Unlike LevelLose, this leaves the count of moves as it is and tests for the editor only
    // later, in ShowGameOverWindow.
    if (!progress.Lose()) return;
    Quieten();
    StopGameMusic();
    SoundSheduler::Play("r_m3_end_moves_snd");
    Invoke<&GameController::ShowGameOverWindow>();
}

void GameController::ShowGameOverWindow() {
    // LevelLose has made this test already, but ForceLevelLose comes here without it.
    if (EndsTest()) return;
    Screens::Instance().ShowScreen(ScreenType::GameOver, true);
    UniversalEventBus::EventBus().Post(SpentAllMovesEvent());
}

void GameController::ContinueLevel(int moves) {
    progress.Continue(moves);
    // Keeps the new moves, so those not yet played are added again when a level is next generated;
    // movesChanged lowers the store as they are used.
    BoughtMoves::Keep(moves);
    PlayGameMusic();
    ActiveGameField()->calm.CheckWithDelay();
}

void GameController::GiveUp() {
    // The answer is ignored, because the level may already be lost when the player gives up, and
    // the rest must still happen.
    progress.Lose();
    StopGameMusic();
    if (EndsTest()) return;
    BoughtMoves::Keep(0);
    FieldDisappear();
}

void GameController::BeginFinalBlast() {
    progress.BeginFinalBlast();
    if (!progress.BonusLevel()) goalsList->ShowCoin();
}

void GameController::AnimateCoins(int amount) {
    // The progress and the display are set together, so the shown amount matches the counted one.
    progress.SetCoinsCount(amount);
    goalsList->AnimateCoins(amount);
}

void GameController::PlayGameMusic() { SoundSheduler::Instance().PlayAmbientSound(Music); }
void GameController::StopGameMusic() { SoundSheduler::Instance().StopSound(Music); }

// --- the screen around the board

// The board has counted it already.
void GameController::CollectCoin(engine::Vec2 from) {
    constexpr engine::Vec2 AsOnTheBoard{1.5f, 1.5f};
    coins->Fly(from, AsOnTheBoard);
}

void GameController::ShowWinStackDog() {
    // The screen may not exist yet; then nothing is shown.
    if (auto* hud = Screens::Instance().GetScreen<MainGameScreen>(ScreenType::MainGame)) hud->ShowWinStackDog();
}

void GameController::ShowNoMovesHint() {
    ++UserDataManager::Instance().gameCounters.noMoreMoves;
    // Switched off first, so a hint that is still active starts again from the beginning.
    noMoves->SetActive(false);
    noMoves->SetActive(true);
}

} // namespace game

/*
 * Spends the moves left after a win in rounds, driven by timed calls and routines. Begin leads to
 * TurnMovesToBonuses, which sends out lights or, if bonuses already lie on the board, has them set
 * off; SetOffWhenCalm then returns to it, until End raises the signal. Skip breaks into this from
 * Update and counts the rest in one go. Late callbacks test the shared flag running before they
 * touch the board.
 */
#include "level/complete/FinalBlast.h"

#include "engine/animation/Animator.h"
#include "engine/input/Input.h"
#include "foundation/screens/Screens.h"
#include "foundation/sound/AnySound.h"
#include "foundation/sound/SoundSheduler.h"
#include "foundation/tuning/GameParameters.h"
#include "items/board/GameCameraController.h"
#include "items/config/GameConfiguration.h"
#include "items/flights/FlyController.h"
#include "level/GameController.h"
#include "level/complete/SkippedBlast.h"
#include "level/goals/CoinFlights.h"

namespace game {

static const engine::Register<FinalBlast> known;

static constexpr float Speed = 1.2f; // of everything, while it lasts

static GameField& Field() { return *GameController::ActiveGameField(); }
static LevelProgress& Progress() { return GameController::Instance()->progress; }

GameItem FinalBlast::AnyBonus(engine::Random& random) {
    static constexpr std::array bonuses{GameItem::LineVertical, GameItem::LineHorizontal, GameItem::Bomb};
    return random.Pick(bonuses);
}

void FinalBlast::Begin() {
    constexpr float FirstDelay = 0.5f;
    GameParameters::Instance().timeScale = Speed;
    running = coinsCount = true;
    if (auto* camera = GetWorld().Find<GameCameraController>()) camera->StartFinalBlastEffect();
    tapToContinueText->SetActive(true);
    Invoke<&FinalBlast::TurnMovesToBonuses>(FirstDelay);
}

void FinalBlast::Update() {
    if (running && GetWorld().Get<engine::Input>().Primary().Button().pressed) Skip();
}

// --- round by round

void FinalBlast::TurnMovesToBonuses() {
    constexpr float Interval = 0.1f;
    if (!running) return;
    // Bonuses on the board go off before more moves are spent, so new ones left by a round are
    // used up first.
    if (Field().bonuses.HasAnyBonus()) return ActivateAllBonuses();
    CellList cells = Field().startBonuses.GetCellsForBonuses();
    // With 12 moves and 8 cells, 8 lights fly and 4 moves wait for the next round. If there is no
    // cell, the blast ends even with moves left.
    int lights = std::min(Progress().MovesLeft(), static_cast<int>(cells.size()));
    if (lights == 0 || Progress().BonusLevel()) return End();
    Field().Data().random.Shuffle(cells);
    for (int i = 0; i < lights; ++i) Run(SendLight(*cells[i], Interval * static_cast<float>(i), i, lights));
}

// The sounds climb from the first light to the last.
static std::string Climbing(const std::string& name, int number, int lights) {
    // Integer division keeps the number between 1 and 4: of 10 lights, light 0 gets 1, light 5
    // gets 1 + 20 / 10 = 3 and light 9 gets 1 + 36 / 10 = 4.
    constexpr int Steps = 4;
    return name + "_0" + std::to_string(1 + number * Steps / lights) + "_snd";
}

engine::Routine FinalBlast::SendLight(CellData& cell, float delay, int number, int lights) {
    if (delay > 0) co_await engine::Seconds(delay);
    // The move leaves the counter when its light starts, and lightsInFlight holds it until
    // BecomeBonus. Together they give Skip the moves that have not become a bonus.
    Progress().SetMovesLeft(Progress().MovesLeft() - 1);
    ++lightsInFlight;
    SoundSheduler::Play(Climbing("r_m3_final_blast_flying_lights", number, lights));
    auto arrive = [this, &cell, number, lights] {
        // Skip has already counted this light, so one that lands later must place nothing.
        if (!running) return;
        SoundSheduler::Play(Climbing("r_m3_final_blast_booster_transformation", number, lights));
        BecomeBonus(cell, number + 1 == lights);
    };
    engine::Object* light = moveLight.Make(GetWorld());
    if (!light) {
        // With no light to show, the bonus appears at once, and the round still reaches its last
        // cell.
        arrive();
        co_return;
    }
    auto& flight = *light->Get<FlyController>();
    flight.Fly(movesToBonusStart->Center(), Field().ToWorld(cell.position), {}, arrive);
    light->Destroy(flight.AnimationDuration() + 1);
}

void FinalBlast::BecomeBonus(CellData& cell, bool last) {
    constexpr float EffectTime = 1, PauseAfterLast = 1;
    if (engine::Object* effect = Look().bonusMergeLightEffect.Make(GetWorld())) {
        effect->SetPosition(Field().ToWorld(cell.position));
        effect->Destroy(EffectTime);
    }
    Field().hits.CreateItem(AnyBonus(GetWorld().random), cell, true);
    --lightsInFlight;
    // The last light carries the round on; the others only place their bonus.
    if (last) Invoke<&FinalBlast::ActivateAllBonuses>(PauseAfterLast);
}

void FinalBlast::ActivateAllBonuses() {
    if (running) Run(SetOffWhenCalm());
}

engine::Routine FinalBlast::SetOffWhenCalm() {
    constexpr float CheckInterval = 0.5f;
    do co_await engine::Seconds(CheckInterval);
    while (!Field().calm.NothingMoves(false));
    if (!running) co_return;
    Field().bonuses.ActivateAllBonuses();
    // What goes off may leave new bonuses behind, so the board has to rest again before
    // TurnMovesToBonuses looks at it.
    do co_await engine::Seconds(CheckInterval);
    while (!Field().calm.NothingMoves(false));
    TurnMovesToBonuses();
}

void FinalBlast::CoinFly(engine::Vec2 from) {
    // Bonuses that go off before Begin bring no coin here. The goal rises in the flight's
    // callback, not at the start.
    if (!coinsCount) return;
    coins->Fly(from, {}, [] { Progress().UpdateGoal(GameItem::Coin, ItemColor::None, 1, 0); });
}

// --- the end

void FinalBlast::Skip() {
    constexpr float Pause = 0.5f;
    running = false;
    tapToContinueText->SetActive(false);
    // This must stay ahead of the Invoke of End below, or it would cancel that as well.
    CancelInvokes();
    StopRoutines();
    Field().matches.PauseMatch();
    // A light on its way is a move that has become nothing yet.
    SkippedBlast rest = CountSkippedBlast(Field(), Progress().MovesLeft() + std::exchange(lightsInFlight, 0));
    skipBonusAmount = rest.coins;
    Progress().score.SetCurrentScore(Progress().score.CurrentScore() + rest.points);
    GameParameters::Instance().timeScale = 1;
    Screens::Instance().ShowScreen(ScreenType::None, true);
    Invoke<&FinalBlast::End>(Pause);
}

void FinalBlast::End() {
    // Skip has done some of this already, but a blast that runs out of moves comes here straight
    // from TurnMovesToBonuses.
    running = false;
    GameParameters::Instance().timeScale = 1;
    tapToContinueText->SetActive(false);
    if (auto* camera = GetWorld().Find<GameCameraController>()) camera->EndFinalBlastEffect();
    ended();
}

} // namespace game

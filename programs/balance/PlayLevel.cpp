/*
 * Plays one game in a headless world of its own and tells how it ended. PlayLevel builds the
 * level, hands out the gifts and then takes turns: wait until the board rests, look whether the
 * game is over, let a Player move. The Referee's progress is what the loop watches to count moves
 * and to notice the end.
 */
#include "PlayLevel.h"

#include "Referee.h"
#include "engine/scenes/Content.h"
#include "level/GameController.h"

namespace game {

namespace {

// Until nothing has moved for a moment; false when the board still moves after minutes.
bool ComesToRest(engine::World& world, const Referee& level) {
    constexpr float Frame = 1 / 30.f;
    constexpr int QuietFrames = 18; // the board looks at itself half a second after the last landing
    constexpr int MostFrames = 30 * 180;
    int quiet = 0;
    for (int frame = 0; frame < MostFrames && quiet < QuietFrames && !level.progress.GameOver(); ++frame) {
        world.Step(Frame);
        const GameField& field = level.Active();
        bool rests = field.calm.NothingMoves(false) && !field.shuffle.shuffleInProcess &&
                     !field.startBonuses.startBonusesInProcess && !level.FieldPartChangeInProcess() &&
                     !level.progress.CurrentGoalsComplete();
        // One restless frame starts the count again, so short pauses between two falls don't pass
        // for rest.
        quiet = rests ? quiet + 1 : 0;
    }
    return quiet == QuietFrames || level.progress.GameOver();
}

// Now and then the next move comes while the board still moves: nobody always waits.
void TakeTurn(engine::World& world, Referee& level, uint64_t seed, Player::Skill skill) {
    constexpr int Hurry = 5;
    Player(level, level.Active(), seed, skill).Play();
    if (seed % Hurry != 0) return;
    world.Run(std::chrono::milliseconds(100 + 100 * (seed % 7)));
    const LevelProgress& progress = level.progress;
    // The first move may have ended the game or the part in the meantime, so this is asked again
    // before the second.
    bool tooLate = progress.GameOver() || progress.CurrentGoalsComplete() || progress.MovesOut();
    if (!tooLate && !level.FieldPartChangeInProcess()) Player(level, level.Active(), seed + 1, skill).Play();
}

} // namespace

Played PlayLevel(const GameFieldSaveData& data, int moves, uint64_t seed, Player::Skill skill, int winsInARow) {
    constexpr int MostMoves = 90;
    constexpr int MostIdle = 20;
    engine::World world(engine::Headless, seed);
    world.Get<engine::Content>().AddFolder("content");
    Referee& level = world.Create("Level").Add<Referee>();
    level.Begin(data, moves);
    // Begin fills the fields that Active() picks from, so it has to come before this.
    StartBonuses& gifts = level.Active().startBonuses;
    for (GameItem gift : GameController::GetStackBoosters(winsInARow, world.random)) gifts.AddStackBooster(gift);
    gifts.CreateStartBonusesInvoke(0);

    using End = Played::End;
    auto play = [&] {
        int idle = 0; // a board without a move soon mixes itself, or never
        for (int turn = 0; idle < MostIdle && level.progress.MovesDone() < MostMoves; ++turn) {
            if (!ComesToRest(world, level)) return End::NeverAtRest;
            if (level.progress.GameOver())
                return level.progress.GetOutcome() == LevelProgress::Outcome::Won ? End::Won : End::Stuck;
            int spent = level.progress.MovesDone();
            TakeTurn(world, level, seed * 1000 + static_cast<uint64_t>(turn), skill);
            // Only a turn that raises the count of moves resets this; twenty in a row without one
            // end the game as stuck.
            idle = level.progress.MovesDone() > spent ? 0 : idle + 1;
        }
        // The loop ends either through idle turns or through 90 moves, and idle tells which it
        // was.
        return idle < MostIdle ? End::TooLong : End::Stuck;
    };
    End end = play();
    return {
        seed, skill, end, level.progress.MovesDone(), level.progress.score.CurrentScore(), level.progress.CoinsCount()};
}

} // namespace game

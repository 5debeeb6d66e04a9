#include "PlayLevel.h"

#include "Player.h"
#include "engine/scenes/Content.h"

namespace game {

namespace {

// Until nothing has moved for a moment; false when the board still moves after minutes.
bool ComesToRest(engine::World& world, const Referee& level) {
    constexpr float Frame = 1 / 30.f;
    constexpr int QuietFrames = 18; // the board looks at itself half a second after the last landing
    constexpr int MostFrames = 30 * 180;
    int quiet = 0;
    for (int frame = 0; frame < MostFrames && quiet < QuietFrames && !level.GameOver(); ++frame) {
        world.Step(Frame);
        const GameField& field = level.Active();
        bool rests =
            field.calm.NothingMoves(false) && !field.shuffle.shuffleInProcess && !level.FieldPartChangeInProcess();
        quiet = rests ? quiet + 1 : 0;
    }
    return quiet == QuietFrames || level.GameOver();
}

} // namespace

Played PlayLevel(const GameFieldSaveData& data, int moves, uint64_t seed) {
    constexpr int MostMoves = 90;
    engine::World world(engine::Headless, seed);
    world.Get<engine::Content>().AddFolder("content");
    Referee& level = world.Create("Level").Add<Referee>();
    level.Begin(data, moves);

    using End = Played::End;
    auto play = [&] {
        for (int turn = 0; turn < MostMoves * 2 && level.Spent() < MostMoves; ++turn) {
            if (!ComesToRest(world, level)) return End::NeverAtRest;
            if (level.Won()) return End::Won;
            if (level.Stuck() || !Player(level, seed * 1000 + static_cast<uint64_t>(turn)).Play()) return End::Stuck;
        }
        return End::TooLong;
    };
    End end = play();
    return {seed, end, level.Spent(), level.Score(), level.Coins()};
}

} // namespace game

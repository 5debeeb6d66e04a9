/*
 * Plays levels with random legal moves and checks that a goal's number changes at about the moment
 * a collected piece arrives. Arrivals keeps two lists of times: one is filled by the goalLanded
 * signal, the other by watching flight components disappear. The test then looks for a change near
 * each arrival.
 */
#include <gmock/gmock.h>

#include "ShownGame.h"
#include "board/level/LevelsDataManager.h"
#include "items/flights/MoveToGoalEffectComponent.h"

namespace {

using namespace game;

// A board that somebody plays, and when its collected pieces reach their counters and the numbers change.
struct Arrivals {
    ShownGame game;
    std::vector<double> changed, arrived;
    std::vector<engine::Ref<MoveToGoalEffectComponent>> flights;

    explicit Arrivals(const GameFieldSaveData& data) : game(data) {
        for (const LevelGoal& goal : data.levelGoals.goals)
            game.level.progress.AddGoal({goal.gameItem, goal.color}, WantedPieces(data, goal));
        // The connected function holds this, so the object has to stay where it was built.
        game.level.progress.goalLanded.Connect(game.level, [this](size_t, int) { changed.push_back(Now()); });
    }
    double Now() const { return game.world.clock.now; }

    void Play(int moves) {
        constexpr int FramesBetween = 120;
        // 120 frames of 1/60 s leave two seconds between moves; 25 moves take 3000 frames, or 50
        // s.
        for (int frame = 0; frame < moves * FramesBetween; ++frame) {
            std::vector<Move> choice;
            // Stays empty on the frames between, and also if the board has no move left; time then
            // simply goes on.
            if (frame % FramesBetween == 0) choice = MoveSearch(game.field.Data(), game.field.patterns).GetExistMoves();
            if (!choice.empty()) game.field.swaps.Play(game.world.random.Pick(choice));
            game.world.Step(1 / 60.f);
            Watch();
        }
    }
    void Watch() {
        // A reference turns empty when its flight is destroyed, and that counts as the arrival. It
        // is noticed after the step, so up to a frame late.
        std::erase_if(flights, [this](const auto& flight) {
            if (!flight) arrived.push_back(Now());
            return !flight;
        });
        for (auto* flight : game.world.FindAll<MoveToGoalEffectComponent>())
            if (std::ranges::none_of(flights, [&](const auto& known) { return known == flight; }))
                flights.emplace_back(flight);
    }
};

TEST(Goals, NumbersChangeWhenPiecesArrive) {
    // Nine frames of 1/60 s.
    constexpr double Near = 0.15;
    engine::World world{engine::Headless};
    world.Get<engine::Content>().AddFolder("content");
    // Chips, cupcakes, chestnuts, lamps, rocks, statues, flower pots, cameras and flasks.
    for (int number : {2, 12, 23, 53, 58, 61, 68, 71, 79}) {
        std::string address = LevelsDataManager::GetLevelPath(std::to_string(number));
        Arrivals arrivals(ReadLevel(world.Get<engine::Content>().ReadText(address), address));
        arrivals.Play(25);
        // Without any arrival the loop below would check nothing and the level would pass unseen.
        EXPECT_FALSE(arrivals.arrived.empty()) << address;
        for (double time : arrivals.arrived)
            EXPECT_TRUE(std::ranges::any_of(arrivals.changed, [&](double at) { return std::abs(at - time) < Near; }))
                << address << " after " << time << " s";
    }
}

} // namespace

/*
 * Tests the chain of steps run by MetaStateMachine, first on its own and then inside the real map.
 * Steps are queued with AddState, ActivateMachine enters the first one, and a step hands over to
 * the next by calling its stateComplete. The test steps write their names into a shared diary, so
 * one string shows which of them were entered and in what order. The map tests hook in through
 * MapGuests and TutorialPort and watch whether play is given back.
 */
#include "MapGame.h"
#include "engine/platform/LogCapture.h"
#include "foundation/ports/TutorialPort.h"
#include "meta/flow/MapGuests.h"

namespace game {
namespace {

// Writes down when it is entered, and ends when it is told to.
struct Step : IState {
    // The diary is held by reference, so it has to outlive the machine's use of the step.
    Step(std::string name, std::string& diary, bool waits = false)
        : name(std::move(name)), diary(diary), waits(waits) {}
    std::string Name() const override { return name; }
    void Enter() override {
        diary += name;
        if (!waits) stateComplete();
    }
    std::string name;
    std::string& diary;
    bool waits;
};

struct Chain : testing::Test {
    engine::World world{engine::Headless, 1};
    MetaStateMachine& machine = world.Create("Machine").Add<MetaStateMachine>();
    std::string diary;

    // The reference is taken before the step moves into the machine, which owns it from then on.
    Step& Add(std::string name, bool waits = false) {
        auto step = std::make_unique<Step>(std::move(name), diary, waits);
        Step& added = *step;
        machine.AddState(std::move(step));
        return added;
    }
};

TEST_F(Chain, RunsInOrderAndWaitsWhereItMust) {
    Add("a");
    Step& b = Add("b", true);
    Add("c");
    machine.ActivateMachine();
    EXPECT_EQ(diary, "ab");
    EXPECT_TRUE(machine.IsRunning());
    Add("d");
    machine.ActivateMachine(); // it runs already
    EXPECT_EQ(diary, "ab");
    // Copied, because it is called again after the chain has ended, when b itself may be gone.
    auto again = b.stateComplete;
    again();
    // Neither c nor d waits, so one call runs through both. The d added while b was running has
    // its turn too.
    EXPECT_EQ(diary, "abcd");
    again(); // too late
    EXPECT_TRUE(machine.IsIdle());
}

TEST_F(Chain, KeepsOneOfAKindAndCanBeCutShort) {
    engine::LogCapture log;
    Step& a = Add("a", true);
    Add("b");
    Add("b");
    // Only the second b meets one of its name, hence a single line.
    ASSERT_EQ(log.Lines().size(), 1u);
    EXPECT_EQ(log.Lines()[0].message, "State Meta.MetaStateMachine.b already exists. Overwriting.");
    machine.ActivateMachine();
    Add("a"); // the one that runs doesn't count
    a.completeChain();
    // completeChain drops what is still queued: neither b nor the new a gets into the diary.
    EXPECT_EQ(diary, "a");
    EXPECT_TRUE(machine.IsIdle());
}

TEST_F(MapGame, NoStepHoldsTheMapForEver) {
    std::string diary;
    MapGuests::Instance().states.push_back([&] { return std::make_unique<Step>("Lost", diary, true); });
    bool offers = false;
    MapGuests::Instance().showOffers = [&] { offers = true; };
    Open(5, 5);
    Run(3);
    EXPECT_EQ(diary, "Lost");
    EXPECT_FALSE(CanPlay());
    engine::LogCapture log;
    // With the 3 seconds before, the map gets 15 in all. Lost never completes, yet the offers
    // still have their turn and play is given back.
    Run(12);
    EXPECT_TRUE(offers);
    EXPECT_TRUE(CanPlay());
}

TEST_F(MapGame, ATutorialTakesTheTurnsOfAllOthers) {
    bool offers = false, teaching = false;
    MapGuests::Instance().showOffers = [&] { offers = true; };
    TutorialPort::Instance().showTutorial = [&](TutorialType) { teaching = true; };
    TutorialPort::Instance().isActive = [&] { return teaching; };
    Open(5, 5);
    Run(1);
    EXPECT_TRUE(teaching);
    EXPECT_FALSE(offers);
    EXPECT_TRUE(CanPlay());
}

} // namespace
} // namespace game

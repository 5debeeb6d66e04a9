/*
 * Runs small worlds of bodies, colliders and hinges for set times and compares where things end up
 * with plain mechanics. Code places objects and pushes bodies, the fixed steps inside Run move
 * them, and the tests read the result from the objects' positions. Tolerances leave room for the
 * stepping. Rays and point queries, by contrast, must answer without a step, and a last test looks
 * at positions between steps, as drawing sees them.
 */
#include <gmock/gmock.h>

#include "engine/physics/Collider.h"
#include "engine/physics/Hinge.h"
#include "engine/scenes/Cloner.h"
#include "engine/scenes/SceneFile.h"

namespace {

using namespace engine;
using namespace std::chrono_literals;
using testing::ElementsAre;
using testing::IsEmpty;

struct Physics : testing::Test {
    World world{Headless};

    Body& MakeBody(Vec2 position, Object* parent = nullptr) {
        Object& object = parent ? parent->AddChild("Body") : world.Create("Body");
        // A place in the world, even under a parent: beneath a board of scale 2, {1, 0} is still
        // one unit from the origin.
        object.SetPosition(position);
        return object.Add<Body>();
    }
};

TEST_F(Physics, BodiesFallAndRestOnTheGround) {
    Object& ground = world.Create("Ground");
    ground.SetPosition({0, -5});
    ground.Add<Collider>().size = {20, 1};
    Body& body = MakeBody({0, 0});
    body.Owner().Add<Collider>();
    Body& frozen = MakeBody({3, 0});
    frozen.frozen = true;
    world.Run(0.5s);
    EXPECT_NEAR(body.Owner().Position().y, -0.5f * 9.81f * 0.25f, 0.15f);
    world.Run(5s);
    // The ground's top is at -5 + 0.5 = -4.5, and the body's middle rests half a unit above it.
    EXPECT_NEAR(body.Owner().Position().y, -4, 0.03f);
    EXPECT_EQ(frozen.Owner().Position(), Vec2(3, 0));
    frozen.frozen = false;
    world.Run(0.5s);
    EXPECT_LT(frozen.Owner().Position().y, -0.5f);
}

TEST_F(Physics, PushesFollowMassAndLeverage) {
    Body& body = MakeBody({0, 0});
    body.gravityScale = body.angularDamping = 0;
    body.mass = 2;
    body.AddImpulse({4, 0});
    // An impulse acts at once, without a step: 4 / 2 = 2. A force waits for the next one.
    EXPECT_EQ(body.Velocity(), Vec2(2, 0));
    body.AddForce({100, 0}); // for one step: 100 / 2 * 0.02
    world.Run(0.5s);
    EXPECT_NEAR(body.Velocity().x, 3, 1e-4);
    EXPECT_EQ(body.AngularVelocity(), 0);
    // A push upwards, one unit right of the middle, turns the body counterclockwise, which counts
    // as positive.
    body.AddImpulse({0, 1}, body.Owner().Position() + Vec2{1, 0});
    EXPECT_GT(body.AngularVelocity(), 0);
    world.Run(0.1s);
    EXPECT_GT(body.Owner().Rotation(), 0);
}

TEST_F(Physics, BodiesFollowCodeAndMovingParents) {
    Object& board = world.Create("Board");
    board.SetLocalScale(2);
    Body& body = MakeBody({1, 0}, &board);
    body.gravityScale = 0;
    body.SetVelocity({1, 0});
    world.Run(1s);
    EXPECT_NEAR(body.Owner().Position().x, 2, 0.03f);
    board.SetPosition({0, 10});
    board.SetRotation(90);
    float x = body.Owner().Position().x;
    // The turned board takes the body from {2, 0} to {0, 12}. Its velocity stays in world terms,
    // so it moves on along x and not along the board's new direction.
    world.Run(1s);
    EXPECT_NEAR(body.Owner().Position().x, x + 1, 0.03f);
    EXPECT_NEAR(body.Owner().Position().y, 12, 0.03f);
    EXPECT_NEAR(body.Owner().Rotation(), 90, 0.01f);
    EXPECT_NEAR(body.Owner().LocalRotation(), 0, 0.01f);
}

// The goal of a plaid: a fixed container, links below it, and the goal at the end.
TEST_F(Physics, AChainHangsSwingsAndFalls) {
    Object& container = world.Create("Container");
    container.Add<Body>().type = BodyType::Static;
    std::vector<Body*> links;
    for (int i = 0; i < 6; ++i) {
        // The links start where they would hang, 0.37 apart, so the chain should barely stir. Each
        // hinge sits 0.18 above its link's middle, which puts the goal's middle at most 2.05 from
        // the container's, within the 2.2 allowed below.
        links.push_back(&MakeBody({0, -0.37f * i - 0.2f}, &container));
        Hinge& hinge = links[i]->Owner().Add<Hinge>();
        hinge.anchor = {0, 0.18f};
        hinge.connected = i > 0 ? links[i - 1] : container.Get<Body>();
    }
    Body& goal = *links.back();
    Vec2 rest = goal.Owner().Position();
    world.Run(1s);
    EXPECT_LT(Distance(goal.Owner().Position(), rest), 0.02f);

    goal.AddImpulse({5, 0});
    world.Run(0.2s);
    EXPECT_GT(goal.Owner().Position().x, 0.1f);
    EXPECT_LT(goal.Owner().Position().Length(), 2.2f);

    // The container is static and moved by code; the links must come along with their hinges still
    // holding.
    container.SetPosition({50, 0});
    world.Run(1s);
    EXPECT_LT(Distance(goal.Owner().Position(), {50, 0}), 2.2f);

    // With the top hinge gone nothing holds the chain, and two seconds of falling are almost 20
    // units.
    Destroy(*links[0]->Get<Hinge>());
    world.Run(2s);
    EXPECT_LT(goal.Owner().Position().y, -10);
}

TEST_F(Physics, LimitsStopAHinge) {
    Body& arm = MakeBody({0, 0});
    // With no connected body the hinge holds on to the world. The pivot is one unit left of the
    // arm, so gravity turns the arm clockwise, to negative angles.
    Hinge& hinge = arm.Owner().Add<Hinge>();
    hinge.anchor = {-1, 0};
    hinge.useLimits = true;
    hinge.lowerAngle = -30;
    world.Run(3s);
    EXPECT_NEAR(arm.Owner().Rotation(), -30, 2);
    hinge.useLimits = false;
    world.Run(0.5s);
    EXPECT_LT(arm.Owner().Rotation(), -45);
}

TEST_F(Physics, TheEndOfOneBodyFreesTheOther) {
    Body& holder = MakeBody({0, 0});
    holder.frozen = true;
    Body& held = MakeBody({0, -1});
    held.Owner().Add<Hinge>().connected = holder;
    world.Run(0.5s);
    EXPECT_NEAR(held.Owner().Position().y, -1, 0.01f);
    holder.Owner().SetActive(false); // comes back and takes hold again
    world.Run(0.1s);
    holder.Owner().SetActive(true);
    world.Run(0.5s);
    // In 0.1 s without its holder the body falls only about 0.05, so staying above -1.2 shows that
    // the hinge took hold again.
    EXPECT_GT(held.Owner().Position().y, -1.2f);
    holder.Owner().Destroy();
    world.Run(1s);
    EXPECT_LT(held.Owner().Position().y, -3);
}

TEST_F(Physics, QueriesSeeWhereThingsAreNow) {
    Object& cell = world.Create("Cell");
    Collider& box = cell.Add<Collider>();
    Object& ball = world.Create("Ball");
    ball.SetPosition({5, 0});
    Collider& circle = ball.Add<Collider>();
    circle.shape = ColliderShape::Circle;
    Object& line = world.Create("Line");
    Collider& chain = line.Add<Collider>();
    chain.shape = ColliderShape::Chain;
    chain.points = {{8, -1}, {8, 1}};
    auto& physics = world.Get<PhysicsWorld>();

    EXPECT_THAT(physics.FindAt({0.4f, 0.4f}), ElementsAre(&box));
    // In the corner of the circle's bounding square but outside the circle: 0.4 both ways is 0.57
    // from the middle, and the radius is 0.5.
    EXPECT_THAT(physics.FindAt({5.4f, 0.4f}), IsEmpty());
    EXPECT_EQ(physics.CastRay({-5, 0}, {20, 0})->collider, &box);
    // No step follows this move, nor the switching off and destroying below; each query has to
    // notice the change by itself.
    cell.SetPosition({0, 9});
    auto hit = physics.CastRay({-5, 0}, {20, 0});
    ASSERT_TRUE(hit);
    EXPECT_EQ(hit->collider, &circle);
    EXPECT_NEAR(hit->point.x, 4.5f, 1e-3);
    EXPECT_NEAR(hit->normal.x, -1, 1e-3);
    ball.SetActive(false);
    EXPECT_EQ(physics.CastRay({-5, 0}, {20, 0})->collider, &chain);
    DestroyNow(chain);
    EXPECT_FALSE(physics.CastRay({-5, 0}, {20, 0}));
}

TEST_F(Physics, SceneFilesHoldBodiesAndCopiesHangOnTheirOwn) {
    Object& lamp = world.Create("Lamp");
    SceneFile::Read(R"(<Scene>
        <Object name="Hook"> <Body type="Static"/> </Object>
        <Object name="Bulb" position="1 0">
          <Body mass="2" angularDamping="0"/> <Hinge connected="#Hook" anchor="-1 0"/>
        </Object>
        <Object name="Floor"> <Collider shape="Chain"> <Point>-5 -3</Point> <Point>5 -3</Point> </Collider> </Object>
      </Scene>)",
                    "lamp.xml", lamp);
    Object& copy = Cloner::Copy(lamp, nullptr);
    // The copy's hinge must hang on the copy's own Hook. If it still pointed at the first one, the
    // bulb would fall now.
    lamp.Destroy();
    copy.SetPosition({10, 0});
    float lowest = 0;
    for (int i = 0; i < 60; ++i) {
        world.Step(1 / 60.f);
        Vec2 bulb = copy.Find("Bulb")->Position();
        EXPECT_NEAR(Distance(bulb, {10, 0}), 1, 0.02f);
        lowest = std::min(lowest, bulb.y);
    }
    EXPECT_LT(lowest, -0.9f);
    // The copied floor reaches from 5 to 15. The first one ended at 5, so only the copy's can be
    // hit at x = 8.
    EXPECT_TRUE(world.Get<PhysicsWorld>().CastRay({8, -2}, {8, -4}));
}

// Frames and fixed steps don't fall together.
TEST(PhysicsDrawing, FlyingThingsAreSeenToMoveEvenly) {
    World world(Mode::Windowed, 1);
    Object& object = world.Create("Stone");
    auto& body = object.Add<Body>();
    body.gravityScale = 0;
    body.SetVelocity({3, 0});
    std::vector<float> seen;
    // Reads the position while drawing, which is what a player sees.
    world.In(Phase::Draw).Connect(object, [&] { seen.push_back(object.Position().x); });
    world.Run(1s);
    ASSERT_EQ(seen.size(), 60u);
    // 3 units a second are 0.05 in a frame of 1/60 s. Shown as they are, fixed steps of 0.02 s
    // would give jumps of 0.06 and frames without movement. The first few frames are left out.
    for (size_t i = 4; i < seen.size(); ++i) EXPECT_NEAR(seen[i] - seen[i - 1], 0.05f, 0.001f);

    // A place set by code must show at once and exactly, not blended with the old one.
    object.SetPosition({10, 5});
    world.Step(0.001f);
    EXPECT_EQ(object.Position(), Vec2(10, 5));
}

} // namespace

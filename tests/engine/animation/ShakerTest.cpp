/*
 * Shakes a child object with each channel mask from 1 to 7 and checks that it moves in the chosen
 * channels alone, then stands exactly where it stood. Time passes through world.Step. Each round
 * starts from the pose the last one left, so an error carries over into the next.
 */
#include <gmock/gmock.h>

#include "engine/World.h"
#include "engine/animation/Shaker.h"

namespace {

using namespace engine;

struct Place {
    Vec2 position, scale;
    float rotation;
    bool operator==(const Place&) const = default;
};
Place PlaceOf(const Object& object) { return {object.LocalPosition(), object.LocalScale(), object.LocalRotation()}; }

TEST(Shaker, EndsExactlyWhereItBegan) {
    World world(Headless, 1);
    Object& above = world.Create("Above");
    // The parent is shrunk and turned, so a shake along the world's x differs from one along the
    // lock's own.
    above.SetLocalScale(0.3f);
    above.SetLocalRotation(33);
    Object& lock = above.AddChild("Lock");
    lock.SetLocalPosition({0.1f, 0.7f});
    lock.SetLocalRotation(12.3f);
    lock.SetLocalScale({1.1f, 0.9f});
    const Place start = PlaceOf(lock);
    const Vec2 inWorld = lock.Position();
    Shaker& shaker = lock.Add<Shaker>();

    for (int channels = 1; channels < 8; ++channels) {
        shaker.Shake(0.5f, {{0.2f, 0}, 10}, channels);
        // Ten frames are 0.2 s of the 0.5 s shake; the twenty below bring it to 0.6 s, past its
        // end.
        for (int frame = 0; frame < 10; ++frame) world.Step(0.02f);
        Place now = PlaceOf(lock);
        EXPECT_EQ(now.position != start.position, bool(channels & ShakePosition)) << channels;
        EXPECT_EQ(now.scale != start.scale, bool(channels & ShakeScale)) << channels;
        EXPECT_EQ(now.rotation != start.rotation, bool(channels & ShakeEulers)) << channels;
        EXPECT_LE(std::abs(lock.Position().x - inWorld.x), 0.2f);
        EXPECT_NEAR(lock.Position().y, inWorld.y, 1e-4f) << "along the world's axes";
        if (channels % 2) shaker.Shake(0.1f, {{0.2f, 0}, 10}, ShakePosition); // in the middle of the first
        for (int frame = 0; frame < 20; ++frame) world.Step(0.02f);
        EXPECT_EQ(PlaceOf(lock), start) << channels;
    }
    shaker.Shake(0.5f, {{0.2f, 0.2f}, 0});
    world.Step(0.02f);
    // After a single frame the shake is still running, so the destruction has to put the place
    // back.
    DestroyNow(shaker);
    EXPECT_EQ(PlaceOf(lock), start);
}

} // namespace

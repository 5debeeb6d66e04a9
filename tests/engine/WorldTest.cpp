/*
 * Pins down how a World treats what lives in it: the order of hooks, delayed calls, routines,
 * tweens, places, scenes and signals, and what a crowd of siblings costs. Probe and Walker write
 * to one shared list, which SetUp clears and Taken hands over and empties, so an expectation shows
 * only what happened since the last look. World time moves only when a test calls Step or Run; the
 * last test alone measures real time.
 */
#include <chrono>
#include <gmock/gmock.h>

#include "engine/World.h"
#include "engine/scenes/SceneFile.h"

namespace {

using namespace engine;
using namespace std::chrono_literals;
using testing::ElementsAre;

// Kept outside the components, so that it can still be read after they are destroyed.
std::vector<std::string> calls;

struct Probe : Component {
    void Awake() { Note("awake"); }
    void OnEnable() { Note("enable"); }
    void Start() { Note("start"); }
    // Counted and not noted, or the frames would drown the hooks in the list.
    void Update() { updates++; }
    void FixedUpdate() { fixed++; }
    void OnDisable() { Note("disable"); }
    void OnDestroy() { Note("destroy"); }
    void Call() { Note("call"); }
    void Note(const std::string& what) { calls.push_back(Owner().name + " " + what); }
    int updates = 0;
    int fixed = 0;
};

struct WorldTest : testing::Test {
    World world{Headless, 1};
    void SetUp() override { calls.clear(); }
    std::vector<std::string> Taken() { return std::exchange(calls, {}); }
};

TEST_F(WorldTest, HooksComeInOrderAndOnceEach) {
    Object& a = world.Create("a");
    // Switched off before the probes are added, which puts off even Awake until the object is
    // first switched on.
    a.SetActive(false);
    Object& b = a.AddChild("b");
    auto& probe = a.Add<Probe>();
    b.Add<Probe>();
    world.Run(100ms);
    EXPECT_THAT(Taken(), ElementsAre());

    a.SetActive(true);
    // The whole tree wakes before any of it is enabled, parents before children. Start isn't among
    // these: it waits for the next frame.
    EXPECT_THAT(Taken(), ElementsAre("a awake", "b awake", "a enable", "b enable"));
    world.Run(100ms);
    EXPECT_THAT(Taken(), ElementsAre("a start", "b start"));
    // Fits frames of a sixtieth of a second and fixed steps of 20 ms: 100 ms hold six of the one
    // and five of the other.
    EXPECT_EQ(probe.updates, 6);
    EXPECT_EQ(probe.fixed, 5);

    probe.SetEnabled(false);
    a.SetActive(false);
    a.SetActive(true);
    world.Run(100ms);
    // "a disable" comes from SetEnabled. Its object going off and on then tells this probe nothing
    // more, while the one on b hears both. Start isn't repeated.
    EXPECT_THAT(Taken(), ElementsAre("a disable", "b disable", "b enable"));
    EXPECT_EQ(probe.updates, 6);

    Ref<Probe> kept = probe;
    a.Destroy();
    // Destroy only marks the object; it and its references last until the next step.
    EXPECT_TRUE(kept);
    world.Step(0.01f);
    EXPECT_FALSE(kept);
    // The probe on a was disabled already, so it gets no second "disable", whereas b is disabled
    // first and then destroyed.
    EXPECT_THAT(Taken(), ElementsAre("a destroy", "b disable", "b destroy"));
}

TEST_F(WorldTest, DelayedCallsWaitAreCancelledAndOutliveSwitchingOff) {
    Object& a = world.Create("a");
    auto& probe = a.Add<Probe>();
    world.Step(0.01f);
    Taken();
    probe.Invoke<&Probe::Call>();
    // Even without a delay, the call waits for the next step.
    EXPECT_TRUE(calls.empty());
    probe.Invoke<&Probe::Call>(0.5f);
    // The same call asked for twice is made twice; they aren't merged.
    probe.Invoke<&Probe::Call>(0.5f);
    world.Step(0.01f);
    EXPECT_EQ(Taken().size(), 1u);
    a.SetActive(false);
    // Throws away the "disable" just noted, so that only delayed calls are counted below.
    Taken();
    world.Run(600ms);
    // Both half-second calls come although the object is off.
    EXPECT_EQ(Taken().size(), 2u);
    probe.Invoke<&Probe::Call>(0.1f);
    probe.CancelInvoke<&Probe::Call>();
    // Asked for again after the cancelling, so it is outstanding when the object is destroyed and
    // has to vanish with it.
    probe.Invoke<&Probe::Call>(0.1f);
    a.DestroyNow();
    Taken();
    world.Run(1s);
    EXPECT_THAT(Taken(), ElementsAre());
}

struct Walker : Component {
    Routine Walk() {
        calls.push_back("go");
        co_await Seconds(0.1f);
        co_await Rest(2);
        calls.push_back("home");
        co_await EndOfFrame();
        calls.push_back("end of frame");
        co_await Until([this] { return free; });
        calls.push_back("free");
        Owner().DestroyNow();
        // The routine has just destroyed its own owner. It runs on to this wait and isn't resumed,
        // so "never" stays out of the list.
        co_await NextFrame();
        calls.push_back("never");
    }
    Routine Rest(int times) {
        for (int i = 0; i < times; ++i) {
            co_await Seconds(0);
            calls.push_back("rest");
        }
    }
    bool free = false;
};

TEST_F(WorldTest, RoutinesWaitNestAndEndWithTheirObject) {
    Object& a = world.Create("a");
    auto& walker = a.Add<Walker>();
    Ref<Job> job = walker.Run(walker.Walk());
    // A routine runs at once up to its first wait, within the call to Run.
    EXPECT_THAT(Taken(), ElementsAre("go"));
    world.Run(90ms);
    EXPECT_THAT(Taken(), ElementsAre());
    world.Run(100ms);
    // At 190 ms the tenth of a second is over, and the inner routine has finished both rests
    // before the outer one goes on. The job then hangs in Until.
    EXPECT_THAT(Taken(), ElementsAre("rest", "rest", "home", "end of frame"));
    EXPECT_TRUE(job);
    walker.free = true;
    world.Run(100ms);
    EXPECT_THAT(Taken(), ElementsAre("free"));
    EXPECT_FALSE(job);

    auto& other = world.Create("b").Add<Walker>();
    other.Run(other.Walk());
    other.Owner().SetActive(false);
    // Switching an object off ends its routines for good, and switching it on doesn't bring them
    // back, unlike calls made with Invoke.
    other.Owner().SetActive(true);
    Taken();
    world.Run(1s);
    EXPECT_THAT(Taken(), ElementsAre());
}

TEST_F(WorldTest, TweensEndAtExactlyOne) {
    auto& probe = world.Create("a").Add<Probe>();
    std::vector<float> steps;
    int begun = 0, done = 0;
    // A tenth of a second of delay, then two rounds of a tenth each, so all is over at about 300
    // ms. First and Then frame the whole, not each round.
    Ref<Tween> tween = probe.Animate(0.1f, [&](float t) { steps.push_back(t); })
                           .Delay(0.1f)
                           .By(Ease::QuadIn)
                           .Times(2)
                           .First([&] { ++begun; })
                           .Then([&] { ++done; });
    world.Run(90ms);
    EXPECT_EQ(begun, 0);
    world.Run(300ms);
    EXPECT_EQ(begun, 1);
    EXPECT_EQ(done, 1);
    EXPECT_FALSE(tween);
    // Compared exactly: each of the two rounds must finish on 1 itself, not on the last value a
    // frame happened to hit.
    EXPECT_EQ(std::ranges::count(steps, 1.f), 2);
    EXPECT_EQ(steps.back(), 1.f);

    steps.clear();
    tween = probe.Animate(1, [&](float t) { steps.push_back(t); });
    world.Run(100ms);
    size_t count = steps.size();
    EXPECT_GT(count, 0u);
    // Stopping freezes the value where it is, without a jump to the end.
    tween->Stop();
    world.Run(100ms);
    EXPECT_EQ(steps.size(), count);
}

TEST_F(WorldTest, PlacesFollowTheirParentsAndKeepTheirWorldPlace) {
    Object& a = world.Create("a");
    Object& b = a.AddChild("b");
    a.SetLocalPosition({10, 0});
    a.SetLocalRotation(90);
    a.SetLocalScale(2);
    b.SetLocalPosition({1, 0});
    // Scale, then turn, then move: (1, 0) doubled is (2, 0), turned by 90 degrees is (0, 2), and
    // moved by (10, 0) is (10, 2).
    EXPECT_NEAR(b.Position().x, 10, 1e-4);
    EXPECT_NEAR(b.Position().y, 2, 1e-4);
    // Without a parent, local and world values are the same, so the local ones must take over the
    // position, turn and scale that b had in the world.
    b.SetParent(nullptr);
    EXPECT_NEAR(b.LocalPosition().y, 2, 1e-4);
    EXPECT_NEAR(b.LocalRotation(), 90, 1e-3);
    EXPECT_NEAR(b.LocalScale().x, 2, 1e-4);
}

TEST_F(WorldTest, RectanglesKeepTheirDistanceToTheirAnchors) {
    Object& panel = world.Create("panel");
    panel.SetAnchors({.size = {100, 50}});
    Object& corner = panel.AddChild("corner");
    corner.SetAnchors({.min = {1, 1}, .max = {1, 1}, .pivot = {1, 1}, .position = {-5, -5}, .size = {10, 10}});
    Object& filling = panel.AddChild("filling");
    filling.SetAnchors({.min = {0, 0}, .max = {1, 1}, .size = {-20, 0}});
    // The panel lies around the origin, so its upper right corner is at (50, 25), and 5 inwards is
    // (45, 20). At a width of 200 that corner moves to x = 100, and this one to 95.
    EXPECT_EQ(corner.Position(), (Vec2{45, 20}));
    panel.SetSize({200, 50});
    EXPECT_EQ(corner.Position(), (Vec2{95, 20}));
    // With anchors spread over the parent, size is a difference: 200 - 20 = 180, and 50 + 0 = 50.
    EXPECT_EQ(filling.Size(), (Vec2{180, 50}));
    corner.SetPosition({0, 0});
    // Position places the pivot, here the upper right corner, so the lower left one is a full size
    // of 10 away in both directions.
    EXPECT_EQ(corner.WorldCorners()[0], (Vec2{-10, -10}));
}

TEST_F(WorldTest, ScenesAreReplacedButWhatPersistsStays) {
    auto& lasting = world.Create("lasting").Add<Probe>();
    Ref<Probe> going = world.Create("going").Add<Probe>();
    world.Persist(lasting.Owner());
    EXPECT_EQ(world.FindAll<Probe>().size(), 2u);
    world.ReplaceScenes([&] { world.AddScene("Next").AddChild("new").Add<Probe>(); });
    // The old scene's objects last until the next step, so code running during the change can
    // still use them.
    EXPECT_TRUE(going);
    world.Step(0.01f);
    EXPECT_FALSE(going);
    EXPECT_TRUE(lasting.IsAlive());
    EXPECT_TRUE(world.FindScene("Next"));
    EXPECT_EQ(world.FindByName("new")->Scene()->name, "Next");
    EXPECT_EQ(&world.ActiveScene(), world.FindScene("Next"));
}

TEST_F(WorldTest, SignalsMayChangeWhileTheyAreGiven) {
    auto& a = world.Create("a").Add<Probe>();
    auto& b = world.Create("b").Add<Probe>();
    Signal<int> signal;
    int sum = 0;
    signal.Connect(a, [&](int n) {
        sum += n;
        // While the signal is being given, this removes a listener whose turn is still to come,
        // and then its own connection. Neither may upset the round, and b must not be called any
        // more.
        b.Owner().DestroyNow();
        signal.Disconnect(a);
    });
    signal.Connect(b, [&](int n) { sum += 100 * n; });
    signal(1);
    signal(1);
    // Only the first signal reached a. One call to b would have added 100, and a second to a would
    // have made 2.
    EXPECT_EQ(sum, 1);
}

// A field of chips, a crowd of bots: what is made and removed together must not take longer the more there are.
TEST(World, ThousandsOfSiblingsComeAndGoQuickly) {
    auto secondsFor = [](int count) {
        World world{Headless, 1};
        std::string file = "<Scene>";
        for (int i = 0; i < count; ++i) file += "<Object name='Sibling" + std::to_string(i) + "'/>";
        auto start = std::chrono::steady_clock::now();
        SceneFile::Read(file + "</Scene>", "test", world.ActiveScene());
        auto& siblings = world.ActiveScene().Children();
        // Counts down, so the indexes left stay valid whether or not a child leaves the list at
        // once.
        for (size_t i = siblings.size(); i-- > 0;) siblings[i]->Destroy();
        world.Step(0.01f);
        EXPECT_TRUE(siblings.empty());
        return std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
    };
    // A run to warm up, its time thrown away.
    secondsFor(1000);
    // Forty times the siblings may take up to 400 times as long, which leaves room for a busy
    // machine. Work that grows with the square would need about 1600 times.
    EXPECT_LT(secondsFor(40'000), 40 * 10 * secondsFor(1000));
}

} // namespace

#include "Bench.h"
#include "engine/World.h"

using namespace engine;

// A frame of 10,000 objects as a game has them, each with an update, a routine that wakes now and then and a delayed
// call that comes again, against as many plain things in an array that do the same with timers of their own.

namespace {

constexpr int Count = 10000;

struct Busy : Component {
    float position = 0;
    float speed = 1;
    int steps = 0;
    void Start() {
        Run(Walk());
        Invoke<&Busy::Tick>(3 * GetWorld().random.Value());
    }
    void Update() { position += speed * GetWorld().clock.delta; }
    void Tick() {
        ++steps;
        Invoke<&Busy::Tick>(3);
    }
    Routine Walk() {
        for (;;) {
            co_await Seconds(2 + 2 * GetWorld().random.Value());
            speed = -speed;
        }
    }
};

struct Thing {
    virtual ~Thing() = default;
    virtual void Update(float delta) = 0;
};

struct PlainThing : Thing {
    explicit PlainThing(Random& random)
        : random(random), tickTimer(3 * random.Value()), walkTimer(2 + 2 * random.Value()) {}
    void Update(float delta) override {
        position += speed * delta;
        if ((tickTimer -= delta) <= 0) {
            tickTimer = 3;
            ++steps;
        }
        if ((walkTimer -= delta) <= 0) {
            walkTimer = 2 + 2 * random.Value();
            speed = -speed;
        }
    }
    Random& random;
    float position = 0;
    float speed = 1;
    int steps = 0;
    float tickTimer;
    float walkTimer;
};

bench::Result Measure() {
    World world(Headless, 1);
    for (int i = 0; i < Count; ++i) world.Create("Busy").Add<Busy>();
    std::vector<std::unique_ptr<Thing>> things;
    for (int i = 0; i < Count; ++i) things.push_back(std::make_unique<PlainThing>(world.random));

    auto byHand = [&] {
        for (auto& thing : things) thing->Update(1 / 60.f);
    };
    return bench::Ratio([&] { world.Step(1 / 60.f); }, byHand, 3);
}

const bench::Line line("objects", Measure);

} // namespace

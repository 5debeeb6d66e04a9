#include "Bench.h"
#include "engine/World.h"

using namespace engine;

// A frame of 10,000 objects, each with an update, a routine and a delayed call that comes again every frame, against
// three plain virtual calls on each of as many things in an array.

namespace {

constexpr int Count = 10000;

struct Counts {
    float position = 0;
    float speed = 1;
    int steps = 0;
};

struct Busy : Component {
    Counts counts;
    void Start() {
        Run(Walk());
        Invoke<&Busy::Tick>();
    }
    void Update() { counts.position += counts.speed * GetWorld().clock.delta; }
    void Tick() {
        ++counts.steps;
        Invoke<&Busy::Tick>();
    }
    Routine Walk() {
        for (;;) {
            co_await NextFrame();
            counts.speed *= 0.999f;
        }
    }
};

struct Thing {
    virtual ~Thing() = default;
    virtual void Update(float delta) = 0;
    virtual void Tick() = 0;
    virtual void Walk() = 0;
};

struct PlainThing : Thing {
    Counts counts;
    void Update(float delta) override { counts.position += counts.speed * delta; }
    void Tick() override { ++counts.steps; }
    void Walk() override { counts.speed *= 0.999f; }
};

bench::Result Measure() {
    World world(Headless, 1);
    for (int i = 0; i < Count; ++i) world.Create("Busy").Add<Busy>();
    std::vector<std::unique_ptr<Thing>> things;
    for (int i = 0; i < Count; ++i) things.push_back(std::make_unique<PlainThing>());

    auto byHand = [&] {
        for (auto& thing : things) thing->Update(1 / 60.f);
        for (auto& thing : things) thing->Tick();
        for (auto& thing : things) thing->Walk();
    };
    return bench::Ratio([&] { world.Step(1 / 60.f); }, byHand, 3);
}

const bench::Line line("objects", Measure);

} // namespace

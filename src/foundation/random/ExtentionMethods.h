#pragma once

#include "engine/World.h"

namespace game {

// Picks and shuffles for the interface and the board. Picks draw from the world's own chance, shuffles from a second
// source, so that a shuffle more or less does not change what falls onto the board.
struct ExtentionMethods {
    // The list must not be empty.
    template <class List> static auto& Random(List& list) { return engine::World::Current().random.Pick(list); }

    template <class List> static void Shuffle(List& list) {
        engine::World::Current().Get<ShuffleSource>().random.Shuffle(list);
    }

    template <class Objects> static void SetActive(const Objects& objects, bool value) {
        for (const auto& object : objects)
            if (object) object->SetActive(value);
    }

private:
    struct ShuffleSource : engine::Service {
        explicit ShuffleSource(engine::World& world) : random(world.random.Range(0, 1 << 30)) {}
        engine::Random random;
    };
};

} // namespace game

#pragma once

#include "engine/World.h"
#include "foundation/sound/SoundSheduler.h"

namespace game {

// What is heard when something arrives at its counter. Many in a row climb a little tune.
struct CoinSounds : engine::Service {
    static void PlayNext() {
        constexpr int Sounds = 4;
        int& last = engine::World::Current().Get<CoinSounds>().last;
        last = last % Sounds + 1;
        SoundSheduler::Play("map_coins_0" + std::to_string(last) + "_snd");
    }

private:
    int last = 0;
};

} // namespace game

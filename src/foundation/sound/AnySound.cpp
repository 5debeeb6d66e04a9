/*
 * Picks one of several numbered sounds at random and hands it to SoundSheduler.
 */
#include "foundation/sound/AnySound.h"

#include "foundation/sound/SoundSheduler.h"

namespace game {

void PlayAnySound(std::string name, int count, float delay) {
    constexpr std::string_view Digit = "{0}";
    // With a count of 3, "hit_0{0}_snd" becomes hit_01_snd, hit_02_snd or hit_03_snd; the + 1 lets
    // 3 itself be drawn.
    if (size_t at = name.find(Digit); at != std::string::npos)
        name.replace(at, Digit.size(), std::to_string(engine::World::Current().random.Range(1, count + 1)));
    SoundSheduler::Play(name, delay);
}

} // namespace game

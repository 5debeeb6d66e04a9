#pragma once

#include "engine/Signal.h"
#include "engine/World.h"

namespace engine {

class Text;

// Where the game's languages come in: hears of every text with a key when it is switched on.
struct Translator : Service {
    Signal<Text&> translated;
};

} // namespace engine

#pragma once

#include "engine/Signal.h"
#include "engine/World.h"

namespace engine {

class Text;

// Where the game's languages come in: hears of every text with a key when it is switched on, and is asked for the few
// words of the engine's own dialogs.
struct Translator : Service {
    Signal<Text&> translated;
    std::function<std::string(const std::string& key, const std::string& english)> word =
        [](const auto&, const auto& english) { return english; };
};

} // namespace engine

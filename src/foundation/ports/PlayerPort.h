#pragma once

#include "engine/World.h"

namespace game {

// What the shell knows of the player: the switches and sliders of the settings, and who it is. The folder that keeps
// the player's record puts its own functions here; without it the choices last as long as the world.
struct PlayerPort : engine::Service {
    struct Settings {
        bool soundEnabled = true;
        float soundVolume = 1;
        bool musicEnabled = true;
        float musicVolume = 1;
        bool vibrationEnabled = true;
    };

    static PlayerPort& Instance() { return engine::World::Current().Get<PlayerPort>(); }

    // False until the login is done.
    std::function<bool()> hasRecord = [] { return false; };
    std::function<int()> userId = [] { return 0; };
    std::function<Settings()> readSettings = [this] { return kept; };
    std::function<void(const Settings&)> writeSettings = [this](const Settings& changed) { kept = changed; };
    // To the server, together with the language.
    std::function<void()> sendSettings = [] {};

    // Changes one of them; it still has to be sent.
    template <class Value> void Change(Value Settings::*setting, Value value) {
        Settings settings = readSettings();
        settings.*setting = value;
        writeSettings(settings);
    }

private:
    Settings kept;
};

} // namespace game

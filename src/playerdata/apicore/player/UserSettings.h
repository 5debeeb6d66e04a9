#pragma once

#include "engine/fields/Values.h"

namespace game {

// What the player chose in the settings. The switches hold 1 for on; anything else is off.
struct UserSettings {
    int id = 0;
    std::string lang; // empty until the player has chosen a language
    int soundEnabled = 1;
    float soundVolume = 1;
    int musicEnabled = 1;
    float musicVolume = 1;
    int vibrationEnabled = 1;
    int timeLapse = 0; // seconds by which a developer moved the game clock
    int userDataId = 0;

    UserSettings Copy() const;

    template <class V> static void Fields(V& v) {
        v("Id", &UserSettings::id);
        v("Lang", &UserSettings::lang);
        v("SoundEnabled", &UserSettings::soundEnabled);
        v("SoundVolume", &UserSettings::soundVolume);
        v("MusicEnabled", &UserSettings::musicEnabled);
        v("MusicVolume", &UserSettings::musicVolume);
        v("VibrationEnabled", &UserSettings::vibrationEnabled);
        v("TimeLapse", &UserSettings::timeLapse);
        v("UserDataId", &UserSettings::userDataId);
    }
};

} // namespace game

DESCRIBED_ELSEWHERE(game::UserSettings)

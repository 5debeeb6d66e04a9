/*
 * Fills the shell's port with functions that work on the manager's record. They look the record up
 * at each call, so one installed later is seen without connecting again. They hold the manager by
 * reference, so it must live as long as the port may call them.
 */
#include "playerdata/PlayerInShell.h"

#include "foundation/ports/PlayerPort.h"
#include "playerdata/UserDataManager.h"

namespace game {

// Only a stored 1 counts as on; any other number reads as off.
static PlayerPort::Settings Read(const UserSettings& settings) {
    return {.soundEnabled = settings.soundEnabled == 1,
            .soundVolume = settings.soundVolume,
            .musicEnabled = settings.musicEnabled == 1,
            .musicVolume = settings.musicVolume,
            .vibrationEnabled = settings.vibrationEnabled == 1};
}

// Leaves the language in the settings untouched, as the shell's struct is not asked for one.
static void Write(const PlayerPort::Settings& changed, UserSettings& settings) {
    settings.soundEnabled = changed.soundEnabled;
    settings.soundVolume = changed.soundVolume;
    settings.musicEnabled = changed.musicEnabled;
    settings.musicVolume = changed.musicVolume;
    settings.vibrationEnabled = changed.vibrationEnabled;
}

void ShowPlayerToShell(UserDataManager& manager) {
    auto& shell = PlayerPort::Instance();
    shell.hasRecord = [&manager] { return manager.HasUserData(); };
    shell.userId = [&manager] { return manager.userData.id; };
    shell.readSettings = [&manager] { return Read(manager.Settings()); };
    // Changes the record in memory only; the server hears of it through sendSettings.
    shell.writeSettings = [&manager](const PlayerPort::Settings& changed) { Write(changed, manager.Settings()); };
    shell.sendSettings = [&manager] { manager.SendUserSettings(); };
}

} // namespace game

#pragma once

#include <memory>

#include "engine/storage/Preferences.h"
#include "playerdata/apicore/player/UserData.h"

namespace game {

// The player record as the game's own server keeps it on this device: one text among the preferences, which are written
// whole or not at all and which only the player may read. A copy lies in a file of its own, and takes the place of a
// record that can't be understood. The bad text is put aside, so that nobody's progress is lost to one bad write.
class UserDataStore {
public:
    static constexpr const char* key = "UserDataJSON";

    // Without a file for it there is no copy.
    explicit UserDataStore(engine::Preferences& preferences, engine::Path copy = {});

    // A brand-new player when there is none that can be read.
    UserData Load();
    void Save(const UserData& player);
    bool Exists() { return Find().has_value(); }
    // Takes the copy away; the record itself goes with the preferences.
    void DeleteCopy();

    // A record was found damaged; what was left of it, or the copy, took its place.
    bool wasDamaged = false;

private:
    std::optional<UserData> Find();
    std::optional<UserData> Repair(const std::string& text, std::optional<UserData> remains);
    void PutAside(const std::string& text);

    engine::Preferences& preferences;
    const engine::Path copy;
    std::unique_ptr<engine::FileWriter> copyWriter; // from the first save on
};

} // namespace game

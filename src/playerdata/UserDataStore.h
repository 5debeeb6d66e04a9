#pragma once

#include "engine/storage/Preferences.h"
#include "playerdata/apicore/player/UserData.h"

namespace game {

// The player record as the game's own server keeps it on this device: one text among the preferences, which are written
// whole or not at all and which only the player may read. A text that can't be understood is never overwritten but put
// aside under a name of its own, so that nobody's progress is lost to one bad write.
class UserDataStore {
public:
    static constexpr const char* key = "UserDataJSON";

    explicit UserDataStore(engine::Preferences& preferences) : preferences(preferences) {}

    // A brand-new player when there is none that can be read.
    UserData Load();
    void Save(const UserData& player);
    bool Exists() const { return preferences.Has(key); }

private:
    void PutAside(const std::string& text);

    engine::Preferences& preferences;
};

} // namespace game

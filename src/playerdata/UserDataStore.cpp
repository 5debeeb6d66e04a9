#include "playerdata/UserDataStore.h"

#include "engine/fields/JsonFields.h"
#include "engine/platform/Log.h"

namespace game {

UserData UserDataStore::Load() {
    std::string text = preferences.GetText(key);
    if (!text.empty()) {
        try {
            auto player = engine::ReadJson<UserData>(text, key);
            player.FillAbsent();
            if (player.DropUnreadable()) {
                engine::LogError("User parse error in a list; the rest of the player is kept");
                PutAside(text);
            }
            return player;
        } catch (const engine::DataError& error) {
            engine::LogError("User parse error ", error.what());
            PutAside(text);
        }
    }
    engine::Log("Create new user");
    return {};
}

void UserDataStore::Save(const UserData& player) {
    preferences.SetText(key, engine::WriteJson(player));
    preferences.Save();
}

void UserDataStore::PutAside(const std::string& text) {
    auto name = [](int number) { return std::string(key) + "Unreadable" + std::to_string(number); };
    int number = 1;
    while (preferences.Has(name(number)) && preferences.GetText(name(number)) != text) ++number;
    preferences.SetText(name(number), text);
    preferences.Save();
}

} // namespace game

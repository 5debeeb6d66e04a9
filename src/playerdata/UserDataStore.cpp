/*
 * Keeps the player record as JSON text under one preferences key and mends it when that text can't
 * be fully read. Loading goes through Find, which hands back a wholly readable record and sends
 * anything else to Repair. Repair chooses between the remains and the copy, then puts the choice
 * back through Save. Save writes the preferences first and the copy after them.
 */
#include "playerdata/UserDataStore.h"

#include "engine/fields/JsonFields.h"
#include "engine/platform/Log.h"

namespace game {

// What can be understood of a record.
struct Understood {
    std::optional<UserData> player;
    bool whole = false;
};

static Understood Read(const std::string& text) {
    try {
        // Thrown here so that "null" ends in the catch below, like text that can't be parsed.
        if (text == "null") throw engine::DataError(UserDataStore::key, 0, "holds no player");
        auto player = engine::ReadJson<UserData>(text, UserDataStore::key);
        player.FillAbsent();
        bool whole = !player.DropUnreadable();
        if (!whole) engine::LogError("User parse error in a list; the rest of the player is kept");
        return {std::move(player), whole};
    } catch (const engine::DataError& error) {
        engine::LogError("User parse error ", error.what());
        return {};
    }
}

UserDataStore::UserDataStore(engine::Preferences& preferences, engine::Path copy)
    : preferences(preferences), copy(std::move(copy)) {}

UserData UserDataStore::Load() { return Find().value_or(UserData()); }

std::optional<UserData> UserDataStore::Find() {
    std::string text = preferences.GetText(key);
    // No text normally means a new player, which is no damage; the copy is tried only if the
    // preferences themselves were unreadable.
    if (text.empty()) return preferences.WereUnreadable() ? Repair({}, {}) : std::nullopt;
    Understood found = Read(text);
    return found.whole ? std::move(found.player) : Repair(text, std::move(found.player));
}

// Saves what it finds at once: then the damage is gone, and told once.
std::optional<UserData> UserDataStore::Repair(const std::string& text, std::optional<UserData> remains) {
    wasDamaged = true;
    if (!text.empty()) PutAside(text);
    // A write of the copy may still be under way, so it is finished before the file is read.
    if (copyWriter) copyWriter->Finish();
    auto copied = copy.empty() ? std::nullopt : engine::ReadFile(copy);
    Understood found = copied ? Read(*copied) : Understood{};
    // A whole copy beats partial remains, but a partial copy is used only when nothing remained.
    if (found.whole || !remains) remains = std::move(found.player);
    if (remains) {
        Save(*remains);
    } else {
        engine::Log("Create new user");
        preferences.Delete(key);
    }
    return remains;
}

void UserDataStore::Save(const UserData& player) {
    std::string text = engine::WriteJson(player);
    preferences.SetText(key, text);
    preferences.Save();
    if (copy.empty() || preferences.HowSavingGoes() == engine::Preferences::Saving::LeftToAnother) return;
    if (!copyWriter) {
        engine::RemoveUnfinished(copy);
        copyWriter = std::make_unique<engine::FileWriter>(copy, engine::FileAccess::OwnerOnly);
    }
    copyWriter->Write(std::move(text));
}

void UserDataStore::DeleteCopy() {
    // The writer goes before the file does; a later Save makes a new one.
    copyWriter.reset();
    std::error_code error;
    if (!copy.empty()) std::filesystem::remove(copy, error);
    if (error) engine::LogError("Can't delete ", copy, ": ", error.message());
}

void UserDataStore::PutAside(const std::string& text) {
    auto name = [](int number) { return std::string(key) + "Unreadable" + std::to_string(number); };
    // Text already put aside keeps its number; if UserDataJSONUnreadable1 holds another text,
    // UserDataJSONUnreadable2 is tried next.
    int number = 1;
    while (preferences.Has(name(number)) && preferences.GetText(name(number)) != text) ++number;
    preferences.SetText(name(number), text);
    preferences.Save();
}

} // namespace game

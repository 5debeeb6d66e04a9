/*
 * Values live in a map that is filled from JSON at the start and printed as a whole by `Save`. The
 * constructor decides whether anything may be written: a `writer` exists only when this process
 * isn't shut out by another's lock and no unreadable file is left in the way. After that `changed`
 * tells whether the map differs from what was last handed to the writer.
 */
#include "engine/storage/Preferences.h"

#include <nlohmann/json.hpp>

#include "engine/platform/Log.h"

namespace engine {

namespace {

Path FreeNameBeside(const Path& file) {
    for (int number = 1;; ++number) {
        Path name = file;
        name += ".unreadable-" + std::to_string(number);
        // With .unreadable-1 and .unreadable-2 present the answer is .unreadable-3, so earlier
        // files aren't overwritten.
        if (!std::filesystem::exists(name)) return name;
    }
}

// False when it still stands in the way.
bool PutAside(const Path& file, const std::string& trouble) {
    Path aside = FreeNameBeside(file);
    std::error_code error;
    std::filesystem::rename(file, aside, error);
    if (error) {
        LogError("Can't understand the preferences in ", file, " (", trouble,
                 "), nor move them away: ", error.message(), ". Nothing will be saved.");
        return false;
    }
    LogError("Can't understand the preferences in ", file, " (", trouble, "). They are kept as ", aside, '.');
    return true;
}

} // namespace

Preferences::Preferences(const Path& file) : file(file) {
    if (file.empty()) return;
    // The folder must exist before the lock can open it.
    CreateFolder(file.parent_path(), FileAccess::OwnerOnly);
    lock.emplace(file.parent_path());
    try {
        std::error_code error;
        auto text = ReadFile(file);
        if (text)
            Read(*text);
        else if (std::filesystem::exists(file, error))
            throw std::runtime_error("it can't be read");
    } catch (const std::exception& error) {
        // `Read` may have stored some values before it came to the broken one.
        values.clear();
        unreadable = true;
        // The file is moved only by the game that isn't locked out. If it can't be moved, there is
        // no writer, so the next save doesn't overwrite it.
        if (!lock->IsHeldByAnother() && !PutAside(file, error.what())) return;
    }
    // This must come before the cleaning up: the other game may be writing its unfinished file
    // now.
    if (lock->IsHeldByAnother()) return;
    RemoveUnfinished(file);
    writer = std::make_unique<FileWriter>(file, FileAccess::OwnerOnly);
}

// The members then go in reverse order: the writer finishes its work before the lock is released.
Preferences::~Preferences() { Save(); }

void Preferences::Read(const std::string& text) {
    auto json = nlohmann::json::parse(text);
    if (!json.is_object()) throw std::runtime_error("it holds no object");
    // The form of a number decides its type: 5 becomes an int and 5.0 a float. Null is skipped,
    // while true, a list or an object makes the whole file count as unreadable.
    for (const auto& [key, value] : json.items()) {
        if (value.is_string())
            values[key] = value.get<std::string>();
        else if (value.is_number_integer())
            values[key] = value.get<int>();
        else if (value.is_number_float())
            values[key] = value.get<float>();
        else if (!value.is_null())
            throw std::runtime_error("\"" + key + "\" is neither text nor number");
    }
}

std::string Preferences::Print() const {
    auto json = nlohmann::json::object();
    // A float of 5 is printed as 5.0, so it is a float again after the next start.
    for (const auto& [key, value] : values) std::visit([&, &key = key](const auto& v) { json[key] = v; }, value);
    // Text from outside may hold broken characters; they must not make the whole file unreadable.
    return json.dump(1, ' ', false, nlohmann::json::error_handler_t::replace) + "\n";
}

template <class V> const V* Preferences::Find(std::string_view key) const {
    auto found = values.find(key);
    // `get_if` gives null for a value of another type, which the getters treat like a missing one.
    return found == values.end() ? nullptr : std::get_if<V>(&found->second);
}

std::string Preferences::GetText(std::string_view key, std::string_view fallback) const {
    auto value = Find<std::string>(key);
    return value ? *value : std::string(fallback);
}

int Preferences::GetInt(std::string_view key, int fallback) const {
    auto value = Find<int>(key);
    return value ? *value : fallback;
}

float Preferences::GetFloat(std::string_view key, float fallback) const {
    auto value = Find<float>(key);
    return value ? *value : fallback;
}

void Preferences::Set(std::string_view key, Value value) {
    auto found = values.find(key);
    if (found == values.end()) {
        values.emplace(key, std::move(value));
    } else {
        // The type is compared too: int 1 and float 1 differ. An equal value leaves `changed`
        // alone and causes no writing.
        if (found->second == value) return;
        found->second = std::move(value);
    }
    changed = true;
}

void Preferences::Delete(std::string_view key) {
    auto found = values.find(key);
    if (found == values.end()) return;
    values.erase(found);
    changed = true;
}

void Preferences::DeleteAll() {
    unreadable = false;
    changed |= !values.empty();
    values.clear();
}

// Files that were put aside hold what the player did before.
void Preferences::EraseForGood() {
    DeleteAll();
    if (!writer) return;
    // This waits for a write under way, which could otherwise bring the file back after its
    // removal. Without a writer, later saves do nothing.
    writer.reset();
    // The common start covers the file itself, the ones put aside and the unfinished ones.
    for (const Path& path : ListFolder(file.parent_path()))
        if (path.filename().string().starts_with(file.filename().string())) Remove(path);
}

void Preferences::Save() {
    // After a failed write the same content is tried again, even when nothing has changed since.
    if (!writer || (!changed && !writer->Failed())) return;
    changed = false;
    writer->Write(Print());
}

Preferences::Saving Preferences::HowSavingGoes() const {
    if (!lock) return Saving::Works;
    if (lock->IsHeldByAnother()) return Saving::LeftToAnother;
    // With a lock of our own but no writer, nothing can reach the disk, so that counts as failing.
    return writer && !writer->Failed() ? Saving::Works : Saving::Fails;
}

bool Preferences::SaveAndWait() {
    Save();
    // Without waiting, the answer below could still be that of an earlier write.
    if (writer) writer->Finish();
    return HowSavingGoes() == Saving::Works;
}

} // namespace engine

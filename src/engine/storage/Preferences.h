#pragma once

#include <map>
#include <memory>
#include <variant>

#include "engine/storage/FileWriter.h"
#include "engine/storage/FolderLock.h"

namespace engine {

// Small things remembered from one start of the game to the next, by name: the language, a slider, the player's
// record. They live in one JSON file that only its owner may read.
//
// A value has the type it was set with; asked for as another type it counts as absent. Setting changes only memory;
// `Save` hands the whole set to a writer in the background, so it costs no frame.
class Preferences {
public:
    // A file that can't be understood is kept under another name, and the game goes on with none set.
    // Without a file they live in memory only, and so they do while another running game saves into the same folder.
    explicit Preferences(const Path& file = {});
    // Saves what is left.
    ~Preferences();

    bool Has(std::string_view key) const { return values.contains(key); }
    std::string GetText(std::string_view key, std::string_view fallback = {}) const;
    int GetInt(std::string_view key, int fallback = 0) const;
    float GetFloat(std::string_view key, float fallback = 0) const;

    void SetText(std::string_view key, std::string_view value) { Set(key, std::string(value)); }
    void SetInt(std::string_view key, int value) { Set(key, value); }
    void SetFloat(std::string_view key, float value) { Set(key, value); }

    void Delete(std::string_view key);
    void DeleteAll();
    // Forgets everything, on the disk too, and remembers nothing more until the game is started again.
    void EraseForGood();

    void Save();
    // Saves and waits for the disk. False when the next start of the game won't remember it.
    bool SaveAndWait();

    enum class Saving { Works, Fails, LeftToAnother };
    // How the last saving went that came to an end.
    Saving HowSavingGoes() const;
    // The file couldn't be understood, and nothing was remembered.
    bool WereUnreadable() const { return unreadable; }

private:
    using Value = std::variant<std::string, int, float>;

    void Read(const std::string& text);
    std::string Print() const;
    void Set(std::string_view key, Value value);
    template <class V> const V* Find(std::string_view key) const;

    const Path file;
    std::map<std::string, Value, std::less<>> values;
    bool changed = false;
    bool unreadable = false;
    std::optional<FolderLock> lock;     // none: in memory only
    std::unique_ptr<FileWriter> writer; // none: not to be written
};

} // namespace engine

#pragma once

#include "engine/Platform.h"

namespace game {

// Brings the rule and level files. Each has a short key ("eventsData", "Levels/Main/Lvl_0001"). A copy of every file
// stays on the device together with the version it was stored for, and is read as long as the server announces that
// same version; otherwise the file is fetched. A copy that an earlier build of the game stored is fetched anew as well.
//
// `xmlLoaded` may be called before the operation returns.
class DataStorage : public engine::Service {
public:
    using TextCallback = std::function<void(const std::string& text)>;
    static constexpr int NoVersion = -1;
    static constexpr const char* NoConnection = "515"; // the reason that may soon be gone; every other is a damage

    explicit DataStorage(engine::World& world) : world(world), platform(world.Get<engine::Platform>()) {}
    static DataStorage& Instance() { return engine::World::Current().Get<DataStorage>(); }

    // `xmlLoadFailed` gets the reason, for `ShowFileFailure`. With NoVersion the file is always fetched and never
    // stored.
    void LoadXML(const std::string& fileName, int fileVersion, TextCallback xmlLoaded, TextCallback xmlLoadFailed);
    // Fetches it even where the copy is good, and stores it if it is newer.
    void ForceLoadXML(const std::string& fileName, int fileVersion, TextCallback xmlLoaded, TextCallback xmlLoadFailed);
    void LoadFromServer(const std::string& fileName, TextCallback xmlLoaded, TextCallback xmlLoadedFail);

    bool SaveXML(const std::string& fileText, const std::string& fileName);
    // From a file, or from an address. Nothing is called when there is no text.
    void LoadCachedXML(const std::string& filePath, TextCallback xmlLoaded);

    // Keys are the names of files below one folder. One that leads out of it is refused.
    static bool IsSafeKey(std::string_view fileName);
    static std::string VersionKey(const std::string& fileName) { return fileName + "Version"; }

    // NoVersion without a copy that this build can use.
    int StoredVersion(const std::string& fileName) const;
    std::optional<std::string> ReadCopy(const std::string& fileName) const {
        return engine::ReadTextFile(CopyPath(fileName));
    }
    void ForgetCopy(const std::string& fileName);

private:
    // Empty for a key that is refused.
    engine::Path CopyPath(const std::string& fileName) const;
    using FileCallback = std::function<void(const std::string& text, bool fromDevice)>;
    void Fetch(const std::string& fileName, FileCallback fetched, TextCallback failed);
    engine::Routine Download(std::string address, TextCallback xmlLoaded);
    void Store(const std::string& fileText, const std::string& fileName, int fileVersion);

    engine::World& world;
    engine::Platform& platform;
};

// Says why a rule or level file can't be had: there is no network, or the game itself is damaged.
void ShowFileFailure(const std::string& reason);

} // namespace game

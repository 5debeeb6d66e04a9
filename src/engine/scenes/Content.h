#pragma once

#include <cstdint>
#include <filesystem>
#include <map>
#include <string>

#include "engine/World.h"

namespace engine {

// Something of the catalogue on its way to the game. What lies on the device has no size and is there at once.
class Download {
public:
    bool IsDone() const;
    bool HasFailed() const { return IsDone() && fails; }
    // 0 to 1.
    float Progress() const;
    uint64_t Size() const { return size; }

private:
    friend class Content;
    const Clock* clock = nullptr;
    double start = 0;
    float seconds = 0;
    uint64_t size = 0;
    bool fails = false;
};

// The catalogue of everything that designers and artists made. A thing is known by its address, which is where it lies
// in the content folder, without the ending: "templates/ui/RoundButton". Addresses are looked up, never joined into
// paths, so nothing outside the folder can be reached.
class Content : public Service {
public:
    explicit Content(World& world);

    // Things found here hide those of the same address that were known before.
    void AddFolder(const std::filesystem::path& folder);

    bool Has(std::string_view address) const { return files.contains(address); }
    // Null where the address is unknown.
    const std::filesystem::path* PathOf(std::string_view address) const;
    // As UTF-8. Throws DataError where there is no such thing.
    std::string ReadText(std::string_view address) const;
    // Every address that starts so, sorted.
    std::vector<std::string> List(std::string_view start) const;

    Download Fetch(std::string_view address) const;

    // Lets a thing arrive as if from far away, to see what the player sees then.
    struct Journey {
        float seconds = 0;
        uint64_t size = 0;
        bool fails = false;
    };
    void SetJourney(std::string address, const Journey& journey) { journeys[std::move(address)] = journey; }

private:
    const Clock& clock;
    std::map<std::string, std::filesystem::path, std::less<>> files;
    std::map<std::string, Journey, std::less<>> journeys;
};

} // namespace engine

#pragma once

#include <cstdint>
#include <filesystem>
#include <string>
#include <string_view>
#include <vector>

namespace bake {

using Bytes = std::vector<uint8_t>;

// Throws std::runtime_error with the file's name.
std::string ReadFile(const std::filesystem::path& path);
// Leaves a file alone that already holds these bytes, so that nothing that watches it wakes up.
void WriteFile(const std::filesystem::path& path, std::string_view bytes);

inline std::string_view TextOf(const Bytes& bytes) {
    return {reinterpret_cast<const char*>(bytes.data()), bytes.size()};
}

// A fingerprint of everything that a result is made of: the same fingerprint means the same result.
class Fingerprint {
public:
    Fingerprint& Add(std::string_view text);
    std::string Text() const;

private:
    uint64_t hash = 14695981039346656037ull;
};

} // namespace bake

/*
 * Reads and writes whole files and hashes text into a 64-bit value whose 16 hex digits serve as a
 * name. Each byte is mixed in before the multiplication, so the order of bytes and of `Add` calls
 * counts.
 */
#include "Bytes.h"

#include <fstream>
#include <iterator>
#include <stdexcept>

namespace bake {

std::string ReadFile(const std::filesystem::path& path) {
    std::ifstream file(path, std::ios::binary);
    if (!file) throw std::runtime_error("can't read " + path.string());
    return {std::istreambuf_iterator<char>(file), {}};
}

void WriteFile(const std::filesystem::path& path, std::string_view bytes) {
    std::error_code missing;
    // `missing` keeps an absent file from throwing here. The sizes are compared first, so the old
    // content is read only if they agree.
    if (std::filesystem::file_size(path, missing) == bytes.size() && !missing && ReadFile(path) == bytes) return;

    std::filesystem::create_directories(path.parent_path());
    std::ofstream file(path, std::ios::binary);
    file.write(bytes.data(), static_cast<std::streamsize>(bytes.size()));
    // Failures to open or write stay in the stream, so this one check covers them too.
    if (!file.flush()) throw std::runtime_error("can't write " + path.string());
}

Fingerprint& Fingerprint::Add(std::string_view text) {
    for (unsigned char byte : text) hash = (hash ^ byte) * 1099511628211ull;
    hash = (hash ^ text.size()) * 1099511628211ull; // "ab" + "c" is not "a" + "bc"
    return *this;
}

std::string Fingerprint::Text() const {
    char text[17];
    snprintf(text, sizeof text, "%016llx", static_cast<unsigned long long>(hash));
    return text;
}

} // namespace bake

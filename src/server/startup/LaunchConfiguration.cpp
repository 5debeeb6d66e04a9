/*
 * Finds the version that a platform's store offers and decides whether it is newer than the
 * running one.
 */
#include "server/startup/LaunchConfiguration.h"

#include <algorithm>
#include <array>
#include <optional>

#include "engine/fields/Text.h"

namespace game {

std::string LaunchConfiguration::GetBundleVersion(std::string_view platform) const {
    auto found = std::ranges::find(bundleVersions, platform, &BundleVersionConfiguration::platform);
    // A platform that isn't listed counts as offering the default version.
    return found == bundleVersions.end() ? BundleVersionConfiguration().version : found->version;
}

static std::optional<std::array<int, 4>> ReadVersion(std::string_view text) {
    std::array<int, 4> numbers{-1, -1, -1, -1};
    auto parts = engine::Split(text, '.');
    if (parts.size() < 2 || parts.size() > numbers.size()) return std::nullopt;
    for (size_t i = 0; i < parts.size(); ++i)
        if (!engine::ParseNumber(parts[i], numbers[i]) || numbers[i] < 0) return std::nullopt;
    return numbers;
}

bool IsNewerVersion(std::string_view offered, std::string_view running) {
    auto theirs = ReadVersion(offered), ours = ReadVersion(running);
    // Numbers are compared from left to right, so 1.10 is newer than 1.9. A missing number is kept
    // as -1, which makes 1.2.0 newer than 1.2.
    return theirs && ours && *theirs > *ours;
}

} // namespace game

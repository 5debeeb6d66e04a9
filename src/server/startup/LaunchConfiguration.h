#pragma once

#include <string>
#include <vector>

#include "engine/fields/JsonFields.h"

namespace game {

// The version of the game that a platform's store offers.
struct BundleVersionConfiguration {
    std::string platform;
    std::string version = "1.0.0.0";

    template <class V> static void Fields(V& v) {
        v("Platform", &BundleVersionConfiguration::platform);
        v("Version", &BundleVersionConfiguration::version);
    }
};

// What the production server says before anything else.
struct LaunchConfiguration {
    std::string assetBundlesUrl;
    std::vector<BundleVersionConfiguration> bundleVersions;

    std::string GetBundleVersion(std::string_view platform) const;

    template <class V> static void Fields(V& v) {
        v("AssetBundlesUrl", &LaunchConfiguration::assetBundlesUrl);
        v("BundleVersions", &LaunchConfiguration::bundleVersions);
    }
};

// Versions of two to four numbers, "1.2.3"; a missing number is less than 0. What is no version is newer than nothing.
bool IsNewerVersion(std::string_view offered, std::string_view running);

} // namespace game

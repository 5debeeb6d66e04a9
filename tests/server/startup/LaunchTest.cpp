/*
 * Compares version numbers as the update check does and reads the store's version for a platform
 * from the launch configuration.
 */
#include <gtest/gtest.h>

#include "server/startup/LaunchConfiguration.h"

namespace {

using namespace game;

TEST(LaunchConfiguration, TheStoreIsAheadOnlyWithAHigherNumber) {
    // Parts compare as numbers, so 1.10 is ahead of 1.9.9, and a missing part ranks below zero, so
    // 1.2.0 is ahead of 1.2. Words, a single number, five parts or a negative part make the answer
    // false.
    struct {
        const char *offered, *running;
        bool newer;
    } cases[] = {
        {"1.2.4", "1.2.3.45", true}, {"1.2.3", "1.2.3.45", false}, {"1.2.3.45", "1.2.3.45", false},
        {"1.2.0", "1.2", true},      {"1.10", "1.9.9", true},      {"new", "1.0", false},
        {"2", "1.0", false},         {"9.9.9.9.9", "1.0", false},  {"2.0", "-1.0", false},
    };
    for (const auto& [offered, running, newer] : cases) EXPECT_EQ(IsNewerVersion(offered, running), newer) << offered;

    auto configuration =
        engine::ReadJson<LaunchConfiguration>(R"({"BundleVersions":[{"Platform":"ANDROID","Version":"3.1"}]})", "test");
    EXPECT_EQ(configuration.GetBundleVersion("ANDROID"), "3.1");
    // A platform that is not in the list gets this lowest version instead of an error.
    EXPECT_EQ(configuration.GetBundleVersion("AMAZON_ANDROID"), "1.0.0.0");
}

} // namespace

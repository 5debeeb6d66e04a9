/*
 * Checks that options are read from a word list and that a device opens only addresses it accepts,
 * passes them on unchanged and derives its language and id. The desktop tests work on real
 * surroundings: a script in a temporary folder plays the opener, and environment variables are set
 * before the device is asked. Those variables belong to the whole process, so each test that
 * changes them puts them back or clears them.
 */
#include <chrono>
#include <gmock/gmock.h>
#include <stdlib.h>
#include <thread>

#include "engine/platform/Arguments.h"
#include "engine/platform/DesktopDevice.h"
#include "engine/platform/FakeDevice.h"
#include "engine/platform/LogCapture.h"
#include "engine/storage/TemporaryFolder.h"

namespace {

using namespace engine;
using testing::ElementsAre;

TEST(Arguments, GivesTheWordAfterTheFirstMatch) {
    Arguments arguments({"-buildMode", "RELEASE", "-buildMode", "DEVELOPER", "-last"});
    EXPECT_EQ(arguments.GetArg("-buildMode"), "RELEASE");
    EXPECT_EQ(arguments.GetArg("-last"), std::nullopt);
    EXPECT_EQ(arguments.GetArg("-none"), std::nullopt);
    EXPECT_TRUE(arguments.Has("-last"));
}

TEST(Device, OpensOnlyWebAndMailAddresses) {
    LogCapture log;
    FakeDevice device;
    EXPECT_TRUE(device.OpenAddress("HTTPS://example.org/?a=1&b='$(x)'"));
    EXPECT_TRUE(device.OpenAddress("mailto:help@example.org"));
    // Refused are the empty text, a bare scheme, other schemes, and web addresses with a blank or
    // a line break.
    for (const char* refused :
         {"", "http", "file:///etc/passwd", "--help", "javascript:alert(1)", "http://a b", "http:\n"})
        EXPECT_FALSE(device.OpenAddress(refused)) << refused;
    EXPECT_THAT(device.openedAddresses, ElementsAre("HTTPS://example.org/?a=1&b='$(x)'", "mailto:help@example.org"));
}

TEST(DesktopDevice, HandsTheAddressToTheOpenerAsItIs) {
    TemporaryFolder folder;
    Path opened = folder / "opened";
    // The script notes how many arguments came and the first of them. It writes to a .part file
    // and renames it, so "opened" appears only when complete.
    WriteFile(folder / "xdg-open", "#!/bin/sh\nprintf '%s|%s' \"$#\" \"$1\" > " + opened.string() + ".part\nmv " +
                                       opened.string() + ".part " + opened.string() + "\n");
    std::filesystem::permissions(folder / "xdg-open", std::filesystem::perms::owner_all);
    std::string path = getenv("PATH");
    // The folder goes in front of PATH so that this xdg-open is found before an installed one.
    setenv("PATH", (folder.path.string() + ":" + path).c_str(), 1);
    EXPECT_TRUE(DesktopDevice(folder.path).OpenAddress("http://a/;touch$IFS'x'&`id`"));
    setenv("PATH", path.c_str(), 1);
    // The opener may still be running when OpenAddress returns, so this waits up to 500 × 10 ms =
    // 5 s for its file.
    for (int i = 0; i < 500 && !std::filesystem::exists(opened); ++i)
        std::this_thread::sleep_for(std::chrono::milliseconds(10));
    // The leading 1 shows that the address arrived as a single argument, with no shell splitting
    // or expanding it.
    EXPECT_EQ(ReadFile(opened), "1|http://a/;touch$IFS'x'&`id`");
}

TEST(DesktopDevice, LanguageFollowsTheLocale) {
    TemporaryFolder folder;
    DesktopDevice device(folder.path);
    unsetenv("LC_MESSAGES");
    // An empty LC_ALL counts as not set, so LANG decides in the cases below.
    setenv("LC_ALL", "", 1);
    const std::pair<const char*, const char*> cases[] = {
        {"ru_RU.UTF-8", "ru-RU"}, {"pt_BR@euro", "pt-BR"}, {"th", "th"}, {"C.UTF-8", "en"}, {"", "en"}};
    for (auto [locale, language] : cases) {
        setenv("LANG", locale, 1);
        EXPECT_EQ(device.Language(), language);
    }
    setenv("LC_ALL", "fr_FR", 1);
    EXPECT_EQ(device.Language(), "fr-FR");
    unsetenv("LC_ALL");
    unsetenv("LANG");
}

TEST(DesktopDevice, UniqueIdStaysOrIsNone) {
    TemporaryFolder folder;
    TemporaryFolder other;
    std::string id = DesktopDevice(folder.path).UniqueId();
    EXPECT_EQ(id.size(), 32u);
    EXPECT_EQ(DesktopDevice(folder.path).UniqueId(), id);
    EXPECT_NE(DesktopDevice(other.path).UniqueId(), id);
    LogCapture log;
    // An id that can't be kept would differ at the next start, so the device answers "n/a".
    EXPECT_EQ(DesktopDevice(folder / "device-id").UniqueId(), "n/a");
}

} // namespace

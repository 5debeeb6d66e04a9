/*
 * Serves a desktop through SDL and the environment. The player id is settled once, in the
 * constructor, from a file in the persistent folder, and is handed out from memory after that.
 * Language and clipboard are asked afresh at each call. Addresses come to Open by way of
 * Device::OpenAddress, which has checked them by then.
 */
#include "engine/platform/DesktopDevice.h"

#include <SDL.h>
#include <algorithm>
#include <cstdlib>
#include <random>

#include "engine/fields/Text.h"
#include "engine/platform/Log.h"

namespace engine {

namespace {

std::string NewUniqueId() {
    constexpr char digits[] = "0123456789abcdef";
    std::random_device random;
    std::string id;
    // Each digit holds four bits, so 32 of them make an id of 128 bits.
    for (int i = 0; i < 32; ++i) id += digits[random() % 16];
    return id;
}

// An id that can't be kept would make a new player of the same one at every start.
std::string KeptUniqueId(const Path& file) {
    // A file that holds nothing but blanks counts as missing and gets a new id.
    if (auto kept = ReadFile(file); kept && !Trim(*kept).empty()) return std::string(Trim(*kept));
    std::string id = NewUniqueId();
    return WriteFile(file, id + "\n", FileAccess::OwnerOnly) ? id : "n/a";
}

} // namespace

DesktopDevice::DesktopDevice(const Path& persistentFolder) : uniqueId(KeptUniqueId(persistentFolder / "device-id")) {}

bool DesktopDevice::Open(const std::string& address) {
    if (SDL_OpenURL(address.c_str()) == 0) return true;
    LogError("Can't open ", address, ": ", SDL_GetError());
    return false;
}

// The first of these variables that is set decides, as for every program: "pt_BR.UTF-8" means "pt-BR".
std::string DesktopDevice::Language() const {
    for (const char* name : {"LC_ALL", "LC_MESSAGES", "LANG"}) {
        const char* value = std::getenv(name);
        // A variable that is set but empty counts as not set, and the next one is asked.
        if (!value || !*value) continue;
        std::string_view locale = value;
        // Cuts off encoding and modifier: "de_DE.UTF-8@euro" leaves "de_DE". Without either mark
        // the whole text stays.
        locale = locale.substr(0, locale.find_first_of(".@"));
        if (locale == "C" || locale == "POSIX") return "en";
        std::string language(locale);
        std::replace(language.begin(), language.end(), '_', '-');
        return language;
    }
    return "en";
}

std::string DesktopDevice::Clipboard() const {
    char* text = SDL_GetClipboardText();
    std::string copy = text ? text : "";
    // SDL allocated the text, so SDL has to free it, and only after the copy is made.
    SDL_free(text);
    return copy;
}

void DesktopDevice::SetClipboard(const std::string& text) {
    if (SDL_SetClipboardText(text.c_str()) != 0) LogWarning("Can't copy to the clipboard: ", SDL_GetError());
}

void DesktopDevice::Vibrate(const std::vector<int64_t>& pattern) {
    std::string times;
    for (int64_t time : pattern) times += " " + std::to_string(time);
    Log("Vibrate:", times);
}

void DesktopDevice::StopVibration() { Log("Stop vibration"); }

} // namespace engine

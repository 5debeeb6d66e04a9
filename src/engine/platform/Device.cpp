/*
 * Looks at the form of an address before the device's own Open gets it; one that is refused is
 * logged and gives false.
 */
#include "engine/platform/Device.h"

#include <algorithm>
#include <cctype>

#include "engine/platform/Log.h"

namespace engine {

static bool MayBeOpened(std::string_view address) {
    std::string scheme(address.substr(0, address.find(':')));
    std::transform(scheme.begin(), scheme.end(), scheme.begin(), [](unsigned char c) { return std::tolower(c); });
    // Without a colon the scheme is the whole address, so the sizes are equal and "http" alone is
    // refused.
    bool known = scheme.size() < address.size() &&
                 (scheme == "http" || scheme == "https" || scheme == "mailto" || scheme == "market");
    // Refuses blanks and control characters anywhere in the address; bytes above 127 pass.
    return known && std::all_of(address.begin(), address.end(), [](unsigned char c) { return c > ' ' && c != 127; });
}

bool Device::OpenAddress(const std::string& address) {
    if (MayBeOpened(address)) return Open(address);
    LogError("Not an address to open: ", address);
    return false;
}

} // namespace engine

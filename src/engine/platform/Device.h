#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace engine {

// What the game asks of the machine it runs on.
class Device {
public:
    virtual ~Device() = default;

    // Shows the address in the player's browser, mail program or store. Only http, https, mailto and market; false for
    // anything else.
    bool OpenAddress(const std::string& address);

    // The player's language as a tag: "ru", "pt-BR".
    virtual std::string Language() const = 0;
    // Stays the same for this player on this device; "n/a" when there is none.
    virtual std::string UniqueId() const = 0;

    virtual std::string Clipboard() const = 0;
    virtual void SetClipboard(const std::string& text) = 0;

    // Milliseconds by turns of rest and of vibration, beginning with rest.
    virtual void Vibrate(const std::vector<int64_t>& pattern) = 0;
    virtual void StopVibration() = 0;

protected:
    virtual bool Open(const std::string& address) = 0;
};

} // namespace engine

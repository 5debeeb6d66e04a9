/*
 * Answers from plain public fields, which a test sets beforehand, and writes down requests in
 * lists that it reads afterwards. Addresses still come through Device::OpenAddress, so one that is
 * refused there doesn't get into the list.
 */
#pragma once

#include "engine/platform/Device.h"

namespace engine {

// Remembers what it was asked for; for tests and for worlds without a window.
class FakeDevice : public Device {
public:
    std::string language = "en";
    std::string uniqueId = "n/a";
    std::string clipboard;
    std::vector<std::string> openedAddresses;
    std::vector<std::vector<int64_t>> vibrations;

    std::string Language() const override { return language; }
    std::string UniqueId() const override { return uniqueId; }
    std::string Clipboard() const override { return clipboard; }
    void SetClipboard(const std::string& text) override { clipboard = text; }
    void Vibrate(const std::vector<int64_t>& pattern) override { vibrations.push_back(pattern); }
    // An empty pattern stands for the stop, so one list keeps starts and stops in their order.
    void StopVibration() override { vibrations.push_back({}); }

protected:
    bool Open(const std::string& address) override {
        openedAddresses.push_back(address);
        return true;
    }
};

} // namespace engine

#pragma once

#include "engine/platform/Device.h"
#include "engine/storage/Files.h"

namespace engine {

// A computer with a screen: browser and clipboard through SDL; what it lacks, vibration, is only logged.
class DesktopDevice : public Device {
public:
    explicit DesktopDevice(const Path& persistentFolder);

    std::string Language() const override;
    std::string UniqueId() const override { return uniqueId; }
    std::string Clipboard() const override;
    void SetClipboard(const std::string& text) override;
    void Vibrate(const std::vector<int64_t>& pattern) override;
    void StopVibration() override;

protected:
    bool Open(const std::string& address) override;

private:
    std::string uniqueId;
};

} // namespace engine

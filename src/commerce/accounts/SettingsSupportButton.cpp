#include "commerce/accounts/SettingsSupportButton.h"

#include "engine/Platform.h"
#include "foundation/BuildConfiguration.h"

namespace game {

static const engine::Register<SettingsSupportButton> known;

void SettingsSupportButton::OpenUrlLink() {
    bool onOk = BuildConfiguration::Instance().platformMode == PlatformMode::OK;
    GetWorld().Get<engine::Platform>().device->OpenAddress(onOk ? groupUrl : url);
}

} // namespace game

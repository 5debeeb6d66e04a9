/*
 * Switches the owner of each component on or off by comparing its field with the build mode or the
 * platform in BuildConfiguration.
 */
#include "foundation/shell/BuildEnablers.h"

namespace game {

static const engine::Register<BuildModeEnabler, BuildModeDisabler, PlatformModeEnabler, PlatformModesEnabler> known;

static const BuildConfiguration& Build() { return BuildConfiguration::Instance(); }

void BuildModeEnabler::Start() { Owner().SetActive(Build().buildMode == targetMode); }
void BuildModeDisabler::Start() { Owner().SetActive(Build().buildMode != disableMode); }
void PlatformModeEnabler::Start() { Owner().SetActive(Build().platformMode == targetMode); }
void PlatformModesEnabler::Start() {
    // One match is enough. An empty list matches nothing, so the owner is switched off.
    Owner().SetActive(std::ranges::find(targetModes, Build().platformMode) != targetModes.end());
}

} // namespace game

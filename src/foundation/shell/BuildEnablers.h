/*
 * Declares four components that compare the running build with a value set in their fields and
 * switch their owner accordingly.
 */
#pragma once

#include "foundation/BuildConfiguration.h"

// Objects that exist only in some builds. Each decides once, in the first frame.
namespace game {

// Active in one build mode; unless set otherwise, in DEVELOPER.
class BuildModeEnabler : public engine::Component {
public:
    void Start();
    template <class V> static void Fields(V& v) { v("targetMode", &BuildModeEnabler::targetMode); }

private:
    BuildMode targetMode = BuildMode::DEVELOPER;
};

// The reverse: active in every build mode but one.
class BuildModeDisabler : public engine::Component {
public:
    void Start();
    template <class V> static void Fields(V& v) { v("disableMode", &BuildModeDisabler::disableMode); }

private:
    BuildMode disableMode = BuildMode::DEVELOPER;
};

// Goes by the platform instead of the build mode.
class PlatformModeEnabler : public engine::Component {
public:
    void Start();
    template <class V> static void Fields(V& v) { v("targetMode", &PlatformModeEnabler::targetMode); }

private:
    PlatformMode targetMode = PlatformMode::MOBILE;
};

// Like PlatformModeEnabler, but for several platforms.
class PlatformModesEnabler : public engine::Component {
public:
    void Start();
    template <class V> static void Fields(V& v) { v("targetModes", &PlatformModesEnabler::targetModes); }

private:
    // Empty unless set, which leaves the owner off on every platform.
    std::vector<PlatformMode> targetModes;
};

} // namespace game

#pragma once

#include "engine/World.h"

namespace game {

// The two pictures of a switch, one of which is seen.
inline void ShowSwitch(const engine::Ref<engine::Object>& off, const engine::Ref<engine::Object>& on, bool isOn) {
    if (off) off->SetActive(!isOn);
    if (on) on->SetActive(isOn);
}

} // namespace game

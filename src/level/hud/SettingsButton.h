#pragma once

#include "foundation/buttons/ButtonComponent.h"

namespace game {

// Opens the small settings menu of the level. A press anywhere else closes it, and so does the end of the level. Once
// the goals are met the level can't be left any more, so the menu stays closed.
class SettingsButton : public ButtonComponent {
public:
    void OnClick() override;
    void SetSettingsActive(bool active);

    void Awake() { SetSettingsActive(false); }
    void Update();

    template <class V> static void Fields(V& v) { v("settingsContent", &SettingsButton::settingsContent); }

private:
    bool PointerIsOverMenu() const;

    engine::Ref<engine::Object> settingsContent;
    bool settingActive = false;
};

} // namespace game

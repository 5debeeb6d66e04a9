#pragma once

#include "foundation/buttons/ButtonComponent.h"

namespace game {

// Opens the small settings menu of the level. A press anywhere else closes it, and so does the end of the level. Once
// the goals are met the level can't be left any more, so the menu stays closed. The very first level can't be left.
class SettingsButton : public ButtonComponent {
public:
    void OnClick() override;
    void SetSettingsActive(bool active);

    void Awake();
    void Update();

    template <class V> static void Fields(V& v) {
        v("settingsContent", &SettingsButton::settingsContent);
        v("exitButton", &SettingsButton::exitButton);
    }

private:
    bool PointerIsOverMenu() const;

    engine::Ref<engine::Object> settingsContent;
    engine::Ref<engine::Object> exitButton;
    bool settingActive = false;
};

} // namespace game

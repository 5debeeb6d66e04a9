#pragma once

#include "engine/text/Text.h"
#include "foundation/buttons/ButtonComponent.h"
#include "playerdata/UserDataUpdateListener.h"

// The green button of the map that leads to the next level.
namespace game {

// Opens the window in which the player gets ready for the level.
class ShowPlayMetaScreenButton : public ButtonComponent {
public:
    void OnClick() override;
};

// How the button looks: it names the level.
class ShowPlayMetaScreenButtonInfo : public UserDataUpdateListener {
public:
    void UserDataUpdated(const UserData& userData) override;

    template <class V> static void Fields(V& v) { v("label", &ShowPlayMetaScreenButtonInfo::label); }

private:
    engine::Ref<engine::Text> label;
};

} // namespace game

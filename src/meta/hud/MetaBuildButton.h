#pragma once

#include "engine/text/Text.h"
#include "playerdata/UserDataUpdateListener.h"

namespace game {

// The signpost that names the land the player has reached.
class MetaBuildButton : public UserDataUpdateListener {
public:
    void UserDataUpdated(const UserData& userData) override;

    template <class V> static void Fields(V& v) { v("locationText", &MetaBuildButton::locationText); }

private:
    engine::Ref<engine::Text> locationText;
};

} // namespace game

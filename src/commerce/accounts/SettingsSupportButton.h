#pragma once

#include "foundation/widgets/OpenUrlButton.h"

namespace game {

// Leads to the people behind the game: by a form, on OK to the game's own group.
class SettingsSupportButton : public OpenUrlButton {
public:
    void OpenUrlLink() override;

    template <class V> static void Fields(V& v) {
        OpenUrlButton::Fields(v);
        v("groupUrl", &SettingsSupportButton::groupUrl);
    }

private:
    std::string groupUrl;
};

} // namespace game

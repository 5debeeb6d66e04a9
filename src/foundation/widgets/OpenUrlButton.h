#pragma once

#include "foundation/buttons/ButtonComponent.h"

namespace game {

// Shows a page in the player's browser.
class OpenUrlButton : public ButtonComponent {
public:
    void OnClick() override { OpenUrlLink(); }
    virtual void OpenUrlLink();

    template <class V> static void Fields(V& v) { v("url", &OpenUrlButton::url); }

protected:
    std::string url;
};

} // namespace game

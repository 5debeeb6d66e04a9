#pragma once

#include "foundation/buttons/ButtonComponent.h"

namespace game {

// A page of several, one of which is seen. The buttons for them are the `TabButton`s below it, in their order.
class TabManager : public engine::Component {
public:
    void ShowTab(int index);
    void ShowLastTab() { ShowTab(lastIndex); }

    template <class V> static void Fields(V& v) {
        v("tabs", &TabManager::tabs);
        v("mainBg", &TabManager::mainBg);
        v("newsBg", &TabManager::newsBg);
    }
    template <class V> static void Operations(V& v) { v("ShowTab", &TabManager::ShowTab); }

private:
    std::vector<engine::Ref<engine::Object>> tabs;
    int lastIndex = 0;
    engine::Ref<engine::Object> mainBg; // behind all tabs but the third, which has its own
    engine::Ref<engine::Object> newsBg;
};

class TabButton : public ButtonComponent {
public:
    void OnClick() override;
    virtual void SetSelected(bool selected);

    template <class V> static void Fields(V& v) {
        v("index", &TabButton::index);
        v("selectedSprite", &TabButton::selectedSprite);
        v("unselectedSprite", &TabButton::unselectedSprite);
    }

private:
    int index = 0;
    engine::Ref<engine::Object> selectedSprite;
    engine::Ref<engine::Object> unselectedSprite;
};

} // namespace game

/*
 * A clicked tab button finds the manager among its parents and hands over its index. The manager
 * then switches buttons, pages and backgrounds to match.
 */
#include "foundation/buttons/TabManager.h"

namespace game {

static const engine::Register<TabManager, TabButton> known;

static constexpr int NewsTab = 2;

static void Switch(const engine::Ref<engine::Object>& object, bool on) {
    if (object) object->SetActive(on);
}

void TabManager::ShowTab(int index) {
    lastIndex = index;
    auto buttons = Owner().GetAllBelow<TabButton>();
    // Goes by the button's place in the list, not its own `index`, so the two must agree: the
    // third button needs index 2.
    for (int i = 0; i < static_cast<int>(buttons.size()); ++i) buttons[i]->SetSelected(i == index);
    for (int i = 0; i < static_cast<int>(tabs.size()); ++i) Switch(tabs[i], i == index);
    Switch(mainBg, index != NewsTab);
    Switch(newsBg, index == NewsTab);
}

void TabButton::OnClick() {
    if (auto* manager = Owner().GetInParents<TabManager>()) manager->ShowTab(index);
}

void TabButton::SetSelected(bool selected) {
    Switch(selectedSprite, selected);
    Switch(unselectedSprite, !selected);
}

} // namespace game

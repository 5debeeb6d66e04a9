/*
 * Keeps the side panel sorted and scaled to the number of its buttons. Start adds the guests, and
 * Update compares the children with the last snapshot and lays them out again when one was added,
 * removed, moved or switched. A separate container adds or removes the button for a rewarded ad.
 */
#include "meta/hud/MetaSidePanelButtonsLayout.h"

#include <algorithm>

#include "engine/ui/layout/LayoutElement.h"
#include "meta/flow/MapGuests.h"

namespace game {

static const engine::Register<MetaSidePanelButtonsLayout, SidePanelItem, RewardedAdMetaButtonContainer> known;

void MetaSidePanelButtonsLayout::Start() {
    for (const engine::Template& guest : MapGuests::Instance().sidePanel) guest.Make(GetWorld(), &Owner());
}

std::vector<std::pair<const engine::Object*, bool>> MetaSidePanelButtonsLayout::ChildStates() const {
    std::vector<std::pair<const engine::Object*, bool>> states;
    for (const auto& child : Owner().Children()) states.emplace_back(child.get(), child->IsActiveSelf());
    return states;
}

void MetaSidePanelButtonsLayout::Update() {
    if (ChildStates() != childStates) UpdateLayout();
}

static SidePlace PlaceOf(const engine::Object& button) {
    auto* item = button.GetBelow<SidePanelItem>(true);
    return item ? item->place : SidePlace::Normal;
}

// What only makes buttons doesn't.
static bool TakesRoom(const engine::Object* button) {
    auto* element = button->Get<engine::LayoutElement>();
    return button->IsActiveSelf() && !(element && element->ignore);
}

void MetaSidePanelButtonsLayout::UpdateLayout() {
    constexpr float Smallest = 0.6f; // that can still be read and hit; more of them begin another column
    std::vector<engine::Object*> buttons;
    for (const auto& child : Owner().Children()) buttons.push_back(child.get());
    // Sorts by the order of SidePlace. Being stable, it leaves buttons of the same place as they
    // stood.
    std::ranges::stable_sort(buttons, {}, [](const engine::Object* button) { return PlaceOf(*button); });

    auto active = std::ranges::count_if(buttons, TakesRoom);
    int extra = std::max(static_cast<int>(active) - defaultItemsAmount, 0);
    // With the defaults, five active buttons are two too many: scale 0.8 and cells of 144. From
    // seven on the scale stays at 0.6.
    float scale = std::max(1 - scaleExtraItem * static_cast<float>(extra), Smallest);
    Get<engine::GridLayout>()->cellSize = engine::Vec2{1, 1} * (defaultCellSize * scale);
    for (engine::Object* button : buttons) {
        button->SetLocalScale(scale);
        // Sending each one to the end in turn leaves the children in sorted order.
        button->SetLastSibling();
    }
    // Taken after the reordering, or the next Update would see a change and lay out again.
    childStates = ChildStates();
}

void RewardedAdMetaButtonContainer::RewardedAdReady(bool ready) {
    // A repeated report of readiness makes no second button.
    if (ready && !showRewardPopupButton) showRewardPopupButton = button.Make(GetWorld(), &Owner());
    if (!ready && showRewardPopupButton) showRewardPopupButton->Destroy();
}

} // namespace game

#pragma once

#include "engine/scenes/Templates.h"
#include "engine/ui/layout/GridLayout.h"
#include "foundation/base/Singleton.h"

namespace game {

ENUM(SidePlace, First, Normal, Last)

// Says where a button stands among the others of the side panel. One without it stands in between.
//
//     <Use template="map/SideButton" name="OfferButton"> <SidePanelItem place="Last"/> ... </Use>
struct SidePanelItem : engine::Component {
    SidePlace place = SidePlace::Normal;

    template <class V> static void Fields(V& v) { v("place", &SidePanelItem::place); }
};

// The buttons of what is on for a time: events, the season pass, offers. Whoever has one makes it a child of this
// object, and takes it away again; the panel keeps them in order and shrinks them when there are many.
//
//     eventButton.Make(GetWorld(), &MetaSidePanelButtonsLayout::Instance()->Owner());
class MetaSidePanelButtonsLayout : public SceneController<MetaSidePanelButtonsLayout> {
public:
    void UpdateLayout();

    void Start();
    void Update();

    template <class V> static void Fields(V& v) {
        v("defaultCellSize", &MetaSidePanelButtonsLayout::defaultCellSize);
        v("defaultItemsAmount", &MetaSidePanelButtonsLayout::defaultItemsAmount);
        v("scaleExtraItem", &MetaSidePanelButtonsLayout::scaleExtraItem);
    }

private:
    std::vector<std::pair<const engine::Object*, bool>> ChildStates() const;

    float defaultCellSize = 180;
    int defaultItemsAmount = 3;
    float scaleExtraItem = 0.1f;                                     // by this much they shrink for each further one
    std::vector<std::pair<const engine::Object*, bool>> childStates; // who was there and who was active
};

// Has the button for a film with a present in the panel as long as there is a film; who offers the film tells.
class RewardedAdMetaButtonContainer : public engine::Component {
public:
    void RewardedAdReady(bool ready);

    template <class V> static void Fields(V& v) { v("button", &RewardedAdMetaButtonContainer::button); }

private:
    engine::Template button;
    engine::Ref<engine::Object> showRewardPopupButton;
};

} // namespace game

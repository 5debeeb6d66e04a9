#pragma once

#include "foundation/screens/ScreenBase.h"
#include "meta/map/WorldMapItem.h"
#include "meta/map/WorldMapScreenScroller.h"

namespace game {

// All lands side by side, each in a round window. The one where the player is stands in the middle at first. A finished
// one can be visited: the clouds close, and open on the tree as it stands there now.
class WorldMapScreen : public ScreenBase, public engine::ListSource {
public:
    void Show() override;
    void Hide() override;

    void ShowLocation(int metaLevel);
    // Out of a land that is visited, or out of the world map.
    void Close();

    WorldMapScreenScroller& Scroller() const { return *list->Get<WorldMapScreenScroller>(); }
    // Right of the middle of the screen, in units of the interface.
    float FromMiddle(engine::Vec2 worldPoint) const { return Owner().ToLocal(worldPoint).x; }

    static int CurrentLocation();
    static int LastLocation();
    // How much of the player's land is done.
    static float Progress();

    template <class V> static void Fields(V& v) {
        ScreenBase::Fields(v);
        v("list", &WorldMapScreen::list);
        v("world", &WorldMapScreen::world);
        v("cellView", &WorldMapScreen::cellView);
        v("cellViewSize", &WorldMapScreen::cellViewSize);
        v("Land", &WorldMapScreen::lands);
    }
    template <class V> static void Operations(V& v) { v("Close", &WorldMapScreen::Close); }

private:
    int CellCount(engine::ListView&) override { return LastLocation() + 1; }
    float CellSize(engine::ListView&, int) override { return cellViewSize; }
    engine::ListCell& MakeCell(engine::ListView& view, int index) override;
    // What is done behind the closed clouds.
    engine::Routine BehindClouds(int visitedLocation);

    engine::Ref<engine::ListView> list;
    engine::Ref<engine::Object> world; // all but the cross
    engine::Template cellView;
    float cellViewSize = 400;
    std::vector<WorldMapLand> lands; // the last one for what is still to come
    bool locationLoadingInProcess = false;
    bool visiting = false;
};

} // namespace game

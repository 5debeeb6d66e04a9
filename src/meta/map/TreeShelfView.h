#pragma once

#include "engine/scenes/Templates.h"
#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "engine/ui/pointer/PointerHandlers.h"
#include "meta/map/MetaBackgroundView.h"

namespace game {

// The ledge of one level.
struct TreeShelfModel {
    int shelfLevel = 1;
    bool shelfVisible = true; // the first level stands on the ground
    engine::Vec2 toNext;      // where the next ledge is from here
    const MetaBackgroundView* look = nullptr;
};

// The way from one ledge to the next: white dots, over which a vine grows when the level is won.
class TreeScrollView : public engine::Component {
public:
    void SetModel(const TreeShelfModel& model);
    // 0 to 1.
    void SetValue(float value);

    template <class V> static void Fields(V& v) {
        v("vine", &TreeScrollView::vine);
        v("dots", &TreeScrollView::dots);
    }

private:
    engine::Ref<engine::Image> vine;
    std::vector<engine::Ref<engine::Image>> dots;
    float value = -1;
};

// What blooms on a ledge. It springs up when it appears, and shakes when the ledge is pressed.
class TreeLeaveView : public engine::Component {
public:
    void SetModel(const TreeShelfModel& model);
    void SetVisible(bool visible);
    void Shake();
};

// A level on the tree: bare wood as long as it lies ahead, the place to play, a garden once it is passed.
class TreeShelfView : public engine::Component, public engine::PointerClickHandler {
public:
    void SetModel(const TreeShelfModel& model);
    // `reached` is the level that the player stands on, or is on the way to.
    void ShowWay(float reached, bool animated);
    // The far half of a wide ledge belongs behind the trunk.
    void PutBackBehind(engine::Object& backs);
    void SetSize(float size);

    void OnPointerClick(const engine::PointerEvent&) override;

    template <class V> static void Fields(V& v) {
        using C = TreeShelfView;
        v("ledge", &C::ledge);
        v("front", &C::front);
        v("plate", &C::plate);
        v("number", &C::number);
        v("now", &C::now);
        v("way", &C::treeScrollView);
        v("leaves", &C::leaves);
        v("plateAhead", &C::plateAhead);
        v("plateNow", &C::plateNow);
        v("platePassed", &C::platePassed);
        v("nowSize", &C::nowSize);
        v("wide", &C::wide);
    }

private:
    enum class Place { Ahead, Now, Passed };
    void Show(Place newPlace, bool animated);
    void Bloom(float plateSize);

    engine::Ref<engine::Image> ledge;
    engine::Ref<engine::Image> front; // only of a wide one
    engine::Ref<engine::Image> plate;
    engine::Ref<engine::Text> number;
    engine::Ref<engine::Object> now; // the light around the level to play
    engine::Ref<TreeScrollView> treeScrollView;
    engine::Ref<TreeLeaveView> leaves;
    engine::Sprite plateAhead, plateNow, platePassed;
    float nowSize = 1.4f; // of the plate of the level to play
    bool wide = false;

    TreeShelfModel model;
    engine::Sprite bare, bareFront;
    std::optional<Place> place;
    float size = 1;
};

// A branch of the trunk, whose leaves have the colour of the land.
class TreeBranch : public engine::Component {
public:
    void SetLook(const engine::Sprite& look) { Get<engine::Image>()->sprite = look; }
};

} // namespace game

#pragma once

#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "engine/ui/widgets/Button.h"
#include "engine/ui/widgets/ListView.h"
#include "engine/ui/widgets/Slider.h"

namespace game {

class WorldMapScreen;

// How a land looks through its round window.
struct WorldMapLand {
    engine::Sprite land, tree;
    engine::Sprite left, right; // what is found there

    template <class V> static void Fields(V& v) {
        v("land", &WorldMapLand::land);
        v("tree", &WorldMapLand::tree);
        v("left", &WorldMapLand::left);
        v("right", &WorldMapLand::right);
    }
};

// A window of the world map: a land that is finished, the one where the player is, one that is still closed, or the
// question mark behind the last.
class WorldMapItem : public engine::ListCell {
public:
    void SetView(int level, const WorldMapLand& look, WorldMapScreen& screen);
    void OnClick();
    void OnViewClick();

    void Awake();
    void Update();

    template <class V> static void Fields(V& v);

private:
    void ShowState(int level);
    void ShowLook(const WorldMapLand& look, bool locked);
    void UpdateSlider();

    float offset = 216;                 // this near to the middle it begins to grow
    float deltaScale = 0.15f;           // and by so much
    engine::Ref<engine::Object> window; // all that grows
    engine::Ref<engine::Text> locationText;
    engine::Ref<engine::Image> plate;
    engine::Ref<engine::Image> frameImage;
    engine::Sprite goldFrame, grayFrame;
    engine::Ref<engine::Image> land, tree, left, right;
    engine::Ref<engine::Object> overlay; // a closed land sleeps
    engine::Ref<engine::Object> lockIcon;
    engine::Ref<engine::Object> comingSoonText; // the question mark
    engine::Ref<engine::Object> completeImage;
    engine::Ref<engine::Object> hero;
    engine::Ref<engine::Button> scrollerItemButton, viewButton;
    engine::Ref<engine::Slider> slider;

    int metaLevel = 0;
    engine::Ref<WorldMapScreen> worldMap;
};

template <class V> void WorldMapItem::Fields(V& v) {
    using C = WorldMapItem;
    v("offset", &C::offset);
    v("deltaScale", &C::deltaScale);
    v("window", &C::window);
    v("locationText", &C::locationText);
    v("plate", &C::plate);
    v("frameImage", &C::frameImage);
    v("goldFrame", &C::goldFrame);
    v("grayFrame", &C::grayFrame);
    v("land", &C::land);
    v("tree", &C::tree);
    v("left", &C::left);
    v("right", &C::right);
    v("overlay", &C::overlay);
    v("lockIcon", &C::lockIcon);
    v("comingSoonText", &C::comingSoonText);
    v("completeImage", &C::completeImage);
    v("hero", &C::hero);
    v("itemButton", &C::scrollerItemButton);
    v("viewButton", &C::viewButton);
    v("slider", &C::slider);
}

} // namespace game

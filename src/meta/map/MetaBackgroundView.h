#pragma once

#include "engine/World.h"
#include "engine/fields/WordList.h"
#include "engine/graphics/Sprite.h"
#include "meta/map/MetaGameModel.h"

namespace game {

// One layer of a land. It sinks as the player climbs, the nearer the faster, which makes the land deep.
struct MetaViewLayout {
    engine::Ref<engine::Object> layout;
    int hideOnLevel = 0;     // the level of this land on which it has sunk completely; 0: it never moves
    float hideYPosition = 0; // its height then

    template <class V> static void Fields(V& v) {
        v("layout", &MetaViewLayout::layout);
        v("hideOnLevel", &MetaViewLayout::hideOnLevel);
        v("hideYPosition", &MetaViewLayout::hideYPosition);
    }
};

// One of the lands that the tree grows through: what lies behind it and before it, and how the tree looks there. Each
// is a template "map/Land1", "map/Land2" ...
class MetaBackgroundView : public engine::Component {
public:
    // Shows the layers as at this level of the land, which counts from 1; between two levels they are on their way.
    void UpdateLayouts(float level);
    void SetModel(const MetaGameModel& model, int location);
    // On to the next checkpoint.
    void Scroll();

    void Update();

    // --- the tree in this land
    engine::Sprite ledge, ledgeWide, ledgeWideFront;
    engine::Sprite branch;
    engine::WordList<engine::Sprite> flowers; // on the ledges that are passed

    template <class V> static void Fields(V& v) {
        using C = MetaBackgroundView;
        v("metaViewWidth", &C::metaViewWidth);
        v("land", &C::land);
        v("layer", &C::metaViewLayouts).Xml("Layer");
        v("ledge", &C::ledge);
        v("ledgeWide", &C::ledgeWide);
        v("ledgeWideFront", &C::ledgeWideFront);
        v("branch", &C::branch);
        v("flowers", &C::flowers);
    }

private:
    float metaViewWidth = 1368;       // how wide it is painted; a wider window stretches it
    engine::Ref<engine::Object> land; // all that is stretched
    std::vector<MetaViewLayout> metaViewLayouts;
    float levelFrom = 0;
    float levelTo = 0;
};

} // namespace game

#pragma once

#include "engine/scenes/Templates.h"
#include "engine/ui/layout/GridLayout.h"
#include "playerdata/apicore/RewardData.h"

namespace game {

// How the things in a pack stand, from this many on.
struct PackContentsStep {
    int from = 0;
    int columns = 2;
    engine::Vec2 cellSize;
    engine::Vec2 spacing;
    float scale = 1;

    template <class V> static void Fields(V& v) {
        v("from", &PackContentsStep::from);
        v("columns", &PackContentsStep::columns);
        v("cellSize", &PackContentsStep::cellSize);
        v("spacing", &PackContentsStep::spacing);
        v("scale", &PackContentsStep::scale);
    }
};

// What a pack holds beside its coins. The more there is, the smaller and closer it stands.
class PackContents : public engine::Component {
public:
    void Show(const std::vector<RewardData>& rewards);

    template <class V> static void Fields(V& v) {
        v("item", &PackContents::item);
        v("steps", &PackContents::steps).Xml("Step");
    }

private:
    engine::Template item;
    std::vector<PackContentsStep> steps; // from few things to many
};

} // namespace game

#pragma once

#include "meta/map/TreeShelfView.h"

namespace game {

// The tree that the player climbs, with a ledge for every level. It first stands as it was seen last; then the way
// grows to the level that is reached now, and past a checkpoint the tree sinks until that one is at its foot.
class TreeView : public engine::Component {
public:
    void SetModel(const MetaGameModel& model);
    void Play();
    // Up to here the way has grown; a part of a level is on the way to the next.
    void ShowWay(float reached, bool animated = false);

    // Beside a level, seen from the tree's foot once the tree has come to rest. Between two checkpoints the hero rises
    // less than the ledges, so that it is never out of sight.
    engine::Vec2 GetPointPosition(int level) const;
    // The ledge of the checkpoint below a level.
    engine::Vec2 GetLandingPoint() const { return landingPoint; }

    void Update();

    template <class V> static void Fields(V& v) {
        using C = TreeView;
        v("content", &C::content);
        v("backs", &C::backs);
        v("trunk", &C::trunk);
        v("shelves", &C::shelves);
        v("ground", &C::ground);
        v("treeTrunk", &C::treeTrunk);
        v("treeRoot", &C::treeRoot);
        v("shelf", &C::shelf);
        v("wideShelf", &C::wideShelf);
        v("shelfPlaces", &C::shelfPlaces);
        v("levelHeight", &C::levelHeight);
        v("heroOffset", &C::heroOffset);
        v("landingPoint", &C::landingPoint);
    }

private:
    void UpdateTrunk();
    void UpdateShelves();
    // Of the level's ledge, in what scrolls.
    engine::Vec2 PlaceOf(int level) const;
    void Scroll();
    void HideBelowGround();

    engine::Ref<engine::Object> content; // all that scrolls, from the back to the front:
    engine::Ref<engine::Object> backs;   // what of the wide ledges lies behind the trunk
    engine::Ref<engine::Object> trunk;
    engine::Ref<engine::Object> shelves;
    engine::Ref<engine::Object> ground; // below it no ledge is seen
    engine::Template treeTrunk;         // as high as two checkpoints
    engine::Template treeRoot;
    engine::Template shelf, wideShelf;
    engine::WordList<float> shelfPlaces; // how far right of the middle, for each level of a piece of the trunk
    float levelHeight = 112;
    engine::Vec2 heroOffset{230, -146};
    engine::Vec2 landingPoint{120, 14};

    MetaGameModel model;
    struct Shelf {
        int level;
        engine::Ref<TreeShelfView> view;
    };
    std::vector<Shelf> made;
};

} // namespace game

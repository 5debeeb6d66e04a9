/*
 * Builds the tree around the player's checkpoint and plays the climb. SetModel throws the old
 * pieces away, makes trunk and ledges anew and shows the way as far as it was last seen; Play then
 * grows it to the current level and scrolls if the model asks for it. All heights are counted from
 * the model's checkpoint, which lies at 0 until the content scrolls. Every frame the ledges are
 * sized by their height above the ground.
 */
#include "meta/map/TreeView.h"

#include "foundation/sound/SoundSheduler.h"
#include "meta/map/MapTimes.h"
#include "meta/map/MetaBackgroundContainerView.h"
#include "playerdata/apicore/MetaDataUtils.h"

namespace game {

static const engine::Register<TreeView> known;

static constexpr int LevelsToCheckPoint = 3;

void TreeView::SetModel(const MetaGameModel& newModel) {
    // Stored first, because everything below, PlaceOf included, reads it.
    model = newModel;
    made.clear();
    for (auto& part : {backs, trunk, shelves}) part->DestroyChildrenNow();
    // An earlier Scroll may have left the content lower down.
    content->SetAnchoredPosition({});
    UpdateTrunk();
    UpdateShelves();
    ShowWay(static_cast<float>(model.lastSeenPoint));
}

// --- what it is made of

engine::Vec2 TreeView::PlaceOf(int level) const {
    // Levels count from 1 and the places repeat: with six of them, level 7 stands where level 1
    // does. At checkpoint 10 and a height of 112, level 12 lies at 224.
    float right = shelfPlaces.empty() ? 0 : shelfPlaces[static_cast<size_t>(level - 1) % shelfPlaces.size()];
    return {right, static_cast<float>(level - model.currentCheckPoint) * levelHeight};
}

static int HighestLevel(const MetaGameModel& model) {
    constexpr int InATallWindow = 11;
    // Counted from the higher of the two, so that there are still ledges above once the tree has
    // sunk to a new checkpoint.
    return std::max(model.currentLevel, model.targetCheckPoint) + InATallWindow;
}

void TreeView::UpdateTrunk() {
    int piece = static_cast<int>(shelfPlaces.size());
    int first = std::max(model.currentCheckPoint - piece, 1);
    // Steps down to the first level of a piece, so that the trunk keeps in step with shelfPlaces.
    // With six places and checkpoint 10, first is 4 and the pieces start at 1, 7, 13 and so on.
    for (int level = first - (first - 1) % piece; level <= HighestLevel(model); level += piece) {
        engine::Object* segment = treeTrunk.Make(GetWorld(), trunk.Get());
        if (!segment) return;
        segment->SetAnchoredPosition({0, PlaceOf(level).y});
        const MetaBackgroundView* look = MetaBackgroundContainerView::LookOf(LocationOf(level));
        for (auto* branch : segment->GetAllBelow<TreeBranch>())
            if (look) branch->SetLook(look->branch);
    }
    // The root belongs under level 1, so it is made only when the trunk reaches down that far.
    if (first > 1) return;
    if (engine::Object* root = treeRoot.Make(GetWorld(), trunk.Get())) root->SetAnchoredPosition({0, PlaceOf(1).y});
}

void TreeView::UpdateShelves() {
    // A few ledges below the checkpoint are made too, but none below level 1.
    int first = std::max(model.currentCheckPoint - LevelsToCheckPoint, 1);
    for (int level = first; level <= HighestLevel(model); ++level) {
        bool isCheckPoint = MetaDataUtils::GetCurrentCheckPoint(level) == level;
        engine::Object* object = (isCheckPoint ? wideShelf : shelf).Make(GetWorld(), shelves.Get());
        if (!object) return;
        // Must come before PutBackBehind, which adds this position to that of the back half.
        object->SetAnchoredPosition(PlaceOf(level));
        auto* view = object->Get<TreeShelfView>();
        view->SetModel({.shelfLevel = level,
                        .shelfVisible = level != 1,
                        .toNext = PlaceOf(level + 1) - PlaceOf(level),
                        .look = MetaBackgroundContainerView::LookOf(LocationOf(level))});
        view->PutBackBehind(*backs);
        made.push_back({level, *view});
    }
    // Sizes the new ledges at once, without waiting for the next Update.
    HideBelowGround();
}

// --- what it plays

void TreeView::Play() {
    if (model.currentLevel != model.lastSeenPoint) {
        auto from = static_cast<float>(model.lastSeenPoint), to = static_cast<float>(model.currentLevel);
        // The way passes through every level between: from 4 to 6, halfway is 5, so level 5 gets
        // its turn as the one to play. It also runs backwards when the current level is the lower
        // one.
        Animate(MapTimes::way, [this, from, to](float t) { ShowWay(engine::Lerp(from, to, t), true); })
            .Delay(MapTimes::beforeWay)
            .By(engine::Ease::QuadInOut);
        SoundSheduler::Play(from < to ? "r_map_progressbar_up_snd" : "r_map_progressbar_down_snd", MapTimes::beforeWay);
    }
    if (model.onChainUp) Scroll();
}

void TreeView::ShowWay(float reached, bool animated) {
    for (const Shelf& shelf : made)
        if (shelf.view) shelf.view->ShowWay(reached, animated);
}

void TreeView::Scroll() {
    int checkPoint = MetaDataUtils::GetCurrentCheckPoint(model.currentLevel);
    // From checkpoint 10 to 13 the content sinks by 3 * 112 = 336. No piece is rebuilt for it; the
    // ledges just move along.
    float distance = static_cast<float>(checkPoint - model.currentCheckPoint) * levelHeight;
    Animate(MapTimes::scroll,
            [this, distance](float t) {
                content->SetAnchoredPosition({0, -distance * t});
            })
        .Delay(MapTimes::beforeScroll)
        .By(engine::Ease::QuadInOut);
}

engine::Vec2 TreeView::GetPointPosition(int level) const {
    int checkPoint = MetaDataUtils::GetCurrentCheckPoint(level);
    // Counts in quarters: the checkpoint itself is at 1/4 and the level after it at 2/4. With a
    // height of 112 the hero rises 84 for each level where the ledges rise 112.
    float part = static_cast<float>(level - checkPoint + 1) / (LevelsToCheckPoint + 1);
    return heroOffset + engine::Vec2{0, part * levelHeight * LevelsToCheckPoint};
}

void TreeView::Update() { HideBelowGround(); }

// A ledge shrinks away before it gets under the button that stands there in a tall window.
void TreeView::HideBelowGround() {
    constexpr float Fading = 50;
    // The ground doesn't scroll, so its height is brought into the tree's own coordinates. Without
    // a ground the line lies far down.
    float line = ground ? ground->AnchoredPosition().y - Owner().AnchoredPosition().y : -1000;
    float scrolled = content->AnchoredPosition().y;
    for (const Shelf& shelf : made) {
        if (!shelf.view) continue;
        float above = shelf.view->Owner().AnchoredPosition().y + scrolled - line;
        // A ledge 25 above the line has half its size; on the line or below it the size is 0,
        // which also switches it off.
        shelf.view->SetSize(engine::Clamp01(above / Fading));
    }
}

} // namespace game

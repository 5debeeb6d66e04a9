/*
 * Draws one ledge of the tree, with the flowers on it and the way up to the next. TreeShelfView
 * hands its model to the way and the flowers, and ShowWay then turns one climbing number into how
 * full the vine is and which Place the ledge has. SetModel has to come first, as it keeps the bare
 * sprites that Show puts back later. Show redraws only when the Place changes, so ShowWay may be
 * called on every step of an animation.
 */
#include "meta/map/TreeShelfView.h"

#include "engine/animation/Shaker.h"

namespace game {

static const engine::Register<TreeShelfView, TreeScrollView, TreeLeaveView, TreeBranch> known;

// --- the way

void TreeScrollView::SetModel(const TreeShelfModel& model) {
    engine::Vec2 way = model.toNext;
    for (size_t i = 0; i < dots.size(); ++i) {
        // A little to the side in the middle, as nobody climbs straight up.
        float part = static_cast<float>(i + 1) / static_cast<float>(dots.size() + 1);
        // A parabola that is 0 at both ends and 14 in the middle, against the direction of the
        // way. With one dot part is 0.5, so it sits a full 14 aside and at 0.59 of the height.
        float aside = 4 * part * (1 - part) * (way.x < 0 ? 14.f : -14.f);
        dots[i]->Owner().SetAnchoredPosition({way.x * part + aside, way.y * (0.28f + 0.62f * part)});
    }
    engine::Object& stem = vine->Owner();
    // The lower bound of 50 keeps the vine from getting thinner than about 0.54 when the next
    // ledge is almost straight above. A way of -184 gives a reach of 2, mirrored to the left.
    float reach = std::max(std::abs(way.x), 50.f) / 92; // it is drawn for a ledge so far to the right
    stem.SetLocalScale({way.x < 0 ? -reach : reach, 1});
    stem.SetAnchoredPosition(way / 2);
}

void TreeScrollView::SetValue(float newValue) {
    // The value starts at -1, outside the range, so the first call gets through even with 0.
    if (value == newValue) return;
    value = newValue;
    vine->visible = value > 0;
    vine->fillAmount = value;
    // A dot goes as soon as the vine reaches it: three dots stand at 0.25, 0.5 and 0.75, and a
    // value of 0.5 hides the first two.
    for (size_t i = 0; i < dots.size(); ++i)
        dots[i]->visible = value < static_cast<float>(i + 1) / static_cast<float>(dots.size() + 1);
}

// --- flowers

void TreeLeaveView::SetModel(const TreeShelfModel& model) {
    if (!model.look || model.look->flowers.empty()) return;
    const auto& flowers = model.look->flowers;
    // Each level starts two sprites further on, and the remainder wraps around: level 3 with five
    // sprites begins at 6 % 5 = 1.
    auto next = static_cast<size_t>(model.shelfLevel) * 2;
    for (auto* flower : Owner().GetAllBelow<engine::Image>(true)) flower->sprite = flowers[next++ % flowers.size()];
}

void TreeLeaveView::SetVisible(bool visible) { Owner().SetActive(visible); }

void TreeLeaveView::Shake() {
    for (const auto& flower : Owner().Children())
        flower->GetOrAdd<engine::Shaker>().Shake(0.6f, {.degrees = 14}, engine::ShakeEulers);
}

// --- the ledge

void TreeShelfView::SetModel(const TreeShelfModel& newModel) {
    model = newModel;
    // Read before Show puts another sprite there; once the ledge is green, its bare look is known
    // only from here.
    bare = ledge->sprite;
    if (front) bareFront = front->sprite;
    number->text = std::to_string(model.shelfLevel);
    ledge->visible = model.shelfVisible;
    if (front) front->visible = model.shelfVisible;
    treeScrollView->SetModel(model);
    leaves->SetModel(model);
}

void TreeShelfView::ShowWay(float reached, bool animated) {
    constexpr float AlmostThere = 0.04f;
    auto level = static_cast<float>(model.shelfLevel);
    treeScrollView->SetValue(engine::Clamp01(reached - level));
    // Shortly before the end of the way the next ledge already counts as reached: at 3.97 level 3
    // is passed and level 4 is the one to play.
    float standing = std::floor(reached + AlmostThere);
    Show(standing > level ? Place::Passed : standing == level ? Place::Now : Place::Ahead, animated);
}

void TreeShelfView::Show(Place newPlace, bool animated) {
    if (place == newPlace) return;
    // There is no place before the first call, so a ledge that is only being set up never blooms.
    // The comparison relies on the order of the enum.
    bool grows = place && newPlace > *place;
    place = newPlace;

    bool green = newPlace != Place::Ahead;
    if (model.look) {
        ledge->sprite = !green ? bare : wide ? model.look->ledgeWide : model.look->ledge;
        if (front) front->sprite = green ? model.look->ledgeWideFront : bareFront;
    }
    plate->sprite = newPlace == Place::Now ? plateNow : green ? platePassed : plateAhead;
    number->style = newPlace == Place::Now ? "orange" : green ? "green" : "outline";
    now->SetActive(newPlace == Place::Now);
    leaves->SetVisible(newPlace == Place::Passed);
    float plateSize = newPlace == Place::Now ? nowSize : 1;
    plate->Owner().SetLocalScale(plateSize);
    if (animated && grows) Bloom(plateSize);
}

void TreeShelfView::Bloom(float plateSize) {
    // The factor ends at 1, so the plate returns to the size that Show gave it. From 1.4 it goes
    // to 1.12, up to 1.82, and back to 1.4.
    Animate(0.45f, [this, plateSize](float t) {
        plate->Owner().SetLocalScale(plateSize * t);
    }).By(engine::Curve("0:0.8 0.35:1.3 0.7:0.94 1:1"));
}

void TreeShelfView::PutBackBehind(engine::Object& backs) {
    // Only a wide ledge has a front, so a narrow one stays whole on its own object.
    if (!front) return;
    engine::Object& back = ledge->Owner();
    back.SetParent(&backs, engine::KeepPlace::Local);
    // The back half has lost its parent's offset, so that is added here. The shelf must already be
    // in its place: at {40, 224}, a half at {0, -6} goes to {40, 218}.
    back.SetAnchoredPosition(Owner().AnchoredPosition() + back.AnchoredPosition());
}

void TreeShelfView::SetSize(float newSize) {
    if (size == newSize) return;
    size = newSize;
    Owner().SetLocalScale(size);
    Owner().SetActive(size > 0);
    // The back half is no longer a child and wouldn't shrink along, so it is shown only at full
    // size.
    if (front) ledge->Owner().SetActive(size == 1);
}

void TreeShelfView::OnPointerClick(const engine::PointerEvent&) {
    // The flowers are active only on a passed ledge, so a press on another one does nothing.
    if (leaves->Owner().IsActive()) leaves->Shake();
}

} // namespace game

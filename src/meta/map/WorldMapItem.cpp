/*
 * Shows one land of the world map as a cell of its list. SetView fills the cell for a level,
 * comparing it with the current and the last location to choose between finished, current, closed
 * and still to come. Update then lets the window grow as it nears the middle of the screen. Both
 * buttons go through the screen's scroller, so the land is brought to the middle before a visit
 * starts.
 */
#include "meta/map/WorldMapItem.h"

#include "engine/animation/Animator.h"
#include "foundation/localization/LocalizationService.h"
#include "foundation/sound/SoundSheduler.h"
#include "meta/map/WorldMapScreen.h"

namespace game {

static const engine::Register<WorldMapItem> known;

void WorldMapItem::Awake() {
    scrollerItemButton->clicked.Connect(*this, [this] { OnClick(); });
    viewButton->clicked.Connect(*this, [this] { OnViewClick(); });
}

void WorldMapItem::SetView(int level, const WorldMapLand& look, WorldMapScreen& screen) {
    metaLevel = level;
    worldMap = screen;
    ShowState(level);
    ShowLook(look, level > WorldMapScreen::CurrentLocation());
    UpdateSlider();
}

void WorldMapItem::ShowState(int level) {
    int current = WorldMapScreen::CurrentLocation();
    bool exists = level <= WorldMapScreen::LastLocation();
    // Also true for the cell behind the last land, which is why the lock, the overlay and the
    // plate's tint ask for `exists` as well. That cell keeps only the gray frame.
    bool locked = level > current;
    Say(*locationText, exists ? "Area" : "Soon", level);
    plate->color = locked && exists ? engine::Color{0.78f, 0.75f, 0.82f, 1} : engine::Color{};
    frameImage->sprite = locked ? grayFrame : goldFrame;
    lockIcon->SetActive(locked && exists);
    comingSoonText->SetActive(!exists);
    overlay->SetActive(locked && exists);
    completeImage->SetActive(level < current);
    viewButton->Owner().SetActive(level < current);
    hero->SetActive(level == current);
}

void WorldMapItem::ShowLook(const WorldMapLand& look, bool locked) {
    const engine::Color awake, asleep{0.66f, 0.63f, 0.76f, 1};
    auto show = [&](engine::Image& image, const engine::Sprite& sprite) {
        image.sprite = sprite;
        // A land may lack a tree or a find; an empty sprite is hidden rather than drawn as a
        // blank.
        image.visible = bool(sprite);
        image.color = locked ? asleep : awake;
    };
    land->sprite = look.land;
    show(*tree, look.tree);
    show(*left, look.left);
    show(*right, look.right);
}

// A little progress is to be seen as such.
void WorldMapItem::UpdateSlider() {
    constexpr float LeastSeen = 0.32f;
    bool isHere = metaLevel == WorldMapScreen::CurrentLocation();
    slider->Owner().SetActive(isHere);
    if (!isHere) return;
    float progress = WorldMapScreen::Progress();
    // A progress of 0.05 is drawn as 0.32, while 0 stays empty and 0.5 stays as it is.
    slider->SetValue(progress > 0 ? std::max(progress, LeastSeen) : 0);
}

void WorldMapItem::Update() {
    // Until SetView has run there is no screen to measure against.
    if (!worldMap) return;
    float away = std::abs(worldMap->FromMiddle(Owner().Center()));
    // In the middle the scale is 1.15, at 108 from it 1.075, and from 216 on it stays 1, as max
    // cuts off what would be negative.
    window->SetLocalScale(1 + deltaScale * std::max(offset - away, 0.f) / offset);
}

void WorldMapItem::OnClick() {
    worldMap->Scroller().SetViewOnItem(metaLevel, {});
    // The window behind the last land has no lock showing, so it gets the plain click like an open
    // one.
    if (!lockIcon->IsActiveSelf()) return SoundSheduler::Play("map_click_snd");
    lockIcon->Get<engine::Animator>()->SetTrigger("Animate");
    SoundSheduler::Play("m3_wrong_match_snd");
}

void WorldMapItem::OnViewClick() {
    constexpr float Pause = 0.1f;
    // The visit waits until the land has come to rest. If the finger takes hold of the map before
    // that, the scroller drops this callback and nobody travels. The reference is checked because
    // the cell may be gone by then.
    worldMap->Scroller().SetViewOnItem(metaLevel, [self = engine::Ref(*this)] {
        if (self) self->After(Pause, [self] { self->worldMap->ShowLocation(self->metaLevel); });
    });
}

} // namespace game

#include "items/bonuses/BonusPicture.h"

#include "items/deformations/ViewDeformationController.h"

namespace game {

using engine::SkeletonAnimation;

static const engine::Register<BonusPicture> known;

namespace {

// A match gathers first; the bonus comes out of it.
float CreateDelay(const ItemData& bonus) {
    const GameParameters& tuning = Tuning();
    if (bonus.Is(GameItem::ColorBomb)) return tuning.createColorBombDelay;
    if (bonus.Is(GameItem::Airplane)) return tuning.createAirplaneDelay;
    return bonus.Is(kinds::Lines) ? tuning.createLineDelay : tuning.createBombDelay;
}

} // namespace

void BonusPicture::Init(ItemData& item) {
    ItemPicture::Init(item);
    figure = Owner().GetBelow<SkeletonAnimation>(true);
    if (!Views().IsInPlay() || item.teleported) return CheckIceAndChain();
    SetFade(0);
    Invoke<&BonusPicture::Form>(CreateDelay(item));
}

void BonusPicture::Play(std::string_view name, SkeletonAnimation::Repeat repeat) {
    if (figure) figure->Set(animations + "_" + std::string(name), repeat);
}

void BonusPicture::Form() {
    SetFade(1);
    SetSpritesLayer({engine::SortingLayer::Swipe, 1});
    Play("form", SkeletonAnimation::Once);
    engine::SkeletonEntry* form = figure ? figure->Current() : nullptr;
    if (Data().Is(GameItem::ColorBomb) && form) form->timeScale = Tuning().colorBombFormTimeScale;
    float length = form ? form->clip->length / form->timeScale : 0;
    Invoke<&BonusPicture::Formed>(length);
}

void BonusPicture::Formed() {
    ResetSpritesLayer();
    CheckIceAndChain();
}

void BonusPicture::StopForming() {
    CancelInvoke<&BonusPicture::Form>();
    CancelInvoke<&BonusPicture::Formed>();
    SetFade(1);
}

void BonusPicture::CheckIceAndChain() {
    const CellData& cell = *Data().cellData;
    const ItemData* cover = cell.ice ? cell.ice : cell.chain;
    if (!cover || cover->lives <= 0) return Play("idle", SkeletonAnimation::Loop);
    // The last cover but a thick sheet of ice lets the fuse of a bomb glow.
    bool glows = Data().Is(GameItem::Bomb) && (cover->lives == 1 || (cover->lives == 2 && !cell.ice));
    Play(glows ? "default_fire" : "default", SkeletonAnimation::Loop);
}

// The rules have given it the other kind already.
void BonusPicture::ChangeDirection() {
    constexpr float Time = 0.12f;
    if (!figure) return;
    float start = figure->Owner().LocalRotation();
    Animate(Time, [this, start](float t) { figure->Owner().SetLocalRotation(start + 90 * t); });
}

void BonusPicture::SetBigBombAnimation() {
    const GameParameters& tuning = Tuning();
    swells = true;
    StopForming();
    SetSpritesLayer({engine::SortingLayer::Effects, 11});
    Animate(tuning.bombsComboScaleTime, [this](float t) {
        SetSize(1 + t * Tuning().bombsComboAdditionalScale);
    }).By(engine::Ease::QuadInOut);
    Play("activation", SkeletonAnimation::Once);
}

// What goes off is gone in a flash. What is used up by another bonus only fades into it.
float BonusPicture::PlayDeath() {
    if (Data().activated || swells) return Break(), 0;
    Deformation()->Die();
    return Deformation()->DieTime();
}

} // namespace game

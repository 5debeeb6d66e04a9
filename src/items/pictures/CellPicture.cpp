/*
 * Draws a cell's tile and rim, follows the cell's appearance, and runs its glow. Init picks the
 * sprites once from the cell's place and its neighbours. Update then sets the alpha and, while
 * glows is set, steps the highlight until its time is up. Selection is passed on to the item in
 * the cell.
 */
#include "items/pictures/CellPicture.h"

#include "items/config/GameConfiguration.h"

namespace game {

using engine::SpriteRenderer;

static const engine::Register<CellPicture> known;

void CellPicture::Init(CellData& cell) {
    data = &cell;
    views = Owner().GetInParents<ItemViews>();
    Owner().SetLocalPosition(cell.position);
    // The alpha set on the highlight is kept as its peak, because StepHighlight overwrites it with
    // a scaled value.
    highlightAlpha = highlight->color.a;
    // Makes a chequerboard: cell (2, 2) gets sprite1, its neighbour (2, 3) gets sprite2.
    if (tile) tile->sprite = (cell.x + cell.y) % 2 ? sprite2 : sprite1;

    FieldData& field = views->Field().Data();
    NeighbourCode code = TileTable::CodeOf([&](int dx, int dy) {
        const CellData* neighbour = field.Neighbour(cell, dx, dy);
        // Beyond the field and on cells that don't exist there is no neighbour, so the rim treats
        // both alike.
        return neighbour && neighbour->exist;
    });
    TileTable::Quarters quarters = views->boardTiles.For(code);
    for (size_t i = 0; rim && i < rim->ChildCount(); ++i) {
        auto& quarter = *rim->Child(i).Get<SpriteRenderer>();
        quarter.sprite = quarters[i];
        quarter.SetSortingOrder(TileTable::Joins(code, i) ? -1 : -2);
    }
    SetAlpha(0);
}

void CellPicture::SetAlpha(float value) {
    if (alpha == value) return;
    alpha = value;
    if (tile) tile->color.a = value;
    for (size_t i = 0; rim && i < rim->ChildCount(); ++i) rim->Child(i).Get<SpriteRenderer>()->color.a = value;
}

void CellPicture::Update() {
    if (!data) return;
    SetAlpha(views->Appearance(*data));
    if (glows) StepHighlight(GetWorld().clock.delta);
}

// --- chosen

void CellPicture::Select() {
    if (selection) selection->SetActive(true);
    if (data->itemData) ViewOf(*data->itemData).Select();
}

void CellPicture::Unselect() {
    if (selection) selection->SetActive(false);
    if (data->itemData) ViewOf(*data->itemData).Unselect();
}

void CellPicture::ShowTarget(bool on) {
    if (target) target->SetActive(on);
}

// Clouds hang over a cell; what falls away below stirs them.
void CellPicture::ItemFallingOnCellView() {
    if (data->cloud) ViewOf(*data->cloud).Fall(1);
}

// --- the glow

void CellPicture::StartHighlight(bool help, float delay) {
    After(delay + Tuning().highlightDelay, [this, help] {
        glows = true;
        helps = help;
        // Only the time starts over. A glow that is still on keeps its alpha and scale and eases
        // on from there without a jump.
        glowTime = 0;
        highlight->Owner().SetActive(true);
    });
}

void CellPicture::StopHelpHighlight() {
    // A glow that a hit started is left to run out.
    if (helps) EndHighlight();
}

void CellPicture::EndHighlight() {
    glows = helps = false;
    glowAlpha = 0;
    glowScale = 1;
    highlight->Owner().SetActive(false);
}

void CellPicture::StepHighlight(float deltaTime) {
    constexpr float Catching = 30;
    const GameParameters& tuning = Tuning();
    glowTime += deltaTime;
    float t = glowTime / (helps ? tuning.highlightHelpTime : tuning.highlightTime);
    // A board that fades out takes its glow along.
    if (t >= 1 || !views->Field().Level().FieldAppearanceComplete()) return EndHighlight();

    float strength = (helps ? Look().cellHelpHighlightCurve : Look().cellHighlightCurve).At(t);
    // The share of the remaining way covered in this frame: 0.3 for 0.01 seconds. The cap at 1
    // keeps a long frame from overshooting.
    float part = std::min(deltaTime * Catching, 1.f);
    glowAlpha += (strength * tuning.highlightForce - glowAlpha) * part;
    glowScale += (1 + strength * (tuning.highlightScale - 1) - glowScale) * part;
    highlight->color.a = highlightAlpha * glowAlpha;
    highlight->Owner().SetLocalScale(glowScale);
}

} // namespace game

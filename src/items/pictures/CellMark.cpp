/*
 * Puts a mark on its cell and hands the cell's appearance to all drawables below it, writing only
 * when the value differs from the last one.
 */
#include "items/pictures/CellMark.h"

namespace game {

static const engine::Register<CellMark> known;

void CellMark::Init(const CellData& marked) {
    cell = &marked;
    views = Owner().GetInParents<ItemViews>();
    Owner().SetLocalPosition(marked.position);
    Update();
}

void CellMark::Update() {
    if (!cell) return;
    float appearance = views->Appearance(*cell);
    if (std::exchange(alpha, appearance) == appearance) return;
    for (auto* drawable : Owner().GetAllBelow<engine::Drawable>()) drawable->color.a = appearance;
}

} // namespace game

#pragma once

#include "board/model/FieldData.h"
#include "board/views/CellView.h"
#include "board/views/ItemView.h"

namespace game {

// The picture of an item, a wall or a plaid as the view of its kind. Without a picture, one that does nothing.
template <class View = ItemView, class Shown> View& ViewOf(const Shown& shown) {
    static View none;
    auto* view = dynamic_cast<View*>(shown.view.Get());
    return view ? *view : none;
}

inline CellView& ViewOf(const CellData& cell) {
    static CellView none;
    CellView* view = cell.view.Get();
    return view ? *view : none;
}

} // namespace game

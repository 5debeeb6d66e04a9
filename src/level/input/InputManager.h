#pragma once

#include "board/GameField.h"
#include "engine/graphics/Camera.h"

namespace game {

// The player's finger on the board. A drag swaps at once; a tap selects a cell, a second one on a neighbour swaps the
// two, and one on a bonus sets it off. Only one finger plays: a new one takes over.
class InputManager : public engine::Component {
public:
    void SelectCell(CellData& cell);
    void UnselectCell();
    bool InputAvailable() const;
    // For whoever needs the board to himself for a while.
    void SetInteractable(bool on);

    void Update();

    template <class V> static void Fields(V& v) { v("camera", &InputManager::cam); }

private:
    void PointerDown();
    void PointerDrag();
    void PointerUp();

    engine::Vec2 PointerPlace() const;
    // Null beside the board.
    CellData* CellUnderPointer() const;
    void Touch(CellData& cell);
    void Tap(CellData& cell);
    void Deselect();

    engine::Ref<engine::Camera> cam;
    engine::Vec2 pointerPosition; // in pixels
    int activePointer = -1;       // none
    bool interactable = true;

    CellData* selected = nullptr;
    CellData* touched = nullptr;     // by the press that lasts
    engine::Vec2 touchBeginPosition; // in the world
    bool mouseWasUp = false;         // since the cell was selected
};

} // namespace game

#pragma once

#include "board/input/InputHandler.h"
#include "board/swaps/Swaps.h"

namespace game {

// Turns presses, drags and releases on the board into moves. A drag swaps, two taps on neighbours swap too, a tap on a
// bonus sets it off, and a selected booster takes the press for itself.
class InputManager : public engine::Component {
public:
    void SelectCell(CellData& cell);
    void UnselectCell();
    // Lets go of whatever is selected or touched.
    void Release();
    // False while the board, the level or the interface has something else to do.
    bool InputAvailable();
    void SetInteractable(bool on);

    void Awake();
    void Update();

private:
    void PointerDown();
    void PointerDrag();
    void PointerUp();
    void DeveloperClick();

    bool PressWithBooster(CellData& cell);
    bool PressWithHammer(CellData& cell);
    void StrikeWithHammer(CellData& cell);
    void PressWithLine(CellData& cell, bool horizontal);
    void Touch(CellData& cell);
    void ShowTouch(CellData& cell);
    void TapSelected(CellData& cell);

    GameField* FindField() const;
    CellData* CellUnder(engine::Vec2 screenPoint) const;
    engine::Vec2 WorldPoint(engine::Vec2 screenPoint) const;

    InputHandler handler;
    engine::Ref<GameField> field; // the part in play, found anew for every press
    engine::Vec2 touchBeginPosition;
    CellData* touchBeginCell = nullptr;
    CellData* selectedCell = nullptr;
    bool interactable = true;
    bool mouseWasUp = false; // the selection is older than this press
};

} // namespace game

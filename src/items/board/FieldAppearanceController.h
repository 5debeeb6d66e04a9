#pragma once

#include "board/GameField.h"

namespace game {

// Fades a board in and out. It appears as a wave that starts at some cell and spreads; what stands on a cell, whatever
// its kind, takes the cell's own transparency from here. A tall window has room for the part above or below the one in
// play; it doesn't show there.
class FieldAppearanceController : public engine::Component {
public:
    // Nothing shows until it has started.
    void StartAppearance();
    // The whole board together, without a wave. After `StartAppearance`.
    void MomentalAppearance();
    void StartDisappear();

    bool IsComplete() const { return complete; }
    float AlphaOf(const CellData& cell) const {
        return nearness * (complete ? 1 : engine::Clamp01(AlphaAt(cell.index)));
    }

    void Update();

private:
    float AlphaAt(int index) const { return index < static_cast<int>(alphas.size()) ? alphas[index] : 0; }
    void Complete();

    std::vector<float> alphas; // by the index of the cell
    const CellData* startCell = nullptr;
    float appearanceRadius = 0;
    float nearness = 1; // 0 for a part that isn't in view
    bool appearance = true;
    bool running = false;
    bool complete = false;
};

} // namespace game

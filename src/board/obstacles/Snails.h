#pragma once

#include "board/FieldRule.h"

namespace game {

// A snail crawls along its path, one cell for each hit, and is collected at the end. It hides in its shell while the
// way is blocked; then hits don't count.
class Snails : public FieldRule {
public:
    explicit Snails(GameField& field) : FieldRule(field) {}

    void HitSnail(SnailData& snail, float delay);
    // A colour bomb held them all; now they go on.
    void UpdateSnails(float delay);
    void CheckAllSnailsForOpenCloseState(float delay);

    void Update(float deltaTime);

private:
    void WaitForItem(SnailData& snail, float delay);
    engine::Routine Step(SnailData& snail, float delay);
    bool CanStep(const CellData& here, const CellData& next) const;
    void CheckOpenCloseState(SnailData& snail);
    void Close(SnailData& snail);
    void Collect(SnailData& snail);
    template <class Visit> void ForEach(Visit visit);
};

} // namespace game

#pragma once

#include <functional>
#include <string_view>

#include "board/LevelContext.h"
#include "board/Tuning.h"
#include "board/model/FieldData.h"
#include "board/views/FieldViews.h"
#include "board/views/SpecialViews.h"
#include "board/views/ViewOf.h"
#include "engine/time/Ease.h"
#include "engine/time/Routine.h"
#include "foundation/sound/AnySound.h"

namespace game {

// What all rules of a board part share: its board, the level around it, time, and through `field` the other rules.
class FieldRule {
protected:
    explicit FieldRule(GameField& field) : field(field) {}
    FieldRule(const FieldRule&) = delete;
    FieldRule& operator=(const FieldRule&) = delete;

    FieldData& Data() const;
    LevelContext& Level() const;
    FieldViews& Views() const;

    // In a later frame, also for a delay of 0. Dropped when the board is cleared.
    void After(float delay, std::function<void()> call) const;
    void PlaySound(std::string_view name, float delay = 0) const;

    GameField& field;
};

} // namespace game

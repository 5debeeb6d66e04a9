#pragma once

#include "board/model/FieldData.h"
#include "engine/time/Curve.h"

namespace game {

class GameField;

// The way of something that flies along a row or column. Pictures and hits are worked out from the same record, so each
// cell breaks as the arrow passes it.
struct LineFlight {
    engine::Vec2 start;
    engine::Vec2 target;
    float delay = 0; // until it takes off
    float moveTime = 0;
    engine::Curve velocity;

    engine::Vec2 At(float progress) const;
};

// A whole row from the left, or a column from the bottom, whatever stands in it.
CellList GetWholeLine(FieldData& data, const CellData& cell, bool horizontal);
// When a flight over the board part passes each of the cells, without the delay. The first ones lie nearest to its
// start; what it never reaches counts as passed with the last one that it does.
std::vector<float> PassTimes(const LineFlight& flight, const CellList& cells, bool horizontal);
// Hits everything in the line; the flight is one through the world. Returns how long that takes.
float HitLine(GameField& field, const CellList& cells, bool horizontal, const LineFlight& flight);

} // namespace game

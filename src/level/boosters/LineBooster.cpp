/*
 * Works out when a flight along a row or column passes each cell, and hits the cells at those
 * moments. GetWholeLine lists the cells in flying order, and PassTimes relies on that order to
 * give each one its time. HitLine applies the times to carpet and pieces, while walls are timed
 * apart.
 */
#include "level/boosters/LineBooster.h"

#include <algorithm>

#include "board/GameField.h"
#include "board/Tuning.h"

namespace game {

using engine::Vec2;

Vec2 LineFlight::At(float progress) const { return Lerp(start, target, engine::Clamp01(velocity.At(progress))); }

CellList GetWholeLine(FieldData& data, const CellData& cell, bool horizontal) {
    CellList line;
    int length = horizontal ? data.fieldWidth : data.fieldHeight;
    for (int i = 0; i < length; ++i) {
        // In a height of 9 the column starts at y 8 and ends at y 0.
        CellData* next = horizontal ? data.GetCellByCoords(i, cell.y) : data.GetCellByCoords(cell.x, length - 1 - i);
        if (next) line.push_back(next);
    }
    return line;
}

std::vector<float> PassTimes(const LineFlight& flight, const CellList& cells, bool horizontal) {
    constexpr int Samples = 50;
    auto along = [horizontal](Vec2 place) { return horizontal ? place.x : place.y; };
    std::vector<float> times;
    for (int i = 0; i <= Samples; ++i) {
        float t = static_cast<float>(i) / Samples;
        float reached = along(flight.At(t));
        // With a move time of 0.5, a cell first reached at sample 20 of 50 gets 0.2. Several cells
        // may share a sample.
        while (times.size() < cells.size() && along(cells[times.size()]->position) <= reached)
            times.push_back(t * flight.moveTime);
    }
    float last = times.empty() ? flight.moveTime : times.back();
    times.resize(cells.size(), last);
    return times;
}

static void HitWalls(GameField& field, const CellList& cells, bool horizontal, float delay) {
    const GameParameters& tuning = Tuning();
    for (CellData* cell : cells) {
        WallData* wall = horizontal ? field.Data().GetSideWall(*cell, 1) : field.Data().GetBottomWall(*cell);
        if (!wall) continue;
        // Counted by distance from the first cell, not by the velocity curve: 3 units away at 0.1
        // per unit gives 0.3 after the delay.
        float hit = delay + Distance(cells.front()->position, wall->position) * tuning.lineBoosterRemoveDelay;
        field.hits.HitWall(wall, hit, hit + tuning.dataBoosterLineRemoveDelay);
    }
}

float HitLine(GameField& field, const CellList& cells, bool horizontal, const LineFlight& flight) {
    // Cell positions are the board's own, so the world flight has to be converted before the two
    // are compared.
    LineFlight overBoard = flight;
    overBoard.start = field.Owner().ToLocal(flight.start);
    overBoard.target = field.Owner().ToLocal(flight.target);
    const std::vector<float> times = PassTimes(overBoard, cells, horizontal);
    // Carpet goes along with it as with a rocket.
    ItemData& line = field.Data().Make(horizontal ? GameItem::LineHorizontal : GameItem::LineVertical, cells.front());
    float longest = 0;
    for (size_t i = 0; i < cells.size(); ++i) {
        CellData& cell = *cells[i];
        float delay = flight.delay + times[i];
        float removeDelay = delay + Tuning().dataBoosterLineRemoveDelay;
        // Taken before the skip, so missing cells count towards the returned time as well.
        longest = std::max(longest, delay);
        if (!cell.exist || cell.plaid) continue;
        field.hits.PutPlaceholder(cell, removeDelay);
        field.carpets.CheckCarpetWithDelay(line, cell, delay);
        field.bonuses.HitCell(GameItem::None, cell, delay, removeDelay);
    }
    HitWalls(field, cells, horizontal, flight.delay);
    return longest;
}

} // namespace game

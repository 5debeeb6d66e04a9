/*
 * Picks a move by giving each one a worth and taking the best, with some chance mixed in. Choose
 * asks MoveSearch for the moves and Judge for their worth; Judge sorts them into bonuses that go
 * off, colour bombs and plain matches, and these add up what Hit and HitFromBeside give for the
 * cells they reach. WorthOf is the scale beneath it all, and it depends on the goals of the level.
 * Play hands the chosen move to the field's swaps.
 */
#include "Player.h"

#include <algorithm>

#include "board/obstacles/ObstacleQueries.h"

namespace game {

using enum GameItem;

namespace {

// These only matter against each other: one wanted piece outweighs three obstacles.
constexpr float Wish = 10;    // a piece that the level asks for
constexpr float Obstacle = 3; // something that takes room
constexpr float Chip = 0.5f;

// How often any move will do.
constexpr float MissedChance(Player::Skill skill) { return skill == Player::Skill::Good ? 0.1f : 0.5f; }

// Comes on top of what the match itself hits, so a match that makes a bonus beats a plain one on
// the same cells.
float WorthOfMaking(GameItem bonus) {
    switch (bonus) {
        case Airplane:
            return 9;
        case LineHorizontal:
        case LineVertical:
            return 10;
        case Bomb:
            return 15;
        case ColorBomb:
            return 30;
        default:
            return 0;
    }
}

} // namespace

std::optional<Move> Player::Choose() {
    std::vector<Move> moves = MoveSearch(field.Data(), field.patterns).GetExistMoves();
    // The search offers a bonus to whoever stands beside it, a wall between them or not.
    std::erase_if(moves, [this](const Move& move) {
        return move.replacingCell && field.Data().GetWall(move.originCell, move.replacingCell);
    });
    if (moves.empty()) return std::nullopt;
    // The random pick stands when the player misses the best move, and also when no move is worth
    // more than 0. It points into moves, which must not change from here on.
    const Move* best = &random.Pick(moves);
    if (random.Value() > MissedChance(skill)) {
        float most = 0;
        for (const Move& move : moves) {
            // With a value between 0 and 1 the factor runs from 0.8 to 1.2, so a move worth 9 can
            // beat one worth 10, but one worth 5 can't.
            float worth = Judge(move) * (0.8f + 0.4f * random.Value());
            if (worth > most) most = worth, best = &move;
        }
    }
    return *best;
}

bool Player::Play() {
    std::optional<Move> move = Choose();
    if (!move) return false;
    field.swaps.Play(*move);
    return true;
}

float Player::Judge(const Move& move) {
    // A bonus that goes off is gone: it should be worth more than the next best match.
    constexpr float Kept = 0.6f;
    const CellData& origin = *move.originCell;
    // Without a second cell the bonus goes off where it stands. A colour bomb reaches nothing in
    // Blast, so here it is worth 0 and only the random pick can choose it.
    if (!move.replacingCell) return Blast(origin.itemData->gameItem, origin) * Kept;
    const CellData& partner = *move.replacingCell;
    // Colour bombs go before the pair of bonuses below, as Blast would count nothing for them.
    if (origin.Holds(ColorBomb)) return JudgeColorBomb(partner);
    if (partner.Holds(ColorBomb)) return JudgeColorBomb(origin);
    if (origin.IsBonus() && partner.IsBonus())
        return (Blast(origin.itemData->gameItem, partner) + Blast(partner.itemData->gameItem, partner)) * 1.5f;
    if (partner.IsBonus()) return Blast(partner.itemData->gameItem, origin) * Kept;
    return JudgeMatch(move);
}

// Adds the bonus made, the cells hit, the colour collected and the neighbours struck. A bare chip
// in a colour nobody asks for gives 0.5 from Hit and 0.5 here, so three of them make 3; in a
// wanted colour they make 30.
float Player::JudgeMatch(const Move& move) {
    float worth = WorthOfMaking(move.bonus);
    ItemColor color = move.originCell->itemData->itemColor;
    bool onCarpet = std::ranges::any_of(move.combinationCells, [](const CellData* cell) { return cell->carpet; });
    for (const CellData* cell : move.combinationCells) {
        worth += Hit(*cell) + WorthOf(ColorChip, color);
        // One carpeted cell lets the others count as carpet won: in a match of three with one
        // carpet, that is twice the worth of Carpet, 20 when it is a goal.
        if (onCarpet && !cell->carpet) worth += WorthOf(Carpet);
        for (const PlaidData* plaid : field.Data().plaidsData) worth += plaid->goalColor == color ? Wish : 0;
        for (const CellData* beside : GetHitCells(field.Data(), *cell)) worth += HitFromBeside(*beside, *cell, color);
    }
    return worth;
}

float Player::JudgeColorBomb(const CellData& partner) {
    if (!partner.itemData) return 0;
    if (partner.IsBonus()) return 100;
    float worth = 0;
    for (const CellData& cell : field.Data().cellsData)
        if (cell.itemData && cell.itemData->itemColor == partner.itemData->itemColor)
            worth += Hit(cell) + WorthOf(ColorChip, cell.itemData->itemColor);
    return worth;
}

// Adds up Hit over the existing cells in reach. An airplane reaches its own cell and the four
// beside it, and gets 15 more for its flight.
float Player::Blast(GameItem kind, const CellData& center) {
    constexpr float BombRadius = 2.4f;
    constexpr float Flight = 1.5f * Wish; // it finds the best place by itself
    auto reaches = [&](const CellData& cell) {
        switch (kind) {
            case LineHorizontal:
                return cell.y == center.y;
            case LineVertical:
                return cell.x == center.x;
            case Airplane:
                return std::abs(cell.x - center.x) + std::abs(cell.y - center.y) < 2;
            case ColorBomb:
                return false;
            default:
                return Distance(cell, center) <= BombRadius;
        }
    };
    float worth = kind == Airplane ? Flight : 0;
    for (const CellData& cell : field.Data().cellsData)
        if (cell.exist && reaches(cell)) worth += Hit(cell);
    return worth;
}

// Wanted chips count 5 and other wanted things 10. What isn't wanted counts 0.5 if it is a chip or
// a bonus, and 3 if it is in the way.
float Player::WorthOf(GameItem kind, ItemColor color) {
    if (Wants(kind, color)) return kind == ColorChip ? Wish / 2 : Wish;
    return kinds::Bonuses.Has(kind) || kind == ColorChip ? Chip : Obstacle;
}

float Player::Hit(const CellData& cell) {
    // The first cover found takes the hit, so nothing beneath it counts, not even a goal.
    for (const ItemData* cover : {cell.cloud, cell.shutter, cell.chain, cell.ice, cell.jelly})
        if (cover) return WorthOf(cover->gameItem);
    if (cell.IsCellBlockedBySnail()) return WorthOf(Snail);
    float worth = cell.plate ? WorthOf(Plate) : 0;
    // A hit beneath an artefact clears its way down, which is worth 5 on top of the rest.
    if (StandsUnderArtefact(cell)) worth += Wish / 2;
    if (!cell.itemData) return worth;
    const ItemData& item = *cell.itemData;
    // This drops the worth of a plate as well: a hit on the artefact's own cell counts nothing.
    if (item.Is(Artefact)) return 0;
    if (item.prill) return Wish;
    if (item.Is(BarrelOfHoney) && Wants(Jelly, ItemColor::None)) return Wish;
    return worth + WorthOf(item.gameItem, item.itemColor);
}

// Filters by what a match next door can reach, then leaves the worth to Hit. Chain and ice aren't
// asked about here: the item has to allow a hit from the side, and Hit then counts the cover.
float Player::HitFromBeside(const CellData& cell, const CellData& source, ItemColor color) {
    if (cell.plaid) return 0;
    if (cell.cloud || cell.shutter || cell.jelly || cell.IsCellBlockedBySnail()) return Hit(cell);
    const ItemData* item = cell.itemData;
    if (!item || !item->AllowAroundHit()) return 0;
    switch (item->gameItem) {
        case LogHorizontal:
            return cell.y == source.y ? Hit(cell) : 0;
        case LogVertical:
            return cell.x == source.x ? Hit(cell) : 0;
        case Compass:
            return IsCompassEligibleForHit(cell, source) ? Hit(cell) : 0;
        case Bulbs:
            // The cast relies on the case: only items of the kind Bulbs get here.
            return static_cast<const BulbData*>(item)->HasColor(color) ? Hit(cell) : 0;
        case Column:
            // Counts only at the cell that the item names as its own, so a column isn't counted
            // again at another cell.
            return item->cellData == &cell ? Hit(cell) : 0;
        default:
            return Hit(cell);
    }
}

bool Player::StandsUnderArtefact(const CellData& cell) const {
    // Starts at the cell itself and goes up, and a gap in the board ends the search.
    for (const CellData* above = &cell; above && above->exist; above = field.Data().Neighbour(*above, 0, -1))
        if (above->Holds(Artefact)) return true;
    return false;
}

} // namespace game

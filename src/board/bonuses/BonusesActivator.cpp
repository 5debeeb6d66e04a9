/*
 * Sets bonuses off and works out what their blasts and lines reach. A bonus enters through
 * Activate, at once or after a delay, and GoOff sends it on by kind. Bombs pass through Explode
 * and lines through ActivateLine, and both end in HitCell for the single cell, which may call
 * Activate for another bonus and so carry on a chain. The `activated` flag keeps a bonus from
 * going off twice in it, and `waiting` holds those whose delay still runs. Damage is handed to
 * `field.hits` with delays that grow with distance.
 */
#include "board/bonuses/BonusesActivator.h"

#include <algorithm>

#include "board/GameField.h"
#include "board/bonuses/Lines.h"
#include "board/obstacles/ObstacleQueries.h"

namespace game {

using engine::Vec2;
using enum GameItem;

namespace {

struct Blast {
    GameItem kind;
    float radius;
    const char* sound;
};

constexpr Blast Blasts[] = {
    {SmallBomb, 1.5f, "r_m3_booster_bomb_snd"},
    {Bomb, 2.4f, "r_m3_booster_bomb_snd"},
    {BigBomb, 3.2f, "m3_booster_dynamite_snd"},
    {MegaBomb, 4.2f, "m3_booster_detonator_snd"},
};
constexpr KindSet GatheredByRainbow = kinds::Bonuses | KindSet{ColorChip, Bulbs};

// How strongly an explosion pushes what lies `part` of its reach away.
float ExplosionWave(float part) { return (1 - part) * (1 - part); }

} // namespace

// --- going off

void BonusesActivator::Activate(ItemData& bonus, float delay) {
    // The flag is set before the delay begins, so a bonus struck by two blasts starts one
    // countdown, that of the first.
    if (bonus.activated) return;
    bonus.activated = true;
    waiting.push_back(&bonus);
    After(delay, [this, &bonus] {
        // Nothing is erased when CancelActivations has emptied the list in the meantime, and then
        // the bonus stays quiet.
        if (std::erase(waiting, &bonus)) GoOff(bonus);
    });
}

// Taking back the flag lets the bonuses be set off again later; without that Activate would refuse
// them for good.
void BonusesActivator::CancelActivations() {
    for (ItemData* bonus : std::exchange(waiting, {})) bonus->activated = false;
}

void BonusesActivator::Activate(ItemData& bonus) {
    if (bonus.activated) return;
    bonus.activated = true;
    GoOff(bonus);
}

void BonusesActivator::GoOff(ItemData& bonus) {
    // Asked here and not in Activate, because during the delay the item may have been killed or
    // have become something else.
    if (bonus.killed || !bonus.IsBonus()) return;
    field.gravity.Disable(bonus);
    Level().BonusCoinFly(field.ToWorld(bonus.position));
    ViewOf<BonusView>(bonus).Activate();
    switch (bonus.gameItem) {
        case LineHorizontal:
        case LineVertical:
        case LineBoth:
            return GoOffAsLine(bonus);
        case ColorBomb:
            return field.colorBombs.ActivateColorBomb(bonus);
        case Airplane:
            return field.airplanes.TakeOff(bonus, AirplaneMode::Default);
        case Rainbow:
            // A rainbow has no blast of its own here: it is killed at once and holds its cell as
            // long as a chip.
            return field.hits.KillItem(bonus, 0, GetRemoveItemDataDelay(ColorChip), true);
        default:
            return GoOffAsBomb(bonus);
    }
}

void BonusesActivator::GoOffAsBomb(ItemData& bomb) {
    // The result is dereferenced unchecked, so each bonus kind that GoOff doesn't name needs a row
    // in Blasts.
    const Blast& blast = *std::ranges::find(Blasts, bomb.gameItem, &Blast::kind);
    CellData& cell = *bomb.cellData;
    PlaySound(blast.sound);
    Level().CountBonusDestroy(field.ToWorld(bomb.position));
    ActivateBomb(cell, blast.radius);

    // The plate and block in the bomb's own cell break with the wave's arrival one cell away,
    // while the bomb itself is removed with the delay of distance 0.
    Delays edge = DelaysAt(1);
    field.hits.HitPlate(cell, edge.hit);
    field.hits.HitBlock(cell, edge.hit, true);
    ViewOf(cell).Highlight(edge.hit);
    field.hits.KillItem(bomb, 0, DelaysAt(0).dataRemove, true);
}

void BonusesActivator::GoOffAsLine(ItemData& line) {
    CellData& cell = *line.cellData;
    bool cross = line.Is(LineBoth);
    // A LineBoth fires through row and column. Both come before KillItem, since ActivateLine still
    // reads the carpet flag from the item in the cell.
    if (cross || line.Is(LineHorizontal)) ActivateLine(cell, true, cross, false);
    if (cross || line.Is(LineVertical)) ActivateLine(cell, false, cross, false);
    Level().CountBonusDestroy(field.ToWorld(line.position));

    float delay = Tuning().lineActivationDelay;
    ViewOf(cell).Highlight(delay);
    field.hits.HitPlate(cell, delay);
    field.hits.KillItem(line, delay, delay + Tuning().dataLineRemoveDelay, true);
    ViewOf(line).Vanish();
}

// --- one cell

void BonusesActivator::HitCell(GameItem bonus, CellData& cell, float hitDelay, float dataRemoveDelay) {
    // The order decides what takes the hit. The plate is struck in any case; then a block shields
    // what is under it, lamps come next, and the item is reached last.
    field.colorBombs.SetHitCellsMaxDelay(dataRemoveDelay);
    field.hits.HitPlate(cell, hitDelay);
    if (cell.exist && !cell.shutter) ViewOf(cell).Highlight(hitDelay);

    if (cell.Blocked()) return field.hits.HitBlock(cell, hitDelay, true);
    if (cell.Bulbs()) {
        if (bonus == Airplane) return field.obstacles.HitBulbsByAirplane(cell, hitDelay);
        return field.obstacles.HitBulbs(cell, hitDelay, ItemColor::None);
    }
    ItemData* item = cell.itemData;
    // An item that was damaged already is passed over, so overlapping blasts don't take two lives
    // from it.
    if (!item || item->placeholder || item->damageReceived || item->willRemoved) return;
    if (item->IsBonus()) {
        if (Level().progress.GameOver()) return;
        // A line struck by one of its own direction would clear the same row again. It is turned
        // instead: a LineHorizontal hit by a horizontal line goes off through its column. One that
        // is already activated keeps its direction.
        bool sameDirection = bonus == item->gameItem && item->Is({LineHorizontal, LineVertical});
        if (sameDirection && !item->activated) {
            item->gameItem = bonus == LineHorizontal ? LineVertical : LineHorizontal;
            ViewOf<BonusView>(*item).ChangeDirection();
        }
        return Activate(*item, hitDelay);
    }
    // A column takes damage at the cell its record names and not at the others it covers.
    bool wrongPart = item->Is(Column) && item->cellData != &cell;
    if (wrongPart || item->Is({Artefact, Snail})) return;
    item->noDeformationDie = item->Is(ColorChip);
    field.hits.HitItem(*item, hitDelay, dataRemoveDelay);
    // For a colour bomb the neighbours of the struck cell are hit as well, once the hit itself has
    // landed.
    if (bonus == ColorBomb) After(hitDelay, [this, &cell] { field.hits.HitAround(cell, ItemColor::None); });
}

// --- explosions

BonusesActivator::Delays BonusesActivator::DelaysAt(float distance) const {
    // The three times build on each other: the wave arrives, the item is hit, its record is
    // removed. At distance 0 the wave takes no time, and the hit waits for explosionWaveDelay plus
    // explosionDieDelay.
    const GameParameters& tuning = Tuning();
    float wave = distance / tuning.bombExplosionSpeed;
    float hit = wave + tuning.explosionWaveDelay + tuning.explosionDieDelay;
    return {wave, hit, hit + tuning.explosionDataRemoveDelay};
}

float BonusesActivator::RadiusOfBoard(Vec2 center) const {
    float radius = 0;
    // Cells that don't exist count too, so the wave runs to the farthest corner of the grid.
    for (const CellData& cell : Data().cellsData) radius = std::max(radius, Distance(center, cell.position));
    return radius;
}

void BonusesActivator::ActivateBomb(CellData& bonusCell, float explosionRadius, bool isRainbowMatch) {
    // May be null, as when a plane drops its bomb on an empty cell; then there is a blast but no
    // source to carry carpet.
    ItemData* bomb = bonusCell.itemData;
    if (bomb && bonusCell.carpet && IsCellAvailableForCarpet(bonusCell)) bomb->activateOnCarpet = true;
    // The carpet flag must be set by now, because Explode passes it on cell by cell.
    Explode({bonusCell.position, explosionRadius, false, bomb, isRainbowMatch});
    HitWallsAround(bonusCell.position, explosionRadius + WallOffset);
}

void BonusesActivator::ActivateBombOverBoard(CellData& bonusCell) {
    float radius = RadiusOfBoard(bonusCell.position);
    ItemData* bomb = bonusCell.itemData;
    if (bomb && bonusCell.carpet && IsCellAvailableForCarpet(bonusCell)) bomb->activateOnCarpet = true;
    Explode({bonusCell.position, radius, true, bomb, true});
    HitWallsAround(bonusCell.position, radius);
}

void BonusesActivator::ActivateDish(ItemData& dish) {
    CellList cells = Data().GetCells(dish);
    field.carpets.CheckDishForCarpet(dish, cells);
    Vec2 center;
    // A dish covers several cells, so its blast starts from their mean: for two by two that is the
    // corner where they meet.
    for (const CellData* cell : cells) center += cell->position / static_cast<float>(cells.size());
    float radius = RadiusOfBoard(center);
    Explode({center, radius, true, &dish, false});
    HitWallsAround(center, radius);
    field.hits.HitPlate(*dish.cellData, 0);
    // Explode leaves out the dish's own cells, so the dish has to be killed here.
    field.hits.KillItem(dish, 0, DelaysAt(0).dataRemove, false);
}

// Works in two rings. Cells within the radius are hit and pushed; those up to ShockWidth beyond it
// are just pushed. Cells under plaid within the radius get neither.
void BonusesActivator::Explode(const Explosion& explosion) {
    constexpr float ShockWidth = 3;
    int rainbowCount = 0;
    for (CellData& cell : Data().cellsData) {
        Vec2 way = cell.position - explosion.center;
        float distance = way.Length();
        Delays delays = DelaysAt(distance);
        // Stands before the check for `exist`, so that generators in cells outside the playable
        // shape are held back as well until the wave has passed.
        if (explosion.wholeBoard) field.gravity.BlockGenerator(cell, delays.dataRemove);
        if (!cell.exist) continue;
        if (distance <= explosion.radius) {
            if (cell.plaid || (explosion.wholeBoard && cell.Holds(Dish) && cell.itemData == explosion.source)) continue;
            // Counted before the hit, which may change what the cell holds.
            rainbowCount += explosion.isRainbowMatch && cell.Holds(GatheredByRainbow);
            ExplodeInCell(explosion, cell, delays);
        }
        float reach = explosion.radius + ShockWidth;
        // The centre itself is left out because it has no direction to be pushed in.
        if (distance <= 0 || distance > reach) continue;
        // With a radius of 1.5 the reach is 4.5: a cell 3 away gets (1 - 3 / 4.5) squared, or 0.11
        // of the force, and at the reach itself nothing is left.
        float strength = ExplosionWave(distance / reach);
        PushItems(cell, Tuning().explosionForce * strength, 20 * strength, way.Normalized(), delays.wave);
    }
    if (rainbowCount > 0) Level().CountGameItemAffectedByRainbow(field.ToWorld(explosion.center), rainbowCount);
    Views().CreateBombEffect(explosion.center, explosion.radius);
}

void BonusesActivator::ExplodeInCell(const Explosion& explosion, CellData& cell, Delays delays) {
    ItemData* source = explosion.source;
    field.hits.PutPlaceholder(cell, delays.dataRemove);
    if (source) {
        // A bonus caught in the blast gets its carpet data before HitCell sets it off, so that it
        // can carry the carpet on.
        if (source->activateOnCarpet && cell.IsBonus() && cell.itemData != source)
            field.carpets.SetCarpetDataForBonus(*cell.itemData);
        field.carpets.CheckCarpetWithDelay(*source, cell, delays.hit);
    }
    // Whatever exploded, the cells are told SmallBomb, so HitCell neither turns lines nor takes
    // its special ways for planes and colour bombs.
    HitCell(SmallBomb, cell, delays.hit, delays.dataRemove);
}

// A wall lies between two cells, and plaid over one of them is enough. At the rim a cell may be
// missing, hence the null checks.
bool BonusesActivator::IsUnderPlaid(const WallData& wall) const {
    const CellData* one = Data().GetCellByCoords(wall.cell1xIndex, wall.cell1yIndex);
    const CellData* two = Data().GetCellByCoords(wall.cell2xIndex, wall.cell2yIndex);
    return (one && one->plaid) || (two && two->plaid);
}

void BonusesActivator::HitWallsAround(Vec2 center, float radius) {
    // Runs over a copy, so the loop stays valid when a hit takes a wall out of the board's list.
    for (WallData* wall : std::vector(Data().wallsData)) {
        Vec2 way = wall->position - center;
        float distance = way.Length();
        // Large blasts reach a little further straight along the rows and columns.
        constexpr float Large = 4;
        constexpr float Straight = 0.176f; // the tangent of 10 degrees
        float across = std::min(std::abs(way.x), std::abs(way.y));
        bool straight = across <= Straight * std::max(std::abs(way.x), std::abs(way.y));
        // With a radius of 4.5 a wall 4.6 along and 0.5 across is reached: its 0.5 is within 0.176
        // * 4.6 = 0.81, and its distance of 4.63 is under 4.7. A diagonal wall equally far away is
        // not.
        float reach = radius + (radius > Large && straight ? 0.2f : 0);
        if (distance > reach || IsUnderPlaid(*wall)) continue;
        Delays delays = DelaysAt(distance);
        field.hits.HitWall(wall, delays.hit, delays.dataRemove);
    }
}

void BonusesActivator::PushItems(CellData& cell, float force, float rotateAngle, Vec2 direction, float delay) {
    if (cell.UnderChain()) return;
    for (ItemData* item : {cell.itemData, cell.ice})
        if (item) ViewOf(*item).ExplosionWave(force, rotateAngle, direction, delay);
}

// --- lines

void BonusesActivator::ActivateLine(CellData& bonusCell, bool horizontal, bool crossEffect, bool activateOnCarpet) {
    const GameParameters& tuning = Tuning();
    PlaySound(horizontal ? "m3_firework_horizontally_snd" : "r_m3_firework_vertically_snd");
    // The way and the blocks that end it are fixed before the first hit, so what this line breaks
    // doesn't lengthen it.
    BlockedLine line = GetLine(Data(), bonusCell, horizontal);
    field.carpets.ActivateCarpetLine(bonusCell, horizontal, activateOnCarpet);
    bool laysCarpet = activateOnCarpet || (bonusCell.itemData && bonusCell.itemData->activateOnCarpet);
    for (CellData* cell : line.cells) {
        if (cell->plaid) continue;
        // The rocket needs lineRemoveDelay for each cell of its way: three cells off, the hit
        // comes at lineActivationDelay plus three times that.
        float delay = tuning.lineActivationDelay + Distance(*cell, bonusCell) * tuning.lineRemoveDelay;
        float removeDelay = delay + tuning.dataLineRemoveDelay;
        field.hits.PutPlaceholder(*cell, removeDelay);
        // Has to come before HitCell, which sets the bonus off and may turn it.
        if (laysCarpet && cell->IsBonus()) field.carpets.SetDataForBonusByLineBonus(bonusCell, *cell->itemData);
        HitCell(horizontal ? LineHorizontal : LineVertical, *cell, delay, removeDelay);
        LineWave(*cell, horizontal, delay);
    }
    for (WallData* wall : line.walls) {
        if (IsUnderPlaid(*wall)) continue;
        float delay =
            tuning.lineActivationDelay + Distance(wall->position, bonusCell.position) * tuning.lineRemoveDelay;
        field.hits.HitWall(wall, delay, delay + tuning.dataLineRemoveDelay);
    }
    Views().CreateLineEffect(bonusCell, horizontal, line.firstBlock, line.secondBlock, crossEffect);
}

// The rocket shakes three cells on both sides of its way.
void BonusesActivator::LineWave(CellData& cell, bool horizontal, float delay) {
    constexpr int Width = 3;
    if (cell.UnderChain()) return;
    for (int i = 1; i <= Width; ++i) {
        // The force fades quickly: 0.44 of it one cell beside the way, 0.11 at two, and 0 at
        // three.
        float force = Tuning().lineExplosionForce * ExplosionWave(static_cast<float>(i) / Width);
        for (int side : {-1, 1}) {
            int x = cell.x + (horizontal ? 0 : side * i);
            int y = cell.y + (horizontal ? side * i : 0);
            if (x < 0 || x >= Data().fieldWidth) continue;
            CellData* shaken = Data().GetCellByCoords(x, y);
            if (!shaken || !shaken->exist || shaken->jelly || shaken->plaid) continue;
            // Rows count downwards but places upwards, so the sign is turned for a row's
            // neighbours; both cases push away from the rocket.
            Vec2 direction = horizontal ? Vec2{0, static_cast<float>(-side)} : Vec2{static_cast<float>(side), 0};
            for (ItemData* item : {shaken->itemData, shaken->ice})
                if (item) ViewOf(*item).ExplosionWave(force, 0, direction, delay);
        }
    }
}

// --- the end of a won level

bool BonusesActivator::AllowToActivateBonus(const CellData& cell, GameItem kind) const {
    // A bonus whose delay is running is already marked, so it is neither counted nor started
    // again.
    if (!cell.exist || !cell.IsBonus() || cell.itemData->activated) return false;
    if (kind != None && !cell.Holds(kind)) return false;
    // A layer with one life left doesn't stand in the way; with two or more the bonus stays locked
    // in.
    return std::ranges::none_of(std::array{cell.chain, cell.ice, cell.cloud},
                                [](const ItemData* layer) { return layer && layer->lives > 1; });
}

int BonusesActivator::BonusesAmount(GameItem kind) const {
    return static_cast<int>(std::ranges::count_if(
        Data().cellsData, [&](const CellData& cell) { return AllowToActivateBonus(cell, kind); }));
}

void BonusesActivator::ActivateAllBonuses() {
    constexpr float Interval = 0.1f;
    float delay = 0;
    for (CellData& cell : Data().cellsData) {
        if (!AllowToActivateBonus(cell)) continue;
        Activate(*cell.itemData, delay);
        // Grows for bonuses that start, not for cells passed over: the third goes off after 0.2
        // seconds. One that an earlier blast strikes meanwhile keeps its own time, since Activate
        // ignores it.
        delay += Interval;
    }
}

} // namespace game

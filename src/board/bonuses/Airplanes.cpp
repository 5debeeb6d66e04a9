/*
 * Carries airplanes from take-off to strike. TakeOff hits what is around the plane, frees its cell
 * and adds a Flight; Update then moves the flights on frame by frame, choosing a target, following
 * it and landing. A chosen target is booked in `targets` and given back by Release, either when it
 * is lost or on landing, so the two must stay paired. Once the last flight is over, the board is
 * checked for calm. Reset has to run before the first flight, since it creates `targets`.
 */
#include "board/bonuses/Airplanes.h"

#include <algorithm>

#include "board/GameField.h"
#include "board/obstacles/ObstacleQueries.h"

namespace game {

using engine::Vec2;
using enum GameItem;

// Two planes take off with a blast around them.
static constexpr float TakeOffBlast = 1.5f;

void Airplanes::Reset(FieldData& fieldData) {
    flights.clear();
    targets.emplace(fieldData);
}

// --- taking off

void Airplanes::TakeOffWithDelay(ItemData& plane, AirplaneMode mode, float delay) {
    // Marked at once, so that BonusesActivator::Activate passes over a plane that is still
    // waiting.
    plane.activated = true;
    After(delay, [this, &plane, mode] { TakeOff(plane, mode); });
}

void Airplanes::TakeOff(ItemData& plane, AirplaneMode mode, Vec2 direction) {
    // A delayed plane may have been destroyed while it waited.
    if (plane.killed) return;
    CellData& cell = *plane.cellData;
    field.playerMove.ResetControllersTime(true);
    plane.activated = true;
    // Remembered on the plane, because it strikes far from the carpet it started on. A flag set
    // earlier is kept.
    plane.activateOnCarpet |= bool(cell.carpet);
    field.gravity.Disable(plane);
    // Planes of the remaining modes are neither scored nor counted towards the goals here.
    if (mode == AirplaneMode::Default || mode == AirplaneMode::FromColorBomb) {
        Level().CountBonusDestroy(field.ToWorld(plane.position));
        field.hits.CountGoals(plane, 0);
    }
    if (mode == AirplaneMode::BigExplosion) {
        field.hits.HitWalls(cell);
        field.hits.HitPlate(cell, 0);
        ViewOf(cell).Highlight(0);
        // A reach of 1.5 takes in the eight neighbours, the diagonal ones being 1.41 away, but
        // nothing two cells off.
        field.bonuses.ActivateBomb(cell, TakeOffBlast);
    } else if (mode != AirplaneMode::NoHitAround && mode != AirplaneMode::FromColorBomb) {
        HitAround(plane);
        Views().CreateAirplaneExplosion(plane.position);
    }

    // The cell becomes free after the blast, while the plane's picture stays until Land lets it
    // die.
    field.hits.Leave(plane, {.shownAfter = Leaving::ByItself, .cellFreeAfter = field.bonuses.DelaysAt(0).dataRemove});
    PlaySound("r_m3_booster_helicopter_start_snd");
    ViewOf<AirplaneView>(plane).TakeOff(plane, mode, direction);
    flights.push_back({&plane, mode});
}

// The cross of cells around the plane.
void Airplanes::HitAround(ItemData& plane) {
    // The plane's own cell is hit with the delays of distance 1 too, so the whole cross breaks at
    // the same time.
    auto delays = field.bonuses.DelaysAt(1);
    CellData& own = *plane.cellData;
    field.hits.HitWalls(own);
    for (auto [dx, dy] : {std::pair{0, 0}, {0, -1}, {1, 0}, {0, 1}, {-1, 0}}) {
        CellData* cell = Data().Neighbour(own, dx, dy);
        if (!cell || !cell->exist || cell->plaid) continue;
        if (plane.activateOnCarpet) field.carpets.CheckCarpetWithDelay(plane, *cell, 0);
        field.bonuses.HitCell(Airplane, *cell, delays.hit, delays.dataRemove);
    }
}

// --- the flight

void Airplanes::Update(float deltaTime) {
    constexpr float LookAround = 0.12f;
    constexpr float LongestFlight = 10;
    // A strike may send further planes up.
    for (size_t i = 0; i < flights.size(); ++i) {
        Flight& flight = flights[i];
        flight.time += deltaTime;
        // For the first 0.12 seconds a plane has no target, and so the code below, which needs a
        // strikeCell, must not be reached.
        if (flight.time < LookAround) continue;
        if (!flight.target)
            ChooseTarget(flight);
        else
            FollowTarget(flight);

        // What falls is followed. A lamp has its own cell in the box, and a snail leaves the place of its record.
        const ItemData* item = flight.target.item;
        bool isInItsPlace = item && !item->Is(KindSet{Bulbs, Snail});
        Vec2 place = isInItsPlace ? item->position : flight.strikeCell->position;
        if (flight.strikeCell->Holds(BarrelOfHoney))
            field.colorBombs.SetHitCellsMaxDelay(Tuning().barrelOfHoneyAirplaneDelay);
        auto& view = ViewOf<AirplaneView>(*flight.plane);
        bool there = view.Fly(*flight.plane, place, flight.mode, flight.time, deltaTime);
        // After 10 seconds a plane strikes even if it hasn't arrived; otherwise a target out of
        // reach would keep the board from becoming calm.
        if (!there && flight.time < LongestFlight) continue;
        // Set before the strike and with a copy handed over, because a strike that adds a flight
        // can move the vector's elements and leave `flight` dangling.
        flight.landed = true;
        Land(Flight(flight));
    }
    // Goes on just in the frame in which the last plane landed. If one of two lands, the other
    // still holds back the check for calm.
    if (std::erase_if(flights, [](const Flight& flight) { return flight.landed; }) == 0 || !flights.empty()) return;
    if (field.playerMove.updateTimeStoppedByAirplane) field.playerMove.UpdateControllersTime(0.2f);
    field.calm.CheckWithDelay();
}

// The mode decides which search is asked. Loaded planes get a cell without an item, so Aim leaves
// their strikeCell as it is set here.
void Airplanes::ChooseTarget(Flight& flight) {
    std::vector<Goal> goals = Level().progress.GetUnassembledGoals();
    ItemData& plane = *flight.plane;
    if (flight.mode == AirplaneMode::WithBomb) {
        flight.target = {nullptr, targets->FindTargetForFlyBonusForBomb(plane, goals)};
    } else if (flight.IsLoaded()) {
        bool horizontal = flight.mode == AirplaneMode::WithHorizontalLine;
        flight.target = {nullptr, targets->FindTargetForFlyBonusInLine(horizontal, plane, goals)};
    } else {
        flight.target = targets->FindTargetForFlyBonus(plane, goals);
    }
    flight.strikeCell = flight.target.cell;
    Aim(flight);
    // Noted so that TargetIsGone can tell a carpet laid during the flight from one that was there
    // before.
    flight.carpetLies = flight.strikeCell->carpet;

    // What a plane is about to hit counts as hit in this move.
    if (!flight.target.item || !field.playerMove.fieldAfterPlayerMove) return;
    field.growth.bushDamageReceived |= flight.strikeCell->Holds(Bush);
    field.growth.jellyDamageReceived |= bool(flight.strikeCell->jelly);
}

void Airplanes::FollowTarget(Flight& flight) {
    if (!TargetIsGone(flight)) return Aim(flight);
    // The old booking must be given back first, as ChooseTarget overwrites the target that Release
    // reads.
    Release(flight);
    ChooseTarget(flight);
}

// Runs in each frame of the pursuit, as the item may move. A lamp once picked is kept while it is
// lit, so the plane doesn't waver between the lamps of a box; when it goes out another lit one is
// drawn, and with none left the box's own cell is struck.
void Airplanes::Aim(Flight& flight) {
    const ItemData* item = flight.target.item;
    if (!item) return;
    if (const BulbData* bulbs = item->cellData->Bulbs()) {
        // One of the lamps that are still lit.
        if (flight.strikeCell && IsBulbWhole(*flight.strikeCell)) return;
        CellList lit;
        for (CellData* cell : Data().GetCells(*bulbs))
            if (IsBulbWhole(*cell)) lit.push_back(cell);
        flight.strikeCell = lit.empty() ? item->cellData : Data().random.Pick(lit);
    } else if (item->Is(Snail)) {
        const auto& snail = static_cast<const SnailData&>(*item);
        flight.strikeCell = snail.PathCell(snail.pointer);
    } else {
        flight.strikeCell = item->cellData;
    }
}

// Planes of a colour bomb never look for another target: there are too many of them.
bool Airplanes::TargetIsGone(const Flight& flight) const {
    if (flight.IsLoaded() || flight.mode == AirplaneMode::FromColorBomb) return false;
    // A target without an item was chosen for its cell, and is lost when a carpet has come to lie
    // there since.
    if (flight.target.item) return !flight.target.item->IsLive();
    return flight.target.cell->carpet && !flight.carpetLies;
}

// Must branch by mode just as ChooseTarget does, or the booking would be given back in the wrong
// place.
void Airplanes::Release(const Flight& flight) {
    if (flight.mode == AirplaneMode::WithBomb)
        targets->loaded.ReleaseBomb(flight.target.cell);
    else if (flight.IsLoaded())
        targets->loaded.ReleaseLine(flight.target.cell);
    else
        targets->single.Release(flight.target);
}

// --- the strike

void Airplanes::Land(const Flight& flight) {
    ItemData& plane = *flight.plane;
    CellData& cell = *flight.strikeCell;
    Release(flight);
    Views().CreateAirplaneBrokenEffect(cell);
    if (flight.IsLoaded())
        DropLoad(flight);
    else
        PlaySound("r_m3_booster_helicopter_expl_snd");
    if (plane.activateOnCarpet) field.carpets.CheckCarpetWithDelay(plane, cell, 0);
    // A loaded plane doesn't hit the cell itself; the blast or line from DropLoad does that.
    if (!flight.IsLoaded()) field.bonuses.HitCell(Airplane, cell, 0, 0);
    ViewOf(plane).Die();
}

void Airplanes::DropLoad(const Flight& flight) {
    const GameParameters& tuning = Tuning();
    CellData& cell = *flight.strikeCell;
    bool bomb = flight.mode == AirplaneMode::WithBomb;
    // The cell is held as long as its own hit needs: a line takes lineActivationDelay to start and
    // dataLineRemoveDelay to clear.
    field.hits.PutPlaceholder(
        cell, bomb ? field.bonuses.DelaysAt(0).dataRemove : tuning.dataLineRemoveDelay + tuning.lineActivationDelay);
    // The blast takes its source from the cell's item and reads the carpet flag there, so the
    // plane hands its flag over before the load goes off.
    if (flight.plane->activateOnCarpet && cell.itemData) {
        if (bomb)
            cell.itemData->activateOnCarpet = true;
        else
            field.carpets.SetCarpetDataForBonus(*cell.itemData);
    }
    if (bomb) {
        PlaySound("r_m3_booster_bomb_snd");
        field.bonuses.ActivateBomb(cell, FlyBonusFieldChecker::BombRadius);
    } else {
        field.bonuses.ActivateLine(cell, flight.mode == AirplaneMode::WithHorizontalLine, true, false);
    }
}

} // namespace game

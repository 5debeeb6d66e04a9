/*
 * Carries items down the board in four states: an idle item that finds a way down waits, falls
 * from cell to cell, stays calm for a moment after landing and is idle again. A falling item
 * belongs to the next cell as soon as it enters it, while its position catches up over the
 * following steps, so the cell it left is open to others. FixedUpdate steps items whose own
 * gravity is enabled; ground stacked on other ground is moved by its carrier instead. Update puts
 * new items into empty generator cells, and the distance they start with decides how fast they
 * come.
 */
#include "board/gravity/Gravity.h"

#include <algorithm>
#include <utility>

#include "board/GameField.h"
#include "board/gravity/DropRules.h"

namespace game {

using engine::Vec2;

// A cell's ice belongs to the item that the cell itself holds. A piece that merely points at that
// cell gets null, so it can't drag the ice along.
static ItemData* IceOf(const ItemData& item) {
    const CellData* cell = item.cellData;
    return cell && cell->itemData == &item ? cell->ice : nullptr;
}

void Gravity::FixedUpdate(float deltaTime) {
    // From the bottom up: what falls makes room for what follows within the same step.
    auto& cells = Data().cellsData;
    for (auto cell = cells.rbegin(); cell != cells.rend(); ++cell) {
        ItemData* item = cell->itemData;
        // A large item can stand in several cells. It is stepped just from the one it names as its
        // own, or it would move several times in one step.
        if (!item || item->cellData != &*cell) continue;
        if (item->gravity.exists && item->gravity.enabled && !item->gravity.isDependent) Step(*item, deltaTime);
    }
}

void Gravity::Step(ItemData& item, float deltaTime) {
    GravityComponent& gravity = item.gravity;
    switch (gravity.currentItemState) {
        case ItemState::Idle:
            return Idle(item, deltaTime);
        case ItemState::FallWaiting:
            gravity.fallWaitingTimer += deltaTime;
            if (gravity.fallWaitingTimer > gravity.fallWaitingTime) StartFall(item);
            return;
        case ItemState::Calm:
            return Settle(item, deltaTime);
        case ItemState::Fall:
            return Fall(item, deltaTime);
    }
}

// --- at rest

bool Gravity::CanFallOn(const ItemData& item) const {
    constexpr float Tolerance = 0.01f;
    if (item.killed || item.willRemoved) return false;
    const ItemData* ice = IceOf(item);
    if (ice && ice->willRemoved) return false;
    // An item that is still away from the middle of its cell, for instance while something else
    // moves it, must not start to fall from there.
    if (engine::Distance(item.position, item.cellData->position) > Tolerance) return false;
    return NextCellAvailable(Data(), *item.cellData);
}

void Gravity::Idle(ItemData& item, float deltaTime) {
    const GameParameters& tuning = Tuning();
    GravityComponent& gravity = item.gravity;
    // The search runs once per rest: matchFinded holds it back from the next step on. An item that
    // waits for others is let go after maxMatchTime and searches again.
    if (!gravity.matchFinded) {
        gravity.idleTimer += deltaTime;
        if (gravity.idleTimer >= tuning.maxIdleTime) {
            gravity.rested = gravity.matchFinded = true;
            field.matches.FindMatch(*item.cellData);
        }
    } else if (gravity.itemIsWaiting) {
        gravity.matchFindResetTimer += deltaTime;
        if (gravity.matchFindResetTimer >= tuning.maxMatchTime) ResetMatchFinding(item);
    }
    if (!CanFallOn(item)) return;
    gravity.currentItemState = ItemState::FallWaiting;
    // The additional time is used up here, so it delays a single fall. EnterCell sets it for the
    // item above one that slides aside.
    gravity.fallWaitingTime = tuning.moveWaitingTime + std::exchange(gravity.additionalWaitingTime, 0.f);
    gravity.fallWaitingTimer = 0;
}

// idleTimer keeps its value, so an item that has already rested long enough searches in its next
// idle step instead of waiting maxIdleTime again.
void Gravity::ResetMatchFinding(ItemData& item) { item.gravity.itemIsWaiting = item.gravity.matchFinded = false; }

// The delayed call holds a reference, so the item must stay in memory until the delay is over,
// even if it has been killed by then.
void Gravity::ResetMatchFinding(ItemData& item, float delay) {
    After(delay, [this, &item] { ResetMatchFinding(item); });
}

void Gravity::ResetDoneWaiters(ItemData& item) {
    for (ItemData* waiter : std::exchange(item.moveDoneWaiters, {})) ResetMatchFinding(*waiter);
}

// --- the fall

// A developer may take every number out of the row; then things fall as they always did.
static const std::vector<float>& FallSpeeds() {
    // The usual row is built once and kept, since a reference to it is returned. Callers take
    // size() - 1 and back(), so they rely on a row with at least one number.
    static const std::vector<float> usual = GameParameters{}.fallSpeed;
    const auto& tuned = GameParameters::Instance().fallSpeed;
    return tuned.empty() ? usual : tuned;
}

void Gravity::StartFall(ItemData& item) {
    GravityComponent& gravity = item.gravity;
    // An item already in its fall keeps its speed and its stack; starting it twice changes
    // nothing.
    if (!gravity.exists || gravity.currentItemState == ItemState::Fall) return;
    if (!std::exchange(gravity.afterReshuffle, false)) ViewOf(*item.cellData).ItemFallingOnCellView();
    gravity.currentItemState = ItemState::Fall;
    gravity.rested = false;
    const auto& speeds = FallSpeeds();
    // The distance need not be 0: a generator can give a new item some. Whole cells pick the entry
    // and the last one serves for all beyond: in a row of five, 2.7 takes entry 2 and 7.3 takes
    // entry 4.
    size_t fallen = static_cast<size_t>(std::max(gravity.fallingDistance, 0.f));
    gravity.movingSpeed = speeds[std::min(fallen, speeds.size() - 1)];
    UpdateDependentGravities(item);
}

void Gravity::StartFallWithDelay(ItemData& item, float delay) {
    item.gravity.afterReshuffle = true;
    After(delay, [this, &item] { StartFall(item); });
}

void Gravity::DropField(float delay) {
    for (CellData& cell : Data().cellsData) {
        // No way down is looked for here. An item without one is set falling all the same, and
        // Fall lands it again in its cell.
        if (!cell.exist || !cell.itemData || !cell.itemData->gravity.exists) continue;
        if (delay > 0)
            StartFallWithDelay(*cell.itemData, delay);
        else
            StartFall(*cell.itemData);
    }
}

Vec2 Gravity::CalculateNewPosition(const ItemData& item, const CellData& target, float deltaTime) const {
    constexpr float Beside = 0.1f;
    Vec2 way = target.position - item.position;
    float speed = item.gravity.movingSpeed;
    // The step is not cut short at the target. Fall needs the overshoot to see that the cell is
    // reached, and then works out the step anew from the old position.
    if (std::abs(way.x) > Beside) speed *= Tuning().diagonalFallSpeedMult;
    return item.position + way.Normalized() * (speed * deltaTime);
}

void Gravity::Fall(ItemData& item, float deltaTime) {
    GravityComponent& gravity = item.gravity;
    CellData& cell = *item.cellData;
    Vec2 position = CalculateNewPosition(item, cell, deltaTime);
    // Positions grow upward, whereas rows of cells count downward. With the cell at height 3, the
    // item at 3.05 and a step of 0.2, the next position is 2.85 and the item has arrived.
    bool arrived = position.y <= cell.position.y;
    if (arrived) {
        // Ice into which it fell travels with it from here.
        if (ItemData* ice = IceOf(item)) ice->position = item.position;
        // A dead or activated item may still finish the way into its own cell, but it enters no
        // further one.
        if (item.killed || item.activated || item.willRemoved) return Land(item);
        if (CellData* next = NextCellAvailable(Data(), cell)) {
            bool throughPortal = cell.portalIn && next == Data().GetCellByCoords(*cell.portalIn);
            if (throughPortal) return Teleport(item, *next);
            EnterCell(item, *next);
            position = CalculateNewPosition(item, *next, deltaTime);
        } else if (const CellData* below = NextCellWillFall(Data(), cell)) {
            // The one below is on its way: follow at its speed.
            if (below->itemData) {
                // The item stands still for this step but takes over distance and speed, so that
                // it doesn't start slowly behind the one below when the cell opens.
                gravity.fallingDistance = below->itemData->gravity.fallingDistance;
                gravity.movingSpeed = below->itemData->gravity.movingSpeed;
                return;
            }
        } else {
            return Land(item);
        }
    }
    // This must come before SetChipPosition, which overwrites the old position. Just the height
    // counts, so a slide aside adds no more than a straight fall by one row. The new speed moves
    // the item from the next step on.
    gravity.fallingDistance += item.position.y - position.y;
    gravity.movingSpeed = SpeedAfter(gravity.fallingDistance);
    SetChipPosition(item, position, deltaTime);
}

void Gravity::EnterCell(ItemData& item, CellData& next) {
    CellData& cell = *item.cellData;
    if (IsDiagonal(cell, next)) {
        const CellData* above = Data().Neighbour(cell, 0, -1);
        if (above && above->itemData)
            above->itemData->gravity.additionalWaitingTime = Tuning().diagonalUpMoveWaitingTime;
        item.gravity.diagonalFall = true;
        item.gravity.diagonalFallRight = next.x > cell.x;
        ViewOf(item).StartDiagonalFall();
        // The ground above can't follow aside. It is released before the move and falls in its own
        // column.
        ClearDependents(item);
        CountDiagonalFall(Data(), cell, next);
    } else {
        ResetDiagonalFall(item);
    }
    MoveItem(cell, next);
}

// The item goes on above the exit, as fast as it came.
void Gravity::Teleport(ItemData& item, CellData& exit) {
    // Kept because MoveItem gives the item another cell, and the views still need to know where it
    // went in.
    CellData& entrance = *item.cellData;
    ResetDiagonalFall(item);
    ClearDependents(item);
    MoveItem(entrance, exit);
    item.teleported = true;
    item.generatorCell = &exit;
    // The jump is not measured as a fall, so one cell is added by hand. The speed stays as it is
    // until the next step.
    item.gravity.fallingDistance += 1;
    // MoveItem has brought the ice along, so it is now found at the exit. Both are set one cell
    // above it and fall in together.
    for (ItemData* moved : {&item, exit.ice}) {
        if (!moved) continue;
        moved->position = exit.position + Vec2{0, 1};
        ViewOf(*moved).Teleport(entrance);
    }
    ViewOf(item).CheckIceAndChain();
    ResetDoneWaiters(item);
}

void Gravity::Land(ItemData& item) {
    GravityComponent& gravity = item.gravity;
    item.position = item.cellData->position;
    item.generatorCell = nullptr;
    // The stack is placed by the final position before it is released; once the list is empty,
    // nothing would correct the last overshoot.
    UpdateDependentsPositions(item);
    ClearDependents(item);
    gravity.currentItemState = ItemState::Calm;
    gravity.calmWaitingTimer = 0;
    // An item in ice lands without effect or sound, and so does one that was started but had
    // nowhere to fall.
    if (ItemData* ice = IceOf(item)) {
        ice->position = item.position;
    } else if (gravity.fallingDistance > 0) {
        ViewOf(item).StopFalling(SpeedFactor(item));
        PlayAnySound("r_m3_spilong_tips_0{0}_snd", 3);
    }
    ResetDiagonalFall(item);
    field.obstacles.CheckArtefactOut(item);
}

void Gravity::ResetDiagonalFall(ItemData& item) {
    if (!std::exchange(item.gravity.diagonalFall, false)) return;
    ViewOf(item).StopDiagonalFall();
}

void Gravity::SetChipPosition(ItemData& item, Vec2 position, float deltaTime) {
    ItemData* ice = IceOf(item);
    // Exact comparison works because the ice gets its position by plain assignment from the item.
    // Ice that waits in a cell differs from the item falling towards it and stays put until the
    // item arrives.
    bool iceTravels = ice && ice->position == item.position;
    item.position = position;
    if (iceTravels) {
        ice->position = position;
    } else {
        constexpr float Catching = 30;
        float factor = SpeedFactor(item);
        ViewOf(item).Fall(factor);
        if (!item.IsBonus()) {
            float& height = item.gravity.lastFlyZ;
            // The height nears its goal by a share of the gap: 0.6 of it in a step of 0.02 s. The
            // limit of 1 keeps a long step from overshooting.
            height += (factor * Tuning().maxFlyZ - height) * std::min(deltaTime * Catching, 1.f);
            item.height = height;
        }
    }
    UpdateDependentsPositions(item);
}

// The table gives the speed after each whole cell; between them it grows evenly.
float Gravity::SpeedAfter(float fallingDistance) const {
    const auto& speeds = FallSpeeds();
    size_t last = speeds.size() - 1;
    size_t fallen = std::min(static_cast<size_t>(std::max(fallingDistance, 0.f)), last);
    // With a row of 4, 6, 9, a distance of 1.5 gives 7.5. At 5 both ends are the last entry, so
    // the speed stays 9.
    float part = engine::Clamp01(fallingDistance - static_cast<float>(fallen));
    return engine::Lerp(speeds[fallen], speeds[std::min(fallen + 1, last)], part);
}

float Gravity::SpeedFactor(const ItemData& item) const { return item.gravity.movingSpeed / FallSpeeds().back(); }

void Gravity::Settle(ItemData& item, float deltaTime) {
    constexpr float CalmWaitingTime = 0.1f;
    GravityComponent& gravity = item.gravity;
    gravity.calmWaitingTimer += deltaTime;
    if (!item.IsBonus())
        item.height = gravity.lastFlyZ * (1 - engine::Clamp01(gravity.calmWaitingTimer / CalmWaitingTime));
    if (gravity.calmWaitingTimer <= CalmWaitingTime) return;

    // The distance is kept until now, so an item that is started again while calm goes on at the
    // speed it had reached.
    gravity.fallingDistance = 0;
    if (auto& generator = item.cellData->generator) generator->fallingDistanceOnGeneration = 0;
    gravity.currentItemState = ItemState::Idle;
    gravity.lastFlyZ = gravity.idleTimer = gravity.matchFindResetTimer = 0;
    gravity.matchFinded = false;
    field.calm.CheckWithDelay();
}

// --- switched off while something else moves the item

void Gravity::Disable(ItemData& item) {
    // The state is left alone: an item switched off in its fall goes on falling when enabled,
    // though from speed 0.
    item.gravity.enabled = false;
    item.gravity.fallingDistance = item.gravity.movingSpeed = 0;
    ClearDependents(item);
}

void Gravity::Enable(ItemData& item) { item.gravity.enabled = true; }

void Gravity::FallAfterDelay(ItemData& item, float delay) {
    Disable(item);
    After(delay, [this, &item] {
        if (item.killed || item.activated) return;
        Enable(item);
        // Set without StartFall, so the cell's view hears nothing. The first step of an item above
        // its cell moves it by 0 and then picks the first speed of the row.
        item.gravity.currentItemState = ItemState::Fall;
    });
}

// --- stacks of ground

void Gravity::UpdateDependentGravities(ItemData& carrier) {
    if (!carrier.Is(GameItem::Ground)) return;
    ClearDependents(carrier);
    // Ground that is carried carries nothing itself, so a stack is one flat list held by its
    // lowest piece.
    if (carrier.gravity.isDependent || carrier.killed || carrier.willRemoved) return;
    CellData* next = NextCellAvailable(Data(), *carrier.cellData);
    if (next && next->x != carrier.cellData->x) return;

    CellData* cell = carrier.cellData;
    for (CellData* above = Data().Neighbour(*cell, 0, -1); above && above->exist && above->Holds(GameItem::Ground);
         cell = above, above = Data().Neighbour(*cell, 0, -1)) {
        ItemData& ground = *above->itemData;
        // The first piece that can't come along ends the stack. The list thus has no gaps, and
        // UpdateDependentsPositions can take the place in it as the height above the carrier.
        if (!ground.IsLive() || ground.gravity.isDependent || Data().GetWall(cell, above)) break;
        ground.gravity.isDependent = true;
        ground.gravity.rested = false;
        carrier.gravity.dependents.push_back(&ground);
    }
}

void Gravity::UpdateDependentsPositions(ItemData& carrier) {
    bool rebuild = false;
    int height = 0;
    for (ItemData* ground : carrier.gravity.dependents) {
        // Dead ground counts too, so those above it keep their distance until the list is rebuilt.
        ++height;
        if (!ground->IsLive()) {
            rebuild = true;
            continue;
        }
        CellData* place = Data().Neighbour(*carrier.cellData, 0, -height);
        if (place && place->exist && place != ground->cellData) {
            if (place->itemData || ground->cellData->itemData != ground) {
                rebuild = true;
                break;
            }
            // Going from the lowest up matters: when the carrier goes from row 5 to 6, the first
            // follows from 4 to 5 and so clears 4 for the second.
            MoveItem(*ground->cellData, *place);
        }
        ground->position = carrier.position + Vec2{0, static_cast<float>(height)};
    }
    // Done after the loop, because it replaces the list that the loop walks through.
    if (rebuild) UpdateDependentGravities(carrier);
}

void Gravity::ClearDependents(ItemData& carrier) {
    // The list is taken out first, since StartFall can build new stacks. The mark must be off
    // before that call, or the ground could not gather its own.
    for (ItemData* ground : std::exchange(carrier.gravity.dependents, {})) {
        ground->gravity.isDependent = false;
        StartFall(*ground);
    }
}

// --- generators

void Gravity::Update() {
    for (CellData& cell : Data().cellsData) {
        if (!cell.generator || cell.generator->blocked || cell.itemData || cell.shutter || cell.jelly) continue;
        if (Data().GetTopWall(cell)) continue;
        // Items that follow each other start with 0, 1, 2 and so on, each faster than the last
        // until the row of speeds ends. Settle starts the count again.
        GenerateItem(cell, cell.generator->fallingDistanceOnGeneration++);
    }
}

void Gravity::BlockGenerator(CellData& cell, float blockTime) {
    if (!cell.generator) return;
    cell.generator->blocked = true;
    After(blockTime, [&cell] {
        // The generator may be gone when the time is over, so it is looked up again.
        if (cell.generator) cell.generator->blocked = false;
    });
}

ItemData& Gravity::GenerateItem(CellData& generatorCell, float fallingDistanceOnGeneration) {
    ItemData& item = TakeFromGenerator(Data(), generatorCell);
    field.Show(item);
    // One cell above its own, so that the new item comes in falling.
    item.position = generatorCell.position + Vec2{0, 1};
    item.gravity.fallingDistance = fallingDistanceOnGeneration;
    Level().CountGameItemInit(item.gameItem, field.ToWorld(generatorCell.position), 1);
    return item;
}

} // namespace game

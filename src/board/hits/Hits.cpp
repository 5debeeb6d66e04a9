/*
 * Takes lives from items, covers and walls, and clears away what has none left. Hits on a cell go
 * through its covers first, while hits on items are handed to the rule for their kind or cost a
 * life here. Lives and marks change at once, but pictures, goals and the freeing of cells follow
 * after delays, so a dead piece can stay in its cell for a while. Pieces leave through Leave and
 * RemoveItemData, which also let waiting or carried items go on. The damageReceived mark turns
 * away many repeated hits until Update clears it.
 */
#include "board/hits/Hits.h"

#include "board/GameField.h"
#include "board/obstacles/ObstacleQueries.h"

namespace game {

using enum GameItem;

namespace {

// What shows its lives.
constexpr KindSet HasShownLives =
    kinds::Obstacles.Without({Polaroid, Snail}) | KindSet{Chain, Plate, Ice, Shutter, Cloud, Flask};
// Obstacles that take the hit in place of the plate beneath them; the two exceptions let it
// through.
constexpr KindSet ShieldsPlate = kinds::Obstacles.Without({Compass, BarrelOfHoney});

// Seconds added after a lock is gone: if it goes after 0.3 s, its item may search from 0.8 s on.
constexpr float WakeDelay = 0.5f;

} // namespace

// --- covers

void Hits::HitBlock(CellData& cell, float delay, bool isFromBonus) {
    // A cloud that takes the hit, or a shutter, keeps it from everything beneath. Otherwise one
    // hit reaches chain, ice, jelly and snail together.
    if (HitCloud(cell, delay, isFromBonus) || HitShutter(cell, delay)) return;
    HitLock(cell.chain, cell, delay, isFromBonus);
    HitLock(cell.ice, cell, delay, isFromBonus);
    HitJelly(cell, delay);
    if (cell.IsCellBlockedBySnail()) field.snails.HitSnail(*cell.snail, delay);
}

bool Hits::HitCloud(CellData& cell, float delay, bool isFromBonus) {
    ItemData* cloud = cell.cloud;
    // A bonus gets past the damage mark, so several bonuses in quick succession can each take a
    // life.
    if (!cloud || cloud->willRemoved || (cloud->damageReceived && !isFromBonus)) return false;
    float removeDelay = GetRemoveItemDataDelay(Cloud);
    if (TakeLife(*cloud, delay)) RemoveLayer(*cloud, delay, removeDelay);
    WakeItem(cell, removeDelay + delay);
    Level().CheckActiveFieldPartForGoalsWithDelay();
    return true;
}

// Each hit frees the lowest cell that the shutter still covers.
bool Hits::HitShutter(CellData& cell, float delay) {
    ItemData* shutter = cell.shutter;
    if (!shutter || shutter->lives <= 0) return false;
    // The hit is swallowed although it takes no life; false would let it through to what the
    // shutter covers.
    if (!Level().FieldAppearanceComplete() || shutter->damageReceived) return true;

    // The delay is already in this sum, unlike in HitCloud, so it must not be added again below.
    float removeDelay = GetRemoveItemDataDelay(Shutter) + delay;
    bool last = TakeLife(*shutter, delay);
    // The shutter hangs down from its own cell, and its lives have just been lowered. From 3 lives
    // to 2 the freed cell is two below; the last hit gives 0, its own cell.
    CellData* freed = Data().Neighbour(*shutter->cellData, 0, shutter->lives);
    if (last)
        Leave(*shutter, {.shownAfter = delay, .cellFreeAfter = removeDelay});
    else
        After(removeDelay, [freed] { freed->shutter = nullptr; });
    WakeItem(*freed, removeDelay);
    return true;
}

void Hits::HitLock(ItemData* lock, CellData& cell, float delay, bool isFromBonus) {
    // A broken lock stays in the cell until its removal delay ends, so one without lives has to be
    // passed over.
    if (!lock || lock->lives <= 0 || (lock->damageReceived && !isFromBonus)) return;
    float removeDelay = GetRemoveItemDataDelay(lock->gameItem);
    if (TakeLife(*lock, delay)) RemoveLayer(*lock, delay, removeDelay);
    WakeItem(cell, removeDelay + delay);
    if (cell.IsBonus()) ViewOf(*cell.itemData).CheckIceAndChain();
    Level().CheckActiveFieldPartForGoalsWithDelay();
}

void Hits::HitJelly(CellData& cell, float delay) {
    ItemData* jelly = cell.jelly;
    if (!jelly || jelly->damageReceived || jelly->willRemoved || jelly->hidden) return;
    // Tells the growth rules that jelly was hit. It goes at the first hit, without TakeLife, and
    // the willRemoved mark that Leave sets turns away the next one.
    field.growth.jellyDamageReceived = true;
    float removeDelay = GetRemoveItemDataDelay(Jelly);
    RemoveLayer(*jelly, delay, removeDelay);
    WakeItem(cell, removeDelay + delay);
    Level().CheckActiveFieldPartForGoalsWithDelay();
}

void Hits::HitPlate(CellData& cell, float delay) {
    ItemData* plate = cell.plate;
    if (!plate || plate->lives <= 0 || plate->damageReceived) return;
    // A plate can be reached just when no cover and no shielding obstacle lies over it; otherwise
    // it keeps its life.
    if (cell.Blocked() || cell.Holds(ShieldsPlate)) return;
    if (!TakeLife(*plate, delay)) return;
    RemoveLayer(*plate, delay, 0);
    After(delay, [this] { Level().CheckActiveFieldPartForGoals(); });
}

// Lowers the true lives at once and leaves the shown ones to DecreaseLive, which follows after the
// delay. The answer is true when no life is left, and the caller must then remove the piece.
bool Hits::TakeLife(ItemData& item, float delay) {
    item.damageReceived = true;
    --item.lives;
    DecreaseLive(item, delay);
    return item.lives <= 0;
}

void Hits::RemoveLayer(ItemData& item, float delay, float removeDelay) {
    Level().progress.UpdateGoal(item.gameItem, ItemColor::None, 1, delay);
    // The removal time counts from the moment the hit is seen: with a delay of 0.2 and a removal
    // of 0.3 the cell is free after 0.5.
    Leave(item, {.shownAfter = delay, .cellFreeAfter = removeDelay + delay});
}

// What lay locked looks for its match once the lock is gone.
void Hits::WakeItem(CellData& cell, float delay) {
    if (cell.itemData) field.gravity.ResetMatchFinding(*cell.itemData, delay + WakeDelay);
}

// --- items

void Hits::HitItem(ItemData& item, float animationDelay, float dataRemoveDelay) {
    if (!Level().FieldAppearanceComplete() || item.killed) return;
    CellData& cell = *item.cellData;
    if (item.Is(Flask) && item.itemColor == ItemColor::None)
        field.obstacles.SetFlaskColor(item, animationDelay, ItemColor::None);
    if (item.Is(Polaroid)) return field.obstacles.HitPolaroid(item, animationDelay);
    if (item.Is(Column)) return field.obstacles.HitColumn(item, animationDelay);
    // Honey and bush just leave word with the growth rules and then lose a life like the rest,
    // whereas polaroid and column are handed over entirely.
    if (item.Is(BarrelOfHoney)) field.growth.SpillHoney(cell, animationDelay);
    if (item.Is(Bush) && field.playerMove.fieldAfterPlayerMove) field.growth.bushDamageReceived = true;
    // The last life of a mushroom is taken by its group, that of a dish by its fuse.
    if (item.Is(KindSet{Flower, Dish}) && item.lives < 2) return;
    // A hit sets a bonus off instead of taking a life from it here.
    if (item.IsBonus()) return field.bonuses.Activate(item, animationDelay);

    if (!TakeLife(item, animationDelay)) return;
    KillItem(item, animationDelay, dataRemoveDelay, true);
    engine::Vec2 position = field.ToWorld(item.position);
    Level().CountGameItemKill(item.gameItem, item.itemColor, position, 1, animationDelay);
    Level().CountPieceDestroy(item.gameItem, item.itemColor, position, animationDelay);
}

void Hits::HitAround(CellData& source, ItemColor itemColor) {
    // A colour that is passed in wins over that of the source's own item. With neither, the blow
    // has no colour and can't hit bulbs.
    bool ownColor = itemColor == ItemColor::None && source.itemData;
    ItemColor color = ownColor ? source.itemData->itemColor : itemColor;
    for (CellData* cell : GetHitCells(Data(), source)) {
        if (cell->plaid) continue;
        // These covers take the blow for what they hide. Chain and ice are not among them, so a
        // blow from the side doesn't break them here.
        if (cell->shutter || cell->jelly || cell->cloud || cell->IsCellBlockedBySnail()) {
            HitBlock(*cell, 0, false);
        } else if (BulbData* bulbs = cell->Bulbs()) {
            if (color != ItemColor::None && bulbs->HasColor(color)) field.obstacles.HitBulbs(*cell, 0, color);
        } else if (CanHitFromSide(*cell, source)) {
            ItemData& item = *cell->itemData;
            // An empty flask is given the colour of the blow, while a filled one is hit just by
            // its own: a red blow passes over a blue flask.
            bool empty = item.Is(Flask) && item.itemColor == ItemColor::None;
            if (item.Is(Flask) && !empty && item.itemColor != color) continue;
            if (empty) field.obstacles.SetFlaskColor(item, 0, color);
            HitItem(item, 0, GetRemoveItemDataDelay(item.gameItem));
        }
    }
}

bool Hits::CanHitFromSide(CellData& cell, CellData& source) const {
    const ItemData* item = cell.itemData;
    // An item that was just hit is refused, so one that touches two cells of the same match loses
    // one life, not two.
    if (!item || item->placeholder || item->damageReceived || item->willRemoved || !item->AllowAroundHit())
        return false;
    switch (item->gameItem) {
        case Flask:
            // A filled flask can be hit even under a cover; an empty one has to lie open to be
            // filled.
            return item->itemColor != ItemColor::None || !cell.Blocked();
        case Column:
            // A column stands in several cells but answers in its own alone, so one blow doesn't
            // count for each of them.
            return item->cellData == &cell;
        case LogHorizontal:
            // A log is hit along its length: a lying one from its own row, a standing one from its
            // own column.
            return cell.y == source.y;
        case LogVertical:
            return cell.x == source.x;
        case Compass:
            return !cell.Blocked() && IsCompassEligibleForHit(cell, source);
        case BarrelOfHoney:
            return !cell.Blocked();
        default:
            return true;
    }
}

void Hits::KillItem(ItemData& item, float animationDelay, float dataRemoveDelay, bool checkGoals) {
    if (item.killed) return;
    field.hints.BreakMoveHelp();
    if (item.Is(ColorChip)) Level().CountChipKill(item.itemColor);
    item.killed = true;
    // Goals come before Leave, because CountGoals sets flyToGoal and the view must find it set
    // when it dies.
    if (checkGoals && CountGoals(item, animationDelay)) Level().CheckActiveFieldPartForGoals();
    Leave(item, {.shownAfter = animationDelay, .cellFreeAfter = dataRemoveDelay});
}

bool Hits::CountGoals(ItemData& item, float delay) {
    const GameParameters& tuning = Tuning();
    // UpdatePlaidsData does more than ask: it counts the chip in, and so must be called once per
    // kill.
    bool toPlaid =
        item.Is(ColorChip) && field.plaids.UpdatePlaidsData(item.itemColor, 1, delay + tuning.chipFlyToPlaidGoalTime);
    GameItem kind = item.prill ? Prill : item.gameItem;
    bool toGoal = KindOf(kind).fliesToGoal && Level().progress.ContainsGoal(kind, item.itemColor);
    item.flyToGoal = toPlaid || toGoal;
    // The plaid comes first if the chip serves both. The goal changes when the piece gets there: a
    // delay of 0.1 and a flight of 0.6 make 0.7.
    float flight = toPlaid ? tuning.chipFlyToPlaidGoalTime : toGoal ? tuning.chipFlyToGoalTime : 0;
    if (item.Is(Ground)) flight += tuning.groundBrokeTime; // it cracks first

    bool counted = false;
    auto count = [&](GameItem goal) {
        if (!Level().progress.ContainsGoal(goal, item.itemColor)) return;
        Level().progress.UpdateGoal(goal, item.itemColor, item.Is(Bulbs) ? item.shownLives : 1, delay + flight);
        counted = true;
    };
    count(item.gameItem);
    // An item with a prill counts twice, as its own kind and as the prill, if both are goals.
    if (item.prill) count(Prill);
    return counted;
}

void Hits::Leave(ItemData& piece, Leaving leaving) {
    // Marked at once, while the cell still points at the piece until cellFreeAfter has passed.
    // Others have to go by these marks, not by the pointer.
    piece.killed = piece.willRemoved = true;
    // The piece must remain usable after this call, since the delayed ones below still refer to
    // it.
    Data().Remove(piece);
    field.gravity.ResetDoneWaiters(piece);
    if (piece.view && leaving.shownAfter != Leaving::ByItself)
        After(leaving.shownAfter, [&piece] { ViewOf(piece).Die(); });
    RemoveItemData(piece, leaving.cellFreeAfter);
}

void Hits::RemoveItemData(ItemData& piece, float delay) {
    // A delay of 0 or less removes the piece right away. The cell is read after the wait, so a
    // piece that has moved meanwhile is cleared from where it is then.
    if (delay > 0) return After(delay, [this, &piece] { RemoveItemData(piece, 0); });
    constexpr KindSet manyCells = kinds::Large | KindSet{Shutter, Snail};
    // Ground carried by the piece would otherwise stay marked as dependent, and FixedUpdate would
    // never step it again.
    field.gravity.ClearDependents(piece);
    // Such pieces are known to more cells than their own, so the whole board has to forget them.
    if (piece.Is(manyCells))
        for (CellData& cell : Data().cellsData) cell.Forget(piece);
    else
        piece.cellData->Forget(piece);
    field.calm.CheckWithDelay();
}

void Hits::PutPlaceholder(CellData& cell, float delay) {
    if (!cell.exist || cell.itemData) return;
    ItemData& placeholder = Data().Make(None, &cell);
    // It fills an empty cell for a time, so that nothing falls in. An occupied cell is left as it
    // is.
    placeholder.placeholder = true;
    placeholder.position = cell.position;
    cell.itemData = &placeholder;
    RemoveItemData(placeholder, delay);
}

ItemData* Hits::CreateItem(GameItem kind, CellData& cell, bool overrideExistItem) {
    if (!cell.exist) return nullptr;
    ItemData& item = Data().Make(kind, &cell);
    Data().Add(item);
    // Without overrideExistItem the new item knows its cell, but the cell doesn't point back to
    // it.
    if (overrideExistItem && kind == Jelly) {
        cell.jelly = &item;
    } else if (overrideExistItem) {
        if (ItemData* old = cell.itemData) {
            old->dieWithParticles = false;
            // Both delays are 0, so the cell has forgotten the old item before the new one is put
            // in. No goal is counted for it.
            KillItem(*old, 0, 0, false);
        }
        cell.itemData = &item;
    }
    field.Show(item);
    Level().CountGameItemInit(kind, field.ToWorld(cell.position), 1);
    if (kind != Jelly) ViewOf(item).Appear();
    return &item;
}

// --- what the player sees of it

void Hits::DecreaseLive(ItemData& item, float delay) {
    if (!Level().FieldAppearanceComplete() || !item.Is(HasShownLives)) return;
    bool breaksOnLanding = KindOf(item.gameItem).breaksOnLanding;
    if (!breaksOnLanding) ViewOf(item).CreateBrokenEffect(delay);
    // The shown life falls when the hit is seen. A stone down to 1 is hit again from here, with
    // the delay already spent taken off its removal time: 0.5 less 0.2 leaves 0.3.
    After(delay, [this, &item, delay, breaksOnLanding] {
        if (breaksOnLanding) {
            ViewOf(item).CreateBrokenEffect(0);
            field.obstacles.CheckLastBreak(item);
        }
        --item.shownLives;
        ViewOf(item).Hit();
        if (item.Is(Flower) && field.obstacles.AllMushroomsWasHit(item.groupId))
            field.obstacles.KillFlowers(item.groupId);
        // Once cracked so far, a stone falls apart by itself.
        if (item.Is(Stone) && item.shownLives == 1) HitItem(item, 0, GetRemoveItemDataDelay(Stone) - delay);
    });
}

void Hits::Update(float deltaTime) {
    float time = Tuning().damageRecievedTime;
    // Serves items and walls alike. A further hit within the time doesn't restart the timer, so
    // the mark ends damageRecievedTime after the first.
    auto lower = [&](auto& hit) {
        if (!hit.damageReceived) return;
        hit.damageReceivedTimer += deltaTime;
        if (hit.damageReceivedTimer < time) return;
        hit.damageReceived = false;
        hit.damageReceivedTimer = 0;
    };
    for (ItemData* item : Data().itemsData) lower(*item);
    for (WallData* wall : Data().wallsData) lower(*wall);
}

// --- walls

void Hits::HitWalls(CellData& centerCell) {
    float delay = GetRemoveItemDataDelay(Wall);
    // A side without a wall gives null, which HitWall passes over.
    for (WallData* wall : {Data().GetTopWall(centerCell), Data().GetBottomWall(centerCell),
                           Data().GetSideWall(centerCell, 1), Data().GetSideWall(centerCell, -1)})
        HitWall(wall, 0, delay);
}

void Hits::HitWall(WallData* wall, float animationDelay, float dataRemoveDelay) {
    if (!wall || wall->damageReceived || wall->killed) return;
    wall->damageReceived = true;
    if (--wall->lives > 0) return;
    // The wall stays in the list until its removal delay has passed, and this mark keeps further
    // hits off it until then.
    wall->killed = true;
    After(animationDelay, [wall] { ViewOf(*wall).Die(); });
    After(dataRemoveDelay + GetRemoveItemDataDelay(Wall), [this, wall] {
        std::erase(Data().wallsData, wall);
        field.calm.CheckWithDelay();
    });
}

// --- developer

void Hits::DestroyItemByRightClick(CellData& cell) {
    // From here the outermost thing goes first: plaid, covers, bulbs, snail, then the item. One
    // click deals with just one of these layers.
    if (!cell.exist || (cell.itemData && !cell.itemData->Interactable())) return;
    if (cell.plaid) return field.plaids.Destroy(*cell.plaid, 0);
    if (cell.Blocked()) return HitBlock(cell, 0, false);
    if (cell.Bulbs()) return field.obstacles.HitBulbs(cell, 0, ItemColor::None);
    if (cell.Holds(Snail)) return field.snails.HitSnail(static_cast<SnailData&>(*cell.itemData), 0);
    if (!cell.itemData) return;

    ItemData& item = *cell.itemData;
    float removeDelay = GetRemoveItemDataDelay(item.gameItem);
    // An obstacle takes a normal hit and may survive it; what comes after this line is killed
    // whatever its lives, and the plate beneath is hit too.
    if (item.Is(kinds::Obstacles)) return HitItem(item, 0, removeDelay);
    HitPlate(cell, 0);
    KillItem(item, 0, removeDelay, true);
    engine::Vec2 position = field.ToWorld(item.position);
    Level().CountGameItemKill(item.gameItem, item.itemColor, position, 1, 0);
    Level().CountPieceDestroy(item.gameItem, item.itemColor, position, 0);
}

} // namespace game

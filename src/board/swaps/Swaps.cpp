/*
 * Turns a swipe or a tap into what happens on the board. SwipeCell checks that the item may move,
 * then SwipeCells picks the kind of swap: a nudge, a free move, a colour bomb, two bonuses, a
 * match, or there and back. A free move, a colour bomb and a match trade the items' cells in the
 * data first and let the items glide there through Pass; a fake move trades them only if there is
 * a match once they arrive. StartSwipe takes an item out of gravity and EndSwipe gives it back, so
 * the two belong together.
 */
#include "board/swaps/Swaps.h"

#include <utility>

#include "board/GameField.h"

namespace game {

using engine::Ease;
using engine::Vec2;
using enum GameItem;

// How high the upper item of a swap passes over the lower one.
static float SwipeZ(float t) { return 4 * t * (1 - t) * 0.5f; }

void Swaps::Play(const Move& move) {
    if (move.replacingCell)
        SwipeCell(*move.originCell, GetCellSide(*move.originCell, *move.replacingCell));
    else
        TapBonus(*move.originCell);
}

void Swaps::SwipeCell(CellData& cell, Side direction) {
    ItemData* item = cell.itemData;
    if (!cell.exist || !item || item->placeholder || cell.Blocked() || !item->Movable() || !item->Interactable())
        return;
    auto [dx, dy] = StepTo(direction);
    CellData* target = Data().Neighbour(cell, dx, dy);
    if (!target) return;
    // An empty cell is a fair target unless it has a generator; a filled one needs an item that is
    // no placeholder and can be interacted with.
    if (target->itemData ? target->itemData->placeholder || !target->itemData->Interactable()
                         : target->generator.has_value())
        return;
    field.hints.BreakMoveHelp();
    field.hints.BreakBoosterHandHelp();
    SwipeCells(cell, *target);
}

void Swaps::SwipeCells(CellData& cell, CellData& replaceCell) {
    const GameParameters& tuning = Tuning();
    if (Level().TutorialIsActive()) {
        if (!Level().TutorialAllowsSwap(cell, replaceCell)) return;
        Level().NextTutorialStep();
    }
    ItemData& item = *cell.itemData;
    const ItemData* partner = replaceCell.itemData;
    bool stuck = Data().GetWall(&cell, &replaceCell) || !replaceCell.exist || replaceCell.Blocked() ||
                 (partner && (!partner->Movable() || partner->Is(Bulbs)));
    if (stuck) return Nudge(cell, replaceCell);
    field.hits.PutPlaceholder(replaceCell, tuning.swipeTime + 0.2f);
    // Read again, since the cell may have been empty until now and the code below uses partner
    // without a null check.
    partner = replaceCell.itemData;

    // What the last move left to do may lock the cells of this one.
    field.playerMove.SpeedUpControllersTimer();
    if (cell.Blocked() || replaceCell.Blocked() || item.activated || partner->activated) return;

    // If partner is a bonus, this is the way the bonus travels: swiping right onto it gives left.
    // Otherwise it is the way of the swiped item.
    Side side = partner->IsBonus() ? GetCellSide(replaceCell, cell) : GetCellSide(cell, replaceCell);
    Views().CreateSwipeEffect(cell.position, replaceCell.position);
    PlaySound("r_m3_swap_snd");
    if (tuning.freeMove) return FreeMove(cell, replaceCell, side);

    auto meetsColor = [](const ItemData& bomb, const ItemData& other) {
        return bomb.Is(GameItem::ColorBomb) && other.itemColor != ItemColor::None;
    };
    if (meetsColor(item, *partner) || meetsColor(*partner, item)) return SwapWithColorBomb(cell, replaceCell, side);
    if (item.IsBonus() && partner->IsBonus()) return SwapBonuses(cell, replaceCell);

    MoveSearch search(Data(), field.patterns);
    // Either item can be the one that makes a match in its new place, so the swap is tried from
    // both cells.
    SwapResult there = search.HasCombinationAfterMove(cell, replaceCell);
    SwapResult back = search.HasCombinationAfterMove(replaceCell, cell);
    if (there || back) {
        SwapForMatch(cell, replaceCell, side);
        // Nobody pulls the match apart while the swap plays.
        for (const SwapResult* result : {&there, &back})
            for (CellData* matched : result->cellsForRemove) matched->itemData->damageReceived = true;
        return;
    }
    After(tuning.swipeTime,
          [this, &cell, &replaceCell] { Views().CreateSwipeEffect(cell.position, replaceCell.position); });
    FakeMove(cell, replaceCell);
}

void Swaps::SwapItems(CellData& cell1, CellData& cell2) {
    // Cell and item point at each other, and both links have to change together. Either cell may
    // be empty.
    std::swap(cell1.itemData, cell2.itemData);
    for (CellData* cell : {&cell1, &cell2})
        if (cell->itemData) cell->itemData->cellData = cell;
}

// --- the kinds of swaps

void Swaps::FreeMove(CellData& cell, CellData& replaceCell, Side side) {
    constexpr float Delay = 0.5f;
    ItemData& item = *cell.itemData;
    ItemData& partner = *replaceCell.itemData;
    SwapItems(cell, replaceCell);
    Level().ShowHand(item, Tuning().swipeTime + Delay);
    MoveChipToCell(item, replaceCell, true, Delay, side);
    if (!partner.placeholder) MoveChipToCell(partner, cell, false, Delay, side);
    field.startBonuses.CheckForStartBonuses();
    field.calm.CheckWithDelay(1);
}

void Swaps::SwapWithColorBomb(CellData& cell, CellData& replaceCell, Side side) {
    ItemData& item = *cell.itemData;
    ItemData& partner = *replaceCell.itemData;
    SwapItems(cell, replaceCell);
    // SwapItems leaves positions alone, so the position of one item is still the place that the
    // other has to reach.
    Pass(item, partner.position, true, 0, Ease::CubicInOut, {});
    Pass(partner, item.position, false, 0, Ease::CubicInOut,
         [this, &item, &partner] { field.colorBombs.ActivateColorBomb(item, partner); });
    field.SpendMove();
    if (!cell.carpet && !replaceCell.carpet) return;
    item.activateOnCarpet = true;
    field.carpets.CheckCarpetWithDelay(item, replaceCell, 0, side);
}

void Swaps::SwapBonuses(CellData& cell, CellData& replaceCell) {
    PlaySound("r_m3_booster_match_snd");
    // The move can't end before the combo has played: a delay of 0.4 keeps it open for 0.4 + 0.6 =
    // 1 second.
    float activationDelay = field.combos.MakeCombo(cell, replaceCell);
    field.playerMove.UpdateControllersTime(activationDelay + PlayerMove::Rest);
    field.SpendMove();
}

void Swaps::SwapForMatch(CellData& cell, CellData& replaceCell, Side side) {
    field.playerMove.UpdateControllersTime(Tuning().swipeTime + PlayerMove::Rest);
    ItemData& item = *cell.itemData;
    ItemData& partner = *replaceCell.itemData;
    bool onCarpet = cell.carpet || replaceCell.carpet;
    SwapItems(cell, replaceCell);
    for (ItemData* moved : {&item, &partner}) {
        if (!moved->IsBonus() || moved->Is(GameItem::ColorBomb)) continue;
        moved->activateOnMatchFind = true;
        if (onCarpet) field.carpets.SetCarpetDataForBonus(*moved);
    }
    MoveChipToCell(item, replaceCell, true, 0, side);
    if (!partner.placeholder) MoveChipToCell(partner, cell, false, 0, side);
    field.SpendMove();
}

// There and back; unless something fell into place meanwhile and it makes a match after all.
void Swaps::FakeMove(CellData& cell1, CellData& cell2) {
    // The cells keep their items during all this and only positions change, so going back needs no
    // second trade in the data.
    ItemData& item = *cell1.itemData;
    ItemData& partner = *cell2.itemData;
    if (!partner.placeholder) Pass(partner, cell1.position, false, 0, Ease::Linear, {});
    Pass(item, cell2.position, true, 0, Ease::Linear, [this, &item, &partner] {
        PlaySound("r_m3_swap_back_snd");
        if (!CommitFakeMove(item, partner)) MoveBack(item, partner);
    });
}

bool Swaps::CommitFakeMove(ItemData& item, ItemData& partner) {
    // Asked from the items now, because they may have come to other cells since the swap began.
    CellData& cell1 = *item.cellData;
    CellData& cell2 = *partner.cellData;
    bool bothColorBombs = item.Is(GameItem::ColorBomb) && partner.Is(GameItem::ColorBomb);
    if (item.killed || partner.killed || bothColorBombs || Level().progress.GameOver()) return false;
    MoveSearch search(Data(), field.patterns);
    if (!search.HasCombinationAfterMove(cell1, cell2) && !search.HasCombinationAfterMove(cell2, cell1)) return false;
    // The items already stand in each other's place, so trading cells is enough and matches are
    // searched at once, without another pass.
    SwapItems(cell1, cell2);
    field.SpendMove();
    field.matches.FindMatch(cell1, {&cell1, &cell2});
    field.matches.FindMatch(cell2, {&cell2, &cell1});
    return true;
}

void Swaps::MoveBack(ItemData& item, ItemData& partner) {
    if (!partner.placeholder) Pass(partner, partner.cellData->position, true, 0, Ease::Linear, {});
    Pass(item, item.cellData->position, false, 0, Ease::Linear, [this, &item, &partner] {
        if (partner.placeholder) field.hits.RemoveItemData(partner, 0);
        // Searched again, because the cells around these two may have changed during both passes.
        field.matches.FindMatch(*item.cellData);
        field.matches.FindMatch(*partner.cellData);
        field.calm.CheckWithDelay();
    });
}

void Swaps::Nudge(CellData& cell, const CellData& target) {
    constexpr float Short = 0.2f;
    constexpr float Squeeze = 0.2f;
    PlaySound("r_m3_wrong_match_snd");
    ItemData& item = *cell.itemData;
    Vec2 way = target.position - cell.position;
    // Between cells that are 1 apart, the item turns back at 0.5 - 0.2 = 0.3 of the way.
    Vec2 turn = cell.position + way / 2 - way.Normalized() * Short;
    // Squeezed along its way and stretched across it: at the turn, a sideways nudge has a scale of
    // {0.8, 1.2}.
    Vec2 squeeze = cell.y == target.y ? Vec2{-Squeeze, Squeeze} : Vec2{Squeeze, -Squeeze};
    StartSwipe(item, true);
    // start is captured before anything moves, so running the same push with 1 - t brings the item
    // back to exactly where it was.
    auto push = [&item, start = item.position, turn, squeeze](float t) {
        item.position = Lerp(start, turn, t);
        item.scale = Vec2{1, 1} + squeeze * t;
    };
    field
        .Animate(Tuning().swipeTime,
                 [&item, push](float t) {
                     push(t);
                     item.height = SwipeZ(t);
                 })
        .Then([this, &item, push] {
            field.Animate(Tuning().swipeTime, [push](float t) { push(1 - t); }).Then([this, &item] { EndSwipe(item); });
        });
}

// --- the movement

void Swaps::StartSwipe(ItemData& item, bool top) {
    field.gravity.Disable(item);
    ViewOf(item).StartSwipe(top);
}

void Swaps::EndSwipe(ItemData& item) {
    item.scale = {1, 1};
    item.height = 0;
    // An item killed on the way isn't given back to gravity.
    if (!item.killed) field.gravity.Enable(item);
    ViewOf(item).EndSwipe();
}

// The item has to outlive the animation, which holds a reference to it. Its starting position is
// taken at the call, not after the delay.
void Swaps::Pass(ItemData& item, Vec2 target, bool top, float delay, Ease ease, std::function<void()> done) {
    StartSwipe(item, top);
    Pulse(item, top ? Tuning().swipeTopChipScale : Tuning().swipeBottomChipScale, delay);
    field
        .Animate(Tuning().swipeTime,
                 [&item, start = item.position, target, top](float t) {
                     item.position = Lerp(start, target, t);
                     if (top) item.height = SwipeZ(t);
                 })
        .Delay(delay)
        .By(ease)
        .Then([this, &item, done = std::move(done)] {
            // Comes before done, since done may start the next pass of the same item, as in
            // MoveBack, and EndSwipe would then undo that pass's StartSwipe.
            EndSwipe(item);
            if (done) done();
        });
}

void Swaps::MoveChipToCell(ItemData& item, CellData& target, bool top, float delay, Side side) {
    if (target.carpet) item.activateOnCarpet = true;
    if (item.IsBonus()) field.carpets.CheckCarpetWithDelay(item, target, delay, side);
    // The match is searched when the item arrives, not when the data changes. Callers trade the
    // cells beforehand, so target is the item's own cell by then.
    Pass(item, target.position, top, delay, Ease::CubicInOut,
         [this, &target] { field.matches.FindMatch(target, {&target}); });
}

void Swaps::Pulse(ItemData& item, float scale, float delay) {
    // Two animations in a row: with a swipeTime of 0.3 and a delay of 0.5, the item reaches scale
    // at 0.65 and is back at 1 at 0.8.
    float half = Tuning().swipeTime / 2;
    field.Animate(half,
                  [&item, scale](float t) {
                      item.scale = Lerp(Vec2{1, 1}, Vec2{scale, scale}, t);
                  })
        .Delay(delay)
        .By(Ease::QuadOut);
    field.Animate(half,
                  [&item, scale](float t) {
                      item.scale = Lerp(Vec2{scale, scale}, Vec2{1, 1}, t);
                  })
        .Delay(delay + half)
        .By(Ease::QuadIn);
}

// --- taps

void Swaps::TapBonus(CellData& cell) {
    if (!cell.IsBonus() || !cell.itemData->Interactable()) return;
    field.hints.BreakMoveHelp();
    field.hints.BreakBoosterHandHelp();
    field.playerMove.SpeedUpControllersTimer();
    // The obstacles may just have had their turn and locked this cell; then the tap ends here and
    // no move is spent.
    if (cell.Blocked()) return;
    // Has to follow SpeedUpControllersTimer, which would set this deadline back to 0.
    field.playerMove.UpdateControllersTime(Tuning().swipeTime + PlayerMove::Rest);
    field.bonuses.Activate(*cell.itemData);
    if (Level().TutorialIsActive()) Level().NextTutorialStep();
    field.SpendMove();
}

} // namespace game

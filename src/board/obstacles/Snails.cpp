/*
 * Moves snails along their paths, paying one stored hit for each cell. HitSnail stores hits in
 * hitCounter, WaitForItem gives the board a moment, and Step crawls one cell and then starts
 * itself again while hits remain. The moving flag keeps a second Step from starting beside a
 * running one. An active colour bomb stops the chain but keeps the hits, and UpdateSnails resumes
 * it.
 */
#include "board/obstacles/Snails.h"

#include "board/GameField.h"
#include "board/obstacles/ObstacleQueries.h"

namespace game {

template <class Visit> void Snails::ForEach(Visit visit) {
    // The copy lets a visit change itemsData.
    for (ItemData* item : std::vector(Data().itemsData))
        if (item->Is(GameItem::Snail)) visit(static_cast<SnailData&>(*item));
}

void Snails::Update(float deltaTime) {
    for (ItemData* item : Data().itemsData) {
        if (!item->Is(GameItem::Snail)) continue;
        auto& snail = static_cast<SnailData&>(*item);
        // Runs down to zero and stays there; Step won't set out while time is left.
        snail.damageTimer = std::max(snail.damageTimer - deltaTime, 0.f);
        // Where ways cross, the cell belongs to the snail that is there.
        for (int step : {snail.pointer, snail.additivePointer})
            if (CellData* cell = snail.PathCell(step); cell && !cell->IsCellBlockedBySnail()) cell->snail = &snail;
    }
}

void Snails::HitSnail(SnailData& snail, float delay) {
    if (Level().progress.GameOver() || snail.killed) return;
    snail.damageReceived = true;
    After(delay, [this, &snail] {
        float startDelay = Tuning().snailStartMoveDelay;
        // Hits beyond the end of the path are dropped. On a path of 5 cells with the pointer at 2,
        // a first hit passes as 2 < 4 and a second as 3 < 4, but a third fails as 4 < 4.
        bool pathLeft = snail.pointer + snail.hitCounter < static_cast<int>(snail.cells.size()) - 1;
        if (snail.killed || snail.nextCellBlocked || !pathLeft) return;
        if (!snail.moving) snail.damageTimer = startDelay;
        ViewOf<SnailView>(snail).SetRecieveDamageAnimation();
        // Only the first stored hit starts the wait. Later ones are used up by the steps that
        // follow.
        if (++snail.hitCounter == 1 && !field.colorBombs.ColorBombActivated()) WaitForItem(snail, startDelay);
    });
}

void Snails::WaitForItem(SnailData& snail, float delay) {
    snail.isWaitingForItem = true;
    After(delay, [this, &snail] {
        snail.isWaitingForItem = false;
        if (!field.colorBombs.ColorBombActivated() && !snail.moving) field.Run(Step(snail, 0));
    });
}

bool Snails::CanStep(const CellData& here, const CellData& next) const {
    // A cell covered by a snail, or with an item already killed, counts as passable here, since it
    // is about to change.
    bool underSnail = next.IsCellBlockedBySnail();
    if (!next.itemData) return !next.Blocked() || underSnail;
    return (IsCellAvailableForSnail(next) && !Data().GetWall(&here, &next)) || underSnail || next.itemData->killed ||
           next.Holds(GameItem::Snail);
}

engine::Routine Snails::Step(SnailData& snail, float delay) {
    constexpr float DrinkTime = 2;
    constexpr float StepInterval = 0.4f;
    CellData* here = snail.PathCell(snail.pointer);
    CellData* next = snail.PathCell(snail.pointer + 1);
    if (snail.killed || !next || snail.hitCounter <= 0 || field.colorBombs.ColorBombActivated()) {
        snail.moving = false;
        co_return;
    }
    // Hits during the wait set the timer anew, so a resting snail waits out the remainder first.
    if (!snail.moving && snail.damageTimer > 0) {
        WaitForItem(snail, snail.damageTimer);
        co_return;
    }
    if (!CanStep(*here, *next)) {
        co_await engine::Seconds(delay);
        // Closing also drops the stored hits, so the snail doesn't go on by itself when the way
        // opens.
        Close(snail);
        snail.moving = false;
        co_return;
    }

    bool last = next == snail.cells.back();
    float stepTime = last ? DrinkTime : GetRemoveItemDataDelay(GameItem::Snail);
    // Set before the first wait, so that Update claims the next cell as well as the present one
    // during the crawl.
    snail.additivePointer = snail.pointer + 1;
    snail.moving = true;
    co_await engine::Seconds(delay);
    snail.nextCellBlocked = false;
    ViewOf<SnailView>(snail).Crawl();
    co_await engine::Seconds(stepTime);

    --snail.hitCounter;
    ++snail.pointer;
    snail.additivePointer = SnailData::Nowhere;
    snail.cellData = next;
    if (last) {
        Collect(snail);
    } else if (snail.hitCounter <= 0 || field.colorBombs.ColorBombActivated()) {
        snail.moving = false;
    } else {
        // The crawl has used up stepTime already, so the next step waits only for the rest of the
        // interval.
        field.Run(Step(snail, StepInterval - stepTime));
    }
    // The snail has left this cell, so the item in it may fall now.
    if (here->itemData) field.gravity.StartFall(*here->itemData);
    field.calm.CheckWithDelay();
}

void Snails::Collect(SnailData& snail) {
    snail.moving = false;
    field.hits.Leave(snail, {.shownAfter = Leaving::ByItself});
    ViewOf<SnailView>(snail).DestroySnail();
    Level().progress.UpdateGoal(GameItem::Snail, ItemColor::None, 1, Tuning().chipFlyToGoalTime);
}

void Snails::UpdateSnails(float delay) {
    After(delay, [this] {
        ForEach([this](SnailData& snail) {
            if (!snail.moving) field.Run(Step(snail, 0));
        });
    });
}

void Snails::CheckAllSnailsForOpenCloseState(float delay) {
    After(delay, [this] {
        ForEach([this](SnailData& snail) {
            if (!snail.moving) CheckOpenCloseState(snail);
        });
    });
}

void Snails::CheckOpenCloseState(SnailData& snail) {
    CellData* here = snail.PathCell(snail.pointer);
    CellData* next = snail.PathCell(snail.pointer + 1);
    if (!next) return;
    // Stricter than CanStep: a way that is merely about to clear doesn't open the shell. The last
    // branch leaves the state alone in that case.
    if ((IsCellAvailableForSnail(*next) && !Data().GetWall(here, next)) || next->Holds(GameItem::Snail)) {
        if (!snail.nextCellBlocked) return;
        snail.nextCellBlocked = false;
        ViewOf<SnailView>(snail).SetOpenAnimation();
    } else if (!next->itemData) {
        if (next->Blocked() && !snail.nextCellBlocked) Close(snail);
    } else {
        // Another snail, or something that is just leaving or falling: the way may be free in a moment.
        const ItemData& item = *next->itemData;
        bool changing = next->IsCellBlockedBySnail() || item.killed || item.gravity.IsFall();
        if (!changing && !snail.nextCellBlocked) Close(snail);
    }
}

void Snails::Close(SnailData& snail) {
    // HitSnail ignores hits while this flag is set, so hitCounter stays at zero until the way
    // opens.
    snail.nextCellBlocked = true;
    snail.hitCounter = 0;
    ViewOf<SnailView>(snail).SetCloseAnimation();
}

} // namespace game

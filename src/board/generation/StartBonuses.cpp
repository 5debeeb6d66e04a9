/*
 * Holds queues of bonuses and turns them into items on random plain chips once the board is calm.
 * CheckForStartBonuses raises a flag and asks for a calm check; that check calls IsBusyOnCheck,
 * which schedules CreateStartBonuses and so the Place routine. While startBonusesInProcess is set,
 * the calm check goes no further, until Complete clears the flags and asks for a new one.
 */
#include "board/generation/StartBonuses.h"

#include <algorithm>

#include "board/GameField.h"

namespace game {

using engine::Seconds;

static constexpr float StackBonusesDogShowTime = 1.7f;
static constexpr float StackBonusesShowDelay = 0.5f;

bool StartBonuses::MayCome() const {
    return !Level().TutorialIsActive() && !placing && !(startBonuses.empty() && stackBonuses.empty());
}

void StartBonuses::CheckForStartBonuses() {
    if (showStartBonusesOnCheck || !MayCome()) return;
    startBonusesInProcess = showStartBonusesOnCheck = true;
    field.calm.CheckWithDelay(); // nothing may have moved that would ask for it
}

bool StartBonuses::IsBusyOnCheck() {
    // The flag is used up here, so one check starts the bonuses and the following ones merely
    // report that they are under way.
    if (std::exchange(showStartBonusesOnCheck, false)) CreateStartBonusesInvoke(0);
    return startBonusesInProcess;
}

void StartBonuses::CreateStartBonusesInvoke(float delay) {
    // A tutorial that began meanwhile needs the board; they come after the next move.
    startBonusesInProcess = placing || MayCome();
    if (!MayCome()) return;
    // With start bonuses in the queue the mascot comes later, in Place. For a streak alone and a
    // delay of 0 it shows at once and the bonuses follow after 1.7 seconds.
    if (startBonuses.empty() && !stackBonusesDogShowed && !GetCellsForBonuses().empty()) {
        After(delay, [this] { ShowWinStackDog(); });
        delay += StackBonusesDogShowTime;
    }
    After(delay, [this] { CreateStartBonuses(); });
}

void StartBonuses::CreateStartBonuses() {
    // Two scheduled calls may both arrive; the second finds placing set and leaves, or two
    // routines would draw on the same queues.
    if (std::exchange(placing, true)) return;
    startBonusesInProcess = true;
    showStartBonusesOnCheck = false;
    field.Run(Place());
}

void StartBonuses::ShowWinStackDog() {
    if (!std::exchange(stackBonusesDogShowed, true)) Level().ShowWinStackDog();
}

engine::Routine StartBonuses::Place() {
    constexpr float EndDelay = 1;
    CellList cells = GetCellsForBonuses();
    Data().random.Shuffle(cells);
    if (!cells.empty()) co_await CreateBonusesInCells(startBonuses, cells, true);
    // Both queues share one list of cells, from which used ones are removed. The streak's bonuses
    // come only if the first queue is empty and a cell is left; otherwise they stay queued.
    if (!cells.empty() && startBonuses.empty()) {
        if (startBonusCreated && !stackBonuses.empty() && !stackBonusesDogShowed) {
            co_await Seconds(StackBonusesShowDelay + 0.2f);
            ShowWinStackDog();
            co_await Seconds(0.2f + StackBonusesDogShowTime + StackBonusesShowDelay);
        }
        co_await CreateBonusesInCells(stackBonuses, cells, false);
    }
    // Longer than the 0.4 seconds after which Create puts in the item, so the last bonus is on the
    // board when Complete goes over the cells.
    co_await Seconds(EndDelay);
    Complete();
}

CellData* StartBonuses::CellApart(const CellList& cells) const {
    for (CellData* cell : cells) {
        bool apart = true;
        for (auto [dx, dy] : Steps) {
            CellData* other = Data().Neighbour(*cell, dx, dy);
            // A chosen cell has to be remembered, because its colour bomb appears only after the
            // effect and Holds can't find it yet.
            bool chosen = std::ranges::find(colorBombBonusesCreated, other) != colorBombBonusesCreated.end();
            apart &= !chosen && !(other && other->Holds(GameItem::ColorBomb));
        }
        if (apart) return cell;
    }
    return nullptr;
}

engine::Routine StartBonuses::CreateBonusesInCells(std::vector<GameItem>& queue, CellList& cells, bool isStartBonus) {
    auto isColorBomb = [](GameItem bonus) { return bonus == GameItem::ColorBomb; };
    // Colour bombs go first, while there are still many cells to choose from; the order within
    // each kind is kept.
    std::ranges::stable_partition(queue, isColorBomb);
    for (size_t left = queue.size(); left > 0 && !cells.empty(); --left) {
        auto bonus = queue.begin();
        CellData* cell = cells.front();
        if (isColorBomb(*bonus)) {
            if (CellData* apart = CellApart(cells)) {
                cell = apart;
                // If no cell is apart, another bonus goes ahead and the bomb waits. When only
                // bombs are left, the next one takes the first cell even beside another.
                colorBombBonusesCreated.push_back(cell);
            } else if (auto other = std::ranges::find_if_not(queue, isColorBomb); other != queue.end()) {
                bonus = other;
            }
        }
        if (isStartBonus)
            CreateStartBonus(*bonus, *cell);
        else
            CreateStackBonus(*bonus, *cell);
        startBonusCreated |= isStartBonus;
        queue.erase(bonus);
        std::erase(cells, cell);
        co_await Seconds(Tuning().createStartBonusDelay);
    }
}

CellList StartBonuses::GetCellsForBonuses() const {
    CellList cells;
    for (CellData& cell : Data().cellsData)
        if (CellIsValidForShuffle(&cell) && !cell.Holds(GameItem::Flask)) cells.push_back(&cell);
    return cells;
}

void StartBonuses::CreateStartBonus(GameItem bonus, CellData& cell) {
    PlaySound("r_m3_booster_match_snd");
    Create(bonus, cell);
}

void StartBonuses::CreateStackBonus(GameItem bonus, CellData& cell) {
    PlayAnySound("r_m3_final_blast_flying_lights_0{0}_snd", 4);
    PlayAnySound("r_m3_final_blast_booster_transformation_0{0}_snd", 4);
    Create(bonus, cell);
}

void StartBonuses::Create(GameItem bonus, CellData& cell) {
    constexpr float EffectTime = 0.4f;
    Views().CreateStartBonusEffect(cell);
    // The cell is captured by reference, so the board has to outlive the effect.
    After(EffectTime, [this, bonus, &cell] { field.hits.CreateItem(bonus, cell, true); });
}

void StartBonuses::Reset() {
    // What is queued stays, and so does the mark that the mascot was shown, which keeps it from
    // coming twice.
    colorBombBonusesCreated.clear();
    placing = startBonusCreated = startBonusesInProcess = showStartBonusesOnCheck = false;
}

void StartBonuses::Complete() {
    // The flags have to be down before the new check, or IsBusyOnCheck would hold it up again.
    Reset();
    for (CellData& cell : Data().cellsData)
        if (field.bonuses.AllowToActivateBonus(cell)) field.gravity.ResetMatchFinding(*cell.itemData);
    field.calm.CheckWithDelay();
}

} // namespace game

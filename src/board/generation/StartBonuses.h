#pragma once

#include "board/FieldRule.h"

namespace game {

// Puts the bonuses on the board that the player brought along, and those for a streak of won levels. They wait until
// the board is calm; colour bombs come first and apart from each other.
class StartBonuses : public FieldRule {
public:
    explicit StartBonuses(GameField& field) : FieldRule(field) {}

    void AddStartBooster(GameItem bonus) { startBonuses.push_back(bonus); }
    void AddStackBooster(GameItem bonus) { stackBonuses.push_back(bonus); }

    // Bonuses that are queued come at the next calm check.
    void CheckForStartBonuses();
    // They come after `delay`; for a streak alone its mascot is shown first.
    void CreateStartBonusesInvoke(float delay);
    void CreateStartBonuses();

    // The board waits for them; nothing else is decided then.
    bool startBonusesInProcess = false;
    bool IsBusyOnCheck();
    // Those that still wait stay queued.
    void Reset();

    // Plain chips in the order of the board: where a bonus may come.
    CellList GetCellsForBonuses() const;
    void CreateStartBonus(GameItem bonus, CellData& cell);
    void CreateStackBonus(GameItem bonus, CellData& cell);

private:
    bool MayCome() const;
    engine::Routine Place();
    engine::Routine CreateBonusesInCells(std::vector<GameItem>& queue, CellList& cells, bool isStartBonus);
    CellData* CellApart(const CellList& cells) const;
    void ShowWinStackDog();
    void Create(GameItem bonus, CellData& cell);
    void Complete();

    std::vector<GameItem> startBonuses;
    std::vector<GameItem> stackBonuses;
    CellList colorBombBonusesCreated;
    bool showStartBonusesOnCheck = false;
    bool placing = false;
    bool startBonusCreated = false;
    bool stackBonusesDogShowed = false;
};

} // namespace game

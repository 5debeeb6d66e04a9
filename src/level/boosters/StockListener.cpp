/*
 * Puts number, badge, plus, lock and pictures of a square into the state that its subclass passes
 * in.
 */
#include "level/boosters/StockListener.h"

namespace game {

void StockListener::ShowAmount(int amount, bool unlocked) {
    count->text = std::to_string(amount);
    countBadge->SetActive(unlocked && amount > 0);
    // Below zero counts as none: 1 in stock with 2 in flight gives -1 and the plus.
    plusIcon->SetActive(unlocked && amount <= 0);
}

void StockListener::ShowLock(bool unlocked, int opensAt) {
    lockIcon->SetActive(!unlocked);
    unlockLevel->text = std::to_string(opensAt);
    SetColored(unlocked);
}

void StockListener::SetColored(bool colored) {
    back->sprite = colored ? backColored : backGray;
    icon->sprite = colored ? iconColored : iconGray;
}

} // namespace game

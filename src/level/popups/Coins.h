#pragma once

namespace game {

bool HasCoins(int price);

// For who can't pay: opens the shop in place of the window that asks for coins, and the goose leaves with it. With
// `comeBack`, closing the shop leads back to that window.
void ShowBank(bool comeBack);

} // namespace game

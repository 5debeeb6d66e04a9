/*
 * Compares a price with the wallet and sends those who can't pay to the shop.
 */
#include "level/popups/Coins.h"

#include "foundation/dialogs/InfoWindow.h"
#include "foundation/events/Events.h"
#include "foundation/localization/LocalizationService.h"
#include "foundation/screens/Screens.h"
#include "playerdata/UserDataManager.h"

namespace game {

// Having exactly the price is enough.
bool HasCoins(int price) { return UserDataManager::UserData().wallet->moneyAmount >= price; }

void ShowBank(bool comeBack) {
    // Without a shop screen a message has to do, and the character stays.
    if (!Screens::Instance().GetScreen(ScreenType::Bank)) {
        InfoWindow::Instance().Show(Localize("Error"), Localize("NotEnoughCoins"));
        return;
    }
    Screens::Instance().ShowScreen(ScreenType::Bank, comeBack);
    UniversalEventBus::EventBus().Post(M3CharacterEvent(M3CharacterEventType::Hide));
}

} // namespace game

/*
 * Sells a start bonus before a level. Fill turns the index into texts, a play and a price;
 * BuyBonus checks the coins and sends the request; Bought marks the bonus as selected in
 * LevelHandover, which carries it to the level. A failure frees the button again and shows the
 * reason.
 */
#include "level/popups/BuyStartBonusPopup.h"

#include "foundation/events/Events.h"
#include "foundation/ports/AnalyticsPort.h"
#include "foundation/screens/Screens.h"
#include "level/GameController.h"
#include "level/LevelHandover.h"
#include "level/popups/Coins.h"
#include "playerdata/apicore/PriceUtils.h"
#include "playerdata/apicore/api/APIPaths.h"
#include "playerdata/requests/Ask.h"

namespace game {

static const engine::Register<BuyStartBonusPopup> known;

void BuyStartBonusPopup::Fill(const BuyStartBonusData& data) {
    startBonusIndex = data.index;
    // The text keys count from 1, the index from 0: index 0 reads "StartBonusPack1Header".
    std::string key = "StartBonusPack" + std::to_string(startBonusIndex + 1);
    pack->Show(startBonusIndex, key + "Header", key + "Desc", PriceUtils::GetStartBonusPrice(startBonusIndex));
    // Has to follow pack->Show, which switches the button on. If the popup is opened again during
    // a purchase, the button stays off.
    pack->SetBuying(buyInProcess);
    // Only with a level behind the popup is the character called.
    if (GameController::Instance()) UniversalEventBus::EventBus().Post(M3CharacterEvent(M3CharacterEventType::Show));
}

void BuyStartBonusPopup::SetBuying(bool buying) {
    buyInProcess = buying;
    pack->SetBuying(buying);
}

void BuyStartBonusPopup::BuyBonus() {
    if (buyInProcess) return;
    // Comes before SetBuying, so the way to the shop leaves no purchase marked as open.
    if (!HasCoins(PriceUtils::GetStartBonusPrice(startBonusIndex))) return ShowBank(true);
    SetBuying(true);
    Ask<APIBuyBoostersMessage>(
        {APIPaths::BUY_START_BONUS, {{"start_bonus_index", startBonusIndex}}}, *this, [this](const auto&) { Bought(); },
        [this](const APIReply& reply) {
            SetBuying(false);
            ShowFailure(reply);
        });
}

void BuyStartBonusPopup::Bought() {
    SetBuying(false);
    // Here the index stays as it is, counted from 0, unlike in the text keys.
    AnalyticsPort::Instance().buyForGold("startBooster" + std::to_string(startBonusIndex));
    LevelHandover::Instance().SetStartBoosterSelected(startBonusIndex, true);
    // Who has closed it meanwhile stays where they are.
    if (IsShow()) Screens::Instance().ShowScreen(ScreenType::PlayMeta, false);
}

} // namespace game

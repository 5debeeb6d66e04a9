/*
 * Sells a pack of boosters during a level. Fill keeps the booster type and sets up the pack,
 * BuyBooster checks the coins and sends the request, and Bought counts the pack and returns to the
 * level. The flag buyInProcess, set through SetBuying together with the button, keeps a second
 * request from starting while one is open.
 */
#include "level/popups/BuyBoosterPopup.h"

#include "foundation/ports/AnalyticsPort.h"
#include "foundation/screens/Screens.h"
#include "level/popups/Coins.h"
#include "playerdata/UserDataManager.h"
#include "playerdata/apicore/PriceUtils.h"
#include "playerdata/apicore/api/APIPaths.h"
#include "playerdata/apicore/api/ShopReplies.h"
#include "playerdata/requests/Ask.h"

namespace game {

static const engine::Register<BuyBoosterPopup> known;

// Its texts begin with this.
static std::string TextKey(BoosterType type) {
    // The two lines get a suffix: Hammer leads to "HammerTitle", HorizontalLine to
    // "HorizontalLineBoosterTitle".
    bool isLine = type == BoosterType::HorizontalLine || type == BoosterType::VerticalLine;
    return std::string(engine::EnumName(type)) + (isLine ? "Booster" : "");
}

void BuyBoosterPopup::Fill(const BuyBoosterData& data) {
    boosterType = data.booster;
    std::string key = TextKey(boosterType);
    // The enum's value doubles as the index of the little play, so the order of the plays has to
    // follow BoosterType.
    pack->Show(static_cast<size_t>(boosterType), key + "Title", key + "BuyHint",
               PriceUtils::GetBoosterPrice(boosterType));
    // The pack has already freed its button; this clears buyInProcess too, which a failed purchase
    // leaves set.
    SetBuying(false);
}

void BuyBoosterPopup::SetBuying(bool buying) {
    buyInProcess = buying;
    pack->SetBuying(buying);
}

void BuyBoosterPopup::BuyBooster() {
    if (buyInProcess) return;
    if (!HasCoins(PriceUtils::GetBoosterPrice(boosterType))) return ShowBank(true);
    SetBuying(true);
    Ask<APIBuyBoostersMessage>({APIPaths::BUY_BOOSTER, {{"booster", static_cast<int>(boosterType)}}}, *this,
                               [this](const auto&) { Bought(); });
}

void BuyBoosterPopup::Bought() {
    AnalyticsPort::Instance().buyForGold(engine::EnumName(boosterType));
    // Counts boosters, not purchases: each pack adds boostersInPack.
    GameCounters& counters = UserDataManager::Instance().gameCounters;
    (boosterType == BoosterType::Hand ? counters.buyHand : counters.buyHammer) += PriceUtils::boostersInPack;
    SetBuying(false);
    if (IsShow()) Screens::Instance().ShowScreen(ScreenType::MainGame, true);
}

} // namespace game

#pragma once

#include "engine/text/Text.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Image.h"
#include "playerdata/UserDataUpdateListener.h"
#include "playerdata/apicore/RewardData.h"

namespace game {

// The offer of the golden pass: its price, the purchase and the ticket that flies up afterwards. Whoever sees the offer
// has seen what the season pass is about; from then on levels bring wands.
class SeasonPassPurchaseController : public UserDataUpdateListener {
public:
    // Only the very first pass is sold at this price.
    static constexpr const char* firstSeasonPassItemId = "seasonpass1";
    static constexpr const char* otherSeasonPassItemId = "seasonpass2";

    void BuySeasonPass();
    void UserDataUpdated(const UserData& userData) override;

    void Start();
    void OnEnable();

    template <class V> static void Fields(V& v) {
        v("priceText", &SeasonPassPurchaseController::priceText);
        v("buyEffectOverlay", &SeasonPassPurchaseController::buyEffectOverlay);
        v("goldenTicketBuyEffect", &SeasonPassPurchaseController::goldenTicketBuyEffect);
    }
    template <class V> static void Operations(V& v) {
        v("BuySeasonPass", &SeasonPassPurchaseController::BuySeasonPass);
    }

private:
    void ShowPrice();
    engine::Routine TellTutorialWatched();
    engine::Routine Celebrate();
    void ShowBuyEffect();
    void HideBuyEffect();
    void Darken(float to);

    engine::Ref<engine::Text> priceText; // its parent is the button
    engine::Ref<engine::Image> buyEffectOverlay;
    engine::Ref<engine::Object> goldenTicketBuyEffect;
    engine::Ref<engine::Job> celebration;
};

// What a player gets who buys the golden pass and reaches its end: so much of each of these.
class GoldenPassContents : public engine::Component {
public:
    void Start();

    template <class V> static void Fields(V& v) { v("goods", &GoldenPassContents::goods); }

private:
    std::vector<RewardType> goods;
};

} // namespace game

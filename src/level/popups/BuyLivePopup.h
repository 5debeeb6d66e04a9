#pragma once

#include "engine/text/Text.h"
#include "engine/ui/widgets/Button.h"
#include "foundation/screens/ScreenBase.h"

namespace game {

// Fills up the player's lives for coins. The goose holds a balloon for each life that is left, and gaps for the others.
class BuyLivePopup : public ScreenBase {
public:
    void Show() override;
    void Close();
    void BuyLives();
    // In milliseconds, for who knows when the next life comes.
    void UpdateText(int64_t timeLeftLong);

    template <class V> static void Fields(V& v) {
        ScreenBase::Fields(v);
        v("timerText", &BuyLivePopup::timerText);
        v("timer", &BuyLivePopup::timer);
        v("priceText", &BuyLivePopup::priceText);
        v("buyButton", &BuyLivePopup::buyButton);
        v("lives", &BuyLivePopup::lives);
        v("gaps", &BuyLivePopup::gaps);
    }
    template <class V> static void Operations(V& v) {
        v("Close", &BuyLivePopup::Close);
        v("BuyLives", &BuyLivePopup::BuyLives);
    }

private:
    void ShowLives();
    void SetBuying(bool buying);
    engine::Routine FillGaps();

    engine::Ref<engine::Text> timerText;
    engine::Ref<engine::Object> timer;
    engine::Ref<engine::Text> priceText;
    engine::Ref<engine::Button> buyButton;
    std::vector<engine::Ref<engine::Object>> lives;
    std::vector<engine::Ref<engine::Object>> gaps;
    bool buyInProcess = false;
    bool full = false; // there is nothing to sell
};

} // namespace game

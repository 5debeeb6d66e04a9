#pragma once

#include "foundation/screens/ScreenArgument.h"
#include "level/popups/PackOnSale.h"
#include "playerdata/apicore/api/ShopReplies.h"

namespace game {

struct BuyStartBonusData {
    static constexpr ScreenType screen = ScreenType::BuyStartBonus;
    int index = 0; // a line, a bomb, a colour bomb
};

// Sells a start bonus. What was bought is chosen for the coming level, and the player is back before it.
class BuyStartBonusPopup : public ScreenWith<BuyStartBonusData> {
public:
    void Fill(const BuyStartBonusData& data) override;
    void BuyBonus();

    template <class V> static void Fields(V& v) {
        ScreenBase::Fields(v);
        v("pack", &BuyStartBonusPopup::pack);
    }
    template <class V> static void Operations(V& v) { v("BuyBonus", &BuyStartBonusPopup::BuyBonus); }

private:
    void SetBuying(bool buying);
    void Bought();

    engine::Ref<PackOnSale> pack;
    int startBonusIndex = 0;
    bool buyInProcess = false;
};

} // namespace game

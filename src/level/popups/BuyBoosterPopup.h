#pragma once

#include "foundation/screens/ScreenArgument.h"
#include "level/popups/PackOnSale.h"
#include "playerdata/apicore/player/UserBoosters.h"

namespace game {

struct BuyBoosterData {
    static constexpr ScreenType screen = ScreenType::BuyBooster;
    BoosterType booster = BoosterType::Hammer;
};

// Sells a booster in the middle of a level, which then goes on.
class BuyBoosterPopup : public ScreenWith<BuyBoosterData> {
public:
    void Fill(const BuyBoosterData& data) override;
    void BuyBooster();

    template <class V> static void Fields(V& v) {
        ScreenBase::Fields(v);
        v("pack", &BuyBoosterPopup::pack);
    }
    template <class V> static void Operations(V& v) { v("BuyBooster", &BuyBoosterPopup::BuyBooster); }

private:
    void SetBuying(bool buying);
    void Bought();

    engine::Ref<PackOnSale> pack;
    BoosterType boosterType = BoosterType::Hammer;
    bool buyInProcess = false; // after a failure until it is opened again
};

} // namespace game

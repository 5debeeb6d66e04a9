#pragma once

#include "commerce/bank/BankItemUI.h"

namespace game {

// Turns the bank's third pack into the slot of an offer for as long as one runs that asks for it.
class BankItemStateChanger : public engine::Component {
public:
    void Start();

    template <class V> static void Fields(V& v) {
        v("bankItem", &BankItemStateChanger::bankItem);
        v("generalSlot", &BankItemStateChanger::generalSlot);
        v("offerSlot", &BankItemStateChanger::offerSlot);
        v("previousPrice", &BankItemStateChanger::previousPrice);
    }

private:
    void ShowState();

    engine::Ref<BankItemUI> bankItem;
    engine::Ref<engine::Object> generalSlot;
    engine::Ref<engine::Object> offerSlot;
    engine::Ref<StorePriceText> previousPrice;
};

} // namespace game

#pragma once

#include "engine/text/Text.h"
#include "engine/ui/widgets/Button.h"

namespace game {

// What a popup sells, three at a time: its name, what it does, shown on a little board, and the price on the button.
class PackOnSale : public engine::Component {
public:
    // `index` picks the little play.
    void Show(size_t index, const std::string& headerKey, const std::string& descriptionKey, int price);
    // The button rests while a purchase is under way.
    void SetBuying(bool buying) { buyButton->interactable = !buying; }

    template <class V> static void Fields(V& v) {
        v("header", &PackOnSale::header);
        v("description", &PackOnSale::description);
        v("priceText", &PackOnSale::priceText);
        v("buyButton", &PackOnSale::buyButton);
        v("plays", &PackOnSale::plays);
    }

private:
    engine::Ref<engine::Text> header;
    engine::Ref<engine::Text> description;
    engine::Ref<engine::Text> priceText;
    engine::Ref<engine::Button> buyButton;
    std::vector<engine::Ref<engine::Object>> plays;
};

} // namespace game

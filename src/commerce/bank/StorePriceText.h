#pragma once

#include "engine/text/Text.h"

namespace game {

// What a product costs in the store, as soon as the store says it.
class StorePriceText : public engine::Component {
public:
    void SetProduct(std::string id);

    void Start();

    template <class V> static void Fields(V& v) { v("productId", &StorePriceText::productId); }

private:
    void ShowPrice();

    std::string productId;
};

} // namespace game

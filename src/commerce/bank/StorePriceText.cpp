/*
 * Writes the price again when the product changes and when the store connects, since the text may
 * stand here before the store is ready.
 */
#include "commerce/bank/StorePriceText.h"

#include "foundation/ports/StorePort.h"

namespace game {

static const engine::Register<StorePriceText> known;

void StorePriceText::SetProduct(std::string id) {
    productId = std::move(id);
    ShowPrice();
}

void StorePriceText::Start() {
    StorePort::Instance().connected.Connect(*this, [this] { ShowPrice(); });
    ShowPrice();
}

void StorePriceText::ShowPrice() { Get<engine::Text>()->text = StorePort::Instance().priceText(productId); }

} // namespace game

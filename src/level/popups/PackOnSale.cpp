/*
 * Fills the shared display of a pack for the popups that sell one.
 */
#include "level/popups/PackOnSale.h"

#include "foundation/format/StringExtend.h"
#include "foundation/localization/LocalizationService.h"

namespace game {

static const engine::Register<PackOnSale> known;

void PackOnSale::Show(size_t index, const std::string& headerKey, const std::string& descriptionKey, int price) {
    Say(*header, headerKey);
    Say(*description, descriptionKey);
    priceText->text = StringExtend::FormatThousands(price);
    // Exactly one play runs; an index past the end leaves all of them off.
    for (size_t i = 0; i < plays.size(); ++i) plays[i]->SetActive(i == index);
    // A caller still buying must call SetBuying(true) afterwards.
    SetBuying(false);
}

} // namespace game

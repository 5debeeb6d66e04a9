#pragma once

#include <string>
#include <vector>

#include "engine/fields/Values.h"

namespace game {

struct SpecialOfferItem {
    std::string id;
    int duration = 0;
    std::string icon;
    std::string packId;

    template <class V> static void Fields(V& v) {
        v("id", &SpecialOfferItem::id).Xml("Id");
        v("duration", &SpecialOfferItem::duration).Xml("Duration");
        v("icon", &SpecialOfferItem::icon).Xml("Icon");
        v("packId", &SpecialOfferItem::packId).Xml("PackId");
    }
};

// The special offers of earlier versions. Servers may still hold such files; no rule reads them.
struct SpecialOfferData {
    static constexpr const char* rootName = "SpecialOfferData";
    std::vector<SpecialOfferItem> items;

    template <class V> static void Fields(V& v) { v("items", &SpecialOfferData::items).Xml("Item"); }
};

} // namespace game

DESCRIBED_ELSEWHERE(game::SpecialOfferItem)
DESCRIBED_ELSEWHERE(game::SpecialOfferData)

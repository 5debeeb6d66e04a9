#pragma once

#include "playerdata/apicore/RewardData.h"

namespace game {

struct BankDataItem {
    std::string itemId; // the store's product id
    std::string title;
    std::string icon;
    bool special = false; // sold elsewhere than in the bank's own list
    bool bestPrice = false;
    bool mostPopular = false;
    std::vector<RewardData> rewards;

    template <class V> static void Fields(V& v) {
        v("itemId", &BankDataItem::itemId).Xml("Id");
        v("title", &BankDataItem::title).Xml("Title");
        v("icon", &BankDataItem::icon).Xml("Icon");
        v("special", &BankDataItem::special).Xml("Special");
        v("bestPrice", &BankDataItem::bestPrice).Xml("BestPrice");
        v("mostPopular", &BankDataItem::mostPopular).Xml("MostPopular");
        v("rewards", &BankDataItem::rewards).Xml("Reward");
    }
};

// Everything that is sold for real money outside the offers ("bankData").
struct BankData {
    static constexpr const char* rootName = "BankData";
    std::vector<BankDataItem> items;

    template <class V> static void Fields(V& v) { v("items", &BankData::items).Xml("Item"); }
};

} // namespace game

DESCRIBED_ELSEWHERE(game::BankDataItem)
DESCRIBED_ELSEWHERE(game::BankData)

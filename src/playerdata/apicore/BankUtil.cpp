/*
 * Finds bank products in the loaded bankData, and their prices in a table built into the code. The
 * three price getters share FindPrice and each picks one field of the entry it returns. The two
 * sources are independent: a product can have a price here without being in the bank's list, and
 * the other way round.
 */
#include "playerdata/apicore/BankUtil.h"

#include <algorithm>

#include "playerdata/apicore/FindRecord.h"
#include "playerdata/apicore/XMLUtil.h"

namespace game {

namespace {

// A platform that doesn't sell a product keeps the price of an unknown one.
struct Price {
    // Empty only in the default entry that stands for unknown products; in the table it views a
    // string literal, which lives as long as the program.
    std::string_view itemId;
    float item = 0;
    int ok = 100;
    int votes = 100;
};

// Values left out of a row keep the defaults of Price: "noads" has 79 for ok but 100 for votes,
// and "HelpPack_1" has 100 for both. Ids are matched exactly, including case, so "specialOffer1"
// yields 9.99, 100 and 100, while "specialoffer1" yields 0, 149 and 21.
constexpr Price prices[] = {
    {"crystalspack1", 1.99f, 19, 3},
    {"crystalspack2", 5.99f, 99, 14},
    {"crystalspack3", 11.99f, 199, 28},
    {"crystalspack4", 23.99f, 369, 52},
    {"crystalspack5", 47.99f, 729, 104},
    {"crystalspack6", 89.99f, 1299, 185},
    {"moneypack1", 2.99f, 39, 7},
    {"moneypack2", 7.99f, 139, 19},
    {"moneypack3", 18.99f, 299, 42},
    {"moneypack4", 37.99f, 539, 77},
    {"moneypack5", 64.99f, 959, 137},
    {"moneypack6", 119.99f, 1599, 228},
    {"moneyeventpack1", 2.99f, 49, 7},
    {"moneyeventpack2", 4.99f, 99, 14},
    {"moneyeventpack3", 7.99f, 139, 20},
    {"moneyeventpack4", 14.99f, 199, 28},
    {"moneyeventpack5", 19.99f, 289, 41},
    {"moneyeventpack6", 29.99f, 499, 71},
    {"moneyeventpack7", 49.99f, 799, 114},
    {"moneyeventpack8", 99.99f, 1499, 214},
    {"starterpack", 1.99f, 19, 14},
    {"noads", 4.99f, 79},
    {"seasonpass1", 3.99f, 69, 9},
    {"seasonpass2", 9.99f, 249, 35},
    // The stores spell this one differently.
    {"specialOffer1", 9.99f},
    {.itemId = "specialoffer1", .ok = 149, .votes = 21},
    {"onetimeoffer", 1.99f},
    {"HelpPack_1", 3.99f},
    {"offerstartpack1", 4.99f},
    {"offerstartpack21", 1.99f},
    {"offerstartpack22", 3.99f},
    {"offerstartpack3", 2.99f},
    {"offerstartpack41", 1.49f},
    {"offerstartpack42", 2.99f},
    {"offerstartpack5", 1.99f},
    {"offerstartpack61", 1.99f},
    {"offerstartpack62", 0.99f},
    {"offergoldpack11", 2.99f},
    {"offergoldpack12", 5.99f},
    {"offergoldpack21", 5.99f},
    {"offergoldpack22", 11.99f},
    {"offergoldpack31", 11.99f},
    {"offergoldpack32", 23.99f},
    {"offergoldpack41", 23.99f},
    {"offergoldpack42", 44.99f},
    {"offeritempack11", 1.49f},
    {"offeritempack12", 3.99f},
    {"offeritempack21", 3.99f},
    {"offeritempack22", 9.99f},
    {"offeritempack31", 9.49f},
    {"offeritempack32", 18.99f},
    {"offeritempack41", 18.99f},
    {"offeritempack42", 59.99f},
};

const Price& FindPrice(std::string_view itemId) {
    // Static, because a reference to it is returned and must outlive the call.
    static constexpr Price unknown;
    // A linear search that stops at the first match, so a second row with the same id would have
    // no effect.
    auto found = std::ranges::find(prices, itemId, &Price::itemId);
    return found == std::end(prices) ? unknown : *found;
}

} // namespace

const BankDataItem* BankUtil::GetBankItem(std::string_view itemId) {
    const auto& items = XMLUtil::LoadXmlData<BankData>("bankData").items;
    // The caller gets a pointer to the entry itself, which it must not delete.
    return FindRecord(items, itemId, &BankDataItem::itemId);
}

float BankUtil::GetItemPrice(std::string_view itemId) { return FindPrice(itemId).item; }
int BankUtil::GetOKPrice(std::string_view itemId) { return FindPrice(itemId).ok; }
int BankUtil::GetVotesPrice(std::string_view itemId) { return FindPrice(itemId).votes; }

} // namespace game

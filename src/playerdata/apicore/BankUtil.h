#pragma once

#include "playerdata/apicore/files/BankData.h"

namespace game {

// The packs of the bank and what they cost. The player sees the store's own prices; these are the ones that payments
// are recorded with and that two of the web platforms charge.
class BankUtil {
public:
    // Null for a product that the bank doesn't sell.
    static const BankDataItem* GetBankItem(std::string_view itemId);

    static float GetItemPrice(std::string_view itemId); // 0 for an unknown product
    static int GetOKPrice(std::string_view itemId);     // 100 for an unknown product
    static int GetVotesPrice(std::string_view itemId);  // 100 for an unknown product

    // The product belongs to an offer, not to the bank.
    static bool IsOfferPayment(std::string_view productID) { return productID.find("offer") != std::string_view::npos; }
};

} // namespace game

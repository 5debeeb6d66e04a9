#pragma once

#include "playerdata/apicore/files/OffersData.h"

namespace game {

// Decides which offers a player may get. An offer that qualifies is either ready to start or waits for a trigger;
// a started one runs until its time is over or every slot is bought, and may come back later.
class OffersUtil {
public:
    static const std::vector<Offer>& GetAllOffers();
    static const Offer* GetOfferData(std::string_view offerId);

    // The player's own record of an offer, the latest where there are several; null where there is none.
    static UserOffer* FindUserOffer(UserData& player, std::string_view offerId);

    // Where a product is sold. When several offers sell it, the last one in the file counts.
    struct Slot {
        std::string offerId;
        int slot = 0;
    };
    static Slot GetOfferSlotByProductID(std::string_view productID);

    // The order in its group of the offer started last; 0 when the group has none.
    static int GetLastStartedGroupOffer(const UserData& player, int group);

    // The next four look at the started offers of a group, then at those with an id, then at those of a type. A group
    // of 0, an empty id and no type are passed over. Times are milliseconds since the offer started, 0 for never.
    static int64_t TimeSinceOfferStarted(const UserData& player, int group, std::string_view offerID,
                                         std::optional<OfferType> type = {});
    static int64_t TimeSinceOfferBought(const UserData& player, int group, std::string_view offerID);
    static bool IsOfferNeverStarted(const UserData& player, int group, std::string_view offerID,
                                    std::optional<OfferType> type = {});
    static bool IsOfferActive(const UserData& player, int group, std::string_view offerID,
                              std::optional<OfferType> type = {});

    static bool IsAllSlotsWasBought(const std::vector<SpecialOfferSlotState>& slots);
    static bool IsAnySlotsWasBought(const std::vector<SpecialOfferSlotState>& slots);

    static bool OfferConditionsChecker(const UserData& player, const offers::Conditions& conditions);

    struct Update {
        std::vector<Offer> readyToStartOffers;
        std::vector<Offer> pendingOffers; // waiting for a trigger
    };
    // Ends what is over and lists what the player may get now.
    static Update UpdateOffersData(UserData& player);
};

} // namespace game

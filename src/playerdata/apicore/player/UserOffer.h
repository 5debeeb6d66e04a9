#pragma once

#include <cstdint>

#include "engine/fields/Values.h"

namespace game {

ENUM(OfferType, None = -1, NoAds, GoldPack, StartPack, ItemPack, HelpPack, OneTime)
ENUM(SpecialOfferState, Pending, Active, Ended)
ENUM(SpecialOfferSlotState, Available, Bought)

// One personal offer that was started for the player, with the packs that can still be bought.
struct UserOffer {
    int id = 0;
    int userDataId = 0;
    std::string offerId;
    int64_t startTime = 0;
    int64_t endTime = 0;
    int offerGroup = 0;
    int offerOrder = 0;
    std::string type; // the name of its OfferType
    bool lastChanceUsed = false;
    std::string slotsState; // a JSON list, one SpecialOfferSlotState a pack
    SpecialOfferState state = SpecialOfferState::Pending;

    // An offer that has its slots keeps them.
    void CreateSlots(int slotsCount);
    std::vector<SpecialOfferSlotState> GetSlotsStates() const;
    void SetSlotStates(const std::vector<SpecialOfferSlotState>& list);

    UserOffer Copy() const;

    template <class V> static void Fields(V& v) {
        v("Id", &UserOffer::id);
        v("UserDataId", &UserOffer::userDataId);
        v("OfferId", &UserOffer::offerId);
        v("StartTime", &UserOffer::startTime);
        v("EndTime", &UserOffer::endTime);
        v("OfferGroup", &UserOffer::offerGroup);
        v("OfferOrder", &UserOffer::offerOrder);
        v("Type", &UserOffer::type);
        v("LastChanceUsed", &UserOffer::lastChanceUsed);
        v("SlotsState", &UserOffer::slotsState);
        v("State", &UserOffer::state);
    }
};

} // namespace game

DESCRIBED_ELSEWHERE(game::UserOffer)

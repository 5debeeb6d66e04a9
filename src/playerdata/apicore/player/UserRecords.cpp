/*
 * Holds the method bodies of the small player records: copying them for another account, picking a
 * counter by type or index, and turning lists into JSON text and back. The lists live in the
 * records as text, so a getter parses on each call and a setter replaces the whole text.
 * UserData::Copy gathers most of these copies, and UserData::DropUnreadable calls several of the
 * getters to find text that can't be parsed.
 */
#include "playerdata/apicore/player/JsonInText.h"
#include "playerdata/apicore/player/UserBoosters.h"
#include "playerdata/apicore/player/UserChestLevels.h"
#include "playerdata/apicore/player/UserCupsData.h"
#include "playerdata/apicore/player/UserDailyBonus.h"
#include "playerdata/apicore/player/UserFortuneWheel.h"
#include "playerdata/apicore/player/UserLive.h"
#include "playerdata/apicore/player/UserMetaGameData.h"
#include "playerdata/apicore/player/UserOffer.h"
#include "playerdata/apicore/player/UserPaymentData.h"
#include "playerdata/apicore/player/UserSeasonPass.h"
#include "playerdata/apicore/player/UserSettings.h"
#include "playerdata/apicore/player/UserStat.h"
#include "playerdata/apicore/player/UserWallet.h"

namespace game {

using engine::WriteJson;

// The ids belong to the server's own rows and never travel with a copy.
template <class Record> static Record WithoutIds(Record record) {
    // The record came in by value, so the one being copied keeps its ids. Any type passed here
    // needs both members.
    record.id = record.userDataId = 0;
    return record;
}

UserSettings UserSettings::Copy() const { return WithoutIds(*this); }
UserMetaGameData UserMetaGameData::Copy() const { return WithoutIds(*this); }
UserCupsData UserCupsData::Copy() const { return WithoutIds(*this); }
UserFortuneWheel UserFortuneWheel::Copy() const { return WithoutIds(*this); }
UserDailyBonus UserDailyBonus::Copy() const { return WithoutIds(*this); }
UserLive UserLive::Copy() const { return WithoutIds(*this); }
UserSeasonPass UserSeasonPass::Copy() const { return WithoutIds(*this); }
UserOffer UserOffer::Copy() const { return WithoutIds(*this); }

// Names the one field that travels; the crystals and the ids fall back to their defaults.
UserWallet UserWallet::Copy() const { return {.moneyAmount = moneyAmount}; }

UserBoosters UserBoosters::Copy() const {
    UserBoosters copy = WithoutIds(*this);
    // The win streak belongs to the player who earned it, while the booster amounts and end times
    // go along.
    copy.winStack = copy.lastWinStack = 0;
    return copy;
}

UserStat UserStat::Copy() const {
    // Fields that aren't named here take their defaults. Designated initializers must follow the
    // order of declaration, so moving members in UserStat means reordering this list.
    return {.firstEnterTime = firstEnterTime,
            .lastEnterTime = lastEnterTime,
            .sessionsAmount = sessionsAmount,
            .eventsLostStat = eventsLostStat};
}

UserPaymentData UserPaymentData::Copy() const {
    // Without the order id and the item id, the copy tells when and how much was paid, but not for
    // what.
    return {.paymentTime = paymentTime, .paymentAmount = paymentAmount, .purchaseToken = purchaseToken};
}

UserChestLevels UserChestLevels::Copy() const {
    UserChestLevels copy = WithoutIds(*this);
    // The level, the keys, the state and any waiting reward are kept; this mark starts again from
    // 0.
    copy.lastMaxGroup = 0;
    return copy;
}

std::string UserWallet::ToString() const {
    return "Id: " + std::to_string(id) + " money: " + std::to_string(moneyAmount) +
           " crys: " + std::to_string(crystalsAmount) + " user id: " + std::to_string(userDataId);
}

// Points into this record, so the caller reads and changes the amount through it, and the pointer
// lives no longer than the record. Types without a counter here give nullptr, which has to be
// checked before use.
int* UserBoosters::AmountOf(BoosterType type) {
    switch (type) {
        case BoosterType::Hammer:
            return &hammerBooster;
        case BoosterType::Hand:
            return &handBooster;
        case BoosterType::HorizontalLine:
            return &horizontalLineBooster;
        case BoosterType::VerticalLine:
            return &verticalLineBooster;
        default:
            return nullptr;
    }
}

int* UserBoosters::StartBonusAmount(int index) {
    // The table holds addresses within this object and is therefore built on each call. Index 0
    // means startBonuses1Amount and 2 means startBonuses3Amount; -1 or 3 gives nullptr.
    int* amounts[] = {&startBonuses1Amount, &startBonuses2Amount, &startBonuses3Amount};
    return index >= 0 && index < 3 ? amounts[index] : nullptr;
}

// Follows the same index rule as StartBonusAmount, but leads to the end times.
int64_t* UserBoosters::EndlessTimeEnd(int index) {
    int64_t* times[] = {&endlessStartBooster1EndTime, &endlessStartBooster2EndTime, &endlessStartBooster3EndTime};
    return index >= 0 && index < 3 ? times[index] : nullptr;
}

// Returns a fresh list, so a newly taken step counts once the list goes back through
// SetTakenRewardsList.
std::vector<int> UserCupsData::GetTakenRewardsList() const {
    return FromJsonText<std::vector<int>>(takenRewards, "TakenRewards");
}
void UserCupsData::SetTakenRewardsList(const std::vector<int>& list) { takenRewards = WriteJson(list); }

std::map<std::string, int> UserStat::GetEventsLostStat() const {
    return FromJsonText<std::map<std::string, int>>(eventsLostStat, "EventsLostStat");
}
void UserStat::SetGetEventsLostStat(const std::map<std::string, int>& lost) { eventsLostStat = WriteJson(lost); }

// Free and paid rewards are kept in separate texts, so taking step 3 of one track says nothing
// about step 3 of the other.
std::vector<int> UserSeasonPass::GetTakenFreeRewardsList() const {
    return FromJsonText<std::vector<int>>(takenFreeRewards, "TakenFreeRewards");
}
std::vector<int> UserSeasonPass::GetTakenPaidRewardsList() const {
    return FromJsonText<std::vector<int>>(takenPaidRewards, "TakenPaidRewards");
}
void UserSeasonPass::SetTakenFreeRewardsList(const std::vector<int>& list) { takenFreeRewards = WriteJson(list); }
void UserSeasonPass::SetTakenPaidRewardsList(const std::vector<int>& list) { takenPaidRewards = WriteJson(list); }

void UserOffer::CreateSlots(int slotsCount) {
    if (!slotsState.empty()) return;
    // Exactly 2 gives two slots; any other count, such as 0, 1 or 3, gives one. The parentheses
    // matter: braces would make a list of the two values instead of a size and a fill value.
    SetSlotStates(std::vector(slotsCount == 2 ? 2 : 1, SpecialOfferSlotState::Available));
}
std::vector<SpecialOfferSlotState> UserOffer::GetSlotsStates() const {
    return FromJsonText<std::vector<SpecialOfferSlotState>>(slotsState, "SlotsState");
}
void UserOffer::SetSlotStates(const std::vector<SpecialOfferSlotState>& list) { slotsState = WriteJson(list); }

ChestsRewardsData UserChestLevels::GetChestsRewards() const {
    return FromJsonText<ChestsRewardsData>(chestsRewards, "ChestsRewards");
}
void UserChestLevels::SetChestsRewards(const std::vector<RewardData>& chest1Reward,
                                       const std::vector<RewardData>& chest2Reward,
                                       const std::vector<RewardData>& chest3Reward) {
    // The lists are matched to the members by position. All three have the same type, so
    // reordering the members of ChestsRewardsData would swap chests without a compile error.
    chestsRewards = WriteJson(ChestsRewardsData{chest1Reward, chest2Reward, chest3Reward});
}

std::optional<std::vector<RewardData>> UserChestLevels::GetRewardForGiven() const {
    // Empty text is the sign that no reward waits, and it must be caught before parsing.
    // RewardTakeAvailable comes through here too, so asking it parses the whole list.
    if (rewardForGiven.empty()) return std::nullopt;
    return engine::ReadJson<std::vector<RewardData>>(rewardForGiven, "RewardForGiven");
}
void UserChestLevels::SetRewardForGiven(const std::vector<RewardData>& rewards) { rewardForGiven = WriteJson(rewards); }

int UserChestLevels::GetNextChestIndex() const {
    // 4 to 7 keys give chest 1 and 8 to 14 give chest 2, so 7 keys lead to 1 and 8 to 2. Fewer
    // than 4 or more than 14 give 0.
    if (keysAmount < 4 || keysAmount > 14) return 0;
    return keysAmount < 8 ? 1 : 2;
}

} // namespace game

#pragma once

#include <optional>

#include "playerdata/apicore/player/UserBoosters.h"
#include "playerdata/apicore/player/UserCupsData.h"
#include "playerdata/apicore/player/UserDailyBonus.h"
#include "playerdata/apicore/player/UserEventData.h"
#include "playerdata/apicore/player/UserEvents.h"
#include "playerdata/apicore/player/UserFortuneWheel.h"
#include "playerdata/apicore/player/UserMetaGameData.h"
#include "playerdata/apicore/player/UserMoneyEventData.h"
#include "playerdata/apicore/player/UserOffer.h"
#include "playerdata/apicore/player/UserPaymentData.h"
#include "playerdata/apicore/player/UserSeasonPass.h"
#include "playerdata/apicore/player/UserSettings.h"
#include "playerdata/apicore/player/UserStat.h"
#include "playerdata/apicore/player/UserWallet.h"

namespace game {

// The whole saved state of one player: stored on the device, exchanged with the server, changed by the rules.
// A new record is a brand-new player. A text can leave any sub-record absent; `FillAbsent` makes the record fit for
// the rules, which expect all but the events and the season pass to be there.
//
// Times are milliseconds on the game clock. Ids are given by the server; a record made here has 0.
struct UserData {
    int id = 0;
    std::string userId;
    std::string asid;
    std::string userHash; // the key of the current login: never to be logged
    std::string userName;
    std::string avatarUrl;
    int metaLevel = 1;
    int gameLevel = 1;
    std::optional<UserSettings> settings = UserSettings{};
    std::optional<UserWallet> wallet = UserWallet{};
    std::optional<UserBoosters> boosters = UserBoosters{};
    std::optional<UserMetaGameData> userMetaGameData = UserMetaGameData{};
    std::optional<UserCupsData> userCupsData = UserCupsData{};
    std::optional<UserFortuneWheel> fortuneWheel = UserFortuneWheel{};
    std::optional<UserDailyBonus> dailyBonus = UserDailyBonus{};
    std::optional<UserStat> userStat = UserStat{};
    std::optional<UserEvents> userEvents;
    std::optional<UserMoneyEvents> userMoneyEvents;
    std::optional<UserSeasonPass> userSeasonPass;
    std::vector<UserOffer> userOffers;
    std::vector<UserPaymentData> paymentsData;

    // The lists are copies: a change counts once it is set.
    std::vector<UserEventData> GetUserEvents() const;
    std::optional<UserEventData> GetUserEvent(std::string_view eventId) const;
    void SetUserEvent(const UserEventData& userEventData);
    void SetUserEvents(std::vector<UserEventData> events);

    std::vector<UserMoneyEventData> GetUserMoneyEvents() const;
    std::optional<UserMoneyEventData> GetUserMoneyEvent(std::string_view eventId) const;
    void SetUserMoneyEvent(const UserMoneyEventData& userEventData);
    void SetUserMoneyEvents(std::vector<UserMoneyEventData> events);

    void FillAbsent();
    // Empties the lists kept as text that can't be understood: one of them would stop every rule that asks for it.
    // Tells whether there were any.
    bool DropUnreadable();

    // For another account: without ids, the win streak and what was paid. To clone a record, assign it.
    UserData Copy() const;

    template <class V> static void Fields(V& v) {
        v("Id", &UserData::id);
        v("UserId", &UserData::userId);
        v("Asid", &UserData::asid);
        v("UserHash", &UserData::userHash).NullWhenEmpty();
        v("UserName", &UserData::userName);
        v("AvatarUrl", &UserData::avatarUrl);
        v("MetaLevel", &UserData::metaLevel);
        v("GameLevel", &UserData::gameLevel);
        v("Settings", &UserData::settings);
        v("Wallet", &UserData::wallet);
        v("Boosters", &UserData::boosters);
        v("UserMetaGameData", &UserData::userMetaGameData);
        v("UserCupsData", &UserData::userCupsData);
        v("FortuneWheel", &UserData::fortuneWheel);
        v("DailyBonus", &UserData::dailyBonus);
        v("UserStat", &UserData::userStat);
        v("UserEvents", &UserData::userEvents);
        v("UserMoneyEvents", &UserData::userMoneyEvents);
        v("UserSeasonPass", &UserData::userSeasonPass);
        v("UserOffers", &UserData::userOffers);
        v("PaymentsData", &UserData::paymentsData);
    }
};

} // namespace game

DESCRIBED_ELSEWHERE(game::UserData)

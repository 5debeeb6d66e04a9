#pragma once

#include "playerdata/apicore/OffersUtil.h"
#include "playerdata/apicore/UserDataUtil.h"
#include "playerdata/apicore/api/LevelReplies.h"
#include "playerdata/apicore/api/RewardReplies.h"
#include "playerdata/apicore/api/SessionReplies.h"
#include "playerdata/apicore/api/ShopReplies.h"
#include "server/local/RequestMethods.h"

// One function for each request, named after it. Each changes the player's record by the rules, saves it once, and
// returns the reply. None sells for coins that the player doesn't have, or pays a reward that isn't due.
namespace game::methods {

// --- Levels.cpp
APIStartLevelMessage LevelStart(RequestCall& call);
APILevelCompleteMessage LevelComplete(RequestCall& call);
APILevelCompleteMessage LevelBonus(RequestCall& call);
APILevelDowngradeMessage LevelDowngrade(RequestCall& call);
APIMetaSeenMessage MetaSeen(RequestCall& call);
APIReply UseBooster(RequestCall& call);

// --- Session.cpp
APILoginMessage Login(RequestCall& call);
APIMessage LoadServerParameters(RequestCall& call);
std::string LoadLaunchConfiguration(RequestCall& call);
APIMessage LoadXML(RequestCall& call);
APIMessage SendUserState(RequestCall& call);
APIReply DeletePlayerAccount(RequestCall& call);
APIReply UpdateUserSettings(RequestCall& call);

// --- Shop.cpp
APIBuyBoostersMessage BuyBooster(RequestCall& call);
APIBuyBoostersMessage BuyStartBonus(RequestCall& call);
APIBuyBoostersMessage BuyContinueMoves(RequestCall& call);
APIBuyLiveMessage BuyLives(RequestCall& call);
APIPurchaseMessage Pay(RequestCall& call);
APIOffersUpdateMessage StartOffer(RequestCall& call);
APIOffersUpdateMessage UpdateOffers(RequestCall& call);
APIOffersUpdateMessage UseOfferLastChance(RequestCall& call);
APIOffersUpdateMessage BuyOfferSlot(RequestCall& call);

// --- Presents.cpp
APITakeDailyBonusMessage TakeDailyBonus(RequestCall& call);
APIMessage UpdateDailyRewardTimer(RequestCall& call);
APIRollFortuneWheelMessage RollFortuneWheel(RequestCall& call);
APITakeCupsRewardMessage CupsTakeReward(RequestCall& call);
APIMessage RewardedVideo(RequestCall& call);
APIBuyBoostersMessage RewardedVideoBooster(RequestCall& call);
APIRewardMessage LevelCompleteRewardedVideo(RequestCall& call);

// --- Events.cpp
APIMessage EventsUpdate(RequestCall& call);
APIEventActivateMessage EventActivation(RequestCall& call);
APITakeEventRewardMessage EventTakeReward(RequestCall& call);
APIReply MoneyEventScreenShowed(RequestCall& call);
APITakeMoneyEventRewardMessage MoneyEventTakeReward(RequestCall& call);

// --- SeasonPass.cpp
APIReply SeasonPassActivate(RequestCall& call);
APIReply SeasonPassComplete(RequestCall& call);
APIReply SeasonPassTutorialWatched(RequestCall& call);
APIReply UpdateLastShowedSeasonPass(RequestCall& call);
APITakeSeasonPassRewardMessage SeasonPassTakeReward(RequestCall& call);
APITakeSeasonPassRewardMessage SeasonPassTakeAllRewards(RequestCall& call);
APITakeSeasonPassRewardMessage SeasonPassTakeSafe(RequestCall& call);

// --- Rivals.cpp
APIEventLeaderboardDataMessage GetEventLeaderBoard(RequestCall& call);
APILoadCompetitionDataMessage LoadCompetitionData(RequestCall& call);
APILoadCompetitionDataMessage LoadCompetitionUser(RequestCall& call);

// --- Cheats.cpp: what the developers' panel asks for. The content of the reply is the part that changed.
APIMessage CheatAddCups(RequestCall& call);
APIMessage CheatAddMoney(RequestCall& call);
APIMessage CheatSetMoney(RequestCall& call);
APIMessage CheatAddSpins(RequestCall& call);
APIMessage CheatSetWinStack(RequestCall& call);
APIMessage CheatSetUserGameLevel(RequestCall& call);
APIMessage CheatEndlessMultiplierX2(RequestCall& call);
APIMessage CheatRemoveEndlessMultiplierX2(RequestCall& call);
APIMessage CheatEndlessStartBooster(RequestCall& call);
APIMessage CheatRemoveEndlessStartBooster(RequestCall& call);
APIMessage CheatGetServerTime(RequestCall& call);
APIMessage CheatStartSeasonPass(RequestCall& call);
APIMessage CheatSeasonPassSetTime(RequestCall& call);
APIMessage CheatSeasonPassTogglePass(RequestCall& call);
APIMessage CheatAddSeasonSticks(RequestCall& call);

// --- EventCheats.cpp
APIMessage CheatEventsUpdate(RequestCall& call);
APIMessage CheatResetEvents(RequestCall& call);
APIMessage CheatStartEvent(RequestCall& call);
APIMessage CheatAddEventAmount(RequestCall& call);
APIMessage CheatSetEventDuration(RequestCall& call);
APIMessage CheatSetEventPlace(RequestCall& call);
APIMessage CheatResetMoneyEvents(RequestCall& call);
APIMessage CheatStartMoneyEvent(RequestCall& call);
APIMessage CheatSetMoneyEventDuration(RequestCall& call);
APIMessage CheatSetMoneyEventRewardIndex(RequestCall& call);

// --- for several of them

// Joins an event that is open, with rivals where it is for several players.
void JoinEvent(UserData& player, const std::string& eventId);

inline void GiveGold(UserData& player, int amount) { UserDataUtil::GiveReward(player, {RewardType::Gold, amount}); }

// Ends the offers that are over and tells which ones the player may get now.
template <class Reply> void AddOffers(UserData& player, Reply& reply) {
    OffersUtil::Update update = OffersUtil::UpdateOffersData(player);
    reply.readyToStartOffers = std::move(update.readyToStartOffers);
    reply.pendingOffers = std::move(update.pendingOffers);
}

template <class Reply = APIReply> Reply Answer(int code = APIMessageCodes::OK) {
    Reply reply;
    reply.code = code;
    return reply;
}

template <class Content> APIMessage AnswerWith(const Content& content) {
    auto reply = Answer<APIMessage>();
    reply.SetContent(content);
    return reply;
}

} // namespace game::methods

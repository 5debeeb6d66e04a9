#include "playerdata/DataStorage.h"
#include "playerdata/ServerParameters.h"
#include "playerdata/apicore/EventsUtil.h"
#include "playerdata/apicore/MoneyEventsUtil.h"
#include "playerdata/apicore/SeasonPassUtil.h"
#include "playerdata/apicore/TimeUtil.h"
#include "server/local/methods/Methods.h"

namespace game::methods {

APILoginMessage Login(RequestCall& call) {
    UserData& player = call.player;
    auto reply = Answer<APILoginMessage>();
    AddOffers(player, reply);
    if (!call.onPhone) EventsUtil::UpdateEvents(EventsUtil::EventsData(), player, true);
    MoneyEventsUtil::UpdateMoneyEvents(MoneyEventsUtil::EventsData(), player);
    SeasonPassUtil::UpdateSeasonPass(player);
    if (call.onPhone) {
        player.userStat->lastEnterTime = TimeUtil::TimeNow(player);
        ++player.userStat->sessionsAmount;
    }
    call.Save();
    reply.SetContent(player);
    return reply;
}

// The files lie right here and have no version.
APIMessage LoadServerParameters(RequestCall&) { return AnswerWith(ServerParameters{}); }

// None: the game is launched as it was built.
std::string LoadLaunchConfiguration(RequestCall&) { return {}; }

APIMessage LoadXML(RequestCall& call) {
    const std::string& file = call.request.Text("file_name");
    auto text = DataStorage::IsSafeKey(file) ? call.readFile(file) : std::nullopt;
    return text ? AnswerWith(*text) : Answer<APIMessage>(APIMessageCodes::USER_NOT_EXIST);
}

APIMessage SendUserState(RequestCall& call) { return AnswerWith(call.player); }

// The game forgets the player itself, as soon as it is told that it may.
APIReply DeletePlayerAccount(RequestCall&) { return Answer(); }

APIReply UpdateUserSettings(RequestCall& call) {
    call.player.settings = engine::ReadJson<UserSettings>(call.request.Text("settings"), "settings");
    call.Save();
    return Answer();
}

} // namespace game::methods

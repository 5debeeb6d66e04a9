/*
 * Serves event leaderboards from a cache kept by event id and fetches a board when its entry no
 * longer serves. A fetch goes through UserStateKeeper first, so the server is asked only after
 * that reports success, and the reply is cached before the caller gets it. UpdateEvents goes the
 * same way for the player's live events, but has the device work them out when the state can't be
 * sent.
 */
#include "server/client/EventsRequestManager.h"

#include "playerdata/PlayerDataPorts.h"
#include "playerdata/UserDataManager.h"
#include "playerdata/apicore/TimeUtil.h"
#include "playerdata/apicore/api/APIPaths.h"
#include "playerdata/requests/Ask.h"
#include "server/client/NetworkHelper.h"
#include "server/client/UserStateKeeper.h"

namespace game {

EventsRequestManager::EventsRequestManager() {
    PlayerDataPorts::Instance().resetEventsCache = [this] { ResetEventsCache(); };
}

void EventsRequestManager::ResetEventsCache() {
    // The entry stays; with time 0 its age is far over the limit until a reply overwrites it.
    for (auto& [id, cache] : eventsCaches) cache.requestTime = 0;
}

void EventsRequestManager::GetEventLeaderboard(const std::string& eventId, bool completeIfNeed,
                                               Received onMessageReceived) {
    constexpr int64_t updateTime = 30'000;
    if (!onMessageReceived) onMessageReceived = [](const auto&) {};
    if (auto known = eventsCaches.find(eventId); known != eventsCaches.end()) {
        const EventLeaderboardCache& cache = known->second;
        // A board asked for with completeIfNeed serves both kinds of caller; one asked for without
        // it can't serve a caller who wants the event ended.
        bool fits = !completeIfNeed || cache.cachedWithCompletedIfNeed;
        const int64_t age = TimeUtil::TimeNow(UserDataManager::UserData()) - cache.requestTime;
        // An entry stored at 100'000 serves up to 130'000; at 130'001, or at 99'999, the server is
        // asked. A hit calls back before this method returns.
        if (fits && age >= 0 && age <= updateTime) // somebody may have put the clock back
            return onMessageReceived(cache.message);
    }
    auto ask = [=] { Instance().AskServer(eventId, completeIfNeed, onMessageReceived); };
    auto fail = [=] {
        APIEventLeaderboardDataMessage nothing;
        nothing.code = APIMessageCodes::NO_INTERNET_CONNECTION;
        onMessageReceived(nothing);
    };
    UserStateKeeper::Instance().SendStateIfNeed(ask, fail);
}

void EventsRequestManager::AskServer(const std::string& eventId, bool completeIfNeed,
                                     const Received& onMessageReceived) {
    auto keep = [=](const APIEventLeaderboardDataMessage& reply) {
        // The age counts from the arrival of the reply, not from the asking. Failures aren't
        // stored, so the next call tries again.
        Instance().eventsCaches[eventId] = {TimeUtil::TimeNow(UserDataManager::UserData()), completeIfNeed, reply};
        onMessageReceived(reply);
    };
    auto fail = [=](const APIReply& reply) {
        if (reply.code != APIMessageCodes::NO_INTERNET_CONNECTION) ShowFailure(reply);
        APIEventLeaderboardDataMessage nothing;
        nothing.code = reply.code;
        onMessageReceived(nothing);
    };
    Ask<APIEventLeaderboardDataMessage>(
        {APIPaths::GET_EVENT_LEADERBOARD, {{"eventId", eventId}, {"completeIfNeed", completeIfNeed}}}, keep, fail);
}

// What the server says counts only when it knows the player's newest state; else the device works it out.
void EventsRequestManager::UpdateEvents() {
    if (NetworkHelper::Instance().InternetConnectionType() != InternetConnectionType::LOCAL_AND_INTERNET) return;
    auto update = [](bool onDevice) {
        auto take = [](const APILoginMessage& reply) {
            auto events = reply.ReadContent<UserData>().userEvents;
            if (!events) return; // no reason to forget them
            UserDataManager::Instance().SetUserEvents(events, true);
            // This writes only while a far answer is being dealt with, so it does nothing for the
            // device's own answer.
            PlayerDataPorts::Instance().keepOnDevice([&](UserData& stored) { stored.userEvents = events; });
        };
        Request request(APIPaths::EVENTS_UPDATE);
        request.onDevice = onDevice;
        Ask<APILoginMessage>(request, take, IgnoreFailure);
    };
    UserStateKeeper::Instance().SendStateIfNeed([update] { update(false); }, [update] { update(true); });
}

} // namespace game

/*
 * Brings the player's live events into a wanted state by sending developer requests and taking
 * over the events that come back. Change sends one and plays frames until the answer is in, so
 * what follows it in a step works with the new events. Starting an event also opens its popup, and
 * adding points also leaves them as pending rewards.
 */
#include "Driver.h"
#include "foundation/screens/Screens.h"
#include "foundation/screens/UIUtils.h"
#include "playerdata/UserDataManager.h"
#include "playerdata/apicore/api/APIPaths.h"
#include "playerdata/requests/Ask.h"
#include "playerdata/rewards/PendingRewards.h"

// Live events at any moment of their lives.
namespace drive {

using namespace game;
using Words = Driver::Words;

// One of the developer's requests, which are answered with the player's events.
static void Change(Driver& driver, std::string_view request, Request::Fields fields) {
    bool done = false;
    auto take = [&](const APIMessage& reply) {
        UserDataManager::Instance().SetUserEvents(reply.ReadContent<UserEvents>(), true);
        done = true;
    };
    Ask<APIMessage>({request, std::move(fields)}, take);
    // The answer may come in a later frame. Without this wait the next request or the popup would
    // go ahead with the old events.
    driver.WaitUntil([&] { return done; }, 5, std::string(request) + " wasn't answered");
}

static const Command event(
    "event", "ID [too]: starts it, alone or beside the others, and opens its popup", 1,
    [](Driver& driver, const Words& words) {
        // Any second word keeps the running events, not just too.
        if (words.size() == 1) Change(driver, APIPaths::CHEAT_RESET_EVENTS, {});
        Change(driver, APIPaths::CHEAT_START_EVENT, {{"eventId", words[0]}, {"duration", 2050.0}});
        // Old screens go first, and the main one gets 0.6 seconds of frames before the popup is
        // asked for.
        Screens::Instance().CloseAll();
        Screens::Instance().ShowScreen(ScreenType::MainMeta, true);
        driver.Wait(0.6f);
        UIUtils::ShowEventPopup(words[0]);
        driver.Wait(1.2f);
    });

static const Command points(
    "points", "ID AMOUNT: collected for it in a level; they fly when the map opens next", 2,
    [](Driver& driver, const Words& words) {
        // Cut to a whole number once and used twice, so that the event and the pending reward
        // agree: 2.7 counts as 2 in both.
        const int amount = static_cast<int>(Number(words[1]));
        Change(driver, APIPaths::CHEAT_ADD_EVENT_AMOUNT, {{"eventId", words[0]}, {"amount", amount}});
        PendingRewards::Instance().AddEventEntities({{words[0], amount}});
    });

static const Command place("place", "ID PLACE MOST: among rivals with up to so many points", 3,
                           [](Driver& driver, const Words& words) {
                               // The scores start from 0: the words 3 500 ask for place 3 with
                               // scores from 0 to 500.
                               Change(driver, APIPaths::CHEAT_SET_EVENT_PLACE,
                                      {{"eventId", words[0]},
                                       {"place", static_cast<int>(Number(words[1]))},
                                       {"minScore", 0},
                                       {"maxScore", static_cast<int>(Number(words[2]))}});
                           });

static const Command end("end", "ID: its time is over", 1, [](Driver& driver, const Words& words) {
    // A duration below zero stands for an end that has already passed.
    Change(driver, APIPaths::CHEAT_SET_EVENT_DURATION, {{"eventId", words[0]}, {"duration", -10.0}});
});

} // namespace drive

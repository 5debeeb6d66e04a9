/*
 * Sets up seasons and treasure chains by the developers' requests, and stands in for the
 * platform's shop. Each such request goes through Change, which sends it, puts the answered part
 * into the player's record and waits until that has happened. Steps with several requests
 * therefore run them strictly one after another. The shop step replaces the hooks of the store
 * port, so that a purchase becomes a payment request.
 */
#include "Driver.h"
#include "foundation/ports/StorePort.h"
#include "playerdata/UserDataManager.h"
#include "playerdata/apicore/api/APIPaths.h"
#include "playerdata/apicore/api/ShopReplies.h"
#include "playerdata/requests/Ask.h"

// The season pass and the treasure chains, and a shop to buy them in.
namespace drive {

using namespace game;
using Words = Driver::Words;

// Developers' requests are answered with the part of the player that they changed.
template <class Part>
static void Change(Driver& driver, std::string_view request, Request::Fields fields,
                   const std::function<void(UserData&, Part)>& put) {
    // Set only after the record has been changed, so when the wait ends, the next request or step
    // finds the new state. Without an answer the step fails after 5 seconds.
    bool done = false;
    Ask<APIMessage>({request, std::move(fields)}, [&](const APIMessage& reply) {
        put(UserDataManager::UserData(), reply.ReadContent<Part>());
        done = true;
    });
    driver.WaitUntil([&] { return done; }, 5, std::string(request) + " wasn't answered");
}

// The part has to be named in the call to Change, as the compiler can't deduce it from a lambda.
static void ChangeSeason(Driver& driver, std::string_view request, Request::Fields fields) {
    Change<UserSeasonPass>(driver, request, std::move(fields),
                           [](UserData& player, UserSeasonPass pass) { player.userSeasonPass = std::move(pass); });
}

static void ChangeTreasure(Driver& driver, std::string_view request, Request::Fields fields) {
    Change<UserMoneyEvents>(driver, request, std::move(fields), [](UserData& player, UserMoneyEvents events) {
        player.userMoneyEvents = std::move(events);
    });
}

static const Command season(
    "season", "WANDS: a new season, in which so many were collected", 1, [](Driver& driver, const Words& words) {
        // In milliseconds: 12.2 days are 1,054,080,000, or 12 days and nearly 5 hours.
        constexpr double TwelveDays = 12.2 * 24 * 3600 * 1000;
        ChangeSeason(driver, APIPaths::CHEAT_START_SEASON_PASS, {{"duration", TwelveDays}});
        // Comes after the start has been answered, so the wands are added to the new season.
        ChangeSeason(driver, APIPaths::CHEAT_ADD_SEASON_STICKS, {{"amount", static_cast<int>(Number(words[0]))}});
    });

static const Command season_end("season_end", ": its time is over", 0, [](Driver& driver, const Words&) {
    ChangeSeason(driver, APIPaths::CHEAT_SEASON_PASS_SET_TIME, {{"duration", -10.0}});
});

static const Command treasure(
    "treasure", "ID STEP: the chain runs, and the player has come so far", 2, [](Driver& driver, const Words& words) {
        // Here the unit is minutes: 7200 for five days and 500 more make 7700, which is 5 days, 8
        // hours and 20 minutes.
        constexpr double Minutes = 5 * 24 * 60 + 500;
        // The order counts: old chains are reset, then this one is started, and only then is its
        // step set.
        ChangeTreasure(driver, APIPaths::CHEAT_RESET_MONEY_EVENTS, {});
        ChangeTreasure(driver, APIPaths::CHEAT_START_MONEY_EVENT, {{"eventId", words[0]}, {"duration", Minutes}});
        ChangeTreasure(driver, APIPaths::CHEAT_SET_MONEY_EVENT_REWARD_INDEX,
                       {{"eventId", words[0]}, {"rewardIndex", static_cast<int>(Number(words[1]))}});
    });

static const Command shop("shop", ": opens, and sells everything for $4.99", 0, [](Driver& driver, const Words&) {
    auto& store = StorePort::Instance();
    store.isReady = [] { return true; };
    store.priceText = [](const auto&) { return "$4.99"; };
    // The callback is copied into the answer's handler, as the reference may be gone by the time
    // the reply comes. It may also be empty, hence the check.
    store.buy = [](const std::string& product, const auto& done) {
        Ask<APIPurchaseMessage>({APIPaths::PAY, {{"itemId", product}}}, [done](const APIPurchaseMessage&) {
            if (done) done(true);
        });
    };
    // Called after the three hooks are set, so whoever reacts to it can already ask for prices and
    // buy.
    store.connected();
    driver.Frame();
});

} // namespace drive

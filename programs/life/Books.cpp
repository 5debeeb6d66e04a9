/*
 * Books every change of the player's goods under a reason, day by day. Open puts itself between
 * the game and its requests, so each answer passes through Answered, which compares the goods
 * before and after the game has taken it. The field `last` holds the stock as far as it is booked;
 * Enter books the difference to it and moves it on. Changes that no successful answer explains go
 * under "else". A day must have been begun with Turn before the login is answered, since entries
 * go to the last day in the list.
 */
#include "Books.h"

#include "playerdata/PlayerDataPorts.h"
#include "playerdata/UserDataManager.h"
#include "playerdata/apicore/PaymentsUtils.h"
#include "playerdata/apicore/api/APIPaths.h"
#include "playerdata/apicore/api/LevelReplies.h"

namespace life {

using namespace game;
using P = APIPaths;

namespace {

// Where coins come from and go to; other requests stand in the books by their own names.
const std::map<std::string_view, std::string> reasons = {
    {P::LEVEL_COMPLETE, "levels"},
    {P::LEVEL_BONUS, "levels"},
    {P::TAKE_DAILY_BONUS, "presents"},
    {P::ROLL_FORTUNE_WHEEL, "presents"},
    {P::CUPS_TAKE_REWARD, "cups"},
    {P::EVENT_TAKE_REWARD, "events"},
    {P::EVENT_TAKE_ALL_REWARD, "events"},
    {P::EVENT_ACTIVATION, "events"},
    {P::MONEY_EVENT_TAKE_REWARD, "chains"},
    {P::SEASON_PASS_TAKE_REWARD, "season"},
    {P::SEASON_PASS_TAKE_ALL_REWARDS, "season"},
    {P::SEASON_PASS_TAKE_SAFE, "season"},
    {P::ANDROID_PAY, "shop"},
    {P::PAY, "shop"},
    {P::BUY_OFFER_SLOT, "shop"},
    {P::BUY_CONTINUE_MOVES, "moves"},
    {P::BUY_BOOSTER, "boosters"},
    {P::BUY_START_BONUS, "boosters"},
    {P::BUY_LIVES, "lives"},
};

// What any answer says was given.
struct Promise {
    int code = 0;
    std::vector<RewardData> rewards;
    std::vector<EventRewardsData> eventRewards;

    template <class V> static void Fields(V& v) {
        v("Code", &Promise::code);
        v("Rewards", &Promise::rewards).NullWhenEmpty();
        v("EventRewards", &Promise::eventRewards).NullWhenEmpty();
    }
};

// Goods that the stock doesn't list are passed over, so the set of keys stays as StockOf made it.
void Add(Stock& stock, const std::vector<RewardData>& rewards) {
    for (const RewardData& reward : rewards)
        if (auto good = stock.find(reward.reward); good != stock.end()) good->second += reward.rewardAmount;
}

std::string NameOf(RewardType good) { return std::string(engine::EnumName(good)); }

} // namespace

// These nine goods are all that the books can follow. Every full stock starts from this list,
// which is why now.at(good) elsewhere always finds its key.
Stock StockOf(const UserData& player) {
    using enum RewardType;
    const UserBoosters& boosters = *player.boosters;
    return {{Gold, player.wallet->moneyAmount},
            {SpinPoint, player.fortuneWheel->spinsAmount},
            {BoosterHammer, boosters.hammerBooster},
            {BoosterHand, boosters.handBooster},
            {BoosterVerticalLine, boosters.verticalLineBooster},
            {BoosterHorizontalLine, boosters.horizontalLineBooster},
            {StartBonuses1, boosters.startBonuses1Amount},
            {StartBonuses2, boosters.startBonuses2Amount},
            {StartBonuses3, boosters.startBonuses3Amount}};
}

void Books::Turn(int day) { days.push_back({.number = day}); }

void Books::Open() {
    loggedIn = false;
    auto& post = PlayerDataPorts::Instance().post;
    // The former post is copied into the new one and still does the asking. Each call wraps
    // whatever is there, so it belongs once to each opened game. The lambda keeps `this`, so the
    // books must stay in place as long as requests can be answered.
    post = [this, ask = post](const Request& request, const PlayerDataPorts::Answer& answer) {
        ask(request,
            [this, request, answer](const std::string& json) { Answered(request, json, [&] { answer(json); }); });
    };
}

// Until the login the game holds a player who is nobody yet.
void Books::LoggedIn() {
    // After a restart `last` still holds the stock from before it, so anything smaller now was
    // lost on the way. At the very first login it is empty, and there is nothing to compare.
    const Stock now = StockOf(UserDataManager::UserData());
    for (const auto& [good, amount] : last)
        if (now.at(good) < amount) complain("A restart took " + NameOf(good) + " away");
    Enter("else", now);
    loggedIn = true;
    // Only on the first day and before any level was counted, so a restart later that day doesn't
    // count the first level twice.
    bool isNew = days.size() == 1 && Today().levelsBegun == 0;
    Today().levelsBegun += isNew; // who begins in the first level, without a request
}

void Books::Answered(const Request& request, const std::string& answer, const std::function<void()>& take) {
    // Books what changed since the last entry before the answer is taken; otherwise it would be
    // put down to this request.
    if (loggedIn) Enter("else", StockOf(UserDataManager::UserData()));
    const Stock before = last;
    // Here the game works on the answer. The stock must be copied before this call and read again
    // after it, or there would be no difference to see.
    take();
    if (request.name == P::LOGIN) return LoggedIn();
    if (!loggedIn) return;
    const Stock now = StockOf(UserDataManager::UserData());

    auto promise = engine::ReadJson<Promise>(answer, request.name);
    // An answer with another code promises nothing, so whatever changed has no better reason than
    // "else".
    if (promise.code != 200) return Enter("else", now);
    Stock promised = before;
    Add(promised, promise.rewards);
    // Keeps the events' share apart: `promised` gets all rewards, this one only those of events.
    Stock byEvents = before;
    for (const auto& event : promise.eventRewards)
        for (const auto& step : event.rewards) Add(promised, step.rewards), Add(byEvents, step.rewards);
    // Only goods that were promised more of are checked. With 100 coins before and 50 promised,
    // 140 now brings a complaint; a good that merely went down brings none.
    for (const auto& [good, amount] : promised)
        if (now.at(good) < amount && amount > before.at(good))
            complain(request.name + " gave less " + NameOf(good) + " than it said");

    if (request.name == P::LEVEL_START) ++Today().levelsBegun;
    if (request.name == P::LEVEL_COMPLETE) ++Today().levelsWon;
    if (request.name == P::LEVEL_DOWNGRADE) ++Today().fallsBack;
    // Booked first, so that the second entry holds just the rest. If 100 coins become 150 on a won
    // level and 10 of them are from an event, "events" gets 10 and "levels" 40.
    Enter("events", byEvents);
    auto reason = reasons.find(request.name);
    Enter(reason != reasons.end() ? reason->second : request.name, now);
}

void Books::Enter(const std::string& reason, const Stock& now) {
    for (const auto& [good, amount] : now) {
        // The first entry ever has nothing before it and only sets the starting stock, so what a
        // player begins with isn't counted as earned.
        int change = last.empty() ? 0 : amount - last[good];
        if (change == 0) continue;
        // Coins are kept by reason, other goods only by kind. Amounts are stored without a sign:
        // from 100 to 80 coins adds 20 to what was spent.
        if (good == RewardType::Gold)
            (change > 0 ? Today().earned : Today().spent)[reason] += std::abs(change);
        else
            (change > 0 ? Today().gained : Today().used)[good] += std::abs(change);
    }
    last = now;
}

void Books::Close() {
    const UserData& player = UserDataManager::UserData();
    // Has to come before the copy below, so that the evening's stock includes changes since the
    // last answer.
    Enter("else", StockOf(player));
    Today().stock = last;
    Today().level = player.gameLevel;
    Today().lives = player.userMetaGameData->lives;
    Today().paid = PaymentsUtils::GetPaymentsAmount(player);
}

} // namespace life

/*
 * Turns what happens in the game into named events with ordered values and passes them to every
 * registered service. An operation goes either through Send, which puts the player's id and the
 * platform in front, or through SendAsIs, which adds nothing; both end in ToAll. Player data and
 * level counters are read at the moment of the call, so they have to be up to date before it. One
 * mark lives outside, in the engine's Memory: it links a purchase with money to the next one with
 * coins.
 */
#include "commerce/analytics/AnalyticsUtil.h"

#include "engine/Platform.h"
#include "engine/platform/Log.h"
#include "foundation/BuildConfiguration.h"
#include "foundation/localization/LocalizationService.h"
#include "level/LevelHandover.h"
#include "playerdata/UserDataManager.h"

namespace game {

static constexpr const char* AfterPurchaseKey = "AFTER_PURCHASE_KEY";

static void Remember(int afterPurchase) {
    // The mark is 1 or 0. Save follows every change, so that it isn't left to some later call.
    engine::Memory().SetInt(AfterPurchaseKey, afterPurchase);
    engine::Memory().Save();
}

static const UserData& Player() { return UserDataManager::UserData(); }
static std::string UserId() { return UserDataManager::Instance().UserId(); }

// --- the way out

void AnalyticsUtil::ToAll(const std::function<void(IAnalyticsService&)>& tell) {
    for (const auto& service : services) {
        // The try stands inside the loop: if the first of three services throws, the other two
        // still get the event.
        try {
            tell(*service);
        } catch (const std::exception& error) {
            engine::LogError("Analytics failed: ", error.what());
        }
    }
}

void AnalyticsUtil::SendAsIs(std::string_view eventName, const AnalyticsData& data) {
    // ToAll calls back before it returns, so references to the caller's name and data are enough.
    ToAll([&](IAnalyticsService& service) { service.SendEvent(eventName, data); });
}

void AnalyticsUtil::Send(std::string_view eventName, AnalyticsData data) {
    // In front of the event's own values: {count} goes out as {user_id, platform, count}. The list
    // is taken by value because it is changed here.
    data.insert(data.begin(), {{"user_id", UserId()}, {"platform", UserDataManager::Platform()}});
    SendAsIs(eventName, data);
}

// AnalyticsValue has no string_view among its kinds, so text is copied into a string that the list
// owns.
static std::string Text(std::string_view text) { return std::string(text); }

// --- the player comes

void AnalyticsUtil::FirstStart() {
    Send("first_start", {{"game_locale", LocalizationService::Instance().CurrentLanguage()}});
}

void AnalyticsUtil::GameLaunch() {
    // Sent in place of `first_start` when the player's session count isn't 1.
    Send("game_start_custom", {{"sessions", Player().userStat->sessionsAmount},
                               {"coins", Player().wallet->moneyAmount},
                               {"level", Player().gameLevel}});
}

void AnalyticsUtil::StartScreenPlay() { Send("start_screen_custom", {{"press", 1}}); }

void AnalyticsUtil::ScreenShown(std::string_view screenType) {
    // The player's id is put in by hand and the platform is left out, which is why this doesn't go
    // through Send.
    SendAsIs("popup_open", {{"user_id", UserId()}, {"popup_id", Text(screenType)}});
}

void AnalyticsUtil::Tutorial(std::string_view eventName, int tutorialId, int stepIndex) {
    // The id goes out as text, the step as a number.
    AnalyticsData data{{"tutorial_id", std::to_string(tutorialId)}};
    // For any other event name `stepIndex` is ignored and the key is missing altogether.
    if (eventName == "tutorial_step") data.emplace_back("step_index", stepIndex);
    Send(eventName, std::move(data));
}

// --- levels

void AnalyticsUtil::LevelStart() {
    const auto& level = LevelHandover::Instance();
    // The booster values are 1 or 0 here: selected for this start or not. LevelFinish sends
    // counters under the same keys.
    Send("level_start_custom", {{"level_id", Player().gameLevel},
                                {"booster_1_uses", int{level.IsStartBoosterSelected(0)}},
                                {"booster_2_uses", int{level.IsStartBoosterSelected(1)}},
                                {"booster_3_uses", int{level.IsStartBoosterSelected(2)}},
                                {"try", UserDataManager::Instance().gameCounters.tryCount}});
}

void AnalyticsUtil::LevelFinish(std::string_view result) {
    const GameCounters& level = UserDataManager::Instance().gameCounters;
    // The clock is cut to whole units before `startTime` is taken off: at 95.8 with a start at 40,
    // `time` is 95 - 40 = 55. Both must come from the same clock.
    int playTime = static_cast<int>(engine::World::Current().clock.now);
    // Goes out without the player's id and the platform, unlike `level_start_custom`.
    SendAsIs("level_finish_new", {{"result", Text(result)},
                                  {"level_id", Player().gameLevel},
                                  {"starting_step", level.startingStep},
                                  {"extra_steps_bought", level.buyExtra},
                                  {"no_more_moves_views", level.noMoreMoves},
                                  {"hammer_uses", level.useHammer},
                                  {"hand_uses", level.useHand},
                                  {"horizontal_line_uses", level.useHorizontalLine},
                                  {"vertival_line_uses", level.useVerticalLine}, // as the reports know it
                                  {"booster_1_uses", level.useBooster1},
                                  {"booster_2_uses", level.useBooster2},
                                  {"booster_3_uses", level.useBooster3},
                                  {"try", level.tryCount},
                                  {"time", playTime - level.startTime},
                                  {"win_stack", Player().boosters->lastWinStack}});
}

// --- coins, presents

void AnalyticsUtil::GetGold(int count, int totalCount, std::string_view from) {
    Send("get_gold", {{"count", count}, {"total_count", totalCount}, {"from", Text(from)}});
}

void AnalyticsUtil::BuyForGold(std::string_view entity) {
    // Read before it is cleared. After one SetAfterPurchase, the first purchase with coins reports
    // 1 and the second 0.
    int afterPurchase = engine::Memory().GetInt(AfterPurchaseKey);
    Remember(0);
    Send("buy_for_gold", {{"entity", Text(entity)}, {"afterPurchase", afterPurchase}});
}

void AnalyticsUtil::WheelActivate(int totalCount, std::string_view reward) {
    Send("wheel_activate", {{"total_count", totalCount}, {"reward", Text(reward)}});
}

void AnalyticsUtil::AdWatched(std::string_view origin) {
    // `location` is the player's `metaLevel`, not the level of the puzzle, which goes out as
    // `game_level`. `is_payer` is 1 as soon as `payAmount` is above 0.
    Send("ad_watched", {{"origin", Text(origin)},
                        {"location", Player().metaLevel},
                        {"game_level", Player().gameLevel},
                        {"is_payer", int{Player().userStat->payAmount > 0}}});
}

// --- money

void AnalyticsUtil::SetAfterPurchase() { Remember(1); }

void AnalyticsUtil::PaymentSucceed(const std::string& sku, const std::string& currency, float price, bool first) {
    // Both names carry the same keys; `first` changes nothing but the name, and the caller has to
    // know which one it is.
    Send(first ? "first_payment_succeed" : "payment_succeed", {{"inapp_id", sku},
                                                               {"currency", currency},
                                                               {"value", price},
                                                               {"inapp_type", std::string()},
                                                               {"level_id", Player().gameLevel}});
}

void AnalyticsUtil::RealPayment(const RealPaymentData& payment) {
    const auto& build = BuildConfiguration::Instance();
    // Stricter than the registration of services, which only turns away DEVELOPER builds: a build
    // that is neither DEVELOPER nor RELEASE can send events, but tells no real payments.
    if (build.buildMode != BuildMode::RELEASE || build.serverMode != ServerMode::Prod) return;
    // Not an event with keys: each service picks from the payment what its library takes.
    ToAll([&](IAnalyticsService& service) { service.RealPayment(payment); });
}

// --- the map

void AnalyticsUtil::BuildUp(int buildingIndex, int buildingLevel, int locationIndex) {
    // The location is the last argument but the first value: BuildUp(2, 3, 5) sends location 5,
    // building_index 2, building_level 3. All three are ints, so the compiler won't notice a swap.
    Send("build_up",
         {{"location", locationIndex}, {"building_index", buildingIndex}, {"building_level", buildingLevel}});
}

void AnalyticsUtil::BuildFix(int buildingIndex, int buildingLevel, int locationIndex) {
    Send("build_fix",
         {{"location", locationIndex}, {"building_index", buildingIndex}, {"building_level", buildingLevel}});
}

void AnalyticsUtil::Attack(std::string_view userIdTarget, int buildingIndex, int buildingLevel, int locationIndex,
                           int amount) {
    // `user_id_target` is the other player; the `user_id` that Send puts in front is the one who
    // attacks.
    Send("attack", {{"user_id_target", Text(userIdTarget)},
                    {"location", locationIndex},
                    {"building_index", buildingIndex},
                    {"building_level", buildingLevel},
                    {"count", amount}});
}

void AnalyticsUtil::Raid(std::string_view userIdTarget, int raidAmount) {
    Send("raid", {{"user_id_target", Text(userIdTarget)}, {"count", raidAmount}});
}

void AnalyticsUtil::StageComplete(int locationIndex) { Send("stage_complete", {{"location", locationIndex}}); }

void AnalyticsUtil::GetCard(std::string_view collectionId, std::string_view cardId) {
    // Both ids are plain text, so here too only the order of the arguments tells them apart.
    Send("get_card", {{"collection_id", Text(collectionId)}, {"card_id", Text(cardId)}});
}

void AnalyticsUtil::CollectionComplete(std::string_view collectionId) {
    Send("collection_complete", {{"collection_id", Text(collectionId)}});
}

void AnalyticsUtil::GetSpin(int count, int totalCount, int location, int objectId, int mastering) {
    // Five ints in a row: the order at the call has to match the declaration exactly.
    Send("get_spin", {{"count", count},
                      {"total_count", totalCount},
                      {"location", location},
                      {"object_id", objectId},
                      {"mastering", mastering}});
}

void AnalyticsUtil::ShareButtonPress(int location) { Send("share_button_press", {{"location", location}}); }
// Has no values of its own, yet the event still carries the player's id and the platform.
void AnalyticsUtil::InviteButtonPress() { Send("invite_button_press", {}); }

} // namespace game

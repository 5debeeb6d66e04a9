/*
 * Fixes the request names at compile time, grouped by the part of the game they serve. Each
 * constant is a view of a string literal, which lives as long as the program, so it can be stored
 * and passed on without a copy. The text on the right is what a server sees, while the constant's
 * name exists only in the code, and the two differ in several places. Renaming a constant leaves
 * the request as it was; changing a text makes it another request. Compare names whole, since some
 * begin or end with another.
 */
#pragma once

#include <string_view>

namespace game {

// The names of all requests that the game and its server know, spelled as servers expect them.
struct APIPaths {
    // Session and start-up
    static constexpr std::string_view LOGIN = "login";
    static constexpr std::string_view LOAD_LAUNCH_CONFIGURATION = "load_launch_configuration";
    static constexpr std::string_view LOAD_SERVER_PARAMETERS = "load_server_parameters";
    static constexpr std::string_view LOAD_XML = "load_xml";
    static constexpr std::string_view UPDATE_USER_SETTINGS = "update_user_settings";
    static constexpr std::string_view SEND_USER_STATE = "send_user_state";
    static constexpr std::string_view DELETE_PLAYER_ACCOUNT = "delete_player_account";

    // Levels and boosters
    static constexpr std::string_view LEVEL_START = "level_start";
    // Also the beginning of `level_complete_rewarded_video`, so a test by prefix would take that
    // request for this one.
    static constexpr std::string_view LEVEL_COMPLETE = "level_complete";
    static constexpr std::string_view LEVEL_BONUS = "level_bonus";
    static constexpr std::string_view LEVEL_DOWNGRADE = "level_downgrade";
    static constexpr std::string_view META_SEEN = "meta_seen";
    static constexpr std::string_view USE_BOOSTER = "use_booster";
    static constexpr std::string_view BUY_BOOSTER = "buy_booster";
    static constexpr std::string_view BUY_START_BONUS = "buy_start_bonus";
    static constexpr std::string_view BUY_CONTINUE_MOVES = "buy_continue_moves";
    static constexpr std::string_view BUY_LIVES = "buy_lives";
    static constexpr std::string_view LOAD_COMPETITION_DATA = "load_competition_data";
    // Differs from the line above in its last word only; these are two separate requests.
    static constexpr std::string_view LOAD_COMPETITION_USER = "load_competition_user";

    // Payments
    static constexpr std::string_view PAY = "pay";
    // The text has no underscore, though the constant does. The same goes for the Yandex, Amazon
    // and Android lines of this group.
    static constexpr std::string_view OK_PAY = "okpay";
    static constexpr std::string_view YA_PAY = "yapay";
    // Ends with the whole text of ANDROID_PAY, and both end with that of PAY, so a test by ending
    // cannot tell them apart.
    static constexpr std::string_view AMAZON_ANDROID_PAY = "amazonandroidpay";
    // The text does not name the platform; only the constant does.
    static constexpr std::string_view GET_VK_PURCHASE_DATA = "get_purchase_data";
    static constexpr std::string_view ANDROID_PAY = "androidpay";

    // Offers
    static constexpr std::string_view START_OFFER = "start_offer";
    static constexpr std::string_view BUY_OFFER_SLOT = "buy_offer_slot";
    static constexpr std::string_view UPDATE_OFFERS = "update_offers";
    static constexpr std::string_view USE_OFFER_LAST_CHANCE = "use_offer_last_chance";

    // Adverts
    static constexpr std::string_view REWARDED_VIDEO = "rewarded_video";
    // Begins with the whole text of REWARDED_VIDEO, and the next one ends with it.
    static constexpr std::string_view REWARDED_VIDEO_BOOSTER = "rewarded_video_booster";
    static constexpr std::string_view LEVEL_COMPLETE_REWARDED_VIDEO = "level_complete_rewarded_video";

    // Daily bonus and fortune wheel
    static constexpr std::string_view TAKE_DAILY_BONUS = "take_daily_bonus";
    static constexpr std::string_view UPDATE_DAILY_REWARD_TIMER = "update_daily_reward_timer";
    static constexpr std::string_view ROLL_FORTUNE_WHEEL = "roll_fortune_wheel";

    // Timed events
    static constexpr std::string_view EVENTS_UPDATE = "events_update";
    // `event` in the singular, where the line above has `events`: the timed events share no single
    // prefix.
    static constexpr std::string_view EVENT_ACTIVATION = "event_activation";
    static constexpr std::string_view GET_EVENT_LEADERBOARD = "get_event_leaderboard";
    static constexpr std::string_view EVENT_TAKE_REWARD = "event_take_reward";
    // The text ends in the singular `reward`, unlike `season_pass_take_all_rewards` below.
    static constexpr std::string_view EVENT_TAKE_ALL_REWARD = "event_take_all_reward";

    // Money events
    static constexpr std::string_view MONEY_EVENT_SCREEN_SHOWED = "money_event_screen_showed";
    // Contains `event_take_reward`, the name of the timed events' request, so a search for that
    // text finds both.
    static constexpr std::string_view MONEY_EVENT_TAKE_REWARD = "money_event_take_reward";

    // Season pass
    static constexpr std::string_view SEASON_PASS_TUTORIAL_WATCHED = "season_pass_tutorial_watched";
    static constexpr std::string_view SEASON_PASS_ACTIVATE = "season_pass_activate";
    static constexpr std::string_view SEASON_PASS_COMPLETE = "season_pass_complete";
    // The text says `lase` where the constant says LAST. It is the spelling that goes out, so it
    // has to stay the same on both sides.
    static constexpr std::string_view UPDATE_LAST_SHOWED_SEASON_PASS = "update_lase_showed_season_pass";
    static constexpr std::string_view SEASON_PASS_TAKE_REWARD = "season_pass_take_reward";
    static constexpr std::string_view SEASON_PASS_TAKE_SAFE = "season_pass_take_safe";
    // Plural here, and singular for a single step in SEASON_PASS_TAKE_REWARD: the two texts differ
    // by more than `all`.
    static constexpr std::string_view SEASON_PASS_TAKE_ALL_REWARDS = "season_pass_take_all_rewards";

    // Cups
    static constexpr std::string_view CUPS_TAKE_REWARD = "cups_take_reward";

    // Chest levels
    static constexpr std::string_view CHEST_LEVELS_ACTIVATE = "chest_levels_activate";
    // Chest levels say `get_reward`, where events, cups and the season pass say `take_reward`.
    static constexpr std::string_view CHEST_LEVELS_GET_REWARD = "chest_levels_get_reward";
    static constexpr std::string_view CHEST_LEVELS_UNLOCK = "chest_levels_unlock";
    static constexpr std::string_view CHEST_LEVELS_UPDATE = "chest_levels_update";

    // Developer requests
    static constexpr std::string_view CHEAT_EVENTS_UPDATE = "cheat_events_update";
    static constexpr std::string_view CHEAT_ADD_SPINS = "cheat_add_spins";
    static constexpr std::string_view CHEAT_ADD_MONEY = "cheat_add_money";
    static constexpr std::string_view CHEAT_SET_MONEY = "cheat_set_money";
    static constexpr std::string_view CHEAT_ADD_STARS = "cheat_add_stars";
    static constexpr std::string_view CHEAT_ADD_CUPS = "cheat_add_cups";
    static constexpr std::string_view CHEAT_SET_STARS = "cheat_set_stars";
    static constexpr std::string_view CHEAT_RESET_DATA = "cheat_reset_data";
    // Six developer requests begin with `give_` or `remove_` instead of `cheat_`: those for
    // endless lives, the endless start booster and the endless x2 multiplier. A filter on the
    // `cheat_` prefix would miss them.
    static constexpr std::string_view CHEAT_ENDLESS_LIVES = "give_endless_lives";
    static constexpr std::string_view CHEAT_REMOVE_ENDLESS_LIVES = "remove_endless_lives";
    // `live` in the singular, here and in the next line, while the endless requests above say
    // `lives`.
    static constexpr std::string_view CHEAT_ADD_LIVE = "cheat_add_live";
    static constexpr std::string_view CHEAT_REMOVE_LIVE = "cheat_remove_live";
    // The text shares only `cheat` with the constant's name, so look for `cheat_charge` when
    // following this request in a log.
    static constexpr std::string_view CHEAT_SET_WINSTACK = "cheat_charge";
    static constexpr std::string_view CHEAT_ENDLESS_START_BOOSTER = "give_endless_start_booster";
    static constexpr std::string_view CHEAT_REMOVE_ENDLESS_START_BOOSTER = "remove_endless_start_booster";
    // The constant spells MUTLIPLIER and the text `multiplier`, so a search for one spelling does
    // not find the other.
    static constexpr std::string_view CHEAT_ENDLESS_MUTLIPLIER_X2 = "give_endless_multiplier_x2";
    static constexpr std::string_view CHEAT_REMOVE_ENDLESS_MUTLIPLIER_X2 = "remove_endless_multiplier_x2";
    static constexpr std::string_view CHEAT_START_EVENT = "cheat_start_event";
    static constexpr std::string_view CHEAT_START_MONEY_EVENT = "cheat_start_money_event";
    static constexpr std::string_view CHEAT_SET_EVENT_DURATION = "cheat_set_event_duration";
    // Only `money` sets it apart from the line above; timed events and money events have separate
    // requests.
    static constexpr std::string_view CHEAT_SET_MONEY_EVENT_DURATION = "cheat_set_money_event_duration";
    static constexpr std::string_view CHEAT_SET_MONEY_EVENT_REWARD_INDEX = "cheat_set_money_event_reward_index";
    static constexpr std::string_view CHEAT_START_SEASON_PASS = "cheat_start_season_pass";
    // The season pass requests of this group have no common prefix: `season_pass` comes last in
    // the line above, and CHEAT_ADD_SEASON_STICKS leaves out `pass`.
    static constexpr std::string_view CHEAT_SEASON_PASS_SET_TIME = "cheat_season_pass_set_time";
    static constexpr std::string_view CHEAT_SEASON_PASS_TOGGLE_PASS = "cheat_season_pass_toggle_pass";
    static constexpr std::string_view CHEAT_ADD_SEASON_STICKS = "cheat_add_season_sticks";
    static constexpr std::string_view CHEAT_RESET_EVENTS = "cheat_reset_events";
    static constexpr std::string_view CHEAT_RESET_MONEY_EVENTS = "cheat_reset_money_events";
    static constexpr std::string_view CHEAT_ADD_WILD_WEST_AMOUNT = "cheat_add_wild_west_amount";
    static constexpr std::string_view CHEAT_ADD_EVENT_AMOUNT = "cheat_add_event_amount";
    static constexpr std::string_view CHEAT_SET_EVENT_PLACE = "cheat_set_event_place";
    // Not the same request as CHEAT_ADD_EVENT_AMOUNT: one text ends in `points`, the other in
    // `amount`.
    static constexpr std::string_view CHEAT_ADD_EVENT_POINTS = "cheat_add_event_points";
    static constexpr std::string_view CHEAT_GET_SERVER_TIME = "cheat_get_server_time";
    static constexpr std::string_view CHEAT_SET_USER_GAME_LEVEL = "cheat_set_user_game_level";
    static constexpr std::string_view CHEAT_SET_KEYS_AMOUNT = "cheat_set_keys_amount";
    static constexpr std::string_view CHEAT_SET_CHEST_LEVELS_END_TIME = "cheat_set_chest_levels_end_time";
    // Has `chest_group` where the line above has `chest_levels`, so a search for `chest_levels`
    // passes it by.
    static constexpr std::string_view CHEAT_SET_CHEST_GROUP_AND_LEVEL = "cheat_set_chest_group_and_level";
};

} // namespace game

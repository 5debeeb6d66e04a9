#pragma once

#include <string>

namespace game {

// What a reply says about its request. Only OK is success.
struct APIMessageCodes {
    enum : int {
        OK = 200,
        USER_NOT_EXIST = 404,
        USER_HASH_MISMATCH = 405,
        PURCHASE_NOT_EXIST = 406,
        BANK_ITEM_NOT_EXIST = 407,
        OFFER_START_ERROR = 408,
        BUILDING_MAX_LEVEL = 500,
        NOT_ENOUGH_MONEY = 501,
        NOT_ENOUGH_LIVES = 502,
        NOT_ENOUGH_ATTACK_POINTS = 503,
        NOT_ENOUGH_STEAL_POINTS = 504,
        BAD_REQUEST = 505,
        NOT_ENOUGH_JOKERS = 506,
        DAILY_REWARDS_ALREADY_TAKE = 507,
        NOT_ENOUGH_SPIN_POINTS = 508,
        PURCHASE_HANDLER_ERROR = 509,
        USER_EVENT_ISNT_EXIST = 510,
        USER_EVENT_REWARD_IS_EMPTY = 511,
        USER_EVENT_IS_COMPLETE = 512,
        REWARD_ALREADY_TAKEN = 513,
        NO_INTERNET_CONNECTION = 515,
    };

    // What the player reads under the header "Error".
    static std::string GetCodeMessage(int code);
};

} // namespace game

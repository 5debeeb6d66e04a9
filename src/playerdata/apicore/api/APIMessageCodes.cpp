/*
 * Turns a reply's code into the English text that the player reads. It keeps no state and accepts
 * any number, so a code that a server adds later still gives a readable message. Some texts carry
 * the number in brackets, such as "Bad request (505)".
 */
#include "playerdata/apicore/api/APIMessageCodes.h"

namespace game {

std::string APIMessageCodes::GetCodeMessage(int code) {
    // Made before the switch because several cases and the default use it.
    std::string number = std::to_string(code);
    switch (code) {
        case OK:
            return "Success";
        case USER_NOT_EXIST:
            return "User not exist";
        case USER_HASH_MISMATCH:
            return "Active session on other device";
        case PURCHASE_NOT_EXIST:
            return "Purchase isn't exist (" + number + ")";
        case BANK_ITEM_NOT_EXIST:
            return "Bank item isn't exist (" + number + ")";
        case BUILDING_MAX_LEVEL:
            return "Building is max already (" + number + ")";
        case NOT_ENOUGH_MONEY:
            return "Not enough money";
        case NOT_ENOUGH_LIVES:
            return "Not enough lives";
        case NOT_ENOUGH_ATTACK_POINTS:
            return "Not enough attack points";
        case NOT_ENOUGH_STEAL_POINTS:
            return "Not enough steal points";
        case BAD_REQUEST:
            return "Bad request (" + number + ")";
        case NOT_ENOUGH_JOKERS:
            return "Not enough jokers";
        case DAILY_REWARDS_ALREADY_TAKE:
            return "Daily rewards already taken";
        case PURCHASE_HANDLER_ERROR:
            return "Purchase handler error";
        case USER_EVENT_ISNT_EXIST:
            return "User event isn't exist";
        case USER_EVENT_REWARD_IS_EMPTY:
            return "User event reward is empty";
        case USER_EVENT_IS_COMPLETE:
            return "User event is complete already";
        case REWARD_ALREADY_TAKEN:
            return "Reward already taken";
        // Takes unknown numbers and also the named codes OFFER_START_ERROR, NOT_ENOUGH_SPIN_POINTS
        // and NO_INTERNET_CONNECTION: 508 reads "Error code: 508".
        default:
            return "Error code: " + number;
    }
}

} // namespace game

#pragma once

#include <functional>

namespace game {

// Asks whether the player wants to rate the game, and opens its page in the store for those who do.
struct RateUsWindowUtil {
    // Only where the game comes from a store; elsewhere nobody is asked, and nobody answers.
    static void ShowWindow(std::function<void()> declineCallback, std::function<void()> rateCallBack);

    // After a won level that has brought the player to one of the levels at which we ask. Who has rated isn't asked
    // again.
    static void CheckForRateUsWindow(int gameLevel);
};

} // namespace game

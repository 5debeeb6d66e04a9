#pragma once

#include <string_view>

namespace game {

// The numbers of the game's rules that no file configures. Times are in seconds, prices in coins.
struct GameConstants {
    static constexpr int startMoneyAmount = 3000;
    static constexpr int levelMoneyReward = 20;
    static constexpr float timeToAddEnergyInSec = 1800;
    static constexpr int activeUserTimeSpan = 3600;
    static constexpr int maxAttackPoints = 1;
    static constexpr int maxStealPoints = 1;

    // The first level with each feature; the daily bonus comes after its level.
    static constexpr int adsUnlockLevel = 6;
    static constexpr int startBonuses1UnlockLevel = 7;
    static constexpr int startBonuses2UnlockLevel = 7;
    static constexpr int startBonuses3UnlockLevel = 7;
    static constexpr int hummerUnlockLevel = 8;
    static constexpr int handUnlockLevel = 14;
    static constexpr int stackUnlockLevel = 15;
    static constexpr int verticalLineUnlockLevel = 17;
    static constexpr int horizontalLineUnlockLevel = 19;
    static constexpr int dailyBonusUnlockLevel = 22;
    static constexpr int fortuneWheelUnlockLevel = 23;
    static constexpr int seasonPassUnlockLevel = 25;

    // Boosters and start bonuses are sold in threes.
    static constexpr int handPrice = 1900;
    static constexpr int hammerPrice = 1900;
    static constexpr int horizontalBoosterPrice = 3900;
    static constexpr int verticalBoosterPrice = 3900;
    static constexpr int startBoosterPrice0 = 900;
    static constexpr int startBoosterPrice1 = 1500;
    static constexpr int startBoosterPrice2 = 1900;
    static constexpr int livesPrice = 900;

    static constexpr int eventTime = 86400;
    static constexpr int eventRestartTime = 86400;

    static constexpr float itemsShineEffectDelay = 12;
    static constexpr float itemsShineEffectDuration = 3;

    // The safe takes a pack of coins for every few magic sticks beyond the last step.
    static constexpr std::string_view seasonPassEventId = "SeasonPass";
    static constexpr int maxSeasonPassCoinsCount = 5000;
    static constexpr int seasonPassCoinsToGoldPack = 10;
    static constexpr int seasonPassCoinsCountInGoldPack = 100;

    static constexpr int chestLevelsTime = 28800;
    static constexpr int chestLevelsSpeedUpPrice = 700;

    // The fields that tell a server who is asking.
    static constexpr std::string_view ID = "id";
    static constexpr std::string_view FACEBOOK_ASID = "asid";
    static constexpr std::string_view APPLE_ID = "apple_id";
    static constexpr std::string_view USER_ID = "user_id";
    static constexpr std::string_view OLDYAID = "oldYaId";
};

} // namespace game

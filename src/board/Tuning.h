#pragma once

#include <vector>

#include "board/model/GameItem.h"

namespace game {

// The numbers by which the board moves and breaks. Times are seconds, speeds cells a second.
struct GameParameters {
    float timeScale = 1;
    std::vector<float> fallSpeed{5, 8, 11, 13, 15};
    float moveWaitingTime = 0.001f;
    float diagonalUpMoveWaitingTime = 0.001f;
    float diagonalFallSpeedMult = 1.2f;
    float maxIdleTime = 0.08f;
    float maxMatchTime = 0.3f;
    float maxFlyZ = 0;
    float swipeTime = 0.2f;
    bool freeMove = false;
    float swipeTopChipScale = 1.2f;
    float swipeBottomChipScale = 0.85f;
    bool createBonuses = true;
    float createLightEffectDelay = 0.18f;
    float createStartBonusDelay = 0.2f;
    float lineActivationDelay = 0.18f;
    float colorBombEffectDelay = 0.1f;
    float colorBombEffectFlyTime = 0.3f;
    float colorBombEffectEachCellDelay = 0.08f;
    float colorBonusActivationDelay = 0.05f;
    float bombsComboScaleTime = 0.5f;
    float bombsComboAdditionalScale = 1;
    float bombsComboActivationDelay = 0.6f;
    float barrelOfHoneyAirplaneDelay = 0.24f;
    float airplaneTakeOffRadius = 0.4f;
    float airplaneTakeOffTime = 0.5f;
    float airplaneStartSpeed = 1.5f;
    float airplaneSpeedIncrease = 25;
    float airplaneMaxSpeed = 15;
    float flyDurationOfFlyingBonus = 1.08f;
    float chipBonusDeformationScaleWidth = 1.2f;
    float chipBonusDeformationScaleHeight = 0.8f;
    float damageRecievedTime = 0.4f;
    float chipDieDelay = 0.01f;
    float makeBonusTime = 0.2f;
    float makeComboTime = 0.15f;
    float combinationRemoveDataDelay = 0.1f;
    float lineRemoveDelay = 0.03f;
    float chipDataRemoveDelay = 0.1f;
    float chainDataRemoveDelay = 0.16f;
    float snailDataRemoveDelay = 0.16f;
    float cloudDataRemoveDelay = 0.16f;
    float iceDataRemoveDelay = 0.16f;
    float jellyDataRemoveDelay = 0.16f;
    float bushDataRemoveDelay = 0.16f;
    float cookieDataRemoveDelay = 0.16f;
    float compassDataRemoveDelay = 0.16f;
    float boxDataRemoveDelay = 0.16f;
    float groundDataRemoveDelay = 0.16f;
    float stoneDataRemoveDelay = 0.16f;
    float logDataRemoveDelay = 0.16f;
    float bulbsDataRemoveDelay = 0.36f;
    float shutterDataRemoveDelay = 0.25f;
    float wallDataRemoveDelay = 0.16f;
    float columnDataRemoveDelay = 0.16f;
    float flowerDataRemoveDelay = 0.3f;
    float mushroomsDieDelay = 0.4f;
    float chipFlyToGoalTime = 1;
    float dataLineRemoveDelay = 0.23f;
    float snailStartMoveDelay = 0.5f;
    float explosionForce = 0.5f;
    float lineExplosionForce = 0.5f;
    float bombExplosionSpeed = 14;
    float explosionWaveDelay = 0;
    float explosionDieDelay = 0.05f;
    float explosionDataRemoveDelay = 0.12f;
    float groundBrokeTime = 0.15f;
    bool sheddingOnStart = true;
    float turnCompassesDelay = 0.5f;
    float chipFlyToPlaidGoalTime = 0.6f;
    float chipAddForceToPlaidGoalDelay = 0.1f;
};

inline GameParameters& Tuning() {
    static GameParameters parameters;
    return parameters;
}

// How long a broken piece of this kind keeps its cell.
float GetRemoveItemDataDelay(GameItem kind);

} // namespace game

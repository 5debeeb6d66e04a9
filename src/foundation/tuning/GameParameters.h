#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/fields/Values.h"

namespace game {

// Every number that designers turn while they play: speeds, delays and forces of the board and its effects. Times are
// in seconds, speeds in cells a second, scales are factors of the normal size. The defaults stand here; a file that
// ships with the game overrides them, and the developer panel changes them in the running game. So read a field at the
// moment it is needed and never keep a copy.
struct GameParameters {
    float timeScale = 1;
    float shadowAlpha = 0.2f;

    std::vector<float> fallSpeed = {5, 8, 11, 13, 15};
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
    float colorBombFormTimeScale = 1.412f;
    float createLightEffectDelay = 0.18f;
    float createColorBombDelay = 0.2f;
    float createLineDelay = 0.2f;
    float createAirplaneDelay = 0.2f;
    float createBombDelay = 0.2f;
    float createStartBonusDelay = 0.2f;
    float lineActivationDelay = 0.18f;
    float lineHorizontalBoosterTargetStopTime = 0.3f;
    float lineHorizontalBoosterActivationDelay = 0;
    float lineHorizontalBoosterMoveTime = 0.2f;
    float lineVerticalBoosterFieldScaleTime = 1;
    float lineVerticalBoosterActivationDelay = 1.2f;
    float lineVerticalBoosterMoveTime = 0.35f;
    float airplaneComboStartSpeed = 4;
    float airplaneComboBonusRotateSpeed = 1.3f;
    float airplaneComboBonusDistance = 0.5f;
    float airplaneComboDistanceZMult = 0;
    float colorBombEffectDelay = 0.1f;
    float colorBombEffectFlyTime = 0.3f;
    float colorBombEffectEachCellDelay = 0.08f;
    float colorBombHitDelay = 0.3f;
    float colorBonusActivationDelay = 0.05f;
    float bombsComboScaleTime = 0.5f;
    float bombsComboAdditionalScale = 1;
    float bombsComboTimeScale = 1;
    float bombsComboActivationDelay = 0.6f;
    float barrelOfHoneyAirplaneDelay = 0.24f;

    float airplaneTakeOffRadius = 0.4f;
    float airplaneTakeOffTime = 0.5f;
    float airplaneStartSpeed = 1.5f;
    float airplaneSpeedIncrease = 25;
    float airplaneMaxSpeed = 15;
    float flyDurationOfFlyingBonus = 1.08f;

    float highlightDelay = 0.05f;
    float highlightTime = 0.5f;
    float highlightHelpTime = 2;
    float highlightForce = 0.9f;
    float highlightScale = 1.1f;

    float chipBonusDeformationScaleWidth = 1.2f;
    float chipBonusDeformationScaleHeight = 0.8f;
    float idleBonusTime = 2.667f;
    float idleBonusRotation = 3;
    float idleBonusScale = 1.1f;
    float hitTime = 0.2f;
    float hitScale = 1.1f;
    float minFlyX = 1;
    float maxFlyY = 1;
    float diagonalOffsetX = 0.1f;
    float diagonalOffsetY = 0.1f;
    float diagonalRotationMultiplier = 7;
    float bounceTime = 0.4f;

    float damageRecievedTime = 0.4f;
    float chipDieDelay = 0.01f;
    float makeBonusTime = 0.2f;
    float makeComboTime = 0.15f;
    float combinationRemoveDataDelay = 0.1f;
    float lineRemoveDelay = 0.03f;
    float lineBoosterRemoveDelay = 0.055f;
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
    float dataBoosterLineRemoveDelay = 0.23f;
    float snailStartMoveDelay = 0.5f;

    bool lineEffectScale = true;
    float lineEffectScaleTime = 0.2f;
    float rocketSpeed = 30;

    float explosionTime = 0.8f;
    float explosionForce = 0.5f;
    float lineExplosionForce = 0.5f;
    float bombExplosionSpeed = 14;
    float explosionWaveDelay = 0;
    float explosionDieDelay = 0.05f;
    float explosionDataRemoveDelay = 0.12f;

    float colorChipParticlesDelay = 0.15f;
    float brokeTime = 0.8f;
    float groundBrokeTime = 0.15f;

    float fieldAppearanceDelay = 1.7f;
    float goalsAppearanceDelay = 1.5f;
    float uiAppearanceDelay = 2;
    float cellAppearanceWaveSpeed = 12;
    float cellAppearanceSpeed = 4;
    float startGoalToMainGoalFlyTime = 1;
    bool sheddingOnStart = true;
    bool secondFieldSize = true;

    std::map<std::string, float> soundsVolume; // factor by sound name, in place of the registry's
    float turnCompassesDelay = 0.5f;

    float chipFlyToPlaidGoalTime = 0.6f;
    float chipFlyToPlaidGoalScale = 0.8f;
    float plaidGoalXOffset = 5;
    float plaidGoalYOffset = 2;
    float plaidScaleAnimTime = 0.2f;
    float plaidGoalForce = 10;
    float plaidGoalMinForce = 10;
    float plaidGoalMaxForce = 20;
    float plaidGoalForceDieMultiplier = 400;
    float plaidChainSpacing = 0.37f;
    float plaidChainOffset = 0.2f;
    float plaidGoalVisualOffset = 0.1f;
    float chipAddForceToPlaidGoalDelay = 0.1f;
    float destroyPlaidDelay = 2;

    bool useStreamingAssets = false;

    // The ones in use: read from the shipped file when first asked for.
    static GameParameters& Instance();
    static GameParameters Load();
    // Back to the defaults, in the running game and in the file.
    static void Reset();
    void Save() const;

    // Throws engine::DataError.
    static GameParameters FromJson(const std::string& text);
    std::string ToJson() const;

    static bool GetSoundVolumeExist(const std::string& soundName);
    static float GetSoundVolume(const std::string& soundName);

    // Names, headings and descriptions for the developer panel, in order.
    static const engine::RecordType& Table();

    template <class V> static void Fields(V& v);
};

} // namespace game

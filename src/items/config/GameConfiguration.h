/*
 * Holds the look of the board as plain public data and names each piece for whoever reads or lists
 * it. The members carry the values, and Fields pairs a text key with a pointer to each of them.
 * Look() returns the one shared instance, as const, so users can read but not change it. The
 * static picture lookups stand apart from this data and need no instance.
 */
#pragma once

#include "board/model/ItemData.h"
#include "engine/fields/WordList.h"
#include "engine/graphics/Sprite.h"
#include "engine/scenes/Templates.h"
#include "engine/time/Curve.h"
#include "foundation/base/ConfigAssets.h"
#include "items/config/TileTable.h"
#include "playerdata/apicore/RewardData.h"

namespace game {

// How the game looks where code must know it: the pictures of kinds and colours, the templates of effects, and the
// curves that nearly every movement on the board follows. Artists set them in templates/config/GameConfiguration.xml;
// the game only reads them. Curves run from 0 to 1 over the movement.
class GameConfiguration : public ResourcesManager<GameConfiguration> {
public:
    // The path of the sheet below templates/, without its ending.
    static constexpr const char* sheet = "config/GameConfiguration";

    // --- what flies to the counters in place of the thing itself
    engine::Template prillGoal, prillGoal1, prillGoal2;
    // Known to Fields as a single template, while prillGoal above comes in three separate ones,
    // each with a key of its own.
    engine::Template shadowPolaroidGoal;

    // --- effects
    engine::Template lineEffectHorizontal, lineEffectVertical;
    // Fields uses this very spelling as the key, so a sheet has to write it the same way.
    engine::Template flyBonusExplotionEffect;
    engine::Template newBombEffect;
    engine::Template startBonusCreateEffect;
    engine::Template bonusMergeLightEffect;
    engine::Template colorChipDieLightEffect;
    engine::Template itemColorBombLightEffect;
    // Three independent templates: setting the horizontal one does not set the loop.
    engine::Template horizontalSwipeEffect, verticalSwipeEffect, horizontalSwipeEffectLoop;
    engine::Template plaidGoalSparkleEffect;
    engine::Template rewardFlyDoneEffect;
    engine::Template airplaneBrokenEffect, rocketBrokenEffect;
    engine::Template colorBombParticlesEffect;

    // --- things on the board
    engine::Vec2 itemFallScale{1, 1}; // at full speed
    // Width and height have a curve each, so a bounce can widen an item while it flattens it.
    engine::Curve itemBouncePositionCurve, itemBounceScaleXCurve, itemBounceScaleYCurve;
    // With X and Y apart the way need not be straight: it is a straight line only where both
    // curves run alike.
    engine::Curve itemDiagonalPositionXCurve, itemDiagonalPositionYCurve, itemDiagonalRotationCurve;
    engine::Curve itemAppearanceScaleCurve;
    // Size and opacity follow their own curves, so an item can fade sooner or later than it
    // shrinks.
    engine::Curve itemDieScaleCurve, itemDieAlphaCurve;
    engine::Curve explosionAnimationCurve;
    engine::Curve chipHelpAnimationCurve, chipHelpRotationAnimationCurve;
    engine::Curve bonusHelpScaleAnimationCurve, bonusHelpRotationAnimationCurve;
    engine::Curve bonusIdleCurve, bonusIdleZCurve;
    engine::Curve hitScaleCurve;
    // A curve runs from 0 to 1 and knows no duration, so the time stands beside it. With 0.3 the
    // middle of the curve, 0.5, is reached after 0.15. The value here holds unless another is read
    // for it.
    float selectScaleTime = 0.3f;
    engine::Curve selectScaleCurve;
    engine::Curve cellHighlightCurve, cellHelpHighlightCurve;

    // --- flights
    engine::Curve flyToGoalAnimationCurve, flyToGoalAnimationRotationCurve;
    // Added per axis, so a flight can swing sideways without a change to its progress curve.
    engine::Curve flyToGoalOffsetXCurve, flyToGoalOffsetYCurve;
    // Two separate curves under two keys. Changing one leaves the other as it is.
    engine::Curve flyToGoalZAnimationCurve, flyToGoalZAnimationCurveIdol;
    engine::Curve flyToPlaidGoalAnimationCurve, flyToPlaidGoalScaleAnimationCurve;
    engine::Curve airplaneBonusRotateCurve, airplaneBonusScaleCurve;

    // --- rewards on their way to the counters: offsets in world units
    engine::Curve animatedRewardOffsetX, animatedRewardOffsetY;
    engine::Curve animatedRewardAnimationCurve, animatedRewardScaleCurve;
    // Has no partner for X, unlike the offsets of the other rewards above.
    engine::Curve animatedEventRewardOffsetY;
    engine::Color eventRewardX2TextColor;

    // --- rewards that jump out of a chest
    float chestRewardAnimationTime = 0.5f;
    // Runs over chestRewardAnimationTime: with 0.5 the middle of the curve comes after 0.25.
    engine::Curve chestRewardAnimationCurve, chestRewardXOffsetCurve;
    // Hiding has its own curve and need not be showing in reverse.
    engine::Curve chestRewardShowScaleCurve, chestRewardHideScaleCurve;

    // --- lines and boosters
    engine::Curve lineEffectXScaleCurve, lineEffectYScaleCurve;
    // One curve for each direction, so tuning the horizontal one leaves the vertical one alone.
    engine::Curve horizontalBonusVelocityCurve, verticalBonusVelocityCurve;

    // --- pictures by kind
    // None for what has no picture.
    static engine::Sprite GetSprite(GameItem gameItem, ItemColor itemColor);
    // Has no colour parameter, as the grey path is made from the kind alone.
    static engine::Sprite GetSpriteGray(GameItem gameItem);
    // RewardType::None gives an empty sprite without a search in the catalogue.
    static engine::Sprite GetRewardItemSprite(RewardType rewardType);
    // What a bank pack can hold; none for anything else.
    static engine::Sprite GetBankItemSprite(RewardType rewardType);
    // A chip as it lies on the board; None is one of random colour.
    static engine::Sprite GetChipSprite(ItemColor color);

    // Only declared here, to keep the long list out of the class. The definition has to stay in
    // this header, because each visitor type makes its own version of it.
    template <class V> static void Fields(V& v);
};

// "blue" ... "orange", as the pictures of a colour are named; "empty" for None.
std::string_view ColorWord(ItemColor color);

// The configuration in use.
inline const GameConfiguration& Look() { return GameConfiguration::Instance(); }

// Calls the visitor once for each field with its key and a pointer to the member. No object is
// touched here; the visitor applies the pointer to an instance of its choice. A new member needs a
// line here as well, or visitors will not know of it. The compiler checks the pointer but not the
// text, so a mistyped key still builds.
template <class V> void GameConfiguration::Fields(V& v) {
    using C = GameConfiguration;
    // The visitor must accept pointers to members of different types: templates here, then a
    // vector, curves, numbers and a colour further down.
    v("prillGoal", &C::prillGoal);
    v("prillGoal1", &C::prillGoal1);
    v("prillGoal2", &C::prillGoal2);
    v("shadowPolaroidGoal", &C::shadowPolaroidGoal);
    v("lineEffectHorizontal", &C::lineEffectHorizontal);
    v("lineEffectVertical", &C::lineEffectVertical);
    // The key is plain text: correcting its spelling only here would part it from sheets that use
    // the present one.
    v("flyBonusExplotionEffect", &C::flyBonusExplotionEffect);
    v("newBombEffect", &C::newBombEffect);
    v("startBonusCreateEffect", &C::startBonusCreateEffect);
    v("bonusMergeLightEffect", &C::bonusMergeLightEffect);
    v("colorChipDieLightEffect", &C::colorChipDieLightEffect);
    v("itemColorBombLightEffect", &C::itemColorBombLightEffect);
    v("horizontalSwipeEffect", &C::horizontalSwipeEffect);
    v("verticalSwipeEffect", &C::verticalSwipeEffect);
    v("horizontalSwipeEffectLoop", &C::horizontalSwipeEffectLoop);
    v("plaidGoalSparkleEffect", &C::plaidGoalSparkleEffect);
    v("rewardFlyDoneEffect", &C::rewardFlyDoneEffect);
    v("airplaneBrokenEffect", &C::airplaneBrokenEffect);
    v("rocketBrokenEffect", &C::rocketBrokenEffect);
    v("colorBombParticlesEffect", &C::colorBombParticlesEffect);
    // Starts as {1, 1}, which leaves the size of an item unchanged if no value is read.
    v("itemFallScale", &C::itemFallScale);
    v("itemBouncePositionCurve", &C::itemBouncePositionCurve);
    v("itemBounceScaleXCurve", &C::itemBounceScaleXCurve);
    v("itemBounceScaleYCurve", &C::itemBounceScaleYCurve);
    v("itemDiagonalPositionXCurve", &C::itemDiagonalPositionXCurve);
    v("itemDiagonalPositionYCurve", &C::itemDiagonalPositionYCurve);
    v("itemDiagonalRotationCurve", &C::itemDiagonalRotationCurve);
    v("itemAppearanceScaleCurve", &C::itemAppearanceScaleCurve);
    v("itemDieScaleCurve", &C::itemDieScaleCurve);
    v("itemDieAlphaCurve", &C::itemDieAlphaCurve);
    v("explosionAnimationCurve", &C::explosionAnimationCurve);
    v("chipHelpAnimationCurve", &C::chipHelpAnimationCurve);
    v("chipHelpRotationAnimationCurve", &C::chipHelpRotationAnimationCurve);
    v("bonusHelpScaleAnimationCurve", &C::bonusHelpScaleAnimationCurve);
    v("bonusHelpRotationAnimationCurve", &C::bonusHelpRotationAnimationCurve);
    v("bonusIdleCurve", &C::bonusIdleCurve);
    v("bonusIdleZCurve", &C::bonusIdleZCurve);
    v("hitScaleCurve", &C::hitScaleCurve);
    // A plain number among the curves, with 0.3 as its value until another is read.
    v("selectScaleTime", &C::selectScaleTime);
    v("selectScaleCurve", &C::selectScaleCurve);
    v("cellHighlightCurve", &C::cellHighlightCurve);
    v("cellHelpHighlightCurve", &C::cellHelpHighlightCurve);
    v("flyToGoalAnimationCurve", &C::flyToGoalAnimationCurve);
    v("flyToGoalAnimationRotationCurve", &C::flyToGoalAnimationRotationCurve);
    v("flyToGoalOffsetXCurve", &C::flyToGoalOffsetXCurve);
    v("flyToGoalOffsetYCurve", &C::flyToGoalOffsetYCurve);
    v("flyToGoalZAnimationCurve", &C::flyToGoalZAnimationCurve);
    v("flyToGoalZAnimationCurveIdol", &C::flyToGoalZAnimationCurveIdol);
    v("flyToPlaidGoalAnimationCurve", &C::flyToPlaidGoalAnimationCurve);
    v("flyToPlaidGoalScaleAnimationCurve", &C::flyToPlaidGoalScaleAnimationCurve);
    v("airplaneBonusRotateCurve", &C::airplaneBonusRotateCurve);
    v("airplaneBonusScaleCurve", &C::airplaneBonusScaleCurve);
    v("animatedRewardOffsetX", &C::animatedRewardOffsetX);
    v("animatedRewardOffsetY", &C::animatedRewardOffsetY);
    v("animatedRewardAnimationCurve", &C::animatedRewardAnimationCurve);
    v("animatedRewardScaleCurve", &C::animatedRewardScaleCurve);
    v("animatedEventRewardOffsetY", &C::animatedEventRewardOffsetY);
    // The only colour in the list, so a visitor needs its handling of colours for this one line.
    v("eventRewardX2TextColor", &C::eventRewardX2TextColor);
    // Like selectScaleTime a duration with a default, here 0.5.
    v("chestRewardAnimationTime", &C::chestRewardAnimationTime);
    v("chestRewardAnimationCurve", &C::chestRewardAnimationCurve);
    v("chestRewardXOffsetCurve", &C::chestRewardXOffsetCurve);
    v("chestRewardShowScaleCurve", &C::chestRewardShowScaleCurve);
    v("chestRewardHideScaleCurve", &C::chestRewardHideScaleCurve);
    v("lineEffectXScaleCurve", &C::lineEffectXScaleCurve);
    v("lineEffectYScaleCurve", &C::lineEffectYScaleCurve);
    v("horizontalBonusVelocityCurve", &C::horizontalBonusVelocityCurve);
    v("verticalBonusVelocityCurve", &C::verticalBonusVelocityCurve);
}

} // namespace game

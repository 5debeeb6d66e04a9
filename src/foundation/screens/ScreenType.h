#pragma once

#include "engine/fields/Enum.h"

namespace game {

// Every screen and popup. Analytics knows them by these names, and the scenes of live events are named after theirs.
// clang-format off
ENUM(ScreenType, None,
     MainMeta, InstructionScreen, PlayMeta, MetaLevelComplete, Collections, OtherPlayer, Bank, RewardScreen,
     BuyStartBonus = 10, MainGame, RestartGame, BuyLive, BuyBooster, GameOver, GameLevelComplete, Settings,
     StarterPackScreen,
     LeaderboardPopup = 21, AttackStealUsersPopup, CardsScreen, TradeScreen, RewardedVideoScreen, SpecialOffer1Screen,
     DailyBonusPopup, FortuneWheelPopup, EditorPlayModeWinPopup, ExitConfirmationScreen, LastLocationPopup, NoAdsPopup,
     BuildingsScreen, WorldMap,
     GreatTreasurePopup = 36, EpicTreasurePopup, FunTimePopup, TreasureOfTheDeepPopup, ReadyToTravelPopup, AirMailPopup,
     HighSpeedExpressPopup, AncientTreasurePopup, StackBonusScreen, DefaultSeasonPassPopup,
     DefaultSeasonPassEndingScreen = 48, DefaultSeasonPassStartEndScreen, ChestLevelsStartPopup, ChestLevelsPopup,
     TreasureLibraryPopup, AboveTheSkiesPopup, DragonChestPopup,
     PirateRacePopup = 56, RainbowMoodPopup, RocketShowPopup, YandexLoginPopup, DeveloperToolsScreen,
     CupsAchievementPopup, AccountDeletionPopup,
     OfferDebugPopup, OfferAntiquePopup, OfferArtPopup, OfferBambooPopup, OfferBluePopup, OfferBookPopup,
     OfferEgyptPopup, OfferGamePopup, OfferGiftPopup, OfferMagicPopup, OfferMexicoPopup, OfferMinePopup,
     OfferMusicPopup, OfferSeaPopup, OfferSweetPopup, OfferWingsPopup, OfferOneTimePopup, RewardedVideoBoosterScreen)
// clang-format on

} // namespace game

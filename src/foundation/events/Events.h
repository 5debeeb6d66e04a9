#pragma once

#include "foundation/events/EventBus.h"

// The moments that the game's rooms tell each other about. Most records say everything by their type.
namespace game {

ENUM(ScreensEventType, ShowPopup, HidePopup)
// A popup became the visible front of the queue, or left it.
struct ScreensEvent : IEvent {
    ScreensEventType eventType = ScreensEventType::ShowPopup;
};

ENUM(ChangeScreenDirection, FromMeta, FromM3)
// The loading curtain opened on another scene than before.
struct ChangeScreenEvent : IEvent {
    ChangeScreenDirection changeScreenDirection = ChangeScreenDirection::FromMeta;
};

ENUM(M3CharacterEventType, Show, Hide, BalloonExplosion)
// What the character beside the board is to do.
struct M3CharacterEvent : IEvent {
    explicit M3CharacterEvent(M3CharacterEventType eventType) : eventType(eventType) {}
    M3CharacterEventType eventType;
};

ENUM(TutorialEventType, ReadyForTutorial)
struct TutorialEvent : IEvent {
    TutorialEventType tutorialEventType = TutorialEventType::ReadyForTutorial;
};

ENUM(TutorialSeasonPassEventType, ButtonReady, PopupReady)
struct TutorialSeasonPassEvent : IEvent {
    TutorialSeasonPassEventType eventType = TutorialSeasonPassEventType::ButtonReady;
};

// The loading curtain opened after loading a scene.
struct PreloaderHideEvent : IEvent {};
struct CloseBankEvent : IEvent {};
struct MetaBackgroundChanged : IEvent {};
struct MetaCharacterAnimationCompleteEvent : IEvent {};
struct RewardsAnimationCompletedEvent : IEvent {};
struct OfferBoughtEvent : IEvent {};
struct OffersActionsUpdateEvent : IEvent {};
// The game-over window opens because the moves ran out.
struct SpentAllMovesEvent : IEvent {};
// A new player record is in place.
struct UserDataReadyEvent : IEvent {};
// The map's content was loaded again for another sign-in. Travels on the static bus.
struct StateUpdatedEvent : IEvent {};

} // namespace game

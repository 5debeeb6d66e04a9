/*
 * Leads the map scene: it checks that there is a player, opens the main screen, and queues what
 * the player is shown on coming back. Update waits until the map plays, then starts the first
 * chain of states; later calls add further steps to the same machine. While it runs, the canvas is
 * locked, a press speeds up the clock, and the last button pressed is remembered and clicked at
 * the end.
 */
#include "meta/flow/MetaController.h"

#include "engine/input/Input.h"
#include "engine/scenes/Scenes.h"
#include "engine/ui/pointer/PointerEvents.h"
#include "foundation/ports/MapPort.h"
#include "foundation/ports/TutorialPort.h"
#include "foundation/screens/Screens.h"
#include "foundation/sound/SoundSheduler.h"
#include "foundation/tuning/GameParameters.h"
#include "level/flow/LevelStartRequestManager.h"
#include "meta/flow/MapGuests.h"
#include "meta/flow/MetaStates.h"
#include "meta/map/MetaGameController.h"
#include "meta/rewards/RewardItemsAnimationController.h"
#include "playerdata/PlayerDataPorts.h"
#include "playerdata/UserDataManager.h"
#include "server/client/CompetitionDataLoader.h"
#include "server/loading/SceneLoaderCanvas.h"

namespace game {

static const engine::Register<MetaController> known;

static const std::string metaMusic = "meta_game_loop";

// What was bought flies over the map, whatever the shop was opened from.
static void ShowRewardsOnMap() {
    Screens::Instance().CloseAll();
    Screens::Instance().ShowScreen(ScreenType::MainMeta, true);
    RewardItemsAnimationController::Instance().ShowReward(0);
}

void MetaController::Awake() {
    SceneController::Awake();
    MapPort::Instance().exists = [] { return Instance() != nullptr; };
    // Lets code that knows only the port bring the player back here to see rewards fly.
    PlayerDataPorts::Instance().showRewardsOnMap = ShowRewardsOnMap;
}

void MetaController::Start() {
    // Opened by itself, without the scene that brings the player.
    if (!UserDataManager::Instance().HasUserData()) {
        GetWorld().Get<engine::Scenes>().Load("Launcher");
        // The rest needs the player's data, so nothing more is set up before the other scene takes
        // over.
        return;
    }
    GameParameters::Instance().timeScale = 1;
    UserDataManager::Instance().gameCounters = {};
    metaShown = true;
    CompetitionDataLoader::Instance().LoadOpponentsData(); // for the next level
    EnableMetaMusic();
    Screens::Instance().ShowScreen(ScreenType::MainMeta, true);
}

void MetaController::OnDestroy() {
    DisableMetaMusic();
    TutorialPort::Instance().cancelTutorial();
}

// --- what the player is shown

void MetaController::RunStateMachine(bool fromLauncherScreen) {
    // Coming from the launcher, the player sees the daily bonus first; coming from a level, the
    // rewards won there. A change of location follows, before events and offers.
    if (fromLauncherScreen)
        metaStateMachine->AddState(std::make_unique<MetaShowDailyBonusState>());
    else
        metaStateMachine->AddState(std::make_unique<MetaAnimationAndRewardsFlyState>());
    const MetaGameModel* model = MetaGameController::Instance()->Model();
    if (model && LocationChanges(*model)) metaStateMachine->AddState(std::make_unique<MetaChangeLocationState>());
    AddEventsAndOffers();
}

void MetaController::ShowRewardsEventsOffers() {
    metaStateMachine->AddState(std::make_unique<MetaAnimationAndRewardsFlyState>());
    AddEventsAndOffers();
}

void MetaController::ShowEventsOffers() { AddEventsAndOffers(); }

void MetaController::AddEventsAndOffers() {
    metaStateMachine->AddState(std::make_unique<MetaShowEventsState>());
    // Each chain gets new states from the makers, since the machine takes ownership of them.
    for (const auto& make : MapGuests::Instance().states) metaStateMachine->AddState(make());
    ShowOffers();
}

// Those that start behind the curtain are shown at the end of the chain to come.
void MetaController::ShowOffers() {
    // Before the first chain the steps are only queued, without offers. RunStateMachine later adds
    // its own behind them and comes through here to activate the machine.
    if (!chainHasRun) return;
    metaStateMachine->AddState(std::make_unique<MetaShowOffersState>());
    metaStateMachine->ActivateMachine();
}

void MetaController::ClearEventInteractableCache() { MetaShowEventsState::ClearInteractionEventsCache(); }

// --- every frame

void MetaController::Update() {
    // Behind the curtain nothing is presented yet.
    auto* map = MetaGameController::Instance();
    if (!chainHasRun && map && map->IsPlaying()) {
        // Has to be set before the call: ShowOffers would otherwise return early and the chain
        // wouldn't be activated, while the canvas stays locked by nothing.
        chainHasRun = true;
        RunStateMachine(!SceneLoaderCanvas::Instance().GameSceneIsPrevious());
    }
    metaCanvas->interactable = !StateMachineIsRunning();
    HurryOnPress();
    AnswerEarlyPress();
}

void MetaController::HurryOnPress() {
    constexpr float Quickly = 5;
    bool mapIsSeen = MetaStateMachine::MapIsSeen();
    if (metaStateMachine->IsIdle())
        hurried = false;
    else if (mapIsSeen && GetWorld().Get<engine::Input>().Primary().Button().pressed)
        Hurry();
    // Written in every frame, so a lasting change of speed belongs in timeScale. With timeScale 1
    // a hurried chain runs at 5, but at 1 again whenever the map is covered. The hurry lasts until
    // the machine is idle.
    GetWorld().clock.scale = GameParameters::Instance().timeScale * (hurried && mapIsSeen ? Quickly : 1);
}

void MetaController::AnswerEarlyPress() {
    const engine::Pointer& pointer = GetWorld().Get<engine::Input>().Primary();
    if (StateMachineIsRunning()) {
        if (!pointer.Button().pressed) return;
        const engine::Object* hit = GetWorld().Get<engine::PointerEvents>().ElementAt(pointer.position);
        // Each new press replaces the one before, and a press beside any button clears it.
        pressedEarly = hit ? hit->GetInParents<engine::Button>() : nullptr;
        return;
    }
    // Taken out at once, so that it is clicked once at most, and dropped if the conditions below
    // don't hold in this very frame.
    engine::Ref<engine::Button> button = std::exchange(pressedEarly, nullptr);
    if (!button || pointer.Button().held) return; // it clicks by itself when it is let go
    if (MetaStateMachine::MapIsSeen() && !TutorialPort::Instance().isActive() && button->IsUsable()) button->Click();
}

// --- music and the next level

void MetaController::EnableMetaMusic() {
    auto& sounds = SoundSheduler::Instance();
    // Music that is already playing goes on instead of being started again.
    if (!sounds.MusicIsPlaying(metaMusic)) sounds.PlayAmbientSound(metaMusic);
}

void MetaController::DisableMetaMusic() { SoundSheduler::Instance().StopSound(metaMusic); }

void MetaController::PlayMatch3Level() {
    DisableMetaMusic();
    // Needs a LevelStartRequestManager in the world, as the result of Find is used unchecked.
    GetWorld().Find<LevelStartRequestManager>()->LevelStartRequest();
}

} // namespace game

#pragma once

#include "engine/ui/CanvasGroup.h"
#include "engine/ui/widgets/Button.h"
#include "foundation/base/Singleton.h"
#include "meta/flow/MetaStateMachine.h"

namespace game {

// Leads the map, the player's home between two levels: plays its music, shows one after the other what happened since
// the last visit, and starts the next level.
//
// The screen is locked while steps of that chain are waiting. A press anywhere lets them pass quickly, a button that
// was pressed answers afterwards, and none of them can hold the map for ever.
class MetaController : public SceneController<MetaController> {
public:
    // What greets the player who starts the game, or comes back from a level.
    void RunStateMachine(bool fromLauncherScreen);
    // Shorter chains: after a chest was opened, after events have changed, after a visit to the shop.
    void ShowRewardsEventsOffers();
    void ShowEventsOffers();
    void ShowOffers();
    // Events that wait for the player open their windows again in the next chain.
    void ClearEventInteractableCache();

    bool StateMachineIsRunning() const { return metaStateMachine->IsRunning(); }
    // What happened since the last visit is being shown, or will be.
    bool IsPresenting() const { return !chainHasRun || !metaStateMachine->IsIdle(); }
    bool MetaShown() const { return metaShown; }
    // Until the chain is through.
    void Hurry() { hurried = true; }

    // Leaves the map for the level that the player has reached.
    void PlayMatch3Level();

    void EnableMetaMusic();
    void DisableMetaMusic();

    void Awake();
    void Start();
    void Update();
    void OnDestroy();

    template <class V> static void Fields(V& v) {
        v("metaStateMachine", &MetaController::metaStateMachine);
        v("metaCanvas", &MetaController::metaCanvas);
    }

private:
    void AddEventsAndOffers();
    void HurryOnPress();
    void AnswerEarlyPress();

    engine::Ref<MetaStateMachine> metaStateMachine;
    engine::Ref<engine::CanvasGroup> metaCanvas;
    bool metaShown = false;
    bool chainHasRun = false;
    bool hurried = false;
    engine::Ref<engine::Button> pressedEarly;
};

} // namespace game

#pragma once

#include "engine/animation/Animator.h"
#include "foundation/base/Singleton.h"
#include "level/complete/FinalBlast.h"
#include "playerdata/apicore/api/LevelReplies.h"

namespace game {

// Leads from the last goal to the screen that celebrates the won level: tells the server, puts aside what it grants for
// its flight on the map, and shows the final blast.
class LevelCompleteController : public SceneController<LevelCompleteController> {
public:
    void LevelCompleteServer();
    void StopFinalBlastMusic();
    // A bonus has gone off here; in the final blast that is worth a coin.
    void BonusCoinFly(engine::Vec2 position) { finalBlast->CoinFly(position); }

    // All coins of the level, as the player counts them.
    int LevelReward() const;
    // Those of the final blast: the server doesn't know them yet.
    int BonusCoinsAmount() const { return LevelReward() - levelCompleteCoinsAmount; }
    // The one that was won. The player has moved on to the next by now.
    int WonLevel() const { return wonLevel; }

    void Awake();

    template <class V> static void Fields(V& v) {
        v("finalBlast", &LevelCompleteController::finalBlast);
        v("levelCompleteMessage", &LevelCompleteController::levelCompleteMessage);
        v("goalsContent", &LevelCompleteController::goalsContent);
    }

private:
    void LevelCompleteResponse(const APILevelCompleteMessage& reply);
    void Fail(const APIReply& reply);
    void OweBonus();
    engine::Routine Celebrate();
    void PlayFinalBlastMusic();
    void ShowRewards();
    void ShowLevelCompleteScreen();

    engine::Ref<FinalBlast> finalBlast;
    engine::Ref<engine::Object> levelCompleteMessage; // the banner
    engine::Ref<engine::Object> goalsContent;         // where the coins will be counted
    int levelCompleteCoinsAmount = 0;
    int wonLevel = 0;
};

} // namespace game

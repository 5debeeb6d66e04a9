/*
 * Takes a won level from the server's answer through the celebration to the reward screen.
 * LevelCompleteServer sends the win; its reply fills PendingRewards, stores a forecast of the
 * blast as owed and starts Celebrate, which hands over to the FinalBlast. When that signals its
 * end, the field fades and the screen opens. The coins granted in the reply are kept here, because
 * the share of the blast is worked out later by subtracting them.
 */
#include "level/complete/LevelCompleteController.h"

#include "foundation/BuildConfiguration.h"
#include "foundation/dialogs/InfoWindow.h"
#include "foundation/localization/LocalizationService.h"
#include "foundation/screens/Screens.h"
#include "foundation/sound/SoundSheduler.h"
#include "items/config/GameConfiguration.h"
#include "level/GameController.h"
#include "level/LevelHandover.h"
#include "level/complete/LevelBonus.h"
#include "level/complete/RateUsWindowUtil.h"
#include "level/complete/SkippedBlast.h"
#include "level/flow/LeaveForMap.h"
#include "playerdata/PlayerDataPorts.h"
#include "playerdata/UserDataManager.h"
#include "playerdata/apicore/api/APIPaths.h"
#include "playerdata/requests/Ask.h"
#include "playerdata/rewards/PendingRewards.h"
#include "server/client/EventsRequestManager.h"

namespace game {

static const engine::Register<LevelCompleteController> known;

static constexpr const char* Music = "FB_Music_Loop";

static GameController& Level() { return *GameController::Instance(); }

void LevelCompleteController::Awake() {
    SceneController::Awake();
    finalBlast->ended.Connect(*this, [this] { ShowRewards(); });
}

// --- the server

void LevelCompleteController::LevelCompleteServer() {
    // Read before the request goes out, since the player's level has moved on once the win is
    // answered.
    wonLevel = UserDataManager::UserData().gameLevel;
    auto& collected = EventsController::Instance()->eventsEntitiesCounter;
    // The win itself is counted before the counter is turned into JSON, so that the request
    // includes it.
    collected.CountEventEntity(EventEntityType::LevelComplete, 1);
    Request request(APIPaths::LEVEL_COMPLETE, {{"event_entities", collected.ToJson()}});
    if (Level().progress.BonusLevel()) request.Put("bonus_amount", Level().progress.CoinsCount());
    request.Put("stack_bonus_override_by_cheat", LevelHandover::Instance().stackBonusOverrideByCheat &&
                                                     BuildConfiguration::Instance().buildMode == BuildMode::DEVELOPER);
    Ask<APILevelCompleteMessage>(
        request, *this, [this](const auto& reply) { LevelCompleteResponse(reply); },
        [this](const APIReply& reply) { Fail(reply); });
    // The request already holds its own JSON. Clearing here leaves the counter to what is
    // collected from now on, which the bonus request reports.
    collected.Clear();
}

// The board has stopped, and asking again might pay twice: there is only the way to the map.
void LevelCompleteController::Fail(const APIReply& reply) {
    InfoWindow::Instance().Show(Localize("Error"), reply.ToString(), "", LeaveForMap);
}

void LevelCompleteController::LevelCompleteResponse(const APILevelCompleteMessage& reply) {
    auto& pending = PendingRewards::Instance();
    for (const RewardData& reward : reply.rewards) {
        pending.AddReward(reward);
        // The amount is set, not summed, and stays 0 if the reply grants no gold.
        if (reward.reward == RewardType::Gold) levelCompleteCoinsAmount = reward.rewardAmount;
    }
    pending.eventEntities = reply.eventEntitiesAmount;
    // OweBonus below sends this flag, so it has to be stored first.
    pending.x2WasActive = reply.x2WasActive;
    for (const EventRewardsData& rewards : reply.eventRewards) pending.AddReward(rewards);

    const UserData& player = UserDataManager::UserData();
    PlayerDataPorts::Instance().reportGold(levelCompleteCoinsAmount, player.wallet->moneyAmount, "game_level");
    // The forecast needs the moves and the board as they are before the blast spends them, so it
    // comes ahead of Celebrate.
    OweBonus();
    Run(Celebrate());
    EventsRequestManager::UpdateEvents();
    RateUsWindowUtil::CheckForRateUsWindow(player.gameLevel);
}

// If the game is ended before the celebration is, the player gets what a tap would bring now.
void LevelCompleteController::OweBonus() {
    auto& collected = EventsController::Instance()->eventsEntitiesCounter;
    // The counter is put back at the end, so that the forecast leaves nothing in it that the real
    // blast would count again. That may happen only after OweLevelBonus has read it.
    const auto before = collected;
    const LevelProgress& progress = Level().progress;
    SkippedBlast blast = CountSkippedBlast(*GameController::ActiveGameField(), progress.MovesLeft());
    OweLevelBonus(blast.coins, progress.score.CurrentScore() + blast.points);
    collected = before;
}

// --- the celebration

engine::Routine LevelCompleteController::Celebrate() {
    constexpr float Intro = 2.6f, MusicDelay = 0.5f, CoinsSoundDelay = 1.25f;
    constexpr float LightTime = 1;
    SoundSheduler::Play("r_m3_end_lvl_snd");
    SoundSheduler::Play("m3_level_comlete_coins_snd", CoinsSoundDelay);
    Invoke<&LevelCompleteController::PlayFinalBlastMusic>(MusicDelay);
    levelCompleteMessage->SetActive(true);
    Level().StopGameMusic();
    if (engine::Object* light = Look().bonusMergeLightEffect.Make(GetWorld())) {
        light->SetLocalScale(2);
        light->SetPosition(goalsContent->Center());
        light->Destroy(LightTime);
    }
    Level().BeginFinalBlast();
    // By now the blast's music, due after 0.5 seconds, is playing. The granted coins are counted
    // up first, then the lights may start.
    co_await engine::Seconds(Intro);
    GameController::ActiveGameField()->SetAllAvailableColors();
    Level().AnimateCoins(levelCompleteCoinsAmount);
    finalBlast->Begin();
}

void LevelCompleteController::PlayFinalBlastMusic() { SoundSheduler::Instance().PlayAmbientSound(Music); }

void LevelCompleteController::StopFinalBlastMusic() {
    // The music may still be waiting for its delay, and would otherwise start after it was
    // stopped.
    CancelInvoke<&LevelCompleteController::PlayFinalBlastMusic>();
    SoundSheduler::Instance().StopSound(Music);
}

int LevelCompleteController::LevelReward() const {
    // With 62 coins on the counter and 8 for a skipped rest this is 70. If the server granted 50
    // of them, BonusCoinsAmount gives 20.
    return Level().progress.CoinsCount() + finalBlast->SkipBonusAmount();
}

void LevelCompleteController::ShowRewards() {
    constexpr float FadeTime = 1;
    Level().FieldDisappear();
    // The screen waits a second, while the field disappears.
    Invoke<&LevelCompleteController::ShowLevelCompleteScreen>(FadeTime);
}

void LevelCompleteController::ShowLevelCompleteScreen() {
    Screens::Instance().ShowScreen(ScreenType::GameLevelComplete, true);
}

} // namespace game

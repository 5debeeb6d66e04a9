#include "level/flow/LevelOutcome.h"

#include "engine/platform/Log.h"
#include "foundation/localization/LocalizationService.h"
#include "foundation/sound/SoundSheduler.h"
#include "level/GameController.h"
#include "level/flow/LevelStartRequestManager.h"
#include "playerdata/PlayerDataPorts.h"
#include "playerdata/UserDataManager.h"
#include "playerdata/apicore/api/APIPaths.h"

namespace game {

static const engine::Register<LevelOutcome> known;

static void TakeReply(const std::string& text) {
    auto reply = engine::ReadJson<APILevelCompleteMessage>(text, "level_complete");
    if (!reply.Succeeded()) return engine::LogError("The won level was not counted: ", reply.ToString());
    UserDataManager::UserData().gameLevel = reply.gameLevel;
    UserDataManager::Instance().SendDataUpdatedEvent();
}

void LevelOutcome::Won() {
    rays->SetActive(true);
    PlayerDataPorts::Instance().post(APIPaths::LEVEL_COMPLETE, {}, TakeReply);
    SoundSheduler::Play("r_m3_victory_jingle_snd");
    Run(ShowAndGoOn(Localize("LevelCompleteHeader"), "happy"));
}

void LevelOutcome::Lost(bool shuffleLose) {
    rays->SetActive(false);
    SoundSheduler::Play("r_m3_goose_balloon_explosion_snd");
    Run(ShowAndGoOn(Localize(shuffleLose ? "GameOverHeader" : "OutOfMoves"), "sad"));
}

engine::Routine LevelOutcome::ShowAndGoOn(std::string text, std::string mood) {
    constexpr float ReadingTime = 2;
    constexpr float LeavingTime = 0.5f;
    title->text = text;
    banner->SetActive(true);
    goose->Set(mood, goose->Loop);
    co_await engine::Seconds(ReadingTime);
    GameController::Instance()->FieldDisappear();
    co_await engine::Seconds(LeavingTime);
    GetWorld().Find<LevelStartRequestManager>()->LevelStartRequest();
}

} // namespace game

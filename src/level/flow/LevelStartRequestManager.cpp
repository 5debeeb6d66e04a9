/*
 * Leads from the player's wish to play into the level scene: server request, then level file, then
 * scene change. `startRequestInProcess` is set at the beginning and cleared by Enter or Fail, so a
 * new start is possible after either end.
 */
#include "level/flow/LevelStartRequestManager.h"

#include "engine/platform/Log.h"
#include "foundation/ports/AnalyticsPort.h"
#include "level/LevelHandover.h"
#include "level/flow/LevelEntrance.h"
#include "playerdata/DataStorage.h"
#include "playerdata/UserDataManager.h"
#include "playerdata/apicore/UserDataUtil.h"
#include "playerdata/apicore/api/APIPaths.h"
#include "playerdata/apicore/api/LevelReplies.h"
#include "playerdata/requests/Ask.h"
#include "server/loading/SceneLoaderCanvas.h"

namespace game {

static const engine::Register<LevelStartRequestManager> known;

void LevelStartRequestManager::LevelStartRequest() {
    // Sets the flag and reads its old value in one step; a second call during a start ends here.
    if (std::exchange(startRequestInProcess, true)) return;
    Request request(APIPaths::LEVEL_START);
    // Boosters are numbered from 0 but sent from 1: booster 0 goes out as "startBonuses1".
    for (int i = 0; i < 3; ++i)
        request.Put("startBonuses" + std::to_string(i + 1), LevelHandover::Instance().IsStartBoosterSelected(i));
    // The level to run is worked out when the reply arrives, from the player data of that moment.
    Ask<APIStartLevelMessage>(
        request, *this, [this](const auto&) { PlayLevel(UserDataUtil::GetLevelIdToRun(UserDataManager::UserData())); },
        [this](const APIReply& reply) {
            ShowFailure(reply);
            Fail(reply.ToString());
        });
}

void LevelStartRequestManager::PlayLevel(const std::string& levelId) {
    // The manager may be gone by the time the file arrives, hence the test of the reference. A
    // file failure is shown to the player even then.
    auto onReady = [self = engine::Ref(*this)] {
        if (self) self->Enter();
    };
    auto onFailed = [self = engine::Ref(*this)](const std::string& reason) {
        ShowFileFailure(reason);
        if (self) self->Fail(reason);
    };
    PrepareLevel(levelId, onReady, onFailed);
}

void LevelStartRequestManager::Enter() {
    startRequestInProcess = false;
    AnalyticsPort::Instance().levelStart();
    auto& curtain = SceneLoaderCanvas::Instance();
    curtain.showAd = true;
    curtain.LoadSceneAfterItems(SceneName::Level);
}

void LevelStartRequestManager::Fail(const std::string& reason) {
    // Cleared before `failed` is raised, so that a listener can start again at once.
    startRequestInProcess = false;
    engine::LogError("The level can't be started: ", reason);
    failed();
}

} // namespace game

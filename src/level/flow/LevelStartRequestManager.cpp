#include "level/flow/LevelStartRequestManager.h"

#include "board/level/LevelsDataManager.h"
#include "engine/platform/Log.h"
#include "engine/scenes/Scenes.h"
#include "foundation/dialogs/InfoWindow.h"
#include "foundation/localization/LocalizationService.h"
#include "items/config/GameItemsLoader.h"
#include "level/LevelHandover.h"
#include "playerdata/UserDataManager.h"
#include "playerdata/apicore/LevelsUtils.h"
#include "playerdata/apicore/UserDataUtil.h"
#include "playerdata/apicore/api/APIPaths.h"
#include "playerdata/apicore/api/LevelReplies.h"
#include "playerdata/requests/Ask.h"

namespace game {

static const engine::Register<LevelStartRequestManager> known;

void LevelStartRequestManager::LevelStartRequest() {
    if (std::exchange(startRequestInProcess, true)) return;
    Request request(APIPaths::LEVEL_START);
    for (int i = 0; i < 3; ++i)
        request.Put("startBonuses" + std::to_string(i + 1), LevelHandover::Instance().IsStartBoosterSelected(i));
    Ask<APIStartLevelMessage>(
        request, *this, [this](const auto&) { PlayLevel(UserDataUtil::GetLevelIdToRun(UserDataManager::UserData())); },
        [this](const APIReply& reply) { Fail(reply.ToString()); });
}

void LevelStartRequestManager::PlayLevel(const std::string& levelId) {
    auto onLoaded = [self = engine::Ref(*this), levelId](GameFieldSaveData level) {
        if (self) self->Enter(levelId, std::move(level));
    };
    auto onFailed = [self = engine::Ref(*this)](const std::string& reason) {
        if (self) self->Fail(reason);
    };
    LevelsDataManager::GetLevelData(levelId, onLoaded, onFailed);
}

void LevelStartRequestManager::Enter(const std::string& levelId, GameFieldSaveData level) {
    startRequestInProcess = false;
    const MovesData& moves = LevelsUtils::MovesData();
    level.levelGoals.movesCount = LevelsDataManager::GetMovesAmount(levelId, moves);
    level.levelGoals.hard = LevelsUtils::LevelIsHard(levelId, moves);
    std::vector<GameItem> items = level.GetExistedItems();
    LevelHandover::Instance().startFieldSaveData = std::move(level);
    auto open = [&world = GetWorld()] { world.Get<engine::Scenes>().Load("GameScene"); };
    GameItemsLoader::Instance().FillItemsCache(items, {}, open);
}

void LevelStartRequestManager::Fail(const std::string& message) {
    startRequestInProcess = false;
    engine::LogError("The level can't be started: ", message);
    InfoWindow::Instance().Show(Localize("Error"), message);
    failed();
}

} // namespace game

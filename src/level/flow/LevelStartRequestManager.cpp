#include "level/flow/LevelStartRequestManager.h"

#include "board/level/LevelsDataManager.h"
#include "engine/platform/Log.h"
#include "engine/scenes/Scenes.h"
#include "foundation/dialogs/InfoWindow.h"
#include "foundation/localization/LocalizationService.h"
#include "items/config/GameItemsLoader.h"
#include "level/LevelHandover.h"
#include "playerdata/PlayerDataPorts.h"
#include "playerdata/UserDataManager.h"
#include "playerdata/apicore/LevelsUtils.h"
#include "playerdata/apicore/UserDataUtil.h"
#include "playerdata/apicore/api/APIPaths.h"

namespace game {

static const engine::Register<LevelStartRequestManager> known;

void LevelStartRequestManager::LevelStartRequest() {
    if (std::exchange(startRequestInProcess, true)) return;
    PlayerDataPorts::RequestFields fields;
    for (int i = 0; i < 3; ++i)
        fields.emplace_back("startBonuses" + std::to_string(i + 1),
                            LevelHandover::Instance().IsStartBoosterSelected(i) ? "True" : "False");
    PlayerDataPorts::Instance().post(APIPaths::LEVEL_START, fields,
                                     [self = engine::Ref(*this)](const std::string& reply) {
                                         if (self) self->Response(reply);
                                     });
}

void LevelStartRequestManager::Response(const std::string& reply) {
    auto message = engine::ReadJson<APIStartLevelMessage>(reply, "level_start");
    if (!message.Succeeded()) return Fail(message.ToString());
    auto& player = UserDataManager::Instance();
    Replace(player.userData.boosters, message.boosters);
    Replace(player.userData.userMetaGameData, message.userMetaGameData);
    Replace(player.userData.userSeasonPass, message.seasonPass);
    if (message.userEvents) player.SetUserEvents(message.userEvents, true);
    PlayLevel(UserDataUtil::GetLevelIdToRun(player.userData));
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
    auto* loader = GameItemsLoader::Instance();
    if (loader)
        loader->FillItemsCache(items, {}, open);
    else
        open();
}

void LevelStartRequestManager::Fail(const std::string& message) {
    startRequestInProcess = false;
    engine::LogError("The level can't be started: ", message);
    if (auto* window = InfoWindow::Instance()) window->Show(Localize("Error"), message);
    failed();
}

} // namespace game

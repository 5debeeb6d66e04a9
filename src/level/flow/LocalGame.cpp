/*
 * Answers the game's requests from its own content and the device's preferences. Awake fills the
 * cache of rule files, loads the stored player and then installs `post`, which picks the answer by
 * the request's name. Changes to the player are made by loading the stored data, altering it and
 * saving it again.
 */
#include "level/flow/LocalGame.h"

#include "board/level/LevelsDataManager.h"
#include "engine/scenes/Content.h"
#include "playerdata/DataStorage.h"
#include "playerdata/PlayerDataPorts.h"
#include "playerdata/ServerParameters.h"
#include "playerdata/UserDataManager.h"
#include "playerdata/UserDataStore.h"
#include "playerdata/apicore/UserDataUtil.h"
#include "playerdata/apicore/XMLUtil.h"
#include "playerdata/apicore/api/APIPaths.h"
#include "playerdata/apicore/api/LevelReplies.h"

namespace game {

static const engine::Register<LocalGame> known;

// Files of the game by the names that servers know them by.
static std::string AddressOf(const std::string& fileName) {
    // "Levels/Main/Lvl_0007" stays as it is, other names are looked for below "rules/".
    return fileName.starts_with("Levels/") ? fileName : "rules/" + fileName;
}

static std::string LoadXml(engine::World& world, const Request& request) {
    auto& content = world.Get<engine::Content>();
    APIMessage reply;
    std::string address = AddressOf(request.Text("file_name"));
    // A file that isn't there is reported as a lack of connection, and the reply then carries no
    // content.
    reply.code = content.Has(address) ? APIMessageCodes::OK : APIMessageCodes::NO_INTERNET_CONNECTION;
    if (reply.Succeeded()) reply.SetContent(content.ReadText(address));
    return engine::WriteJson(reply);
}

// Whoever has won the last level that there is plays it again.
static std::string CompleteLevel(engine::World& world) {
    UserDataStore store(*world.Get<engine::Platform>().preferences);
    UserData player = store.Load();
    // The step forward is tried on a copy. A player at level 7 is saved at 8 if the file of the
    // level to run then exists; otherwise nothing is saved and the reply says 7.
    UserData next = player;
    ++next.gameLevel;
    std::string level = LevelsDataManager::GetLevelPath(UserDataUtil::GetLevelIdToRun(next));
    // The assignment inside the call also moves `player` on, so the reply below carries the new
    // level.
    if (world.Get<engine::Content>().Has(AddressOf(level))) store.Save(player = next);
    APILevelCompleteMessage reply;
    reply.code = APIMessageCodes::OK;
    reply.gameLevel = player.gameLevel;
    return engine::WriteJson(reply);
}

// Replaces just the settings in the freshly loaded data, so progress stored in the meantime is
// kept.
static void KeepSettings(engine::World& world, const Request& request) {
    UserDataStore store(*world.Get<engine::Platform>().preferences);
    UserData player = store.Load();
    player.settings = engine::ReadJson<UserSettings>(request.Text("settings"), "settings");
    store.Save(player);
}

void LocalGame::Awake() {
    engine::World& world = GetWorld();
    // The files lie right here: a copy of them would only grow old.
    XMLVersions::Instance().version = DataStorage::NoVersion;
    // `sizeof "rules"` is 6, five letters and the closing null, which is just the length of
    // "rules/". "rules/x" is therefore cached as "x".
    for (const std::string& address : world.Get<engine::Content>().List("rules/"))
        XMLUtil::AddToCache(address.substr(sizeof "rules"), world.Get<engine::Content>().ReadText(address));
    UserDataManager::Instance().SetUserData(UserDataStore(*world.Get<engine::Platform>().preferences).Load());

    // The handler holds the world by reference, so it must not be called after the world is gone.
    // It answers before it returns.
    PlayerDataPorts::Instance().post = [&world](const Request& request, const PlayerDataPorts::Answer& answer) {
        if (request.name == APIPaths::LOAD_XML) return answer(LoadXml(world, request));
        if (request.name == APIPaths::LEVEL_COMPLETE) return answer(CompleteLevel(world));
        // No return here: saved settings get the plain success below, as do requests without a
        // branch of their own.
        if (request.name == APIPaths::UPDATE_USER_SETTINGS) KeepSettings(world, request);
        answer(R"({"Code":200})");
    };
}

} // namespace game

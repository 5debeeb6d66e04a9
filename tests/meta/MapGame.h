/*
 * Sets up the map for tests: the game's content is read from its folder, and requests are answered
 * at once from a table. A test first fills in answers or failing where it needs them, then calls
 * Open to enter the map, and then lets time pass with Run or RunUntil. The names of all requests
 * are gathered in asked, so that tests can check what was sent and in what order.
 */
#pragma once

#include <gmock/gmock.h>

#include "engine/scenes/Content.h"
#include "engine/scenes/Scenes.h"
#include "foundation/base/ConfigAssets.h"
#include "foundation/registries/Registries.h"
#include "meta/flow/MetaController.h"
#include "meta/map/MetaGameController.h"
#include "playerdata/PlayerDataPorts.h"
#include "playerdata/UserDataManager.h"
#include "playerdata/apicore/XMLUtil.h"
#include "playerdata/apicore/api/APIPaths.h"
#include "server/loading/SceneLoaderCanvas.h"

namespace game {

// The real map, visited without a window and without a server.
struct MapGame : testing::Test {
    engine::World world{engine::Headless, 1};
    UserData& player = UserDataManager::UserData();

    MapGame() {
        auto& content = world.Get<engine::Content>();
        content.AddFolder("content");
        // sizeof "rules" is 6, since it counts the closing zero. That is also the length of
        // "rules/", so "rules/a.xml" goes into the cache as "a.xml".
        for (const std::string& address : content.List("rules/"))
            XMLUtil::AddToCache(address.substr(sizeof "rules"), content.ReadText(address));
        // A name that has no entry in answers gets an empty text. The answer is called before post
        // returns.
        PlayerDataPorts::Instance().post = [this](const Request& request, const PlayerDataPorts::Answer& answer) {
            asked.emplace_back(request.name);
            answer(failing == request.name ? R"({"Code":500})" : answers[asked.back()]);
        };
        UserDataManager::Instance().SetUserData({});
        answers[std::string(APIPaths::META_SEEN)] = R"({"Code":200})";
        world.Get<engine::Templates>().Make("shell/Managers");
    }
    ~MapGame() override { XMLUtil::ClearCache(); }

    // As the player comes back from a level.
    void Open(int level, int seen, int lives = 3) {
        // The player's data must be in place before the scenes are loaded, because the map
        // compares the level with the last seen point as it opens.
        player.gameLevel = level;
        player.userMetaGameData->lastSeenPoint = seen;
        player.userMetaGameData->lives = lives;
        auto& curtain = SceneLoaderCanvas::Instance();
        curtain.LoadScene(SceneName::Level);
        curtain.LoadScene(SceneName::Map);
        world.Step(0);
        ASSERT_TRUE(MetaController::Instance());
    }
    void Run(float seconds) { world.Run(std::chrono::duration<double>(seconds)); }
    bool RunUntil(const std::function<bool()>& condition, float atMost) {
        return world.RunUntil(condition, std::chrono::duration<double>(atMost));
    }
    // Without a MetaController this is false as well, so a map that isn't there never counts as
    // playable.
    static bool CanPlay() { return MetaController::Instance() && !MetaController::Instance()->StateMachineIsRunning(); }
    // The object has to exist already: the result of Find is used without a check.
    template <class T> T& TheOnly() { return *world.Find<T>(); }

    std::vector<std::string> asked;
    std::map<std::string, std::string> answers;
    // The name of the request that is answered with code 500, whatever answers holds for it.
    std::string failing;
};

} // namespace game

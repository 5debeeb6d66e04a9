/*
 * Sets up the map's screens for tests, with a fixed clock and a player at level 30. Requests are
 * kept in requests for the test to look at, and are answered with whatever reply holds at that
 * moment.
 */
#pragma once

#include <gmock/gmock.h>

#include "engine/platform/LogCapture.h"
#include "engine/scenes/Content.h"
#include "engine/scenes/Templates.h"
#include "engine/ui/widgets/Button.h"
#include "foundation/screens/Screens.h"
#include "playerdata/PlayerDataPorts.h"
#include "playerdata/UserDataManager.h"
#include "playerdata/apicore/TimeUtil.h"
#include "playerdata/apicore/XMLUtil.h"

namespace game {

// The real screens of the map without the map, for a player who is logged in. Requests are answered by the test.
struct MetaGame : testing::Test {
    // Given to TimeUtil as the current time, so that results don't depend on when the tests run.
    static constexpr int64_t now = 1'741'176'000'000;

    engine::World world{engine::Headless, 1};
    engine::LogCapture log;
    std::vector<Request> requests;
    std::string reply; // the next one; empty: no answer yet

    MetaGame() {
        TimeUtil::SetUtcSource([] { return now; });
        world.Get<engine::Content>().AddFolder("content");
        Make("shell/Managers");
        Make("shell/Screens");
        PlayerDataPorts::Instance().post = [this](const Request& request, const PlayerDataPorts::Answer& answer) {
            // The reply isn't cleared after use, so it also answers later requests until the test
            // changes it. A request that comes while it is empty is only written down and gets no
            // answer later.
            requests.push_back(request);
            if (!reply.empty()) answer(reply);
        };
        UserDataManager::Instance().SetUserData({.gameLevel = 30});
        // Gives the screens a few frames to start before the test begins.
        Run(0.1f);
    }
    ~MetaGame() override {
        // The time source and the cache are set through static functions, so they are put back for
        // the next test.
        TimeUtil::SetUtcSource({});
        XMLUtil::ClearCache();
    }

    static UserData& Player() { return UserDataManager::UserData(); }
    engine::Object& Make(const char* address, engine::Object* parent = nullptr) {
        return *world.Get<engine::Templates>().Make(address, parent);
    }
    void Run(float seconds) { world.Run(std::chrono::duration<double>(seconds)); }
    engine::Object& Find(std::string_view name) { return *world.FindByName(name); }
};

} // namespace game

/*
 * Checks which kind of server is created for a build, by its connection type, by whether it keeps
 * the player's state on the device and by the flags it gives single requests. The build settings
 * go into a shared singleton first, and the factory is called after that.
 */
#include <gmock/gmock.h>

#include "foundation/BuildConfiguration.h"
#include "playerdata/apicore/api/APIPaths.h"
#include "server/local/BaseServerImpl.h"

namespace game {

struct ServerImpl : testing::Test {
    engine::World world{engine::Headless, 1};

    // The modes must be set before Create, which gets nothing but the world. They stay set in the
    // singleton, so a test names both each time.
    std::unique_ptr<BaseServerImpl> Of(ServerMode server, PlatformMode platform) {
        auto& build = BuildConfiguration::Instance();
        build.serverMode = server;
        build.platformMode = platform;
        return BaseServerImpl::Create(world);
    }
};

TEST_F(ServerImpl, EachPlatformIsServedInItsOwnWay) {
    using Type = InternetConnectionType;
    EXPECT_EQ(Of(ServerMode::None, PlatformMode::VK)->internetConnectionType, Type::ONLY_LOCAL);
    auto computer = Of(ServerMode::Prod, PlatformMode::PC);
    EXPECT_EQ(computer->internetConnectionType, Type::ONLY_LOCAL);
    EXPECT_TRUE(computer->HasLocalState());
    EXPECT_FALSE(computer->Flags(APIPaths::GET_EVENT_LEADERBOARD).skipRequestQueueCheck);

    auto phone = Of(ServerMode::Prod, PlatformMode::AMAZON_ANDROID);
    EXPECT_EQ(phone->internetConnectionType, Type::LOCAL_AND_INTERNET);
    // On a phone there is no local state until something is saved, while the computer above
    // reports one from the start.
    EXPECT_FALSE(phone->HasLocalState());
    phone->SaveLocalUserData({.gameLevel = 9});
    EXPECT_TRUE(phone->HasLocalState());
    EXPECT_TRUE(phone->Flags(APIPaths::PAY).internetConnectionNeed);
    EXPECT_TRUE(phone->Flags(APIPaths::BUY_LIVES).internetConnectionNeed);
    EXPECT_EQ(phone->Flags(APIPaths::GET_EVENT_LEADERBOARD).webRequestTimeLimit, 5);
    EXPECT_FALSE(phone->Flags(APIPaths::EVENTS_UPDATE).skipRequestQueueCheck);
    EXPECT_FALSE(phone->Flags(APIPaths::LEVEL_COMPLETE).internetConnectionPrefer);

    auto web = Of(ServerMode::Prod, PlatformMode::OK);
    EXPECT_EQ(web->internetConnectionType, Type::ONLY_INTERNET);
    // The same save that gave the phone a local state leaves none here.
    web->SaveLocalUserData({.gameLevel = 10});
    EXPECT_FALSE(web->HasLocalState());
}

} // namespace game

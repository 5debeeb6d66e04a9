/*
 * Checks two ways in which the player's record reaches the screen. The port gives the shell the
 * same settings that UserDataManager holds, and sends them only when asked to. An animated counter
 * takes its amount out of the pending rewards, starts below the true value and climbs to it. Each
 * test builds a headless world before it fetches the instances.
 */
#include <gtest/gtest.h>

#include "foundation/ports/PlayerPort.h"
#include "playerdata/PlayerDataPorts.h"
#include "playerdata/UserDataManager.h"
#include "playerdata/UserStatAnimated.h"
#include "playerdata/rewards/PendingRewards.h"

namespace {

using namespace game;

struct Coins : UserStatAnimated {
    int GetCurrentUserStat() const override { return UserDataManager::UserData().wallet->moneyAmount; }
};

TEST(PlayerInShell, SwitchesWorkOnTheRecord) {
    engine::World world{engine::Headless, 1};
    auto& manager = UserDataManager::Instance();
    std::vector<std::string> sent;
    PlayerDataPorts::Instance().post = [&](const Request& request, const auto&) { sent.emplace_back(request.name); };
    auto& shell = PlayerPort::Instance();
    EXPECT_FALSE(shell.hasRecord());
    manager.SetUserData({});
    EXPECT_TRUE(shell.hasRecord());
    auto settings = shell.readSettings();
    EXPECT_TRUE(settings.musicEnabled);
    settings.musicEnabled = false;
    shell.writeSettings(settings);
    shell.sendSettings();
    EXPECT_EQ(manager.Settings().musicEnabled, 0);
    EXPECT_EQ(manager.Settings().soundEnabled, 1);
    EXPECT_EQ(sent, std::vector<std::string>{"update_user_settings"});
}

TEST(UserStatAnimated, CountsEachRewardOnce) {
    engine::World world{engine::Headless, 1};
    auto& pending = PendingRewards::Instance();
    pending.AddReward(RewardType::Gold, 200);
    UserDataManager::Instance().SetUserData({});
    UserDataManager::UserData().wallet->moneyAmount = 1234;
    auto& object = world.Create("coins");
    auto& text = object.Add<engine::Text>();
    auto& coins = object.Add<Coins>();
    EXPECT_EQ(text.text, "1 234");

    coins.AnimateCount(200, 1);
    EXPECT_EQ(pending.GetRewardAmount(RewardType::Gold), 0);
    world.Run(std::chrono::duration<double>(0.3));
    // These texts have the same length and their space in the same place, so text order is number
    // order: the count lies between 1234 - 200 = 1034 and 1234.
    EXPECT_GT(text.text, "1 034");
    EXPECT_LT(text.text, "1 234");
    EXPECT_FALSE(text.wrap);
    world.Run(std::chrono::duration<double>(0.4));
    EXPECT_EQ(text.text, "1 234");
    EXPECT_TRUE(text.wrap);
    // Nothing is pending any more, so the same call must not count the 200 again.
    coins.AnimateCount(200, 1);
    world.Run(std::chrono::duration<double>(0.1));
    EXPECT_EQ(text.text, "1 234");
}

} // namespace

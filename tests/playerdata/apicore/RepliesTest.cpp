/*
 * Checks how API replies describe their result, how they are read from JSON and written back, and
 * how their parts reach the player. ReadJson builds the reply, ReadContent then parses its
 * payload, and Replace hands single parts over to UserData.
 */
#include <gmock/gmock.h>

#include "playerdata/apicore/api/LevelReplies.h"
#include "playerdata/apicore/api/RewardReplies.h"
#include "playerdata/apicore/api/SessionReplies.h"
#include "playerdata/apicore/api/ShopReplies.h"

namespace {

using namespace game;
using engine::ReadJson;
using engine::WriteJson;

TEST(Replies, SayWhatWentWrong) {
    // Codes without a text of their own fall back to the number, and 200 alone counts as success.
    std::pair<int, const char*> cases[] = {{200, "Success"},
                                           {405, "Active session on other device"},
                                           {406, "Purchase isn't exist (406)"},
                                           {408, "Error code: 408"},
                                           {501, "Not enough money"},
                                           {508, "Error code: 508"},
                                           {0, "Error code: 0"}};
    for (auto [code, text] : cases) {
        APIBuyBoostersMessage reply;
        reply.code = code;
        EXPECT_EQ(reply.ToString(), text);
        EXPECT_EQ(reply.Succeeded(), code == 200);
    }
}

TEST(Replies, ReadContentNestedOrAsText) {
    // Content may be an object or a string holding escaped JSON; ContentText makes both the same
    // text.
    auto nested = ReadJson<APILoginMessage>(R"({"Code":200,"Content":{"GameLevel":7},"PendingOffers":[]})", "login");
    auto text = ReadJson<APILoginMessage>(R"({"Code":200,"Content":"{\"GameLevel\":7}"})", "login");
    EXPECT_EQ(nested.ReadContent<UserData>().gameLevel, 7);
    EXPECT_EQ(text.ReadContent<UserData>().gameLevel, 7);
    EXPECT_EQ(nested.ContentText(), text.ContentText());
    // An empty list still counts as present, unlike a missing key.
    EXPECT_TRUE(nested.pendingOffers);
    EXPECT_FALSE(text.pendingOffers);
    // A reply without Content throws instead of yielding a default player.
    EXPECT_THROW(ReadJson<APILoginMessage>(R"({"Code":200})", "login").ReadContent<UserData>(), engine::DataError);
}

TEST(Replies, CarryTheKeysOfTheirBase) {
    APIRollFortuneWheelMessage reply;
    reply.code = 200;
    reply.rewards = {{RewardType::StartBonuses1Endless, 30}};
    reply.rewardIndex = 4;
    // The inherited keys come before the reply's own, unset parts are written as null, and the
    // reward type is written as its number.
    EXPECT_EQ(WriteJson(reply), R"({"Code":200,"Live":null,"Boosters":null,"UserWallet":null,"UserFortuneWheel":null,)"
                                R"("DailyBonus":null,"Rewards":[{"reward":23,"rewardAmount":30}],"RewardIndex":4})");
}

TEST(Replies, LeaveAloneWhatTheyDoNotCarry) {
    UserData player;
    player.paymentsData.resize(1);
    // UserBoosters is null and the payments are missing altogether; Replace must treat both as
    // nothing to copy.
    auto reply = ReadJson<APIPurchaseMessage>(R"({"Code":200,"UserWallet":{"MoneyAmount":5},"UserBoosters":null})", "");
    Replace(player.wallet, reply.userWallet);
    Replace(player.boosters, reply.userBoosters);
    Replace(player.paymentsData, reply.paymentsData);
    EXPECT_EQ(player.wallet->moneyAmount, 5);
    EXPECT_TRUE(player.boosters);
    EXPECT_EQ(player.paymentsData.size(), 1u);
}

} // namespace

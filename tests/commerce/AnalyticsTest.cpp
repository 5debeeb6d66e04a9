/*
 * Checks which analytics events reach the outside service, and in what form. Start fills the
 * shared build settings and user data, puts a recording client in place of the real one, adds
 * Analytics to a world and begins the startup. Events then go in through AnalyticsPort or
 * AnalyticsUtil, and the client writes each one it receives into told as a line of text, which the
 * tests compare whole and in order.
 */
#include <gmock/gmock.h>

#include "commerce/analytics/Analytics.h"
#include "commerce/analytics/AnalyticsClients.h"
#include "commerce/analytics/AnalyticsServices.h"
#include "commerce/analytics/AnalyticsUtil.h"
#include "foundation/BuildConfiguration.h"
#include "foundation/ports/AnalyticsPort.h"
#include "playerdata/UserDataManager.h"
#include "server/startup/StartupPort.h"

namespace {

using namespace game;
using testing::ElementsAre;
using testing::IsEmpty;

// "user_id=7": what a service was told, with the kind of value that it got.
std::string Print(std::string_view name, const AnalyticsData& data) {
    std::string all(name);
    for (const auto& [key, value] : data) {
        // Strings are put in quotes and numbers are not, so a value that changes its type fails a
        // test even if it looks the same: tutorial_id='4' is a string, step_index=2 a number.
        std::string text = std::visit(
            [](const auto& held) {
                if constexpr (std::is_same_v<std::decay_t<decltype(held)>, std::string>)
                    return "'" + held + "'";
                else
                    return std::to_string(held);
            },
            value);
        all += " " + std::string(key) + "=" + text;
    }
    return all;
}

using Told = std::vector<std::string>;

// Writes into the fixture's list through a reference, so it belongs to one test only. Start puts a
// new one into the shared AnalyticsClients each time.
struct TestDevToDev : DevToDevClient {
    explicit TestDevToDev(Told& told) : told(told) {}
    Told& told;
    void Initialize(const std::string& key, const Configuration& who) override {
        told.push_back("start " + key + " " + who.userId + " " + who.applicationVersion);
    }
    // Leaves no line in told, so calls to it go unnoticed by the tests.
    void SetApplicationVersion(const std::string&) override {}
    void CustomEvent(std::string_view name, const AnalyticsData& data) override { told.push_back(Print(name, data)); }
    // The float and the last string are left out of the line; only the order and the name are
    // compared.
    void RealCurrencyPayment(const std::string& order, float, const std::string& name, const std::string&) override {
        told.push_back("paid " + order + " for " + name);
    }
};

struct AnalyticsGame : testing::Test {
    engine::World world{engine::Headless, 1};
    Told told;

    // The settings are shared by the whole process, so each one a test relies on is set again
    // here, before Analytics is created and begin() runs.
    void Start(BuildMode mode, ServerMode server) {
        auto& build = BuildConfiguration::Instance();
        build.buildMode = mode;
        build.serverMode = server;
        build.platformMode = PlatformMode::FB;
        build.gameVersion = "1.4.2";
        build.buildNumber = 37;
        AnalyticsClients::Instance().devToDev = std::make_unique<TestDevToDev>(told);
        UserDataManager::UserData().id = 7;
        UserDataManager::UserData().gameLevel = 3;
        world.Create("Analytics").Add<Analytics>();
        StartupPort::Instance().begin();
    }
};

TEST_F(AnalyticsGame, OnlyPlayersAgainstTheRealServerAreReported) {
    Start(BuildMode::RELEASE, ServerMode::Test);
    // The mark is set while nothing is reported. The purchase on the next line uses it up all the
    // same, which is why the later one has afterPurchase=0.
    AnalyticsUtil::Instance().SetAfterPurchase();
    AnalyticsPort::Instance().buyForGold("lives");
    AnalyticsUtil::Instance().RealPayment({.transactionId = "T"});
    EXPECT_THAT(told, IsEmpty());

    BuildConfiguration::Instance().serverMode = ServerMode::Prod;
    // Startup begins again after the change of server, and reports are expected only from here on.
    StartupPort::Instance().begin();
    AnalyticsPort::Instance().buyForGold("Hammer"); // the one before took the mark of the purchase
    EXPECT_THAT(told, ElementsAre("buy_for_gold user_id='7' platform='FB' entity='Hammer' afterPurchase=0"));
}

TEST_F(AnalyticsGame, EventsKeepTheirNamesKeysAndKindsOfValues) {
    Start(BuildMode::RELEASE, ServerMode::Prod);
    auto& analytics = AnalyticsUtil::Instance();
    analytics.SetAfterPurchase();
    AnalyticsPort::Instance().buyForGold("lives");
    AnalyticsPort::Instance().screenShown(7, "Bank");
    AnalyticsPort::Instance().tutorial("tutorial_step", 4, 2);
    // The last argument, true, goes with the event name first_payment_succeed. The level_id of 3
    // comes from the user data set in Start, and the price arrives as text, '2.99'.
    analytics.PaymentSucceed("moneypack1", "USD", 2.99f, true);
    analytics.RealPayment({.transactionId = "T", .inAppPrice = 2.99f, .inAppName = "Pack"});
    EXPECT_THAT(told,
                ElementsAre("buy_for_gold user_id='7' platform='FB' entity='lives' afterPurchase=1",
                            "popup_open user_id='7' popup_id='Bank'",
                            "tutorial_step user_id='7' platform='FB' tutorial_id='4' step_index=2",
                            "first_payment_succeed user_id='7' platform='FB' inapp_id='moneypack1' currency='USD' "
                            "value='2.99' inapp_type='' level_id=3",
                            "paid T for Pack"));
}

TEST_F(AnalyticsGame, AServiceWithoutAKeyIsNotStarted) {
    Start(BuildMode::DEVELOPER, ServerMode::Test);
    StartupPort::Instance().loggedIn();
    EXPECT_THAT(told, IsEmpty());
    // With "0" as the first argument nothing is started; with "7" the client is.
    AnalyticsServiceDevToDev::Init("0", "key");
    EXPECT_THAT(told, IsEmpty());
    AnalyticsServiceDevToDev::Init("7", "key");
    // The version is put together from gameVersion 1.4.2 and buildNumber 37.
    EXPECT_THAT(told, ElementsAre("start key 7 1.4.2(37)"));
}

} // namespace

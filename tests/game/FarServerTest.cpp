/*
 * Plays the whole game over real HTTP against a `FarServer` on this machine while the network
 * fails in different ways, and checks that level, payment and coins come out as on a good day.
 * `FarGame` drives a world without a display; its `Until` is the loop in which server, network and
 * game take turns on the test's thread. The test owns the server through a pointer that `Line`,
 * `FarGame` and the troubles share by reference, so it can be taken away or replaced while a game
 * is running. The books lie outside the server and outlast it.
 */
#include <gmock/gmock.h>
#include <optional>

#include "FarServer.h"
#include "commerce/host/HostPage.h"
#include "engine/net/CurlHttp.h"
#include "engine/scenes/Scenes.h"
#include "foundation/BuildConfiguration.h"
#include "foundation/dialogs/InfoWindow.h"
#include "level/flow/LevelStartRequestManager.h"
#include "playerdata/UserDataManager.h"
#include "playerdata/apicore/XMLUtil.h"
#include "playerdata/apicore/api/LevelReplies.h"
#include "playerdata/apicore/api/ShopReplies.h"
#include "playerdata/requests/Ask.h"
#include "server/client/NetworkHelper.h"
#include "server/client/UserStateKeeper.h"
#include "server/loading/SceneLoaderCanvas.h"

namespace {

using namespace game;
using Mood = FarServer::Mood;

// The real road to the network, which ends at whatever server the test has running.
class Line : public engine::HttpClient {
public:
    // Keeps a reference to the owner's pointer and not the server itself, so each call sees
    // whichever server stands at that moment, or none.
    explicit Line(const std::unique_ptr<FarServer>& server) : server(server) {}

    std::shared_ptr<engine::HttpRequest> Send(engine::HttpCall call) override {
        constexpr std::string_view known = "http://localhost:5000";
        if (call.url.starts_with(known))
            call.url = "http://127.0.0.1:" + std::to_string(server ? server->port : 1) + call.url.substr(known.size());
        // A share of each request stays here so that `IsBusy` can ask whether it is done.
        sent.push_back(curl.Send(std::move(call)));
        return sent.back();
    }
    void Pump(float seconds) override { curl.Pump(seconds); }
    engine::Reachability GetReachability() const override { return engine::Reachability::LocalNetwork; }
    // Forgets finished requests first, so what is left is what the network still owes.
    bool IsBusy() {
        std::erase_if(sent, [](const auto& request) { return request->IsDone(); });
        return !sent.empty();
    }

private:
    const std::unique_ptr<FarServer>& server;
    engine::CurlHttp curl;
    std::vector<std::shared_ptr<engine::HttpRequest>> sent;
};

// The whole game on one platform, from its first screen on. Its clock stands while the network is really at work, and
// runs as fast as the machine can while the game only waits.
class FarGame {
public:
    // An empty `storedPlayer` means a first start; otherwise the text is put where an earlier game
    // left its own. The launcher is loaded last, when settings, line and page are in place.
    FarGame(PlatformMode platform, std::unique_ptr<FarServer>& server, const std::string& storedPlayer = "")
        : server(server) {
        world.Get<engine::Content>().AddFolder("content");
        auto& build = world.Get<BuildConfiguration>();
        build.platformMode = platform;
        build.serverMode = ServerMode::Local;
        build.buildMode = BuildMode::DEVELOPER; // a new player begins on the map
        auto& machine = world.Get<engine::Platform>();
        machine.preferences->SetInt("TermsWasAccept", 1);
        if (!storedPlayer.empty()) machine.preferences->SetText("UserDataJSON", storedPlayer);
        auto made = std::make_unique<Line>(server);
        // Taken before the ownership moves to the platform, which keeps the object from then on.
        line = made.get();
        machine.http = std::move(made);
        auto& page = HostPage::Instance();
        // Plays the web page around the game and answers at once, with the same id 77 that the
        // player in the server's books has.
        page.call = [&page](const std::string& function, const auto&) {
            if (function == "VKAPI.Init")
                page.Receive("VKAPI.VkProfileInfoResponse", R"({"response":[{"id":77,"first_name":"Mila"}]})");
        };
        world.Get<engine::Scenes>().Load("Launcher");
    }
    ~FarGame() { XMLUtil::ClearCache(); }

    // The player presses the button of every message that comes.
    bool Until(const std::function<bool()>& condition, double seconds = 300) {
        // The limit counts seconds of the game, so passes that only pump the network don't use it
        // up.
        double end = world.clock.now + seconds;
        while (!condition() && world.clock.now < end) {
            // The server's own threads only queue requests. They are answered here, so books and
            // mood are touched by the test's thread alone.
            if (server) server->Work();
            // A silent server never finishes a request. Waiting for it with the clock standing
            // would last forever, so here the clock must run on until the trouble is over.
            if (line->IsBusy() && !(server && server->mood == Mood::Silent)) {
                line->Pump(0);
                continue;
            }
            world.Step(0.1f);
            auto& window = InfoWindow::Instance();
            if (!window.IsShow()) continue;
            ++messages;
            window.OkClick();
        }
        // Asked once more, since the last step before the limit may have fulfilled it.
        return condition();
    }
    bool Start() {
        return Until([&] { return world.FindScene("MetaScene") && !world.FindScene("Launcher"); });
    }
    bool Arrive(std::string_view scene) {
        return Until([&] { return world.FindScene(scene) && !SceneLoaderCanvas::Instance().IsClosed(); });
    }

    // Phones tell the server first what the player has.
    bool Buy(const std::function<void()>& beforePaying) {
        // Both callbacks set `told`, so a failure to send the state doesn't stop the purchase.
        // `beforePaying` runs between the two requests, and the trouble therefore hits the payment
        // itself.
        bool told = false;
        UserStateKeeper::Instance().SendStateIfNeed([&] { told = true; }, [&] { told = true; });
        if (!Until([&] { return told; })) return false;
        beforePaying();
        // Empty until there is a reply. A refusal fills it too and ends the wait, but only the OK
        // code counts as bought.
        std::optional<int> code;
        Ask<APIPurchaseMessage>(
            {APIPaths::PAY, {{"itemId", "moneypack1"}}}, [&](const auto& reply) { code = reply.code; },
            [&](const APIReply& reply) { code = reply.code; });
        return Until([&] { return code.has_value(); }) && *code == APIMessageCodes::OK;
    }
    // Nobody plays the board: the completion is asked for directly. Only success sets `done`, so
    // without it the wait runs to its limit and the result is false.
    bool PlayLevel() {
        world.Find<LevelStartRequestManager>()->LevelStartRequest();
        if (!Arrive("GameScene")) return false;
        bool done = false;
        Ask<APILevelCompleteMessage>({APIPaths::LEVEL_COMPLETE}, [&](const auto&) { done = true; });
        if (!Until([&] { return done; })) return false;
        SceneLoaderCanvas::Instance().LoadScene(SceneName::Map);
        return Arrive("MetaScene");
    }

    engine::World world{engine::Headless, 1};
    int messages = 0;

private:
    std::unique_ptr<FarServer>& server;
    Line* line;
};

// `begin` and `end` get the owning pointer by reference, because some of them destroy the server
// or make a new one.
struct Trouble {
    std::string name;
    std::function<void(std::unique_ptr<FarServer>&, FarServer::Books&)> begin;
    std::function<void(std::unique_ptr<FarServer>&, FarServer::Books&)> end;
};

// "none" must stay first, as its coins are the measure for the others. In the last entry the old
// server is gone before the new one is made, so two never work on the same books; the answers kept
// there let the new one recognise a repeated request.
const std::vector<Trouble> troubles = {
    {"none", [](auto&, auto&) {}, [](auto&, auto&) {}},
    {"the line is cut", [](auto& server, auto&) { server.reset(); },
     [](auto& server, auto& books) { server = std::make_unique<FarServer>(books); }},
    {"answers get lost", [](auto& server, auto&) { server->mood = Mood::LosesAnswers; },
     [](auto& server, auto&) { server->mood = Mood::Well; }},
    {"nonsense comes back", [](auto& server, auto&) { server->mood = Mood::Nonsense; },
     [](auto& server, auto&) { server->mood = Mood::Well; }},
    {"nobody answers", [](auto& server, auto&) { server->mood = Mood::Silent; },
     [](auto& server, auto&) { server->mood = Mood::Well; }},
    {"the server starts again", [](auto& server, auto&) { server->mood = Mood::LosesAnswers; },
     [](auto& server, auto& books) { server.reset(), server = std::make_unique<FarServer>(books); }},
};

struct Platform : testing::TestWithParam<PlatformMode> {};

TEST_P(Platform, NothingIsLostOrPaidTwiceWhateverTheNetworkDoes) {
    // Filled by the first trouble and compared with by the later ones, separately for each
    // platform.
    std::optional<int> usualCoins;
    for (const Trouble& trouble : troubles) {
        SCOPED_TRACE(trouble.name);
        FarServer::Books books;
        books.player.id = 77;
        auto server = std::make_unique<FarServer>(books);
        std::string storedPlayer;
        int coins = 0;
        {
            // This game lives in a block of its own and is gone before the next one starts. Only
            // the stored player and the server with its books pass over.
            FarGame game(GetParam(), server);
            ASSERT_TRUE(game.Start());
            // It lasts for four seconds of the game.
            engine::Ref<engine::Job> relief;
            auto begin = [&] {
                trouble.begin(server, books);
                auto& network = NetworkHelper::Instance();
                network.After(4, [&] { trouble.end(server, books); });
            };
            ASSERT_TRUE(game.Buy(begin));
            ASSERT_TRUE(game.PlayLevel());
            const UserData& player = UserDataManager::UserData();
            EXPECT_EQ(player.gameLevel, 2);
            // However often the payment was sent, it may be entered only once.
            EXPECT_EQ(player.paymentsData.size(), 1);
            coins = player.wallet->moneyAmount;
            if (!usualCoins) usualCoins = coins;
            EXPECT_EQ(coins, *usualCoins);
            storedPlayer = game.world.Get<engine::Platform>().preferences->GetText("UserDataJSON");
        }
        // The next day.
        FarGame game(GetParam(), server, storedPlayer);
        // Checks what the second start makes of the stored player and the server's books together:
        // nothing missing, nothing doubled.
        ASSERT_TRUE(game.Start());
        EXPECT_EQ(UserDataManager::UserData().gameLevel, 2);
        EXPECT_EQ(UserDataManager::UserData().paymentsData.size(), 1);
        EXPECT_EQ(UserDataManager::UserData().wallet->moneyAmount, coins);
    }
}

INSTANTIATE_TEST_SUITE_P(All, Platform, testing::Values(PlatformMode::PC, PlatformMode::MOBILE, PlatformMode::VK),
                         [](const auto& platform) { return std::string(engine::EnumName(platform.param)); });

} // namespace

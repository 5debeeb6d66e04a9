/*
 * Tests whom the game takes for the player: how the account is found at startup and what a later
 * sign-in changes. In a page the test starts the platform with Begin, asks for an account or a
 * sign-in, and then answers for the page through page.Receive. On a phone TestFacebook and
 * TestApple take the place of the libraries and answer inside the call. The game's own server must
 * be given its answer before the step that makes the game ask it.
 */
#include "HostPageGame.h"
#include "commerce/accounts/AppleAuthApi.h"
#include "commerce/accounts/FBLoginLogoutBundlesController.h"
#include "commerce/accounts/FacebookSDKAdapter.h"
#include "commerce/accounts/OKAPI.h"
#include "commerce/accounts/UserSignInManager.h"
#include "engine/Platform.h"
#include "foundation/dialogs/InfoWindow.h"
#include "meta/MapGame.h"
#include "server/client/NetworkHelper.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

constexpr const char* login = R"({"Code":200,"Content":{"Id":77}})";

// --- who plays

TEST_F(HostPageGame, EachPageTellsWhoPlays) {
    // Facebook is the one case with two answers: after the profile alone the account is not yet
    // known, it also needs the asid. VK sends a numeric id inside a list and first_name for the
    // name, and has to end up as the same text fields.
    struct {
        PlatformMode platform;
        const char* init;
        std::vector<std::pair<const char*, const char*>> answers;
        const char* id;
    } cases[] = {
        {PlatformMode::OK, "OKAPI.Init", {{"OKAPI.UserInfoLoaded", R"({"id":"5","name":"Mila","photo":"p"})"}}, "5"},
        {PlatformMode::YA, "YAAPI.Init", {{"YAAPI.UserInfoLoaded", R"({"id":"6","name":"Mila","photo":"p"})"}}, "6"},
        {PlatformMode::VK,
         "VKAPI.Init",
         {{"VKAPI.VkProfileInfoResponse", R"({"response":[{"id":7,"first_name":"Mila","photo_100":"p"}]})"}},
         "7"},
        {PlatformMode::FB,
         "FBAPI.Init",
         {{"FBAPI.UserInfoLoaded", R"({"id":"8","name":"Mila","photo":"p"})"}, {"FBAPI.AsidLoaded", R"({"asid":"9"})"}},
         "8"},
    };
    for (const auto& [platform, init, answers, id] : cases) {
        called.clear();
        // Forgets the controller of the round before, so that Begin can put in one for the next
        // platform.
        world.Get<TheOne<APISController>>().component = nullptr;
        Begin(platform);
        int known = 0;
        StartupPort::Instance().findAccount([&] { ++known; }, [](const auto&, const auto&) { FAIL(); });
        EXPECT_EQ(called.back(), init);
        for (auto [operation, text] : answers) {
            EXPECT_EQ(known, 0);
            page.Receive(operation, text);
        }
        EXPECT_EQ(known, 1) << init;
        EXPECT_EQ(Account().id, id);
        EXPECT_EQ(Account().name + Account().avatarUrl, "Milap");
    }
}

TEST_F(HostPageGame, ARefusedProfileIsToldAndChangesNothing) {
    Begin(PlatformMode::VK);
    std::vector<std::string> told;
    auto ask = [&] {
        StartupPort::Instance().findAccount(
            [] { FAIL(); }, [&](const auto& header, const auto& message) { told.push_back(header + ": " + message); });
    };
    // Each ask gets one bad answer: an error whose error_msg is passed on, an empty list that is
    // told as No response, and a failed start of the SDK. A refusal must not keep the next ask
    // from being heard.
    ask();
    page.Receive("VKAPI.VkProfileInfoResponse", R"({"error":{"error_code":5,"error_msg":"no rights"}})");
    ask();
    page.Receive("VKAPI.VkProfileInfoResponse", R"({"response":[]})");
    ask();
    page.Receive("VKAPI.InitError", "broken");
    EXPECT_THAT(told, ElementsAre("Get user info error: no rights", "Get user info error: No response",
                                  "Oh no!: VK SDK Init error.\nbroken"));
    EXPECT_EQ(Account().id, "");
}

TEST_F(HostPageGame, OnlyDevelopersMayPlayAsSomebodyElse) {
    Begin(PlatformMode::OK);
    auto& build = BuildConfiguration::Instance();
    build.buildMode = BuildMode::RELEASE;
    page.Receive("OKAPI.IdEntered", "42");
    EXPECT_EQ(Account().id, "");
    build.buildMode = BuildMode::DEVELOPER;
    page.Receive("OKAPI.IdEntered", "42");
    EXPECT_EQ(Account().id, "42");
}

TEST(OKAPISettings, AreReadFromTheAddress) {
    // The sid without a value reads as empty, and the sid=5 behind the second question mark
    // doesn't fill it. viewer_id=2=3 gives 2, and the later viewer_id doesn't replace it. With no
    // query at all apiId is empty.
    OKAPISettings settings("https://ok.example/game?api_id=1&sid&viewer_id=2=3&viewer_id=4?sid=5");
    EXPECT_EQ(settings.apiId, "1");
    EXPECT_EQ(settings.viewerId, "2");
    EXPECT_EQ(settings.sid, "");
    EXPECT_EQ(OKAPISettings("https://ok.example/game").apiId, "");
}

// --- signing in

TEST_F(HostPageGame, AGuestOfYandexSignsInAndIsAnotherPlayer) {
    Begin(PlatformMode::YA);
    page.Receive("YAAPI.UserInfoLoaded", R"({"id":"A"})");
    EXPECT_TRUE(StartupPort::Instance().playerLite());
    auto& manager = UserSignInManager::Instance();
    std::vector<std::string> ends;
    // The manager has to be free before the failure callback runs, or busy would be noted instead
    // of refused. The success callback tries to sign in once more from inside; that call must come
    // to nothing and must not hold up the sign-in that follows it in the test.
    auto signIn = [&] {
        manager.SignIn(
            UserSignInMode::Yandex,
            [&] {
                ends.emplace_back("in");
                manager.SignIn(UserSignInMode::Yandex, [&] { ends.emplace_back("too early"); }, {});
            },
            [&] { ends.emplace_back(manager.SignInProcess() ? "busy" : "refused"); });
    };
    signIn();
    signIn(); // dropped
    page.Receive("YAAPI.UserSignInError", "");
    EXPECT_THAT(ends, ElementsAre("refused"));
    EXPECT_THAT(requests, IsEmpty());

    signIn();
    // Set before the page answers, because the login goes out as soon as the page has named the
    // player.
    reply = login;
    page.Receive("YAAPI.UserSignedIn", R"({"id":"B","playerLite":false})");
    EXPECT_THAT(ends, ElementsAre("refused", "in"));
    EXPECT_EQ(Account().id + Account().oldId, "BA");
    EXPECT_FALSE(StartupPort::Instance().playerLite());
    EXPECT_EQ(requests.front().name, "login");
    EXPECT_EQ(Player().id, 77);

    // Refused by the game's own server: the player reads why, and the one before stays.
    signIn();
    reply = R"({"Code":500})";
    page.Receive("YAAPI.UserSignedIn", R"({"id":"C"})");
    // The third end shows that the nested call did not block this sign-in. B and player 77 stay,
    // although the page had already named C.
    EXPECT_EQ(ends.size(), 3u);
    EXPECT_TRUE(InfoWindow::Instance().IsShow());
    EXPECT_EQ(Player().id, 77);
    EXPECT_EQ(Account().id, "B");

    manager.SignOut(UserSignInMode::Yandex, [&] { FAIL(); });
    EXPECT_FALSE(manager.SignInProcess());
}

TEST_F(HostPageGame, TheMapWaitsForNobodyToSignIn) {
    Begin(PlatformMode::YA);
    world.Create("SignIn").Add<FBLoginLogoutBundlesController>();
    Screens::Instance().ShowPopup(ScreenType::YandexLoginPopup);
    for (int i = 0; i < 2; ++i) { // the page never answers, so the second time is dropped
        FBLoginLogoutBundlesController::Instance().SignIn(UserSignInMode::Yandex);
        // The popup is gone and the map is back in both rounds, though neither call has been
        // answered.
        EXPECT_EQ(Screens::Instance().CurrentScreen(), ScreenType::MainMeta);
        EXPECT_EQ(Screens::Instance().ActivePopupsCount(), 0);
    }
}

// Answers inside the call. A text in error makes LogIn fail and is handed on; an empty one logs
// the player in.
struct TestFacebook : FacebookLibrary {
    bool loggedIn = false;
    std::string error;

    bool IsInitialized() const override { return true; }
    bool IsLoggedIn() const override { return loggedIn; }
    void Init(std::function<void()> done) override { done(); }
    void ActivateApp() override {}
    void LogIn(const std::vector<std::string>&, std::function<void(const std::string&)> answer) override {
        loggedIn = error.empty();
        answer(error);
    }
    void LogOut() override { loggedIn = false; }
    void Get(const std::string& path, Answer answer) override {
        answer(path == "/me/friends" ? R"({"data":[{"id":"1","name":"Ann"},{"id":"2","name":"Ben"}]})"
                                     : R"({"id":"f1","first_name":"Mila","picture":{"data":{"url":"face"}}})",
               "");
    }
    void ShareLink(const std::string&, const std::string&, const std::string&) override {}
};

struct TestApple : AppleAuthManager {
    std::optional<AppleCredentialState> state;
    std::optional<AppleCredential> credential;

    void Update() override {}
    void GetCredentialState(const std::string&,
                            std::function<void(std::optional<AppleCredentialState>)> answer) override {
        answer(state);
    }
    void LoginWithAppleId(std::function<void(const std::optional<AppleCredential>&)> answer) override {
        answer(credential);
    }
};

TEST_F(HostPageGame, APhoneKnowsOneAccountAtATime) {
    auto& facebook = FacebookSDKAdapter::Instance();
    auto& apple = AppleAuthApi::Instance();
    auto& manager = UserSignInManager::Instance();
    Begin(PlatformMode::MOBILE);
    int failed = 0, done = 0;
    auto signIn = [&](UserSignInMode mode) {
        manager.SignIn(
            mode, [&] { ++done; }, [&] { ++failed; });
    };
    signIn(UserSignInMode::Apple); // there is none on this phone
    signIn(UserSignInMode::Facebook);
    EXPECT_EQ(failed, 2);

    reply = login;
    facebook.library = std::make_unique<TestFacebook>();
    auto testApple = std::make_unique<TestApple>();
    testApple->credential = {.userId = "a1", .givenName = "Milena"};
    // The next line gives the object away, so the test keeps a reference to change its answers
    // later. It holds as long as the adapter keeps the object.
    TestApple& answers = *testApple;
    apple.appleAuthManager = std::move(testApple);
    signIn(UserSignInMode::Facebook);
    EXPECT_EQ(Account().asid + Account().name + Account().avatarUrl, "f1Milaface");
    EXPECT_EQ(UserDataManager::Instance().friends.size(), 2u);
    signIn(UserSignInMode::Apple);
    // Facebook's f1 is gone from the text: signing in with Apple replaces the other id and doesn't
    // add to it.
    EXPECT_EQ(Account().asid + Account().appleId + Account().name, "a1Milena");
    EXPECT_EQ(done, 2);

    // The game's server doesn't want them: the next upload must not go to their account.
    reply = R"({"Code":500})";
    signIn(UserSignInMode::Facebook);
    EXPECT_EQ(Account().asid + Account().appleId, "");
    reply = login;
    signIn(UserSignInMode::Apple);
    // Two were done before. The Facebook sign-in that the server refused counts as done as well,
    // with its ids cleared, and Apple makes four.
    EXPECT_EQ(done, 4);

    // Apple no longer knows the player.
    answers.state = AppleCredentialState::Revoked;
    // A revoked credential doesn't stop the start: the callback comes as usual, and the player
    // goes on without an Apple id.
    StartupPort::Instance().findAccount([&] { ++done; }, {});
    EXPECT_EQ(done, 5);
    EXPECT_EQ(Account().appleId, "");
}

TEST_F(HostPageGame, APhoneHandsInWhatWasPlayedBeforeAnotherPlayerComes) {
    Begin(PlatformMode::MOBILE);
    BuildConfiguration::Instance().serverMode = ServerMode::Test;
    world.Create("Network").Add<NetworkHelper>();
    std::vector<std::string> sent;
    std::string stored = R"({"Code":515})";
    // Notes each request with the asid at the moment of sending, which tells under whose account
    // it goes out.
    PlayerDataPorts::Instance().post = [&](const Request& request, const PlayerDataPorts::Answer& answer) {
        sent.push_back(request.name + " of " + Account().asid);
        answer(request.name == "login" ? login : stored);
    };
    FacebookSDKAdapter::Instance().library = std::make_unique<TestFacebook>();
    int failed = 0;
    auto signIn = [&] { UserSignInManager::Instance().SignIn(UserSignInMode::Facebook, {}, [&] { ++failed; }); };
    signIn();
    // The upload failed, so no login follows. The next try uploads again, still with an empty
    // asid: f1 may become the account only when the old progress has been handed in.
    EXPECT_THAT(sent, ElementsAre("send_user_state of "));
    EXPECT_EQ(failed, 1);
    stored = R"({"Code":200,"Content":{"Id":5}})";
    signIn();
    ASSERT_GE(sent.size(), 3u);
    EXPECT_EQ(sent[1], "send_user_state of ");
    EXPECT_EQ(sent[2], "login of f1");
}

TEST_F(MapGame, TheTreeShowsHowFarTheNewPlayerHasCome) {
    Open(24, 24);
    Run(1);
    answers["login"] = R"({"Code":200,"Content":{"GameLevel":3,"UserMetaGameData":{"LastSeenPoint":3}}})";
    FacebookSDKAdapter::Instance().library = std::make_unique<TestFacebook>();
    engine::Object& accounts = world.Create("Accounts");
    world.Persist(accounts);
    accounts.Add<FBLoginLogoutBundlesController>().SignIn(UserSignInMode::Facebook);
    // The new level may take some frames to reach the map, so the world runs until the model shows
    // 3 instead of the 24 it was opened with.
    EXPECT_TRUE(RunUntil([] { return MetaGameController::Instance()->Model()->currentLevel == 3; }, 3));
}

} // namespace
} // namespace game

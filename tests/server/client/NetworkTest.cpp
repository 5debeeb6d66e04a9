/*
 * Checks how requests travel from the game to a server and back, and what the device does when
 * none answers. Pure decisions come first: which route a request takes, where a file comes from
 * and which fields identify the player. The Road tests then run whole exchanges in a headless
 * world, where a fake http records calls in sent and replies through server. They call Open, post
 * or ask, and let world time pass with Run, since answers, retries and queued requests need it.
 * The last group covers uploads of the player's state, leaderboards and opponents.
 */
#include <gmock/gmock.h>

#include "engine/net/FakeHttp.h"
#include "engine/platform/FakeDevice.h"
#include "engine/platform/LogCapture.h"
#include "foundation/BuildConfiguration.h"
#include "playerdata/DataStorage.h"
#include "playerdata/ServerParameters.h"
#include "playerdata/UserDataManager.h"
#include "playerdata/apicore/api/APIPaths.h"
#include "playerdata/apicore/api/ShopReplies.h"
#include "playerdata/requests/Ask.h"
#include "server/client/AccountPort.h"
#include "server/client/CompetitionDataLoader.h"
#include "server/client/EventsRequestManager.h"
#include "server/client/NetworkHelper.h"
#include "server/client/RequestForm.h"
#include "server/client/Routing.h"
#include "server/client/UserStateKeeper.h"

namespace {

using namespace game;
using engine::FakeHttp;
using testing::ElementsAre;

// --- decisions

TEST(Routing, TheConnectionDecidesFirstThenTheRequest) {
    using enum InternetConnectionType;
    constexpr RequestFlags none, prefer{.internetConnectionPrefer = true}, need{.internetConnectionNeed = true};
    // The file request has no flag and is known by its name, load_xml; forced and own carry one
    // flag each.
    Request plain("level_start"), file("load_xml"), forced("login"), own("events_update");
    forced.fromServer = own.onDevice = true;
    // The single modes settle it alone: ONLY_INTERNET goes far even offline, ONLY_LOCAL stays here
    // even for a request that needs the server. In the mixed mode here is the default. Prefer goes
    // far while online, need goes far even offline, and onDevice outweighs prefer.
    struct {
        InternetConnectionType connection;
        RequestFlags flags;
        Request request;
        bool online;
        Route route;
    } cases[] = {
        {ONLY_INTERNET, none, plain, false, Route::Far},
        {ONLY_LOCAL, need, forced, true, Route::Here},
        {LOCAL_AND_INTERNET, none, plain, true, Route::Here},
        {LOCAL_AND_INTERNET, none, forced, true, Route::Far},
        {LOCAL_AND_INTERNET, prefer, plain, true, Route::Far},
        {LOCAL_AND_INTERNET, prefer, plain, false, Route::Here},
        {LOCAL_AND_INTERNET, need, plain, false, Route::Far},
        {LOCAL_AND_INTERNET, need, file, true, Route::StoredFile},
        {LOCAL_AND_INTERNET, prefer, own, true, Route::Here},
    };
    for (const auto& [connection, flags, request, online, route] : cases)
        EXPECT_EQ(ChooseRoute(connection, flags, request, online), route) << request.name << online;
}

TEST(Routing, AFileComesFromTheNearestPlaceThatIsNewEnough) {
    using enum FileSource;
    // A saved version of -1 means no saved copy, and the second number is the version wanted.
    // Online, an outdated copy gives way to the server; offline, even version 6 for a wanted 7 is
    // used, ahead of the shipped file. When the wanted version is -1 too, the shipped file is
    // enough.
    struct {
        FileState file;
        FileSource source;
    } cases[] = {
        {{-1, 7, false, true}, Server}, {{-1, 7, false, false}, Nowhere}, {{-1, -1, true, true}, Shipped},
        {{-1, 7, true, true}, Server},  {{-1, 7, true, false}, Shipped},  {{7, 7, true, true}, SavedCopy},
        {{6, 7, true, true}, Server},   {{6, 7, true, false}, SavedCopy},
    };
    for (const auto& [file, source] : cases)
        EXPECT_EQ(ChooseFileSource(file), source) << file.savedVersion << file.shipped << file.online;
}

TEST(RequestForm, EveryPlatformSaysInItsOwnWayWhoIsAsking) {
    engine::World world{engine::Headless, 1};
    engine::FakeDevice device;
    device.uniqueId = "phone";
    PlayerAccount account{.id = "7", .oldId = "", .asid = "fb9", .appleId = "", .name = "Ann", .adCampaignId = ""};
    auto fieldsOf = [&](PlatformMode platform) {
        BuildConfiguration build;
        build.platformMode = platform;
        // The empty field must not reach the form, and neither must account details that are
        // empty.
        Request request("pay", {{"itemId", "a"}, {"nothing", ""}});
        FillPostData(request, account, build, device);
        std::string fields;
        for (const auto& part : FillRequestData(request)) fields += part.name + "=" + part.value + " ";
        return GetApiPath(platform, account) + ": " + fields;
    };
    // PC and phones send the device's id as user_id, while VK and FB send the account's id, 7.
    EXPECT_EQ(fieldsOf(PlatformMode::PC), "Default: itemId=a user_id=phone platform=PC ");
    EXPECT_EQ(fieldsOf(PlatformMode::VK), "VK: itemId=a user_id=7 userName=Ann platform=PC ");
    EXPECT_EQ(fieldsOf(PlatformMode::FB), "FB: itemId=a user_id=7 asid=fb9 userName=Ann platform=PC ");
    // On a phone the linked account picks the path: asid leads to FBMire, an Apple id to Apple,
    // and neither to Default.
    EXPECT_EQ(fieldsOf(PlatformMode::MOBILE), "FBMire: itemId=a user_id=phone asid=fb9 userName=Ann platform=PC ");
    account.asid = "";
    account.appleId = "ap";
    EXPECT_EQ(fieldsOf(PlatformMode::MOBILE), "Apple: itemId=a user_id=phone apple_id=ap userName=Ann platform=PC ");
    account.appleId = "";
    // Without a linked account, the hash and id from the player's own data go along in place of
    // the name.
    UserDataManager::UserData().id = 5;
    UserDataManager::UserData().userHash = "h";
    EXPECT_EQ(fieldsOf(PlatformMode::MOBILE), "Default: itemId=a user_id=phone userHash=h id=5 platform=PC ");
}

// --- the road

struct Road : testing::Test {
    engine::World world{engine::Headless, 1};
    engine::Platform& machine = world.Get<engine::Platform>();
    // The cast is unchecked and relies on a headless world being set up with the fake http.
    FakeHttp& http = static_cast<FakeHttp&>(*machine.http);
    engine::LogCapture log;
    std::vector<std::string> answers;

    // Has to run before the first request, because it creates the helper that holds the host. The
    // platform decides the path in the address, such as VK.
    void Open(PlatformMode platform) {
        auto& build = BuildConfiguration::Instance();
        build.platformMode = platform;
        build.serverMode = ServerMode::Local;
        world.Create("Network").Add<NetworkHelper>().host = "http://game";
    }
    // Answers are stored behind the name of their request, so the list shows who was answered and
    // in what order. The callback keeps the bare pointer, so name must outlive the request, as a
    // literal does.
    void Post(const char* name) {
        game::Post(Request(name), [this, name](const std::string& answer) { answers.push_back(name + answer); });
    }
    void Run(double seconds) { world.Run(std::chrono::duration<double>(seconds)); }
    // With at, a call that was never sent fails the test instead of reading past the end.
    std::string Sent(size_t i) { return http.sent.at(i)->call.url; }
};

TEST_F(Road, QueuedRequestsWaitForTheOneBeforeThem) {
    Open(PlatformMode::VK);
    http.server = [](const auto& call) {
        return FakeHttp::Reply{.body = R"({"Code":200})", .delay = call.url.ends_with("one") ? 2.f : 0.f};
    };
    Post("one");
    Post("two");
    EXPECT_TRUE(answers.empty());
    // The reply to one takes 2 seconds, so after 1 second two must not have left yet, even though
    // its own reply would be immediate.
    Run(1);
    EXPECT_EQ(http.sent.size(), 1);
    Run(2);
    EXPECT_THAT(answers, ElementsAre(R"(one{"Code":200})", R"(two{"Code":200})"));
    EXPECT_EQ(Sent(1), "http://game/VK/two");
}

TEST_F(Road, ItTriesAgainUnderTheSameKeyUntilTheServerIsBack) {
    Open(PlatformMode::VK);
    int attempts = 0;
    http.server = [&](const auto&) {
        // Code 0 means that no reply came, so the first three tries fail and the fourth succeeds.
        return FakeHttp::Reply{.code = ++attempts < 4 ? 0 : 200, .body = R"({"Code":200})"};
    };
    Post("pay");
    Post("next");
    Run(5);
    EXPECT_EQ(attempts, 3); // after 1 and 2 seconds; the next waits for 3
    Run(2);
    EXPECT_EQ(answers.size(), 2);
    // Calls 0 to 3 are the tries of pay, made at 0, 1, 3 and 6 seconds. Equal headers let a server
    // recognise them as one payment. Call 4 is the next request and has headers of its own.
    EXPECT_EQ(http.sent[0]->call.headers, http.sent[3]->call.headers);
    EXPECT_NE(http.sent[0]->call.headers, http.sent[4]->call.headers);
}

TEST_F(Road, PhonesAnswerThemselvesWhatTheServerDoesnt) {
    Open(PlatformMode::MOBILE);
    Post("get_event_leaderboard");
    Post("send_user_state");
    Run(0.1);
    // Posted second but answered first: the state doesn't wait behind the leaderboard.
    EXPECT_THAT(answers, ElementsAre(R"(send_user_state{"Code":515})"));
    Run(1.2);
    ASSERT_EQ(answers.size(), 2); // by the phone: it has no leaderboard either
    EXPECT_THAT(answers[1], testing::HasSubstr("515"));
    EXPECT_EQ(http.sent.size(), 2);
}

TEST_F(Road, WhoPlaysElsewhereGetsNoAnswer) {
    Open(PlatformMode::VK);
    http.server = [](const auto&) { return FakeHttp::Reply{.body = R"({"Code":405})"}; };
    Post("login");
    Post("next");
    // Code 405 holds the queue for good. Even 20 seconds later login has no answer, and the
    // request behind it was never sent.
    Run(20);
    EXPECT_TRUE(answers.empty());
    EXPECT_EQ(http.sent.size(), 1);
}

TEST_F(Road, APageInPlaceOfAnAnswerIsNotBelievedAtOnce) {
    Open(PlatformMode::VK);
    http.server = [](const auto&) { return FakeHttp::Reply{.body = "<html>"}; };
    std::optional<int> code;
    Ask<APIReply>({"login"}, {}, [&](const APIReply& reply) { code = reply.code; });
    Post("next");
    // The page arrives with a good http code, yet it isn't a readable answer and so is tried
    // again. Three tries fit into 5 seconds; the fourth, at 6, ends in BAD_REQUEST.
    Run(5);
    EXPECT_FALSE(code);
    Run(3);
    EXPECT_EQ(code, APIMessageCodes::BAD_REQUEST);
    EXPECT_GT(http.sent.size(), 4); // the queue goes on
}

TEST_F(Road, APurchaseOnAPhoneIsStoredThereAndNothingElseIsLost) {
    Open(PlatformMode::MOBILE);
    UserData stored;
    // The reply has to be merged into the stored player. If the shown player were written over it,
    // these 9 sessions would be gone.
    stored.userStat->sessionsAmount = 9; // the shown player doesn't know
    NetworkHelper::Instance().SaveLocalUserData(stored);
    http.server = [](const auto&) {
        return FakeHttp::Reply{.body =
                                   R"({"Code":200,"UserWallet":{"MoneyAmount":5000},"PaymentsData":[{"ItemId":"a"}]})"};
    };
    Ask<APIPurchaseMessage>({APIPaths::PAY});
    Run(0.2);
    // The reply's wallet reaches both the shown player and the stored one.
    EXPECT_EQ(UserDataManager::UserData().wallet->moneyAmount, 5000);
    auto text = machine.preferences->GetText("UserDataJSON");
    auto player = engine::ReadJson<UserData>(text, "player");
    EXPECT_EQ(player.wallet->moneyAmount, 5000);
    EXPECT_EQ(player.paymentsData.size(), 1);
    EXPECT_EQ(player.userStat->sessionsAmount, 9);
}

TEST_F(Road, AnOldCopyOfAFileNeverPassesForTheNewest) {
    Open(PlatformMode::MOBILE);
    XMLVersions::Instance().version = 6;
    http.server = [](const auto&) { return FakeHttp::Reply{.body = R"({"Code":200,"Content":"<Six/>"})"}; };
    std::string text;
    auto load = [&](int version) {
        XMLVersions::Instance().version = version;
        // Cleared first, so that a load without a result can't pass with the text of the one
        // before.
        text = "";
        DataStorage::Instance().LoadXML(
            "Levels/Main/Lvl_9", version, [&](const auto& got) { text = got; }, [](const auto&) {});
        Run(0.2);
        return text;
    };
    EXPECT_EQ(load(6), "<Six/>");
    http.reachability = engine::Reachability::None;
    // Offline, the copy of version 6 is handed out for version 7. It must not be saved as 7 on
    // that occasion, or the last load would find it up to date and never ask the server.
    EXPECT_EQ(load(7), "<Six/>"); // better than nothing
    http.reachability = engine::Reachability::LocalNetwork;
    http.server = [](const auto&) { return FakeHttp::Reply{.body = R"({"Code":200,"Content":"<Seven/>"})"}; };
    EXPECT_EQ(load(7), "<Seven/>");
}

// --- what phones tell the server, and what it tells them

TEST_F(Road, EveryUploadHasItsOwnNumber) {
    Open(PlatformMode::MOBILE);
    int uploads = 0;
    std::vector<std::string> numbers, ends;
    http.server = [&](const engine::HttpCall& call) {
        // The first form field is the number of the upload, which the reply sends back as
        // SavedRequestID.
        numbers.push_back(call.form->at(0).value);
        std::string body =
            R"({"Code":200,"SavedRequestID":)" + numbers.back() + R"(,"Content":{"Id":77,"UserHash":"new"}})";
        // The second upload fails. Its number is used up all the same, so the third goes out as 2
        // and not again as 1.
        return FakeHttp::Reply{.code = ++uploads == 2 ? 0 : 200, .body = body};
    };
    for (int i = 0; i < 3; ++i) {
        UserStateKeeper::Instance().SendStateIfNeed([&] { ends.push_back("stored"); },
                                                    [&] { ends.push_back("failed"); });
        Run(0.2);
    }
    EXPECT_THAT(numbers, ElementsAre("0", "1", "2"));
    EXPECT_THAT(ends, ElementsAre("stored", "failed", "stored"));
    EXPECT_EQ(UserStateKeeper::LastSavedRequestID(), 2);
    // The player takes over the id and hash that the server assigned.
    EXPECT_EQ(UserDataManager::UserData().id, 77);
    EXPECT_EQ(UserDataManager::UserData().userHash, "new");
}

TEST_F(Road, WhatThePlayerDoesDuringAnUploadIsUploadedToo) {
    Open(PlatformMode::MOBILE);
    int uploads = 0;
    http.server = [&](const engine::HttpCall&) {
        // The money changes while the first upload is under way, so the state it carries is
        // already out of date.
        if (++uploads == 1) UserDataManager::UserData().wallet->moneyAmount += 50;
        return FakeHttp::Reply{.body = R"({"Code":200,"Content":{"Id":77,"UserHash":"new"}})"};
    };
    int toldAt = 0;
    UserStateKeeper::Instance().SendStateIfNeed([&] { toldAt = uploads; }, {});
    Run(0.5);
    // Success is reported after the second upload, when the change has been sent as well.
    EXPECT_EQ(toldAt, 2);
}

TEST_F(Road, ALeaderboardIsAskedForAgainOnlyWhenItIsOld) {
    Open(PlatformMode::VK);
    http.server = [](const auto&) { return FakeHttp::Reply{.body = R"({"Code":200,"Content":[]})"}; };
    int received = 0;
    auto ask = [&](const char* event, bool complete) {
        EventsRequestManager::Instance().GetEventLeaderboard(event, complete, [&](const auto&) { ++received; });
        Run(0.2);
        return http.sent.size();
    };
    EXPECT_EQ(ask("FunTime", false), 1);
    EXPECT_EQ(ask("FunTime", false), 1);
    EXPECT_EQ(ask("FunTime", true), 2); // the first was asked without ending the event
    // The answer to the completing request also serves the plain one, though not the other way
    // round.
    EXPECT_EQ(ask("FunTime", false), 2);
    UserDataManager::Instance().UserEventResetCache();
    EXPECT_EQ(ask("FunTime", false), 3);
    // All five asks get their callback, including the two that sent nothing.
    EXPECT_EQ(received, 5);
}

TEST_F(Road, AnOpponentsFacesComeOneAfterTheOther) {
    Open(PlatformMode::VK);
    http.server = [](const engine::HttpCall& call) {
        // The request for the opponent has a form, the ones for faces don't. Faces take a second
        // and then fail.
        if (call.form)
            return FakeHttp::Reply{
                .body =
                    R"({"Code":200,"CompetitionData":{"opponentName":"Bo","opponentsAvatars":["http://a/1","http://a/2"]}})"};
        return FakeHttp::Reply{.code = 404, .delay = 1};
    };
    auto& loader = CompetitionDataLoader::Instance();
    int completed = 0;
    loader.dataLoadingComplete.Connect(loader, [&] { ++completed; });
    loader.LoadOpponentsData();
    loader.LoadOpponentsData();
    Run(0.5);
    // Two loads in a row make one request and one signal, and the signal doesn't wait for the
    // faces. The second call sent is the first face.
    EXPECT_EQ(completed, 1);
    EXPECT_EQ(http.sent.size(), 2);
    ASSERT_EQ(loader.Avatars().size(), 2);
    EXPECT_FALSE(loader.Avatars()[0]);
    // The late reply must not fill a place in the new list, nor add a third.
    loader.LoadOpponentsData(); // the first face is still on its way and belongs to nobody now
    Run(4);
    EXPECT_EQ(loader.Avatars().size(), 2);
    // Both places hold a picture, even though each download ended in 404.
    EXPECT_TRUE(loader.Avatars()[0] && loader.Avatars()[1]);
}

} // namespace

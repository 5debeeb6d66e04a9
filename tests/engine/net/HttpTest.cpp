/*
 * Checks the real HTTP client against a small server on this machine, and the scripted one against
 * a clock moved by hand. Requests only get on while their client is pumped, so the tests send,
 * pump until done and then look at the result, the code and the body. With curl the waiting takes
 * real time; with the fake, time is the number given to Pump.
 */
#include <chrono>
#include <gmock/gmock.h>

#include "engine/net/CurlHttp.h"
#include "engine/net/FakeHttp.h"
#include "engine/net/LocalServer.h"

namespace {

using namespace engine;
using namespace std::chrono;
using testing::HasSubstr;
using testing::Not;
using Result = HttpRequest::Result;

std::string Reply(const std::string& status, const std::string& body, const std::string& headers = "") {
    return "HTTP/1.1 " + status + "\r\nConnection: close\r\nContent-Length: " + std::to_string(body.size()) + "\r\n" +
           headers + "\r\n" + body;
}

// Gives up after ten seconds, so a hanging request fails the test instead of blocking it. The
// ASSERT leaves only this function; the caller goes on.
void PumpUntilDone(HttpClient& http, const HttpRequest& request) {
    auto end = steady_clock::now() + seconds(10);
    while (!request.IsDone() && steady_clock::now() < end) {
        http.Pump(0);
        std::this_thread::sleep_for(milliseconds(1));
    }
    ASSERT_TRUE(request.IsDone());
}

struct Curl : testing::Test {
    CurlHttp http;
    // Runs on the server's thread, so it uses nothing but its argument. An empty answer keeps the
    // caller waiting, and unlisted paths such as /new and /save get "hello".
    LocalServer server{[](const std::string& request) -> std::string {
        if (request.starts_with("GET /never")) return "";
        if (request.starts_with("GET /missing")) return Reply("404 Not Found", "no such level");
        if (request.starts_with("GET /moved")) return Reply("302 Found", "", "Location: /new\r\n");
        if (request.starts_with("GET /steal")) return Reply("302 Found", "", "Location: file:///etc/passwd\r\n");
        return Reply("200 OK", "hello");
    }};

    HttpRequest& Finish(HttpCall call) {
        request = http.Send(std::move(call));
        // Even a call that can't work, such as one with an empty address, must not end before the
        // first Pump.
        EXPECT_FALSE(request->IsDone());
        PumpUntilDone(http, *request);
        // The fixture keeps only the latest request, so look at the result before calling Finish
        // again.
        return *request;
    }
    std::shared_ptr<HttpRequest> request;
};

TEST_F(Curl, GetsWithHeadersAndFollowsToTheNewPlace) {
    HttpRequest& got = Finish({.url = server.Address("/moved"), .headers = {{"Content-Type", "application/jsonp"}}});
    EXPECT_EQ(got.GetResult(), Result::Success);
    EXPECT_EQ(got.ResponseCode(), 200);
    EXPECT_EQ(got.Body(), "hello");
    EXPECT_EQ(got.Progress(), 1);
    // The last request is the one for /new, so the header has to survive the redirect.
    EXPECT_THAT(server.Requests().back(), HasSubstr("Content-Type: application/jsonp\r\n"));
}

TEST_F(Curl, PostsTheFormInItsOrder) {
    // The length is given because the bytes contain a zero, which would otherwise end the string
    // after two.
    std::string picture("\xFF\xD8\0\r\n", 5);
    Finish({.url = server.Address("/save"), .form = {{{"user_id", "7 & ю"}, {"shot", picture, true}, {"asid", ""}}}});
    EXPECT_EQ(request->Body(), "hello");
    std::string sent = server.Requests().back();
    EXPECT_TRUE(sent.starts_with("POST /save "));
    size_t id = sent.find("name=\"user_id\"\r\n\r\n7 & ю\r\n");
    size_t shot = sent.find("name=\"shot\"; filename=\"shot\"\r\nContent-Type: image/jpeg\r\n\r\n" + picture + "\r\n");
    size_t asid = sent.find("name=\"asid\"\r\n\r\n\r\n");
    // A text that isn't found gives npos, the largest size_t. A missing id or shot therefore fails
    // one of these comparisons, and only asid needs a check of its own.
    EXPECT_LT(id, shot);
    EXPECT_LT(shot, asid);
    EXPECT_NE(asid, std::string::npos);
}

TEST_F(Curl, TellsHttpErrorsFromConnectionErrors) {
    HttpRequest& missing = Finish({.url = server.Address("/missing")});
    EXPECT_EQ(missing.GetResult(), Result::HttpError);
    EXPECT_EQ(missing.ResponseCode(), 404);
    EXPECT_EQ(missing.Body(), "no such level");

    // None of these may end as an HTTP error: a refused connection, a file address given directly
    // or by redirect, a body of 5 bytes where 4 are allowed, a reply that never comes, and no
    // address at all.
    const HttpCall failing[] = {
        {.url = "http://127.0.0.1:1/"},
        {.url = "file:///etc/passwd"},
        {.url = server.Address("/steal")},
        {.url = server.Address("/long"), .sizeLimit = 4},
        {.url = server.Address("/never"), .timeLimit = 0.1f},
        {.url = ""},
    };
    for (const HttpCall& call : failing) {
        HttpRequest& failed = Finish(call);
        EXPECT_EQ(failed.GetResult(), Result::ConnectionError) << call.url;
        EXPECT_FALSE(failed.Error().empty()) << call.url;
        EXPECT_THAT(failed.Body(), Not(HasSubstr("root"))) << call.url;
    }
    EXPECT_EQ(request->ResponseCode(), 0);
}

TEST_F(Curl, ManyRunAtOnceAndOneCanBeAborted) {
    auto never = http.Get(server.Address("/never"));
    std::vector<std::shared_ptr<HttpRequest>> others;
    for (int i = 0; i < 10; ++i) others.push_back(http.Get(server.Address("/x")));
    // Each Pump moves all requests of the client on, so waiting for the first also brings in the
    // others.
    for (auto& other : others) PumpUntilDone(http, *other);
    EXPECT_FALSE(never->IsDone());
    never->Abort();
    // Abort takes effect at once, without a Pump; the Pump below must then cope with the request
    // being gone.
    EXPECT_EQ(never->GetResult(), Result::ConnectionError);
    EXPECT_EQ(never->ResponseCode(), 0);
    http.Pump(0);
    EXPECT_TRUE(others.back()->Succeeded());
}

TEST(FakeHttp, AnswersByScriptAndClock) {
    FakeHttp http;
    auto nobody = http.Get("http://game/x");
    http.Pump(0);
    EXPECT_EQ(nobody->GetResult(), Result::ConnectionError);

    http.server = [](const HttpCall& call) {
        return call.form ? FakeHttp::Reply{.code = 500, .delay = 2} : FakeHttp::Reply{.body = "map", .delay = 1};
    };
    auto get = http.Get("http://game/map");
    auto post = http.Post("http://game/save", {{"id", "1"}});
    auto hurried = http.Send({.url = "http://game/map", .timeLimit = 0.5f});
    // At 0.9 s the hurried call is past its limit of 0.5 s, though its reply was due only at 1 s.
    // The next pumps reach 1.1 s and 2.1 s, which let through the map and then the error.
    http.Pump(0.9f);
    EXPECT_FALSE(get->IsDone());
    EXPECT_EQ(hurried->GetResult(), Result::ConnectionError);
    http.Pump(0.2f);
    EXPECT_EQ(get->Body(), "map");
    EXPECT_FALSE(post->IsDone());
    http.Pump(1);
    EXPECT_EQ(post->GetResult(), Result::HttpError);
    // Calls that failed or ran out of time are recorded too.
    EXPECT_EQ(http.sent.size(), 4u);
}

} // namespace

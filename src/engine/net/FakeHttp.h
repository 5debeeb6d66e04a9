#pragma once

#include <functional>

#include "engine/net/HttpClient.h"

namespace engine {

// A network that a test plays: `server` says what comes back and when, by the clock that `Pump` moves.
// Without a server nobody answers.
class FakeHttp : public HttpClient {
public:
    struct Reply {
        int code = 200; // 0: the connection fails
        std::string body;
        float delay = 0;
        std::string error = "Could not connect to server";
    };

    std::function<Reply(const HttpCall& call)> server;
    Reachability reachability = Reachability::LocalNetwork;
    std::vector<std::shared_ptr<HttpRequest>> sent; // all that was ever sent

    std::shared_ptr<HttpRequest> Send(HttpCall call) override;
    void Pump(float seconds) override;
    Reachability GetReachability() const override { return reachability; }

private:
    struct Waiting {
        std::shared_ptr<HttpRequest> request;
        Reply reply;
        double due;
    };

    static void Deliver(const Waiting& waiting);

    std::vector<Waiting> waiting;
    double now = 0;
};

} // namespace engine

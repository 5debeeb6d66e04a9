#pragma once

#include <memory>

#include "engine/net/HttpRequest.h"

namespace engine {

enum class Reachability {
    None,
    CarrierNetwork,
    LocalNetwork,
};

// The road to the network. `CurlHttp` is the real one, `FakeHttp` the one of tests and of worlds without a network.
class HttpClient {
public:
    virtual ~HttpClient() = default;

    virtual std::shared_ptr<HttpRequest> Send(HttpCall call) = 0;
    // Moves all requests on, once a frame; never waits. `seconds` have passed since the last time.
    virtual void Pump(float seconds) = 0;
    // Whether the device has a network at all; asks nobody on it.
    virtual Reachability GetReachability() const = 0;

    std::shared_ptr<HttpRequest> Get(std::string url) { return Send({.url = std::move(url)}); }
    std::shared_ptr<HttpRequest> Post(std::string url, std::vector<HttpPart> form) {
        return Send({.url = std::move(url), .form = std::move(form)});
    }

protected:
    // How the clients fill in a request.
    static void Answer(HttpRequest& request, int responseCode);
    static void Fail(HttpRequest& request, std::string why) { request.Fail(std::move(why)); }
    static void SetResponseCode(HttpRequest& request, int code) { request.responseCode = code; }
    static void SetProgress(HttpRequest& request, float progress) { request.progress = progress; }
    // False when that is more than the call allows.
    static bool AddToBody(HttpRequest& request, std::string_view bytes);
};

} // namespace engine

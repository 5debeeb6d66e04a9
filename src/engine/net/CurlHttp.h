#pragma once

#include "engine/net/HttpClient.h"

using CURLM = void;

namespace engine {

// HTTP over libcurl, many requests at once, moved on a little each frame. Speaks only http and https, also when it is
// sent elsewhere, and checks who the server is.
class CurlHttp : public HttpClient {
public:
    CurlHttp();
    // Requests still under way are aborted.
    ~CurlHttp() override;
    CurlHttp(const CurlHttp&) = delete;
    CurlHttp& operator=(const CurlHttp&) = delete;

    std::shared_ptr<HttpRequest> Send(HttpCall call) override;
    void Pump(float seconds) override;
    Reachability GetReachability() const override;

private:
    class Transfer;

    CURLM* multi;
    std::vector<std::unique_ptr<Transfer>> transfers;
};

} // namespace engine

#pragma once

#include <optional>
#include <string>
#include <utility>
#include <vector>

namespace engine {

// One part of a form: a text, or the bytes of a picture that travel as a file named after the part.
struct HttpPart {
    std::string name;
    std::string value;
    bool isFile = false;
};

// What is asked for. A call with a form is a POST, any other a GET.
struct HttpCall {
    std::string url;
    std::vector<std::pair<std::string, std::string>> headers;
    std::optional<std::vector<HttpPart>> form;
    float timeLimit = 0;                 // in seconds, 0 for none
    size_t sizeLimit = 64 * 1024 * 1024; // a longer answer counts as a connection error
};

// One call under way. Look at it each frame until `IsDone`. Whoever sent it may drop it; it runs to its end anyway.
class HttpRequest {
public:
    enum class Result {
        Waiting,
        Success,
        ConnectionError, // no whole answer came
        HttpError,       // the server answered with a status of 400 or above
    };

    explicit HttpRequest(HttpCall call) : call(std::move(call)) {}

    const HttpCall call; // kept for sending it again

    bool IsDone() const { return result != Result::Waiting; }
    bool Succeeded() const { return result == Result::Success; }
    Result GetResult() const { return result; }
    // The HTTP status, 0 when the server never answered.
    int ResponseCode() const { return responseCode; }
    const std::string& Error() const { return error; }
    const std::string& Body() const { return body; }
    // How much of the answer has come, from 0 to 1; stays 0 while its size is unknown.
    float Progress() const { return progress; }

    // Ends as a connection error at once, unless it is done already.
    void Abort() { Fail("Request aborted"); }

private:
    friend class HttpClient;

    void Fail(std::string why) {
        if (IsDone()) return;
        result = Result::ConnectionError;
        error = std::move(why);
    }

    Result result = Result::Waiting;
    int responseCode = 0;
    std::string error;
    std::string body;
    float progress = 0;
};

} // namespace engine

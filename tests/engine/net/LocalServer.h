#pragma once

#include <functional>
#include <mutex>
#include <string>
#include <thread>
#include <vector>

namespace engine {

// A web server on this machine, for one test. `answer` gets the whole request and gives the whole reply; an empty one
// leaves the caller waiting.
class LocalServer {
public:
    using Answer = std::function<std::string(const std::string& request)>;

    explicit LocalServer(Answer answer);
    ~LocalServer();
    LocalServer(const LocalServer&) = delete;
    LocalServer& operator=(const LocalServer&) = delete;

    std::string Address(const std::string& path) const;
    std::vector<std::string> Requests() const;

private:
    void Run();
    static std::string ReadRequest(int connection);

    Answer answer;
    int listener;
    int port = 0;
    mutable std::mutex mutex;
    std::vector<std::string> requests;
    std::vector<int> left; // connections without a reply
    std::thread thread;
};

} // namespace engine

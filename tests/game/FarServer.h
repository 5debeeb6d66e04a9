#pragma once

#include <condition_variable>
#include <deque>
#include <httplib.h>
#include <mutex>
#include <thread>

#include "engine/storage/Files.h"
#include "playerdata/apicore/api/APIPaths.h"
#include "playerdata/apicore/api/SessionReplies.h"
#include "playerdata/requests/Request.h"
#include "server/local/RequestMethods.h"

namespace game {

// A game server that speaks HTTP on this machine and answers with the game's own rules. What it knows lies in `Books`,
// so it can be shut down in the middle of a request and another one can go on.
//
// Its lines are served by threads of their own; the answers are worked out on the test's, when it calls `Work`.
class FarServer {
public:
    // What is written to disk at once, whole or not at all: the player, and every answer that was given.
    struct Books {
        UserData player;
        std::map<std::string, std::string> answers; // by the key that the client gave the request
    };
    enum class Mood {
        Well,
        LosesAnswers, // does what it is asked and hangs up
        Nonsense,     // the same, and then some other page comes back
        Silent,       // takes requests and does nothing
    };

    explicit FarServer(Books& books) : books(books) {
        server.Post("/.*", [this](const httplib::Request& asked, httplib::Response& reply) { Take(asked, reply); });
        server.set_tcp_nodelay(true);
        server.set_keep_alive_max_count(1); // else closing would wait for lines that are open
        port = server.bind_to_any_port("127.0.0.1");
        line = std::thread([this] { server.listen_after_bind(); });
    }
    ~FarServer() {
        {
            std::lock_guard lock(mutex);
            closing = true;
        }
        changed.notify_all();
        server.stop();
        line.join();
    }

    int port = 0;
    Mood mood = Mood::Well;
    int asked = 0;

    void Work() {
        if (mood == Mood::Silent) return;
        std::lock_guard lock(mutex);
        for (Job* job : std::exchange(jobs, {})) {
            ++asked;
            job->answer = AnswerOnce(*job);
            job->hangUp = mood == Mood::LosesAnswers;
            if (mood == Mood::Nonsense) job->answer = "<html>Welcome to our free network!</html>";
            job->done = true;
        }
        changed.notify_all();
    }

private:
    struct Job {
        Request request;
        std::string key;
        std::string answer;
        bool hangUp = false;
        bool done = false;
    };

    void Take(const httplib::Request& asked, httplib::Response& reply) {
        Job job{.request = Request(asked.path.substr(asked.path.rfind("/") + 1)),
                .key = asked.get_header_value("Idempotency-Key")};
        for (const auto& [name, part] : asked.files) job.request.Put(name, part.content);
        std::unique_lock lock(mutex);
        jobs.push_back(&job);
        changed.wait(lock, [&] { return job.done || closing; });
        std::erase(jobs, &job);
        if (job.done && !job.hangUp)
            return reply.set_content(job.answer,
                                     "application/octet-stream") /* as JSON it would be compressed at length */;
        reply.set_content_provider(100, "application/json", [](size_t, size_t, httplib::DataSink&) { return false; });
    }

    // A request that comes again was not heard the first time.
    std::string AnswerOnce(const Job& job) {
        auto known = books.answers.find(job.key);
        if (known != books.answers.end()) return known->second;
        std::string answer = Answer(job.request);
        if (!job.key.empty()) books.answers[job.key] = answer;
        return answer;
    }

    std::string Answer(const Request& request) {
        UserData player = books.player;
        if (request.name == APIPaths::SEND_USER_STATE) {
            books.player = engine::ReadJson<UserData>(request.Text("userData"), "userData");
            books.player.id = 77;
            APISaveStateMessage reply;
            reply.code = APIMessageCodes::OK;
            reply.SetContent(books.player);
            reply.savedRequestID = request.Int("savedRequestID");
            return engine::WriteJson(reply);
        }
        RequestCall call{
            .request = request, .player = player, .save = [this](const UserData& changed) { books.player = changed; }};
        call.readFile = [](const std::string& file) {
            return engine::ReadTextFile("content/" + (file.starts_with("Levels/") ? file : "rules/" + file) + ".xml");
        };
        return Execute(call);
    }

    Books& books;
    httplib::Server server;
    std::thread line;
    std::mutex mutex;
    std::condition_variable changed;
    std::vector<Job*> jobs;
    bool closing = false;
};

} // namespace game

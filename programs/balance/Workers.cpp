/*
 * Plays many levels at once, each in a forked process, so that a crash or an endless game costs
 * only its own level. A Worker's child plays its games and writes each result into a pipe; the
 * parent polls all pipes in PlayAll, collects results with Receive and calls End once a pipe runs
 * dry or stays silent too long. After that the run is complete and goes to the caller's done.
 */
#include "Workers.h"

#include <chrono>
#include <csignal>
#include <cstring>
#include <list>
#include <poll.h>
#include <stdexcept>
#include <sys/wait.h>
#include <unistd.h>

#include "playerdata/apicore/api/GameConstants.h"

namespace game {

namespace {

using Clock = std::chrono::steady_clock;

double SecondsSince(Clock::time_point start) { return std::chrono::duration<double>(Clock::now() - start).count(); }

// A process that plays the games of one level and sends each result home as it stands in memory.
class Worker {
public:
    explicit Worker(LevelRun& run) : run(run), start(Clock::now()), lastNews(start) {
        int ends[2];
        if (pipe(ends) != 0) throw std::runtime_error("No pipe to a worker");
        process = fork();
        if (process < 0) throw std::runtime_error("No process for a worker");
        if (process == 0) {
            close(ends[0]);
            // The child never comes back from Play, so it doesn't run on into the parent's code.
            Play(ends[1]);
        }
        // Has to happen before the next fork: the pipe only reports its end when nobody holds the
        // writing side, neither the parent nor a later child.
        close(ends[1]);
        source = ends[0];
    }

    LevelRun& run;

    int Source() const { return source; }

    // False once there is nothing more to come.
    bool Receive() {
        Played played;
        // The bytes are copied as they are, which works because both sides are the same program
        // and Played holds only plain values. At the end of the pipe read gives 0.
        if (read(source, &played, sizeof played) != sizeof played) return false;
        run.played.push_back(played);
        lastNews = Clock::now();
        return true;
    }

    bool IsOverdue() const {
        constexpr double LongestGame = 120;
        // Counted from the last result and not from the start, so the limit is for one game.
        return SecondsSince(lastNews) > LongestGame;
    }

    void End(bool overdue) {
        // Comes before waitpid, which would otherwise wait for a child that doesn't end.
        if (overdue) kill(process, SIGKILL);
        close(source);
        int status = 0;
        waitpid(process, &status, 0);
        run.seconds = SecondsSince(start);
        size_t games = run.played.size();
        // The good player and the beginner take turns on each seed, so the number of results tells
        // which game was running: after 5 it is the beginner's, with the first seed plus 2.
        std::string game = "the " + std::string(games % 2 ? "beginner's" : "good player's") + " game with seed " +
                           std::to_string(run.firstSeed + games / 2);
        if (overdue)
            run.failure = game + " went on for ever";
        else if (WIFSIGNALED(status))
            run.failure = game + " crashed: " + strsignal(WTERMSIG(status));
        else if (status != 0)
            run.failure = game + " failed";
    }

private:
    // Players come to a level with any streak of wins: each is as frequent as the others.
    int WinsInARow(int game) const {
        constexpr int Streaks = 4; // none to three
        return std::atoi(run.name.c_str()) < GameConstants::stackUnlockLevel ? 0 : game % Streaks;
    }

    [[noreturn]] void Play(int home) {
        for (int game = 0; game < run.games; ++game) {
            for (Player::Skill skill : {Player::Skill::Good, Player::Skill::Beginner}) {
                Played played = PlayLevel(run.level, run.moves, run.firstSeed + static_cast<uint64_t>(game), skill,
                                          WinsInARow(game));
                if (write(home, &played, sizeof played) != sizeof played) _exit(1);
            }
        }
        // _exit leaves out the exit handlers and the output buffers that the child got from its
        // parent.
        _exit(0);
    }

    Clock::time_point start;
    Clock::time_point lastNews;
    pid_t process = 0;
    int source = 0;
};

} // namespace

// Keeps up to jobs workers busy, which must be at least 1. The workers refer to elements of runs,
// so the vector must not grow meanwhile.
void PlayAll(std::vector<LevelRun>& runs, int jobs, const std::function<void(LevelRun&)>& done) {
    constexpr int Patience = 1000;
    std::list<Worker> workers;
    auto next = runs.begin();
    while (next != runs.end() || !workers.empty()) {
        while (next != runs.end() && static_cast<int>(workers.size()) < jobs) workers.emplace_back(*next++);

        std::vector<pollfd> sources;
        for (const Worker& worker : workers) sources.push_back({worker.Source(), POLLIN, 0});
        // Wakes after a second even without news, so that silent workers are still checked for
        // being overdue.
        poll(sources.data(), sources.size(), Patience);
        auto source = sources.begin();
        std::erase_if(workers, [&](Worker& worker) {
            // The sources stand in the order of the workers, so this must step on for each one,
            // before any return. A closed pipe shows here as well, and Receive then finds the end.
            bool spoke = (source++)->revents != 0;
            bool overdue = worker.IsOverdue();
            if (!overdue && (!spoke || worker.Receive())) return false;
            worker.End(overdue);
            done(worker.run);
            return true;
        });
    }
}

} // namespace game

#include <algorithm>
#include <chrono>
#include <fstream>
#include <stdexcept>
#include <string>
#include <sys/wait.h>
#include <unistd.h>
#include <vector>

#include "Bench.h"
#include "engine/Program.h"
#include "engine/graphics/GpuSheet.h"
#include "engine/graphics/SpriteCatalogue.h"
#include "engine/platform/Log.h"
#include "engine/scenes/Scenes.h"

using namespace engine;

// What a player meets first: how long the window stays empty, and what the game takes of the machine once everything
// is ready to play.

namespace {

// In a process of its own: nothing of what was measured before is warm or in memory there.
double Alone(const std::function<double()>& measure) {
    int ends[2];
    if (pipe(ends) != 0) throw std::runtime_error("no pipe");
    pid_t child = fork();
    if (child == 0) {
        SetLogHook([](LogLevel, const std::string&) {});
        double value = measure();
        _exit(write(ends[1], &value, sizeof value) == sizeof value ? 0 : 1);
    }
    close(ends[1]);
    double value = 0;
    bool told = read(ends[0], &value, sizeof value) == sizeof value;
    close(ends[0]);
    waitpid(child, nullptr, 0);
    if (!told) throw std::runtime_error("the game didn't start");
    return value;
}

void Open(Program& game) {
    if (!game.GetWorld().Get<Scenes>().Load("Launcher")) throw std::runtime_error("there is no first screen");
    game.Frame();
}

double SecondsToFirstFrame() {
    auto start = std::chrono::steady_clock::now();
    Program game("Mirefold", Program::Unseen);
    Open(game);
    return std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
}

double ResidentMegabytes() {
    std::ifstream statm("/proc/self/statm");
    double all = 0, resident = 0;
    statm >> all >> resident;
    return resident * static_cast<double>(sysconf(_SC_PAGESIZE)) / 1e6;
}

// Without the pictures that a graphics card would hold; here the driver keeps them in the same memory.
double MegabytesInUse() {
    Program game("Mirefold", Program::Unseen);
    Open(game);
    for (int frame = 0; frame < 300; ++frame) game.Frame();
    auto& sheet = static_cast<GpuSheet&>(Sprites().Pictures());
    return ResidentMegabytes() - static_cast<double>(sheet.Bytes()) / 1e6;
}

double Median(std::vector<double> values) {
    std::ranges::sort(values);
    return values[values.size() / 2];
}

bench::Result FirstFrame() {
    std::vector<double> times;
    for (int i = 0; i < 7; ++i) times.push_back(Alone(SecondsToFirstFrame));
    return {"value", Median(times), 0.25};
}

const bench::Line firstFrame("first-frame", FirstFrame);
const bench::Line memory("memory", [] { return bench::Result{"value", Alone(MegabytesInUse), 200}; });

} // namespace

/*
 * Runs the registered measurements and prints kind, name, value and aim of each. Line objects
 * enter their functions in one map while static objects are being made; main walks that map
 * afterwards, so the output is sorted by name. An unknown name prints the list and ends the
 * program before anything is measured. Ratio and Time call the work once uncounted, then take the
 * median of many rounds.
 */
#include "Bench.h"

#include <algorithm>
#include <chrono>
#include <cstdio>
#include <map>
#include <vector>

#include "engine/platform/Log.h"

namespace bench {

namespace {

// Odd, so that the median is a single middle value: place 50, with 50 values on either side.
constexpr int Rounds = 101;

// The map is made at the first call. Lines in other files register before main in no fixed order,
// when a plain global might not exist yet.
std::map<std::string, std::function<Result()>>& Lines() {
    static std::map<std::string, std::function<Result()>> lines;
    return lines;
}

double Milliseconds(const std::function<void()>& call) {
    auto start = std::chrono::steady_clock::now();
    call();
    return std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count();
}

double Median(std::vector<double> values) {
    // Puts just the middle value in its place, which is cheaper than sorting. `values` mustn't be
    // empty.
    std::ranges::nth_element(values, values.begin() + static_cast<long>(values.size() / 2));
    return values[values.size() / 2];
}

} // namespace

Line::Line(std::string name, std::function<Result()> measure) { Lines()[std::move(name)] = std::move(measure); }

Result Ratio(const std::function<void()>& measured, const std::function<void()>& yardstick, double aim,
             const std::function<void()>& cleanUp) {
    measured();
    if (cleanUp) cleanUp();
    yardstick();
    std::vector<double> ratios;
    for (int i = 0; i < Rounds; ++i) {
        double time = Milliseconds(measured);
        if (cleanUp) cleanUp();
        // Each round is divided by the yardstick run right after it, so a slow spell of the
        // machine falls on both.
        ratios.push_back(time / Milliseconds(yardstick));
    }
    return {"ratio", Median(std::move(ratios)), aim};
}

Result Time(const std::function<void()>& measured, double aim) {
    measured();
    std::vector<double> times;
    for (int i = 0; i < Rounds; ++i) times.push_back(Milliseconds(measured));
    return {"value", Median(std::move(times)), aim};
}

} // namespace bench

// bench [name...]: all lines, or the named ones.
int main(int count, char** words) {
    std::vector<std::string> wanted(words + 1, words + count);
    for (const std::string& name : wanted) {
        if (bench::Lines().contains(name)) continue;
        std::printf("bench [name...] measures all of these, or those that are named:\n");
        for (const auto& line : bench::Lines()) std::printf("  %s\n", line.first.c_str());
        return 2;
    }
    // Only trouble: the measured lines should stand together.
    engine::SetLogHook([](engine::LogLevel level, const std::string& message) {
        if (level == engine::LogLevel::Error) std::fprintf(stderr, "%s\n", message.c_str());
    });
    for (const auto& [name, measure] : bench::Lines()) {
        if (!wanted.empty() && std::ranges::find(wanted, name) == wanted.end()) continue;
        bench::Result result = measure();
        std::printf("%s %s %.3f %.3f\n", result.kind, name.c_str(), result.value, result.aim);
        std::fflush(stdout);
    }
}

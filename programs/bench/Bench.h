#pragma once

#include <functional>
#include <string>

// Measures how the engine compares with what it is meant to be as fast as. Each line stands in a file of its own:
//
//     static const bench::Line sprites("sprites", [] { return bench::Ratio(engine, byHand, 1.3); });
namespace bench {

struct Result {
    const char* kind; // "ratio" or "value"
    double value;
    double aim; // the most it should be
};

// How long the first takes for each unit of time of the second. Both run in turn, so that a busy machine slows both.
// `cleanUp` runs after each measurement and isn't counted.
Result Ratio(const std::function<void()>& measured, const std::function<void()>& yardstick, double aim,
             const std::function<void()>& cleanUp = {});
// Milliseconds.
Result Time(const std::function<void()>& measured, double aim);

// A line of the report, made when its name is asked for.
struct Line {
    Line(std::string name, std::function<Result()> measure);
};

} // namespace bench

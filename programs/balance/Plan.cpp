/*
 * Reads a text with a level and two percentages on a line into a map; lines that begin with '#'
 * are left out, and a level that comes twice keeps its last line.
 */
#include "Plan.h"

#include <cstdlib>
#include <fstream>
#include <sstream>

namespace game {

// "65%" gives 0.65, as atoi stops at the percent sign; "-" gives no wish at all.
static std::optional<float> Part(const std::string& percent) {
    if (percent == "-") return std::nullopt;
    return static_cast<float>(std::atoi(percent.c_str())) / 100;
}

std::map<std::string, Wished> ReadPlan(const std::string& path) {
    std::map<std::string, Wished> plan;
    std::ifstream file(path);
    for (std::string line; std::getline(file, line);) {
        if (line.starts_with('#')) continue;
        std::string level, goodPlayer, beginner;
        std::istringstream(line) >> level >> goodPlayer >> beginner;
        plan[level] = {Part(goodPlayer), Part(beginner)};
    }
    return plan;
}

} // namespace game

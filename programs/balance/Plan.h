#pragma once

#include <map>
#include <optional>
#include <string>

namespace game {

// How hard the levels are meant to be, as their designers wrote it down in plan.txt.
struct Wished {
    // Parts of the first tries that are won; none for a level that can't be lost.
    std::optional<float> goodPlayer;
    std::optional<float> beginner;
};

// By the id of the level.
std::map<std::string, Wished> ReadPlan(const std::string& path);

} // namespace game

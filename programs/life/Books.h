#pragma once

#include <functional>
#include <map>
#include <string>
#include <vector>

#include "playerdata/apicore/RewardData.h"
#include "playerdata/apicore/player/UserData.h"
#include "playerdata/requests/Request.h"

namespace life {

// So much of each good that can be counted.
using Stock = std::map<game::RewardType, int>;
Stock StockOf(const game::UserData& player);

// What one day brought and cost.
struct Day {
    int number = 0;
    int levelsBegun = 0;
    int levelsWon = 0;
    int fallsBack = 0;                 // to the last checkpoint, for want of lives
    std::map<std::string, int> earned; // coins, by where they came from
    std::map<std::string, int> spent;  // and by what they were spent on
    Stock gained;                      // of everything but coins
    Stock used;
    // In the evening.
    int level = 0;
    int lives = 0;
    float paid = 0; // money, in all
    Stock stock;
};

// Keeps account of the player's goods: by the answers of the server and the record in the game, which must agree.
class Books {
public:
    // Of the game that has just been opened.
    void Open();
    void Close();
    void Turn(int day);

    Day& Today() { return days.back(); }
    const std::vector<Day>& Days() const { return days; }
    std::function<void(const std::string& what)> complain;

private:
    void LoggedIn();
    void Answered(const game::Request& request, const std::string& answer, const std::function<void()>& take);
    void Enter(const std::string& reason, const Stock& now);

    std::vector<Day> days;
    Stock last; // as far as it has been entered
    bool loggedIn = false;
};

} // namespace life

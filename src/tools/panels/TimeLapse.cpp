/*
 * Sets the game's clock through a console command and writes moments as local time.
 */
#include "tools/panels/TimeLapse.h"

#include <ctime>

#include "playerdata/UserDataManager.h"
#include "playerdata/apicore/TimeUtil.h"
#include "tools/cheats/ConsoleCommands.h"

namespace game {

void SetTimeLapse(int64_t seconds) { ConsoleCommands::Run("SetTimeLapse", {std::to_string(seconds)}); }

void MoveClockTo(int64_t moment) {
    const UserData& player = UserDataManager::UserData();
    // The present lapse is part of the game's time: with a lapse of 100, now at 1000 and moment
    // 1600, the new lapse is 700.
    SetTimeLapse(player.settings->timeLapse + moment - TimeUtil::TotalSeconds(TimeUtil::TimeNowFormat(player)));
}

std::string LocalTimeText(int64_t moment) {
    std::time_t seconds = moment / 1000;
    std::tm time{};
    localtime_r(&seconds, &time);
    char text[64];
    return {text, std::strftime(text, sizeof text, "%d %b %Y, %H:%M", &time)};
}

} // namespace game

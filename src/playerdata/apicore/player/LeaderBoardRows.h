#pragma once

#include "playerdata/apicore/player/UserData.h"

namespace game {

// One row of an event's leaderboard, for a player or a bot.
struct UserDataEventLeaderBoard {
    int id = 0; // negative for a bot
    std::string userName;
    bool goldAvatar = false; // the gold frame of a paid season pass
    std::string avatarUrl;
    int counter = 0;
    int savedPlace = 0;

    template <class V> static void Fields(V& v) {
        v("Id", &UserDataEventLeaderBoard::id);
        v("UserName", &UserDataEventLeaderBoard::userName);
        v("GoldAvatar", &UserDataEventLeaderBoard::goldAvatar);
        v("AvatarUrl", &UserDataEventLeaderBoard::avatarUrl);
        v("Counter", &UserDataEventLeaderBoard::counter);
        v("SavedPlace", &UserDataEventLeaderBoard::savedPlace);
    }
};

// A row that only says who it is.
struct UserDataLeaderBoard {
    int id = 0;
    std::string userName;
    std::string avatarUrl;

    UserDataLeaderBoard() = default;
    explicit UserDataLeaderBoard(const UserData& player)
        : id(player.id), userName(player.userName), avatarUrl(player.avatarUrl) {}

    template <class V> static void Fields(V& v) {
        v("Id", &UserDataLeaderBoard::id);
        v("UserName", &UserDataLeaderBoard::userName);
        v("AvatarUrl", &UserDataLeaderBoard::avatarUrl);
    }
};

} // namespace game

DESCRIBED_ELSEWHERE(game::UserDataEventLeaderBoard)
DESCRIBED_ELSEWHERE(game::UserDataLeaderBoard)

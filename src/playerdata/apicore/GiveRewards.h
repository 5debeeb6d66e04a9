#pragma once

#include "playerdata/apicore/UserDataUtil.h"
#include "playerdata/apicore/api/APIMessageCodes.h"

namespace game {

// Grants the rewards and fills in the reply: what was given, and the parts of the player it changed.
template <class Reply> void GiveRewards(UserData& player, std::vector<RewardData> rewards, Reply& reply) {
    for (const RewardData& reward : rewards) UserDataUtil::GiveReward(player, reward);
    reply.code = APIMessageCodes::OK;
    reply.rewards = std::move(rewards);
    reply.boosters = player.boosters;
    reply.userWallet = player.wallet;
    reply.userFortuneWheel = player.fortuneWheel; // spins are rewards too
}

// A reply that changes nothing.
template <class Reply> Reply Refuse(int code) {
    Reply reply;
    reply.code = code;
    return reply;
}

} // namespace game

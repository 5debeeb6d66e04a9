/*
 * Finds the place a reward flies to among the targets of the current world, and tells all targets
 * of a key when something lands.
 */
#include "playerdata/rewards/FlightTarget.h"

namespace game {

static const engine::Register<FlightTarget> known;

FlightTarget* FlightTarget::Find(std::string_view key) {
    FlightTarget* last = nullptr;
    for (FlightTarget* target : engine::World::Current().FindAll<FlightTarget>())
        if (target->key == key) last = target;
    return last;
}

FlightTarget* FlightTarget::FindForReward(std::string_view rewardName) {
    FlightTarget* own = Find(rewardName);
    return own ? own : Find("AnyReward");
}

void FlightTarget::TellLanded(std::string_view key, int amount, int rewardId) {
    // A listener may remove other targets, so each is asked whether it is alive when its turn
    // comes.
    for (FlightTarget* target : engine::World::Current().FindAll<FlightTarget>())
        if (target->IsAlive() && target->key == key) target->landed(amount, rewardId);
}

} // namespace game

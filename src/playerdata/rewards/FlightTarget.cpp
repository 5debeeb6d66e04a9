#include "playerdata/rewards/FlightTarget.h"

namespace game {

static const engine::Register<FlightTarget> known;

FlightTarget* FlightTarget::Find(std::string_view key) {
    FlightTarget* last = nullptr;
    for (FlightTarget* target : engine::World::Current().FindAll<FlightTarget>())
        if (target->key == key) last = target;
    return last;
}

} // namespace game

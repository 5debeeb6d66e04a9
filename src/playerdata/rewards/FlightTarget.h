#pragma once

#include "engine/World.h"

namespace game {

// Where the rewards of one kind fly to: the coin counter, the button of an event, a booster. Its key is the name of the
// reward ("Gold", "SpinPoint", "BoosterHammer") or the id of the event. Whoever lets something fly asks for the place
// by key, and need not know who counts it.
//
//     <Object name="Coins">
//       <FlightTarget key="Gold" place="#Icon"/>   <!-- the icon jumps when it has <Animator file="ui/Pick"/> -->
//       <Object name="Count"> <Text/> <CurrentPlayerCoinsText/> </Object>   <!-- hears of the landing by itself -->
//     </Object>
//
// What has no place of its own goes to "AnyReward", on the map the button that starts a level.
class FlightTarget : public engine::Component {
public:
    // The last one that can be seen; null where nothing counts this kind.
    static FlightTarget* Find(std::string_view key);
    static FlightTarget* FindForReward(std::string_view rewardName);
    // Something has arrived: everybody counts it who shows this kind.
    static void TellLanded(std::string_view key, int amount, int rewardId);

    engine::Object& Place() const { return place ? *place : Owner(); }
    // Where what a level collected for an event starts, seen from here, in board units. 0 0: in the middle of the
    // screen.
    engine::Vec2 EntitiesStart() const { return entitiesStart; }

    std::string key;
    engine::Signal<int, int> landed; // the amount and the id of the reward; each of its icons tells it

    template <class V> static void Fields(V& v) {
        v("key", &FlightTarget::key);
        v("place", &FlightTarget::place);
        v("entitiesStart", &FlightTarget::entitiesStart);
    }

private:
    engine::Ref<engine::Object> place; // by default its own object
    engine::Vec2 entitiesStart;
};

} // namespace game

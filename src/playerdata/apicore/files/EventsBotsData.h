#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/fields/Values.h"

namespace game {

// One kind of simulated opponent. It acts at a steady pace; each time, chance picks one of its actions.
struct Bot {
    struct Action {
        int points = 0;
        std::optional<std::string> range; // "5-10" draws 5 to 9 points and overrides `points`
        float probability = 0;            // as a fraction of 1; 0 is never

        template <class V> static void Fields(V& v) {
            v("Points", &Action::points);
            v("Range", &Action::range);
            v("Probability", &Action::probability);
        }
    };

    int levelHard = 0;  // difficulty; an opponent remembers it to find its kind again
    int actionTime = 0; // seconds between two actions
    std::vector<Action> actions;

    template <class V> static void Fields(V& v) {
        v("LevelHard", &Bot::levelHard);
        v("ActionTime", &Bot::actionTime);
        v("Actions", &Bot::actions).Xml("Action");
    }
};

struct EventBots {
    std::string eventID;
    int maxPoints = 0; // a bot with this many points has finished; 0 for no end
    std::vector<Bot> bots;

    template <class V> static void Fields(V& v) {
        v("EventID", &EventBots::eventID);
        v("MaxPoints", &EventBots::maxPoints);
        v("Bots", &EventBots::bots).Xml("Bot");
    }
};

// The opponents of the competitions ("eventsBotsData").
struct EventsBotsData {
    static constexpr const char* rootName = "EventsBotsData";
    std::vector<EventBots> eventsBots;

    template <class V> static void Fields(V& v) { v("EventsBots", &EventsBotsData::eventsBots).Xml("EventBots"); }
};

} // namespace game

DESCRIBED_ELSEWHERE(game::Bot)
DESCRIBED_ELSEWHERE(game::EventBots)
DESCRIBED_ELSEWHERE(game::EventsBotsData)

#pragma once

#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "playerdata/apicore/files/DailyBonusData.h"

namespace game {

// One day of the calendar. It shows as many of its rewards as it has icons.
class DailyBonusDay : public engine::Component {
public:
    struct State {
        bool active = false; // its time is running
        bool availableForTake = false;
        bool taken = false;
    };
    void Init(int day, const std::vector<DailyBonusItemContent>& content, State state);
    bool IsAvailableForTake() const { return state.availableForTake; }
    // A tick says that it is taken.
    void Stamp();

    template <class V> static void Fields(V& v) {
        v("dayText", &DailyBonusDay::dayText);
        v("icons", &DailyBonusDay::icons);
        v("amounts", &DailyBonusDay::amounts);
        v("active", &DailyBonusDay::active);
        v("ready", &DailyBonusDay::ready);
        v("taken", &DailyBonusDay::taken);
        v("timer", &DailyBonusDay::timer);
        v("availableForTake", &DailyBonusDay::availableForTake);
        v("checkMark", &DailyBonusDay::checkMark);
    }

private:
    engine::Ref<engine::Text> dayText;
    std::vector<engine::Ref<engine::Image>> icons;
    std::vector<engine::Ref<engine::Text>> amounts;
    engine::Ref<engine::Object> active, ready, taken;               // behind the rewards
    engine::Ref<engine::Object> timer, availableForTake, checkMark; // before them
    State state;
};

} // namespace game

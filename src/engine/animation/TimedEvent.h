#pragma once

#include <algorithm>
#include <optional>
#include <string>
#include <vector>

#include "engine/scenes/Action.h"

namespace engine {

// Something that happens at a moment of an animation: <Event time="0.3" do="AnimatedUI.OnHide"/>. Without a time it
// happens at the end.
struct TimedEvent {
    std::optional<float> time;
    std::string name; // what listeners are told
    Action action;

    template <class V> static void Fields(V& v) {
        v("time", &TimedEvent::time);
        v("name", &TimedEvent::name);
        v("do", &TimedEvent::action);
    }
};

// Gives those without a time theirs, puts them in order, and tells how long the animation is: as it says itself, else
// up to the last key or event.
inline float ArrangeEvents(std::vector<TimedEvent>& events, float lastKey, std::optional<float> duration) {
    float length = lastKey;
    for (const TimedEvent& event : events) length = std::max(length, event.time.value_or(0));
    length = duration.value_or(length);
    for (TimedEvent& event : events)
        if (!event.time) event.time = length;
    std::ranges::stable_sort(events, {}, [](const TimedEvent& event) { return *event.time; });
    return length;
}

// Visits what lies after `from` and up to `to`, both counted from the beginning of the first round. False as soon as
// the visitor says so: an event may end what it belongs to.
template <class Visit>
bool VisitEvents(const std::vector<TimedEvent>& events, float from, float to, float duration, bool loop, Visit visit) {
    if (events.empty()) return true;
    bool rounds = loop && duration > 0;
    float start = rounds && from > 0 ? std::floor(from / duration) * duration : 0;
    for (; start <= to; start += duration) {
        for (const TimedEvent& event : events) {
            float at = start + *event.time;
            if (at > from && at <= to && !visit(event)) return false;
        }
        if (!rounds) break;
    }
    return true;
}

} // namespace engine

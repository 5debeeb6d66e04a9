/*
 * Turns an animator file as it was read into the lists that Animator plays. Conditions are read
 * from short text and written back to it; Prepare then makes curves of colours and switches, works
 * out how long each state lasts, replaces names by indices and gathers the tracks. A track is one
 * property of one object with a slot for each state. Curves have to come before lengths, and
 * parameters before transitions. Tracks point into the states, so these must stay in place after
 * Prepare, and a copied file would still point into the first one.
 */
#include "engine/animation/AnimatorFile.h"

#include <algorithm>

#include "engine/animation/AnimatedProperty.h"
#include "engine/fields/DataError.h"

namespace engine {

// --- conditions

static constexpr struct {
    std::string_view sign;
    Condition::Test test;
} Signs[] = {
    {">=", Condition::Test::GreaterOrEqual}, {"<=", Condition::Test::LessOrEqual}, {"!=", Condition::Test::NotEqual},
    {"=", Condition::Test::Equal},           {">", Condition::Test::Greater},      {"<", Condition::Test::Less},
};

// Needs a fresh condition, as a bare name leaves the defaults in place: "Show" means not equal to
// 0, "!Show" equal to 0, "State = 2" equal to 2.
static bool ReadCondition(std::string_view text, Condition& condition) {
    // The first sign found decides, so the longer ones stand first: "=" would otherwise match
    // within "Amount >= 3" and leave "Amount >" as the name.
    for (const auto& [sign, test] : Signs) {
        size_t place = text.find(sign);
        if (place == std::string_view::npos) continue;
        condition.parameter = Trim(text.substr(0, place));
        condition.test = test;
        return ParseNumber(text.substr(place + sign.size()), condition.value);
    }
    if (text.starts_with('!')) {
        condition.test = Condition::Test::Equal;
        text.remove_prefix(1);
    }
    condition.parameter = Trim(text);
    return !condition.parameter.empty();
}

bool FromText(std::string_view text, Conditions& conditions) {
    conditions.clear();
    for (std::string_view word : Split(text, ','))
        if (!ReadCondition(Trim(word), conditions.emplace_back())) return false;
    return true;
}

// Writes each test in full, so "!Show" comes out as "Show = 0", which means the same. This relies
// on the table having a sign for every Test.
void ToText(const Conditions& conditions, std::string& out) {
    const char* before = "";
    for (const Condition& condition : conditions) {
        out += before + condition.parameter + " ";
        out += std::ranges::find(Signs, condition.test, [](const auto& sign) { return sign.test; })->sign;
        out += ' ';
        PrintNumber(condition.value, out);
        before = ", ";
    }
}

bool Condition::Holds(float now) const {
    switch (test) {
        case Test::Equal:
            return now == value;
        case Test::NotEqual:
            return now != value;
        case Test::Greater:
            return now > value;
        case Test::Less:
            return now < value;
        case Test::GreaterOrEqual:
            return now >= value;
        case Test::LessOrEqual:
            return now <= value;
    }
    return false;
}

// --- motions

// Straight from one colour to the next.
static Curve PartOf(const Keys<Color>& colors, float Color::*part) {
    std::vector<Curve::Key> keys;
    for (const auto& [time, color] : colors.keys) {
        float slope = 0;
        // Both ends of a stretch get its slope, which makes it straight: from 0 at 0 seconds to 1
        // at 0.5 that is 2.
        if (!keys.empty()) slope = (color.*part - keys.back().value) / (time - keys.back().time);
        if (!keys.empty()) keys.back().slopeOut = slope;
        keys.push_back({time, color.*part, slope, 0});
    }
    return Curve(std::move(keys));
}

static Curve Switches(const Keys<bool>& switches) {
    constexpr float Moment = 0.0001f;
    std::vector<Curve::Key> keys;
    for (const auto& [time, on] : switches.keys) {
        // Before the first switch it was the other way round.
        float before = keys.empty() ? !on : keys.back().value;
        // A second key just before holds the old value, so the curve steps instead of gliding: on
        // at 0.5 gives 0 at 0.4999 and 1 at 0.5. A switch at 0 has no time before it to hold.
        if (time > 0) keys.push_back({time - Moment, before});
        keys.push_back({time, on ? 1.f : 0.f});
    }
    return Curve(std::move(keys));
}

void Motion::Prepare() {
    SpreadScale();
    red = PartOf(color, &Color::r);
    green = PartOf(color, &Color::g);
    blue = PartOf(color, &Color::b);
    activity = Switches(active);
}

// Needs Prepare first, because colours and switches count only through the curves made there.
float Motion::Duration() const {
    float longest = sprite.Duration();
    for (const AnimatedProperty& property : AnimatedProperties())
        longest = std::max(longest, (this->*property.curve).Duration());
    return longest;
}

// --- states

float AnimatorState::ClipTime(float time) const {
    // Looping with a length of 2, a time of 2.5 becomes 0.5, and in reverse 1.5. A length of 0 is
    // left out because fmod would give NaN.
    if (loop && length > 0) time = std::fmod(time, length);
    return reverse ? std::max(0.f, length - time) : time;
}

std::optional<size_t> AnimatorFile::FindState(std::string_view name) const {
    auto found = std::ranges::find(states, name, &AnimatorState::name);
    if (found == states.end()) return std::nullopt;
    return found - states.begin();
}

std::optional<size_t> AnimatorFile::FindParameter(std::string_view name) const {
    auto found = std::ranges::find(parameters, name);
    if (found == parameters.end()) return std::nullopt;
    return found - parameters.begin();
}

void AnimatorFile::Prepare(const std::string& fileName) {
    if (states.empty()) throw DataError(fileName, 0, "an animator needs a state");
    // The order has to stay, as IsTrigger takes the last entries for the triggers: with the bool
    // Show and the trigger Hit, index 1 of 2 is one.
    for (const auto* names : {&bools, &ints, &floats, &triggers})
        parameters.insert(parameters.end(), names->begin(), names->end());
    for (AnimatorTransition& transition : fromAnywhere) PrepareTransition(transition, fileName);
    for (AnimatorState& state : states) {
        for (Motion& motion : state.motions) {
            motion.Prepare();
            state.length = std::max(state.length, motion.Duration());
        }
    }
    // Those with motions of their own first: the others take over their length.
    for (bool borrows : {false, true})
        for (AnimatorState& state : states)
            if (state.clip.empty() != borrows) PrepareState(state, fileName);
}

void AnimatorFile::PrepareState(AnimatorState& state, const std::string& fileName) {
    size_t index = &state - states.data();
    const AnimatorState* clip = &state;
    if (!state.clip.empty()) {
        auto other = FindState(state.clip);
        if (!other) throw DataError(fileName, 0, state.name + " plays the clip of an unknown state " + state.clip);
        clip = &states[*other];
        state.length = clip->length;
    }
    state.length = ArrangeEvents(state.events, state.length, state.duration);
    for (AnimatorTransition& transition : state.transitions) PrepareTransition(transition, fileName);
    // The slots filled are those of this state, even where the motions belong to another one.
    AddTracks(index, *clip);
}

void AnimatorFile::PrepareTransition(AnimatorTransition& transition, const std::string& fileName) {
    auto target = FindState(transition.to);
    if (!target) throw DataError(fileName, 0, "a transition leads to an unknown state \"" + transition.to + "\"");
    transition.target = *target;
    // Take reads exitTime without asking where there are no conditions, so it has to be set here.
    if (transition.when.empty() && !transition.exitTime) transition.exitTime = 1;
    for (Condition& condition : transition.when) {
        auto parameter = FindParameter(condition.parameter);
        if (!parameter) {
            throw DataError(
                fileName, 0,
                "the transition to " + transition.to + " asks for an unknown \"" + condition.parameter + "\"");
        }
        condition.index = *parameter;
    }
}

void AnimatorFile::AddTracks(size_t state, const AnimatorState& clip) {
    for (const Motion& motion : clip.motions) {
        for (const AnimatedProperty& property : AnimatedProperties()) {
            const Curve& curve = motion.*property.curve;
            if (!curve.Keys().empty()) AddTrack(tracks, motion.object, &property, state, curve);
        }
        if (!motion.sprite.IsEmpty()) AddTrack(spriteTracks, motion.object, nullptr, state, motion.sprite);
    }
}

template <class Clip>
void AnimatorFile::AddTrack(std::vector<Track<Clip>>& to, const std::string& object, const AnimatedProperty* property,
                            size_t state, const Clip& clip) {
    // The address of the table row stands for the property. Sprites have none, which makes one
    // sprite track per object.
    auto track = std::ranges::find_if(
        to, [&](const auto& known) { return known.object == object && known.property == property; });
    if (track == to.end())
        track = to.insert(to.end(), {object, property, std::vector<const Clip*>(states.size(), nullptr)});
    // With three states and alpha only in the second, the slots are null, curve, null, and Show
    // goes back to the layout for the nulls. A second motion for the same object and property in
    // one state replaces the first.
    track->inState[state] = &clip;
}

} // namespace engine

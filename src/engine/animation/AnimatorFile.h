#pragma once

#include <optional>

#include "engine/animation/Movement.h"
#include "engine/animation/TimedEvent.h"

namespace engine {

struct AnimatedProperty;

// What a state does to one object, over time. Places, turns and sizes start from how the object was laid out: 0 0 is
// where it stands, scale 1 is as large as it is. Everything else is taken as it is written; alpha is that of the group
// on the object, else of what is drawn on it.
struct Motion : Movement {
    std::string object; // below the animator's: "Panel/Title"; none is the animator's own
    Curve width;
    Curve height;
    Curve fill; // of an image that shows a part only
    Keys<Color> color;
    Keys<bool> active;

    template <class V> static void Fields(V& v) {
        Movement::Fields(v);
        v("object", &Motion::object);
        v("width", &Motion::width);
        v("height", &Motion::height);
        v("fill", &Motion::fill);
        v("color", &Motion::color);
        v("active", &Motion::active);
    }

    // Colours and switches as curves too, so that one way of playing serves everything.
    Curve red, green, blue, activity;
    void Prepare();
    float Duration() const;
};

// What a transition waits for: "Show, !Glow, State = 2, Amount > 3"; all of it must hold.
struct Condition {
    enum class Test { Equal, NotEqual, Greater, Less, GreaterOrEqual, LessOrEqual };
    std::string parameter;
    Test test = Test::NotEqual;
    float value = 0;
    size_t index = 0; // of the parameter

    bool Holds(float now) const;
};
struct Conditions : std::vector<Condition> {};

bool FromText(std::string_view text, Conditions& conditions);
void ToText(const Conditions& conditions, std::string& out);

struct AnimatorTransition {
    std::string to;
    Conditions when;
    std::optional<float> exitTime; // not before; 1 is the end of the clip, the default where nothing else is waited for
    float mix = 0;                 // seconds in which one state goes over into the other
    size_t target = 0;

    template <class V> static void Fields(V& v) {
        v("to", &AnimatorTransition::to);
        v("when", &AnimatorTransition::when);
        v("exitTime", &AnimatorTransition::exitTime);
        v("mix", &AnimatorTransition::mix);
    }
};

struct AnimatorState {
    std::string name;
    std::string clip; // the state whose motions this one plays, where it has none of its own
    bool reverse = false;
    bool loop = false;
    float speed = 1;
    std::optional<float> duration; // else up to the last key
    std::vector<Motion> motions;
    std::vector<TimedEvent> events;
    std::vector<AnimatorTransition> transitions;

    template <class V> static void Fields(V& v) {
        v("name", &AnimatorState::name);
        v("clip", &AnimatorState::clip);
        v("reverse", &AnimatorState::reverse);
        v("loop", &AnimatorState::loop);
        v("speed", &AnimatorState::speed);
        v("duration", &AnimatorState::duration);
        v("Animate", &AnimatorState::motions);
        v("Event", &AnimatorState::events);
        v("Transition", &AnimatorState::transitions);
    }

    float length = 0;
    // Where the clip is after this time in the state.
    float ClipTime(float time) const;
};

// How things move, and what makes them go from one motion to the next: a file of animations/.
//
//     <Animator bools="Show">
//       <State name="Hidden"> <Animate scale="0:0"/> <Transition to="Shown" when="Show"/> </State>
//       <State name="Shown"> <Animate scale="0:0 0.2:1.1 0.3:1"/> <Transition to="Hiding" when="!Show"/> </State>
//       <State name="Hiding"> <Animate scale="0:1 0.2:0"/> <Event do="AnimatedUI.OnHide"/> </State>
//     </Animator>
//
// It starts in the first state. Transitions beside the states lead there from any state; into the state that plays
// already only by a trigger. A state is the whole look: what another one changed and this one doesn't mention goes back
// to how it was laid out.
struct AnimatorFile {
    std::vector<std::string> bools;
    std::vector<std::string> ints;
    std::vector<std::string> floats;
    std::vector<std::string> triggers; // on until a transition has used them
    std::vector<AnimatorState> states;
    std::vector<AnimatorTransition> fromAnywhere;

    template <class V> static void Fields(V& v) {
        v("bools", &AnimatorFile::bools);
        v("ints", &AnimatorFile::ints);
        v("floats", &AnimatorFile::floats);
        v("triggers", &AnimatorFile::triggers);
        v("State", &AnimatorFile::states);
        v("Transition", &AnimatorFile::fromAnywhere);
    }

    // Names become numbers, and everything that any state moves gets its place in the lists below. Throws DataError.
    void Prepare(const std::string& fileName);
    std::optional<size_t> FindState(std::string_view name) const;
    std::optional<size_t> FindParameter(std::string_view name) const;
    bool IsTrigger(size_t parameter) const { return parameter >= parameters.size() - triggers.size(); }

    template <class Clip> struct Track {
        std::string object;
        const AnimatedProperty* property = nullptr;
        std::vector<const Clip*> inState; // null where the state leaves it alone
    };
    std::vector<std::string> parameters; // triggers last
    std::vector<Track<Curve>> tracks;
    std::vector<Track<Keys<Sprite>>> spriteTracks;

private:
    void PrepareState(AnimatorState& state, const std::string& fileName);
    void PrepareTransition(AnimatorTransition& transition, const std::string& fileName);
    void AddTracks(size_t state, const AnimatorState& clip);
    template <class Clip>
    void AddTrack(std::vector<Track<Clip>>& to, const std::string& object, const AnimatedProperty* property,
                  size_t state, const Clip& clip);
};

} // namespace engine

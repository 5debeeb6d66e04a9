/*
 * Plays the states of an animator file on an object and what is below it. Switching on finds the
 * moved objects, enters the first state and shows it; after that Update moves the time, runs
 * events, takes open transitions and writes the result to the objects. Events and listeners may
 * call back into the animator, so a counter of entered states tells the running code that it was
 * led elsewhere. For each track the laid-out value and the last written one are kept, to tell
 * changes by others from its own.
 */
#include "engine/animation/Animator.h"

#include "engine/World.h"
#include "engine/animation/AnimatedProperty.h"
#include "engine/animation/Animations.h"

namespace engine {

static const Register<Animator> known;

// --- file and parameters

bool Animator::Open() {
    if (file) return true;
    file = GetWorld().Get<Animations>().FindAnimator(fileName);
    if (file) parameters.resize(file->parameters.size());
    return file;
}

void Animator::SetFile(std::string name) {
    fileName = std::move(name);
    file = nullptr;
    state = 0;
    ++entries; // whoever is on the way through the old file stops
    parameters.clear();
    values.clear();
    sprites.clear();
    if (IsLive()) OnEnable();
}

void Animator::SetParameter(std::string_view name, float value) {
    if (!Open()) return;
    if (auto index = file->FindParameter(name)) {
        parameters[*index] = value;
        return;
    }
    GetWorld().Get<Animations>().ReportOnce("The animator " + fileName + " has no parameter " + std::string(name));
}

float Animator::Parameter(std::string_view name) {
    auto index = Open() ? file->FindParameter(name) : std::nullopt;
    return index ? parameters[*index] : 0;
}

// --- states

void Animator::OnEnable() {
    if (!Open()) return;
    FindObjects(file->tracks, values);
    FindObjects(file->spriteTracks, sprites);
    Enter(0, 0);
    Show();
}

// The objects stay as they were last shown, and the held values stay too, so that switching on
// again still knows the layout.
void Animator::OnDisable() {
    if (!file) return;
    for (size_t i = 0; i < parameters.size(); ++i)
        if (file->IsTrigger(i)) parameters[i] = 0;
}

template <class Tracks, class Value> void Animator::FindObjects(const Tracks& tracks, std::vector<Held<Value>>& held) {
    held.resize(tracks.size());
    for (size_t i = 0; i < tracks.size(); ++i) {
        const std::string& path = tracks[i].object;
        Object* object = path.empty() ? &Owner() : Owner().Find(path);
        // For the same object the record is kept; a new one would take the animated look for the
        // layout.
        if (held[i].object != object) held[i] = {.object = object};
        if (object) continue;
        GetWorld().Get<Animations>().ReportOnce("The animator " + fileName + " moves \"" + path + "\", which " +
                                                Owner().name + " doesn't have");
    }
}

void Animator::Play(std::string_view name, float seconds) {
    if (!Open()) return;
    auto target = file->FindState(name);
    if (target) return Enter(*target, seconds);
    GetWorld().Get<Animations>().ReportOnce("The animator " + fileName + " has no state " + std::string(name));
}

bool Animator::IsDone() const { return file && !file->states[state].loop && time >= file->states[state].length; }

void Animator::Enter(size_t to, float seconds, float start) {
    state = to;
    time = start;
    begun = false;
    mix = mixLeft = seconds;
    ++entries;
    enteredFrame = GetWorld().clock.frame;
    // A state entered in the middle of a mix starts from the half-mixed value, so nothing jumps.
    for (auto& held : values) held.from = held.value;
}

void Animator::Update() {
    if (!file) return;
    const Clock& clock = GetWorld().clock;
    float seconds = enteredFrame == clock.frame ? 0 : clock.delta * speed;
    // The mix runs at the animator's speed only, the clip also at that of its state.
    mixLeft -= seconds;
    // Several short states may pass in one frame; a ring of them must not hold it up.
    bool onTheWay = Advance(seconds * file->states[state].speed);
    for (int passed = 0; passed < 10 && onTheWay && TakeTransition(); ++passed) onTheWay = Advance(0);
    // An event may have switched the object off or changed to a file that can't be read.
    if (file && IsLive()) Show();
}

bool Animator::Advance(float seconds) {
    const AnimatorState& playing = file->states[state];
    float before = begun ? time : -1; // what happens at 0 is not yet behind it
    // Keeps completed from firing again in each later frame. A state entered beyond its end still
    // reports, as begun is false then.
    bool wasDone = begun && time >= playing.length;
    begun = true;
    time += seconds;
    uint64_t entry = entries;
    auto goesOn = [&] { return IsLive() && entry == entries; };
    bool passed = VisitEvents(playing.events, before, time, playing.length, playing.loop, [&](const TimedEvent& event) {
        event.action(Owner());
        return goesOn();
    });
    if (!passed) return false;
    if (!playing.loop && !wasDone && time >= playing.length) completed(playing.name);
    return goesOn();
}

bool Animator::TakeTransition() {
    for (const AnimatorTransition& transition : file->fromAnywhere) {
        bool byTrigger = std::ranges::any_of(
            transition.when, [this](const Condition& condition) { return file->IsTrigger(condition.index); });
        // Without the trigger rule a condition that stays true would start its own target anew on
        // each pass. Take uses the trigger up, so it restarts the state once.
        if ((transition.target == state && !byTrigger) || !IsOpen(transition)) continue;
        Take(transition);
        return true;
    }
    for (const AnimatorTransition& transition : file->states[state].transitions) {
        if (!IsOpen(transition)) continue;
        Take(transition);
        return true;
    }
    return false;
}

bool Animator::IsOpen(const AnimatorTransition& transition) const {
    // The time of a looping state isn't wrapped: with exitTime 0.5 and a length of 2 the way is
    // open from 1 on, not just within each round.
    if (transition.exitTime && time < *transition.exitTime * file->states[state].length) return false;
    return std::ranges::all_of(
        transition.when, [this](const Condition& condition) { return condition.Holds(parameters[condition.index]); });
}

void Animator::Take(const AnimatorTransition& transition) {
    for (const Condition& condition : transition.when)
        if (file->IsTrigger(condition.index)) parameters[condition.index] = 0;
    const AnimatorState& left = file->states[state];
    // What the frame went beyond the end belongs to the next clip, or a chain of them would fall behind.
    float beyond = 0;
    // Without conditions PrepareTransition has made sure of an exitTime. If a clip of 0.3 at speed
    // 1 is left at 0.32, the next one at speed 2 starts at 0.04. With conditions the time past the
    // exit doesn't tell when they came true, so the next clip starts at 0.
    if (transition.when.empty() && left.speed > 0) beyond = (time - *transition.exitTime * left.length) / left.speed;
    Enter(transition.target, transition.mix, beyond * file->states[transition.target].speed);
}

// --- looks

void Animator::Show() {
    float clipTime = file->states[state].ClipTime(time);
    float mixed = mixLeft > 0 ? 1 - mixLeft / mix : 1;
    for (size_t i = 0; i < values.size(); ++i) {
        Held<float>& held = values[i];
        Object* object = held.object.Get();
        if (!object) continue;
        const AnimatedProperty& property = *file->tracks[i].property;
        float now = property.get(*object);
        // Until now the value was a plain 0, and a scale would mix from nothing.
        if (!held.isWritten) held.from = held.value = property.Neutral(now);
        // A place laid out at 100 with 20 from the clip was written as 120. If other code then
        // puts it at 200, that is the new rest and 220 is shown.
        if (!held.isWritten || now != held.written) held.rest = now;

        const Curve* curve = file->tracks[i].inState[state];
        held.value = curve ? curve->At(clipTime) : property.Neutral(held.rest);
        if (mixed < 1) held.value = Lerp(held.from, held.value, mixed);
        float wanted = property.Result(held.rest, held.value);
        if (wanted != now) property.set(*object, wanted);
        // Read back, since the object may not hold what it was given: an activity of 0.8 during a
        // mix comes back as 1. Keeping 0.8 would look like a change by others in the next frame.
        held.written = property.get(*object);
        held.isWritten = true;
    }
    ShowSprites(clipTime);
}

// Sprites aren't mixed but switch at once. Where the state has no keys or they give none for this
// time, the laid-out one returns.
void Animator::ShowSprites(float clipTime) {
    for (size_t i = 0; i < sprites.size(); ++i) {
        Held<Sprite>& held = sprites[i];
        Object* object = held.object.Get();
        if (!object) continue;
        Sprite now = SpriteOf(*object);
        if (!held.isWritten || now != held.written) held.rest = now;
        const Keys<Sprite>* keys = file->spriteTracks[i].inState[state];
        const Sprite* sprite = keys ? keys->At(clipTime) : nullptr;
        held.written = sprite ? *sprite : held.rest;
        held.isWritten = true;
        if (held.written != now) SetSpriteOf(*object, held.written);
    }
}

} // namespace engine

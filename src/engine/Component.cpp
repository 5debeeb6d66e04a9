/*
 * Holds what components share: the register of their types, a quick way to cast them, and their
 * calls over time. Types are entered through `ComponentType::Add` and found again by name or as a
 * list. The timed calls, routines and tweens are passed to the scheduler of the component's world,
 * with the component as their owner, so they can be cancelled for it alone.
 */
#include "engine/Component.h"

#include <algorithm>
#include <unordered_map>

#include "engine/World.h"

namespace engine {

// A static inside a function is made at its first use, so types can be added while other files'
// globals are still being set up, in whatever order.
static std::vector<const ComponentType*>& KnownTypes() {
    static std::vector<const ComponentType*> types;
    return types;
}

static std::unordered_map<std::string_view, const ComponentType*>& TypesByName() {
    static std::unordered_map<std::string_view, const ComponentType*> types;
    return types;
}

void ComponentType::Add(const ComponentType& type) {
    // The first type of a name wins; a second one enters neither the map nor the list. Map and
    // list keep the address and a view of the name, so a type must live as long as they do.
    if (TypesByName().try_emplace(type.name, &type).second) KnownTypes().push_back(&type);
}

const std::vector<const ComponentType*>& ComponentType::All() { return KnownTypes(); }

const ComponentType* ComponentType::Named(std::string_view name) {
    auto found = TypesByName().find(name);
    return found == TypesByName().end() ? nullptr : found->second;
}

const ComponentType::Operation* ComponentType::FindOperation(std::string_view operation) const {
    auto found = std::ranges::find(operations, operation, &Operation::name);
    // Points into the type's own `operations`, so it holds only as long as that list isn't
    // changed.
    return found == operations.end() ? nullptr : &*found;
}

// Gives out 0, 1, 2 and so on. A number is an index into `casts` of every type, so a cast target
// should fetch its number once and keep it.
int NextCastTarget() {
    static int count = 0;
    return count++;
}

// Remembers for each type how far the wanted part lies from the start of the component. The first
// cast to a target asks `cast`; later ones on components of that type just add the distance. If
// the part lies 16 bytes in, 16 is stored, and the next cast returns `self + 16`.
void* Component::Cast(int target, void* (*cast)(Component&)) {
    // The two ends of the range serve as marks, because 0 is a real distance: that of a part at
    // the very start.
    constexpr ptrdiff_t unknown = PTRDIFF_MIN;
    constexpr ptrdiff_t never = PTRDIFF_MAX;
    auto& casts = type->casts;
    // Grows up to the target asked for: with 2 entries and target 5 there are 6 afterwards, the
    // new ones unknown.
    if (casts.size() <= static_cast<size_t>(target)) casts.resize(target + 1, unknown);
    ptrdiff_t& offset = casts[target];
    auto* self = reinterpret_cast<std::byte*>(this);
    if (offset == unknown) {
        auto* part = static_cast<std::byte*>(cast(*this));
        // That a type lacks the part is remembered too, so `cast` isn't asked again in vain.
        offset = part ? part - self : never;
    }
    return offset == never ? nullptr : self + offset;
}

void Component::SetEnabled(bool on) {
    if (enabled == on) return;
    enabled = on;
    // A component may be switched before it belongs to an object; then there is no activity to
    // update.
    if (object) object->UpdateActivity();
}

void Component::InvokeCall(Job::Function function, float delay) { GetWorld().scheduler.Invoke(*this, function, delay); }
void Component::CancelCall(Job::Function function) { GetWorld().scheduler.Cancel(*this, function); }
void Component::CancelInvokes() { GetWorld().scheduler.CancelCalls(*this); }
void Component::StopRoutines() { GetWorld().scheduler.StopRoutines(*this); }

namespace {
struct Call : Job {
    explicit Call(std::function<void()> call) : call(std::move(call)) {}
    bool Run(const Clock&) override {
        call();
        return false;
    }
    std::function<void()> call;
};
} // namespace

Ref<Job> Component::After(float delay, std::function<void()> call) {
    return GetWorld().scheduler.Add(*this, std::make_unique<Call>(std::move(call)), delay);
}

Ref<Job> Component::Run(Routine routine) {
    return GetWorld().scheduler.Start(*this, std::make_unique<RoutineJob>(std::move(routine)));
}

Tween& Component::Animate(float duration, Tween::Step step) {
    // The job just added is the `Tween` made here, so the cast down holds. The scheduler owns it;
    // the caller gets a reference for further settings and must not delete it.
    return static_cast<Tween&>(GetWorld().scheduler.Add(*this, std::make_unique<Tween>(duration, std::move(step)), 0));
}

} // namespace engine

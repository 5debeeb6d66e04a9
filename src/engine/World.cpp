/*
 * Runs a world: its tree of objects, its services and the order of a frame. Each change to the
 * tree raises `treeVersion`, and the lists of components are rebuilt only when they are next
 * needed and their version differs. Destroying takes two stages: what is doomed is ended at the
 * end of the step and moved to the buried lists, whose memory is freed last. Raw pointers held
 * during a frame therefore outlast the components they point to being removed.
 */
#include "engine/World.h"

#include <algorithm>
#include <stdexcept>

namespace engine {

static World* current = nullptr;

World& World::Current() {
    if (!current) throw std::logic_error("there is no world");
    return *current;
}

World::World(Mode mode, uint64_t seed) : random(seed), mode(mode), outer(current) {
    // Set before the first objects are made, so that `Current` already answers for this world.
    current = this;
    shelf = std::make_unique<Object>(*this, "Templates");
    root = std::make_unique<Object>(*this, "World");
    root->isScene = root->active = true;
    persistent = AddScene("Persistent");
    // `AddScene` made the persistent scene active for want of another; new objects must not land
    // there by default.
    activeScene = nullptr;
}

World::~World() {
    // Objects go while the services still exist, as their ends may call on them.
    root->DestroyNow();
    shelf->DestroyNow();
    while (!services.empty()) { // the last one made may use those before it
        // The slot is emptied first, so `Get` can't hand out a service that is being destroyed.
        std::ranges::replace(servicesByNumber, services.back().get(), nullptr);
        services.pop_back();
    }
    buried.clear();
    buriedComponents.clear();
    if (current == this) current = outer;
}

int NextServiceNumber() {
    static int last = -1;
    return ++last;
}

// A second service of the same class replaces the first. The new one is in its slot before the old
// one is destroyed, and a null `replaced` matches nothing, as no kept service is null.
void World::Keep(std::unique_ptr<Service> service, int number) {
    if (static_cast<size_t>(number) >= servicesByNumber.size()) servicesByNumber.resize(number + 1);
    Service* replaced = std::exchange(servicesByNumber[number], service.get());
    services.push_back(std::move(service));
    std::erase_if(services, [&](const auto& known) { return known.get() == replaced; });
}

// --- a frame

void World::Step(float seconds) {
    // The cut comes before the scale: half a second at scale 2 becomes 0.1 and then 0.2.
    clock.delta = std::min(seconds, Clock::LongestFrame) * clock.scale;
    clock.now += clock.delta;
    ++clock.frame;

    In(Phase::Input)();
    // Emptied before `fill` runs, so a change of scene asked for inside it is kept for the next
    // step.
    if (auto fill = std::exchange(nextScene, nullptr)) {
        auto scenes = FindScenes();
        for (Object* scene : scenes) scene->DestroyNow();
        fill();
    }
    RunStarts();
    RunFixedSteps();
    RunHook(updates);
    scheduler.RunDue();
    RunStarts(); // nothing is drawn before its start
    In(Phase::Layout)();
    In(Phase::Draw)();
    scheduler.RunEndOfFrame();
    In(Phase::FrameEnd)();
    RemoveDoomed();
}

void World::Run(std::chrono::duration<double> time) {
    RunUntil([] { return false; }, time);
}

bool World::RunUntil(const std::function<bool()>& condition, std::chrono::duration<double> atMost) {
    constexpr float Frame = 1 / 60.f;
    // Three seconds make 180 steps. The condition is tested before each step and once after the
    // last, so with no time at all it is still tested once.
    for (auto left = std::llround(atMost.count() / Frame); left > 0; --left) {
        if (condition()) return true;
        Step(Frame);
    }
    return condition();
}

void World::RunStarts() {
    for (size_t i = 0; i < starting.size(); ++i) { // a start may create further objects
        Component* component = starting[i].Get();
        // Skips what has ended, isn't live or was queued twice. The pointer is a copy, since a
        // start may make the list grow and move.
        if (!component || !component->live || component->started) continue;
        component->started = true;
        if (component->type->start) component->type->start(*component);
    }
    starting.clear();
}

// Components lie anywhere in memory, so the next ones are brought near while others run: their flags and first fields.
static void FetchSoon(const Component& component) {
    constexpr size_t CacheLine = 64;
    auto* start = reinterpret_cast<const std::byte*>(&component);
    __builtin_prefetch(start);
    __builtin_prefetch(start + CacheLine);
}

void World::RunHook(HookList& list) {
    // Versions start at 0 and the tree's at 1, so the first call always builds the list.
    if (list.version != treeVersion) {
        list.calls.clear();
        for (Component* component : Components())
            if (auto call = component->type->*list.hook) list.calls.emplace_back(call, component);
        list.version = treeVersion;
    }
    // What changes the tree meanwhile leaves this list as it is until the next time.
    constexpr size_t Ahead = 16;
    for (size_t i = 0, count = list.calls.size(); i < count; ++i) {
        if (i + Ahead < count) FetchSoon(*list.calls[i + Ahead].second);
        // The object is fetched at half the distance, because finding it reads the component,
        // which should have arrived by then.
        if (i + Ahead / 2 < count) list.calls[i + Ahead / 2].second->object->FetchSoon();
        auto [call, component] = list.calls[i];
        // An earlier call may have removed or switched off this component; its memory is still
        // there to be asked.
        if (component->live && component->started) call(*component);
    }
}

void World::RunFixedSteps() {
    fixedTime += clock.delta;
    // A frame of two and a half fixed steps runs two and carries the half over to the next frame.
    while (fixedTime >= Clock::FixedStep) {
        fixedTime -= Clock::FixedStep;
        RunHook(fixedUpdates);
        In(Phase::Physics)();
    }
    clock.sinceFixedStep = fixedTime;
}

// --- scenes

Object& World::AddScene(std::string name) {
    auto made = std::make_unique<Object>(*this, std::move(name));
    Object& scene = *made;
    scene.isScene = true;
    scene.Attach(*root, std::move(made));
    // The first ordinary scene becomes the active one; later ones leave it as it is.
    if (!activeScene || activeScene == persistent) activeScene = scene;
    return scene;
}

Object& World::TakeScene(Object& object) {
    auto taken = object.Detach();
    object.isScene = true;
    // Chosen before attaching, so that components waking in there already create their objects in
    // this scene.
    if (!activeScene || activeScene == persistent) activeScene = object;
    object.Attach(*root, std::move(taken));
    return object;
}

Object& World::ActiveScene() {
    // When the active scene has gone, the first remaining one takes over, or a new one is made.
    if (!activeScene) activeScene = FindScenes().empty() ? AddScene("Scene") : *FindScenes().front();
    return *activeScene;
}

std::vector<Object*> World::FindScenes() const {
    std::vector<Object*> scenes;
    for (const auto& scene : root->Children())
        if (persistent != scene.get()) scenes.push_back(scene.get());
    return scenes;
}

Object* World::FindScene(std::string_view name) const {
    for (Object* scene : FindScenes())
        if (scene->name == name) return scene;
    return nullptr;
}

void World::Persist(Object& object) { object.SetParent(persistent.Get(), KeepPlace::World); }

// Only the last request before the next step counts; it replaces an earlier one.
void World::ReplaceScenes(std::function<void()> fill) { nextScene = std::move(fill); }

void World::UnloadScene(Object& scene) { scene.Destroy(); }

Object& World::Create(std::string name) { return ActiveScene().AddChild(std::move(name)); }

// --- look-ups

const std::vector<Component*>& World::Components() {
    // The same vector is refilled after a change, so a loop over it must not call this again once
    // the tree has changed.
    if (componentsVersion != treeVersion) {
        components.clear();
        root->CollectComponents(components, true);
        componentsVersion = treeVersion;
    }
    return components;
}

template <class Condition> static Object* FindActive(const Object& above, const Condition& condition) {
    for (const auto& child : above.Children()) {
        // An inactive object hides everything below it. The search goes down into each child
        // before it turns to the next.
        if (!child->IsActive()) continue;
        if (condition(*child)) return child.get();
        if (Object* found = FindActive(*child, condition)) return found;
    }
    return nullptr;
}

Object* World::FindByName(std::string_view name) {
    return FindActive(*root, [&](const Object& object) { return object.name == name; });
}

Object* World::FindByTag(std::string_view tag) {
    return FindActive(*root, [&](const Object& object) { return object.tag == tag; });
}

// --- ends

void World::Doom(Object& object, float delay) {
    if (delay <= 0) return doomed.emplace_back(object), void();
    // The object owns the delayed call, which lapses if the object ends sooner.
    scheduler.Invoke(
        object, [](Living& self) { static_cast<Object&>(self).Destroy(); }, delay);
}

void World::Doom(Component& component, float delay) {
    if (delay <= 0) return doomed.emplace_back(component), void();
    component.After(delay, [&component] { Destroy(component); });
}

void World::Remove(Component& component) {
    if (!component.IsAlive()) return;
    Object& object = *component.object;
    // Ended while its object still holds it, then buried instead of freed, since it may be the one
    // whose call is running.
    object.End(component);
    auto place = std::ranges::find(object.components, &component, &std::unique_ptr<Component>::get);
    buriedComponents.push_back(std::move(*place));
    object.components.erase(place);
    TreeChanged();
}

void World::RemoveDoomed() {
    std::vector<Object*> parents;
    // Counted by index, as ending one may doom others. A target that has already ended reads as
    // null and fits neither cast.
    for (size_t i = 0; i < doomed.size(); ++i) {
        Living* target = doomed[i].Get();
        if (auto* object = dynamic_cast<Object*>(target)) {
            object->EndWithAllBelow();
            if (object->parent) parents.push_back(object->parent);
        } else if (auto* component = dynamic_cast<Component*>(target)) {
            Remove(*component);
        }
    }
    doomed.clear();
    // Thousands may go from one parent, so each is looked through only once.
    std::ranges::sort(parents);
    parents.erase(std::ranges::unique(parents).begin(), parents.end());
    // A parent may itself have ended; its memory lasts until the buried lists are cleared below.
    for (Object* parent : parents) parent->BuryDeadChildren();
    // Their destructors may bury more.
    std::exchange(buried, {}).clear();
    std::exchange(buriedComponents, {}).clear();
}

} // namespace engine

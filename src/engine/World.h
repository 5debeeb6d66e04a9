#pragma once

#include <chrono>
#include <memory>
#include <string_view>
#include <vector>

#include "engine/Object.h"
#include "engine/Random.h"
#include "engine/Signal.h"
#include "engine/time/Clock.h"
#include "engine/time/Scheduler.h"

namespace engine {

enum class Mode { Windowed, Headless };
constexpr Mode Headless = Mode::Headless;

// A part of the engine that belongs to one world: its pictures, its pointer, its physics. Made when first asked for.
class Service : public Living {
public:
    ~Service() override = default;
};

// The moments of a step that services hook into.
enum class Phase { Input, Physics, Layout, Draw, FrameEnd };

// Everything that exists: scenes with their trees of objects, the clock, chance. A step is one frame:
//
//     input -> new scenes -> Start -> fixed steps with physics -> Update -> calls, routines and tweens in the order in
//     which they were made -> layout -> drawing -> routines that wait for the end of the frame -> what was destroyed
//     goes
//
// A headless world does the same without a window, drawing or sound, as fast as the machine can:
//
//     World world{Headless};
//     world.Get<Scenes>().Load("GameScene");
//     world.Run(3s);
class World {
public:
    explicit World(Mode mode = Mode::Windowed, uint64_t seed = std::random_device{}());
    ~World();
    World(const World&) = delete;
    World& operator=(const World&) = delete;

    // The world that was made last and still exists.
    static World& Current();
    bool IsHeadless() const { return mode == Mode::Headless; }

    Clock clock;
    Scheduler scheduler{clock};
    Random random;

    // Seconds of the player's time; longer frames are cut to 0.1 s.
    void Step(float seconds);
    // Steps of a sixtieth of a second.
    void Run(std::chrono::duration<double> time);
    // The same until the condition holds; false when it never did.
    bool RunUntil(const std::function<bool()>& condition, std::chrono::duration<double> atMost);

    // Called in this phase of each step.
    Signal<>& In(Phase phase) { return phases[static_cast<int>(phase)]; }

    template <class T> T& Get();
    // Makes it now, in a way of one's own.
    template <class T, class... Arguments> T& Provide(Arguments&&... arguments);

    // --- scenes
    Object& ActiveScene();
    // An empty scene beside the others.
    Object& AddScene(std::string name);
    std::vector<Object*> FindScenes() const;
    Object* FindScene(std::string_view name) const;
    // Lasts through changes of scene.
    void Persist(Object& object);
    // An object from the shelf, with all it holds, becomes a scene: its components wake in the order of the tree.
    Object& TakeScene(Object& object);
    // Everything but what persists goes at the start of the next step, then `fill` makes the new scene.
    void ReplaceScenes(std::function<void()> fill);
    // At the end of the frame; what is due in it still runs.
    void UnloadScene(Object& scene);
    // A new object at the top of the active scene.
    Object& Create(std::string name);

    // --- look-ups, in the order of the tree; only what is active
    template <class T> T* Find();
    template <class T> std::vector<T*> FindAll();
    Object* FindByName(std::string_view name);
    Object* FindByTag(std::string_view tag);
    // All components on active objects.
    const std::vector<Component*>& Components();
    // Changes whenever an object or component comes, goes, moves in the tree or is switched.
    uint64_t TreeVersion() const { return treeVersion; }

    // Where templates are kept: never active, never found.
    Object& TemplateShelf() { return *shelf; }

private:
    friend class Object;
    friend class Component;
    friend class Cloner;
    friend void Destroy(Component&, float);
    friend void DestroyNow(Component&);

    void Keep(std::unique_ptr<Service> service, int number);
    void TreeChanged() { ++treeVersion; }
    void AwaitStart(Component& component) { starting.emplace_back(component); }
    void Bury(std::unique_ptr<Object> object) { buried.push_back(std::move(object)); }
    void Doom(Object& object, float delay);
    void Doom(Component& component, float delay);
    void Remove(Component& component);

    void RunStarts();
    // The components that have a certain hook, in the order in which it is called.
    struct HookList {
        ComponentType::Hook ComponentType::*hook;
        std::vector<std::pair<ComponentType::Hook, Component*>> calls;
        uint64_t version = 0;
    };
    void RunHook(HookList& list);
    void RunFixedSteps();
    void RemoveDoomed();

    Mode mode;
    Signal<> phases[5];
    World* outer;                                   // the world that was current before
    std::vector<std::unique_ptr<Service>> services; // in the order in which they were made
    std::vector<Service*> servicesByNumber;
    std::unique_ptr<Object> shelf;
    std::unique_ptr<Object> root;
    Ref<Object> persistent;
    Ref<Object> activeScene;
    std::function<void()> nextScene;

    std::vector<Ref<Component>> starting;
    std::vector<Component*> components;
    uint64_t treeVersion = 1;
    uint64_t componentsVersion = 0;
    HookList updates{&ComponentType::update};
    HookList fixedUpdates{&ComponentType::fixedUpdate};
    float fixedTime = 0;

    std::vector<Ref<Living>> doomed;
    std::vector<std::unique_ptr<Object>> buried;
    std::vector<std::unique_ptr<Component>> buriedComponents;
};

// A number for each class of services.
int NextServiceNumber();
template <class T> inline const int ServiceNumber = NextServiceNumber();

template <class T, class... Arguments> T& World::Provide(Arguments&&... arguments) {
    auto made = std::make_unique<T>(std::forward<Arguments>(arguments)...);
    T& service = *made;
    Keep(std::move(made), ServiceNumber<T>);
    return service;
}

template <class T> T& World::Get() {
    auto number = static_cast<size_t>(ServiceNumber<T>);
    if (number < servicesByNumber.size() && servicesByNumber[number]) return static_cast<T&>(*servicesByNumber[number]);
    if constexpr (std::is_constructible_v<T, World&>)
        return Provide<T>(*this);
    else
        return Provide<T>();
}

template <class T> T* World::Find() {
    for (Component* component : Components())
        if (component->IsAlive())
            if (T* found = component->As<T>()) return found;
    return nullptr;
}

template <class T> std::vector<T*> World::FindAll() {
    std::vector<T*> all;
    for (Component* component : Components())
        if (component->IsAlive())
            if (T* found = component->As<T>()) all.push_back(found);
    return all;
}

} // namespace engine

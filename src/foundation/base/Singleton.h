#pragma once

#include "engine/World.h"

// The two ways to reach "the one" of its kind. What needs nothing from a scene file is a service instead.
namespace game {

// Remembers one component for each world.
template <class T> class TheOne : public engine::Service {
public:
    static TheOne& Here() { return engine::World::Current().Get<TheOne>(); }

    engine::Ref<T> component;

    // While there is none, an empty one that sleeps takes every call.
    T& OrStandIn() {
        if (component) return *component;
        if (!standIn) standIn = engine::World::Current().TemplateShelf().AddChild("StandIn").template Add<T>();
        return *standIn;
    }

private:
    engine::Ref<T> standIn;
};

// Base of the managers that live through all scenes. The first component of a class that wakes is the one; a later one,
// from a scene that is loaded again, takes its whole object away.
//
//     class SoundSheduler : public Singleton<SoundSheduler> { ... };
//     SoundSheduler::Instance().PlayLoopSound("m3_fireworks_snd");
//
// A class with an `Awake` of its own calls `Singleton::Awake()` first.
template <class T> class Singleton : public engine::Component {
public:
    static T& Instance() { return TheOne<T>::Here().OrStandIn(); }

    static void SetInstance(T& value) {
        auto& one = TheOne<T>::Here().component;
        if (one) {
            value.Owner().Destroy();
            return;
        }
        one = value;
        value.GetWorld().Persist(value.Owner());
    }

    void Awake() { SetInstance(*this->template As<T>()); }
};

// Base of what leads one scene, such as a level. The one that woke last counts.
template <class T> class SceneController : public engine::Component {
public:
    // Null in other scenes.
    static T* Instance() { return TheOne<T>::Here().component.Get(); }

    void Awake() { TheOne<T>::Here().component = *this->template As<T>(); }
};

} // namespace game

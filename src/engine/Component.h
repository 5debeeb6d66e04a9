#pragma once

#include "engine/ComponentType.h"
#include "engine/Ref.h"
#include "engine/time/Routine.h"
#include "engine/time/Tween.h"

namespace engine {

class Object;
class World;

// One ability of an object. A class of components has what it needs of these hooks, all public:
//
//     void Awake();        // created, and its object active for the first time
//     void OnEnable();     // from now on it takes part; again after every OnDisable
//     void Start();        // once, before the first frame in which it takes part
//     void Update();       // every frame
//     void FixedUpdate();  // every 0.02 s
//     void OnDisable();
//     void OnDestroy();    // only after an Awake
//
// They run in the order of the tree, then of the components on their object. The fields that scene files may set stand
// in its `Fields` table, the operations that buttons and animations may call in its `Operations` table.
class Component : public Living {
public:
    Object& Owner() const { return *object; }
    World& GetWorld() const { return *world; }

    // Its own switch; it takes part while this is on and its object is active in the scene.
    void SetEnabled(bool on);
    bool IsEnabled() const { return enabled; }
    bool IsLive() const { return live; }

    // Itself as another class or interface, or null.
    template <class T> T* As();
    // A component of the same object.
    template <class T> T* Get() const;

    // Calls `Method` after some time, in the next frame at the earliest. Goes on while the object is switched off.
    template <auto Method> void Invoke(float delay = 0) { InvokeCall(&CallMethod<Method>, delay); }
    template <auto Method> void CancelInvoke() { CancelCall(&CallMethod<Method>); }
    void CancelInvokes();
    Ref<Job> After(float delay, std::function<void()> call);

    // Runs the routine at once up to its first wait.
    Ref<Job> Run(Routine routine);
    void StopRoutines();
    Tween& Animate(float duration, Tween::Step step);

    const ComponentType& Type() const { return *type; }

private:
    friend class Object;
    friend class World;
    friend class Cloner;

    template <auto Method> static void CallMethod(Living& self) { CallOn(static_cast<Component&>(self), Method); }
    template <class Class> static void CallOn(Component& self, void (Class::*method)()) {
        (static_cast<Class&>(self).*method)();
    }
    void InvokeCall(Job::Function function, float delay);
    void CancelCall(Job::Function function);
    void* Cast(int target, void* (*cast)(Component&));

    // The flags first: they are read every frame, and lie beside the component's beginning there.
    bool enabled = true;
    bool awoken = false;
    bool live = false;
    bool started = false;
    const ComponentType* type = nullptr;
    Object* object = nullptr;
    World* world = nullptr;
};

// A number for each type that components were asked for.
int NextCastTarget();
template <class T> inline const int CastTarget = NextCastTarget();

template <class T> T* Component::As() {
    return static_cast<T*>(
        Cast(CastTarget<T>, [](Component& component) -> void* { return dynamic_cast<T*>(&component); }));
}

template <class T> bool IsA(Component& component) { return component.As<T>() != nullptr; }

} // namespace engine

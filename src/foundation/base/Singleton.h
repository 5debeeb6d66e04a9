#pragma once

#include "engine/World.h"

namespace game {

// Base of the managers that live through all scenes. The first component of a class that wakes is the one; a later one,
// from a scene that is loaded again, takes its whole object away.
//
//     class SoundSheduler : public Singleton<SoundSheduler> { ... };
//     SoundSheduler::Instance()->PlaySound("m3_swap_snd");
//
// A class with an `Awake` of its own calls `Singleton::Awake()` first.
template <class T> class Singleton : public engine::Component {
public:
    // Null before the first one wakes and after it is gone.
    static T* Instance() { return instance.Get(); }

    static void SetInstance(T& value) {
        if (instance) {
            value.Owner().Destroy();
            return;
        }
        instance = value;
        value.GetWorld().Persist(value.Owner());
    }

    void Awake() { SetInstance(*this->template As<T>()); }

private:
    static inline engine::Ref<T> instance;
};

} // namespace game

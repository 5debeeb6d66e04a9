#pragma once

#include "engine/scenes/Cloner.h"

namespace game {

// Copies of one template that are used again and again: switched off, a copy is free. The pool never shrinks.
template <class T> class ObjectsPoolManager {
public:
    void InitPool(int poolLength, const T& original, engine::Object* under) {
        templateObject = const_cast<T&>(original);
        parent = under;
        for (int i = 0; i < poolLength; ++i) AddObjectToPool();
    }

    void AddObjectToPool() { Make().Owner().SetActive(false); }

    // The first free copy, switched on; a new one where all are in use.
    T& GetObjectInstance() {
        for (const auto& copy : pool) {
            if (!copy || copy->Owner().IsActiveSelf()) continue;
            copy->Owner().SetActive(true);
            return *copy;
        }
        return Make();
    }

    int CurrentLength() const { return static_cast<int>(pool.size()); }

private:
    T& Make() {
        T& copy = *engine::Cloner::Copy(templateObject->Owner(), parent.Get()).template Get<T>();
        pool.push_back(copy);
        return copy;
    }

    std::vector<engine::Ref<T>> pool;
    engine::Ref<T> templateObject;
    engine::Ref<engine::Object> parent;
};

} // namespace game

#pragma once

#include "engine/Object.h"

namespace engine {

// Copies an object with everything below it. Fields are copied by their tables; those that point to something inside
// the original point to its counterpart in the copy. Nothing of a component's private state is taken over.
class Cloner {
public:
    // The copy is named "<name>(Clone)" and lies under `parent` (null: at the top of the active scene) as the original
    // lies under its own.
    static Object& Copy(const Object& original, Object* parent);

private:
    friend class RefType;
    static std::unique_ptr<Object> CopyTree(const Object& original);
    static void CopyComponents(const Object& original, Object& copy);
    static void FollowRefs(const Object& original);
    static void Forget(const Object& original);
};

} // namespace engine

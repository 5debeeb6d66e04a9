#pragma once

#include <memory>
#include <optional>
#include <span>
#include <string>
#include <vector>

#include "engine/Component.h"
#include "engine/Place.h"

namespace engine {

// Groups of objects that cameras choose from.
ENUM(ObjectLayer, Default, Board, Effects, UI, OverUIEffects, Editor)

enum class KeepPlace { Local, World };

// A thing in a scene: a place in the tree, and components that give it its abilities. The order of the children is the
// order in which they are updated and drawn.
class Object final : public Living {
public:
    Object(World& world, std::string name);
    ~Object() override;

    std::string name;
    std::string tag;
    ObjectLayer layer = ObjectLayer::Default;

    World& GetWorld() const { return world; }

    // --- tree
    // Null for an object that stands at the top of its scene.
    Object* Parent() const;
    // The object at the top of the scene above this one, or itself.
    Object& Top();
    // The root of the scene it is in; null for templates and what is not in any scene yet.
    Object* Scene();
    const std::vector<std::unique_ptr<Object>>& Children() const { return children; }
    size_t ChildCount() const { return children.size(); }
    Object& Child(size_t index) const { return *children[index]; }
    Object& AddChild(std::string name);
    // Null puts it at the top of its scene.
    void SetParent(Object* parent, KeepPlace keep = KeepPlace::World);
    int SiblingIndex() const;
    void SetSiblingIndex(int index);
    void SetLastSibling();
    // A child, or with "Panel/Title" a child of a child; null where there is none.
    Object* Find(std::string_view path) const;
    // Anywhere below, itself included.
    Object* FindBelow(std::string_view name);
    bool IsBelow(const Object& other) const;
    void SetLayerBelow(ObjectLayer layer);

    // --- activity
    void SetActive(bool on);
    // Its own switch.
    bool IsActiveSelf() const { return activeSelf; }
    // Its own and those of everything above it.
    bool IsActive() const { return active; }

    // --- components
    template <class T> T& Add();
    Component& Add(const ComponentType& type);
    std::span<const std::unique_ptr<Component>> Components() const { return components; }
    template <class T> T* Get() const;
    template <class T> T& GetOrAdd();
    // The nearest on this object or above.
    template <class T> T* GetInParents() const;
    // On this object or below, in the order of the tree; switched off objects are passed over unless asked for.
    template <class T> T* GetBelow(bool inactiveToo = false) const;
    template <class T> std::vector<T*> GetAllBelow(bool inactiveToo = false) const;

    // --- end
    // At the end of the frame, or after some time.
    void Destroy(float delay = 0);
    // Before this call returns; only its memory stays until the end of the frame.
    void DestroyNow();
    void DestroyChildrenNow();

    // --- place: local is relative to the parent, everything else to the world
    Vec2 LocalPosition() const;
    void SetLocalPosition(Vec2 position);
    float LocalRotation() const { return rotation; }
    void SetLocalRotation(float degrees);
    Vec2 LocalScale() const { return scale; }
    void SetLocalScale(Vec2 scale);
    void SetLocalScale(float scale) { SetLocalScale({scale, scale}); }

    const Matrix& ToWorld() const;
    Vec2 Position() const { return ToWorld().Position(); }
    void SetPosition(Vec2 position);
    float Rotation() const { return ToWorld().Rotation(); }
    void SetRotation(float degrees);
    Vec2 ToLocal(Vec2 worldPoint) const { return ToWorld().Inverse() * worldPoint; }

    // --- rectangle: interface elements have one
    bool HasRect() const { return anchors.has_value(); }
    const Anchors& GetAnchors() const;
    void SetAnchors(const Anchors& anchors);
    Vec2 AnchoredPosition() const { return anchors ? anchors->position : LocalPosition(); }
    void SetAnchoredPosition(Vec2 position);
    Vec2 Size() const;
    // Keeps the anchors and sets the size the element has now.
    void SetSize(Vec2 size);
    // In its own space: the pivot is at 0 0.
    Rect LocalRect() const;
    // The middle of its rectangle, in the world.
    Vec2 Center() const { return ToWorld() * LocalRect().Center(); }
    // Bottom left, top left, top right, bottom right, in the world.
    std::array<Vec2, 4> WorldCorners() const;

    // Brings its place near the processor, for loops over thousands that lie anywhere in memory.
    void FetchSoon() const {
        __builtin_prefetch(&position);
        __builtin_prefetch(&toWorld);
    }

    // Pending changes of components made by SetEnabled; called by the engine.
    void UpdateActivity();

private:
    friend class World;
    friend class Component;
    friend class Cloner;

    void Attach(Object& to, std::unique_ptr<Object> self);
    std::unique_ptr<Object> Detach();
    void RefreshActive(bool parentActive);
    void CollectComponents(std::vector<Component*>& all, bool activeOnly) const;
    void MarkMoved() const;
    void Resolve() const;
    void End(Component& component);
    void EndWithAllBelow();
    void BuryDeadChildren();
    void EndObjects();

    World& world;
    Object* parent = nullptr;
    std::vector<std::unique_ptr<Object>> children;
    std::vector<std::unique_ptr<Component>> components;
    bool isScene = false;
    bool activeSelf = true;
    bool active = false;

    Vec2 position; // unused by rectangles: their anchors say it
    float rotation = 0;
    Vec2 scale{1, 1};
    std::optional<Anchors> anchors;

    mutable bool moved = true; // then everything below has moved too
    mutable Matrix toWorld;
    mutable Vec2 localPosition;
    mutable Vec2 size;
};

// One component of a living object.
void Destroy(Component& component, float delay = 0);
void DestroyNow(Component& component);

// A field that points to an object or component of the same file: "#Name" in the file. A copy points into the copy.
class RefType : public TextType {
public:
    bool FromText(void*, std::string_view) const override { return false; } // only the reader of scenes knows the names
    // False where the object has no such component.
    virtual bool Point(void* ref, Object& target) const = 0;
    virtual void FollowCopy(void* ref) const = 0;

protected:
    static Living* CopyOf(Living& target);
};

template <class T> class RefTypeOf : public CopyType<Ref<T>, RefType> {
public:
    void ToText(const void* ref, std::string& out) const override {
        T* target = static_cast<const Ref<T>*>(ref)->Get();
        if constexpr (std::is_same_v<T, Object>)
            out += target ? "#" + target->name : "";
        else if (auto* component = dynamic_cast<Component*>(target))
            out += "#" + component->Owner().name;
    }
    bool Point(void* ref, Object& target) const override {
        T* found;
        if constexpr (std::is_same_v<T, Object>)
            found = &target;
        else
            found = target.Get<T>();
        *static_cast<Ref<T>*>(ref) = found;
        return found;
    }
    void FollowCopy(void* ref) const override {
        T* target = static_cast<Ref<T>*>(ref)->Get();
        auto* living = dynamic_cast<Living*>(target);
        Living* copy = living ? this->CopyOf(*living) : nullptr;
        if (!copy) return;
        if constexpr (std::is_same_v<T, Object>)
            *static_cast<Ref<T>*>(ref) = static_cast<Object*>(copy);
        else
            *static_cast<Ref<T>*>(ref) = static_cast<Component*>(copy)->As<T>();
    }
};

template <class T> struct TypeFinder<Ref<T>> {
    static auto Make() { return RefTypeOf<T>(); }
};

template <class T> T& Object::Add() { return static_cast<T&>(Add(ComponentTypeOf<T>())); }

template <class T> T* Object::Get() const {
    for (const auto& component : components)
        if (T* found = component->As<T>()) return found;
    return nullptr;
}

template <class T> T& Object::GetOrAdd() {
    T* found = Get<T>();
    return found ? *found : Add<T>();
}

template <class T> T* Object::GetInParents() const {
    for (const Object* object = this; object; object = object->parent)
        if (T* found = object->Get<T>()) return found;
    return nullptr;
}

template <class T> T* Object::GetBelow(bool inactiveToo) const {
    if (!activeSelf && !inactiveToo) return nullptr;
    if (T* found = Get<T>()) return found;
    for (const auto& child : children)
        if (T* found = child->GetBelow<T>(inactiveToo)) return found;
    return nullptr;
}

template <class T> std::vector<T*> Object::GetAllBelow(bool inactiveToo) const {
    std::vector<Component*> all;
    CollectComponents(all, !inactiveToo);
    std::vector<T*> found;
    for (Component* component : all)
        if (T* part = component->As<T>()) found.push_back(part);
    return found;
}

template <class T> T* Component::Get() const { return object->Get<T>(); }

} // namespace engine

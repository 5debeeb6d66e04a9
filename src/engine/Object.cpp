/*
 * Keeps the tree of objects and calls the hooks of their components as objects are added, moved,
 * switched and destroyed. Each parent owns its children, so a move passes the owning pointer from
 * one list to another. Changes that can affect activity end in UpdateActivity, which compares the
 * switches with each component's state and calls what is due. Destroying first runs the hooks
 * while the tree is intact, then marks the objects dead, and last hands their memory to the world.
 */
#include "engine/Object.h"

#include <algorithm>
#include <stdexcept>

#include "engine/World.h"

namespace engine {

Object::Object(World& world, std::string name) : name(std::move(name)), world(world) {}

Object::~Object() = default;

// --- tree

Object* Object::Parent() const { return parent && !parent->isScene ? parent : nullptr; }

Object& Object::Top() {
    Object* top = this;
    while (Object* above = top->Parent()) top = above;
    return *top;
}

// Starts with the object itself, so the root of a scene returns itself.
Object* Object::Scene() {
    Object* above = this;
    while (above && !above->isScene) above = above->parent;
    return above;
}

Object& Object::AddChild(std::string childName) {
    auto child = std::make_unique<Object>(world, std::move(childName));
    Object& made = *child;
    made.layer = layer;
    // A child of a rectangle is made one too, before Attach can run any hooks.
    if (HasRect()) made.SetAnchors({});
    made.Attach(*this, std::move(child));
    return made;
}

void Object::Attach(Object& to, std::unique_ptr<Object> self) {
    parent = &to;
    to.children.push_back(std::move(self));
    MarkMoved();
    world.TreeChanged();
    // Comes last, since hooks called from here must find the object fully in place.
    UpdateActivity();
}

// Needs a parent. The caller receives ownership and must keep the result, or the object is
// deleted; activity is left as it was.
std::unique_ptr<Object> Object::Detach() {
    auto& siblings = parent->children;
    auto place = std::ranges::find(siblings, this, &std::unique_ptr<Object>::get);
    auto self = std::move(*place);
    siblings.erase(place);
    parent = nullptr;
    world.TreeChanged();
    return self;
}

void Object::SetParent(Object* to, KeepPlace keep) {
    // An object outside any scene goes to the active one.
    if (!to) to = Scene() ? Scene() : &world.ActiveScene();
    if (to == parent || !IsAlive()) return;
    // Thrown before anything is changed. A loop in the tree would make every walk upwards endless.
    if (to == this || to->IsBelow(*this)) throw std::logic_error(name + " can't be put below itself");
    // Taken before the parent changes, as the place in the world depends on it.
    Matrix place = ToWorld();
    auto self = Detach();
    parent = to; // one change of activity, not off and on again
    to->children.push_back(std::move(self));
    MarkMoved();
    if (keep == KeepPlace::World) {
        // Solves parent * local = place. Under a parent at x 10 with scale 2, an object at world x
        // 14 gets local x 2.
        Matrix local = to->ToWorld().Inverse() * place;
        rotation = local.Rotation();
        scale = local.Scale();
        SetLocalPosition(local.Position());
    }
    UpdateActivity();
}

int Object::SiblingIndex() const {
    if (!parent) return 0;
    auto place = std::ranges::find(parent->children, this, &std::unique_ptr<Object>::get);
    return static_cast<int>(place - parent->children.begin());
}

void Object::SetSiblingIndex(int index) {
    if (!parent) return;
    auto& siblings = parent->children;
    auto from = siblings.begin() + SiblingIndex();
    // The list holds at least this object, so the upper bound is never below 0.
    auto to = siblings.begin() + std::clamp(index, 0, static_cast<int>(siblings.size()) - 1);
    // Rotating shifts only those in between: A moved to index 2 in A B C D gives B C A D.
    if (from < to)
        std::rotate(from, from + 1, to + 1);
    else if (to < from)
        std::rotate(to, from, from + 1);
    else
        return;
    world.TreeChanged();
}

void Object::SetLastSibling() {
    if (parent) SetSiblingIndex(static_cast<int>(parent->children.size()) - 1);
}

// Several children may share a name: when the rest of the path fails below one, the next is tried.
// Switched off objects are found too.
Object* Object::Find(std::string_view path) const {
    size_t slash = path.find('/');
    std::string_view first = path.substr(0, slash);
    for (const auto& child : children) {
        if (child->name != first) continue;
        if (slash == std::string_view::npos) return child.get();
        if (Object* found = child->Find(path.substr(slash + 1))) return found;
    }
    return nullptr;
}

Object* Object::FindBelow(std::string_view wanted) {
    if (name == wanted) return this;
    for (const auto& child : children)
        if (Object* found = child->FindBelow(wanted)) return found;
    return nullptr;
}

// An object is not below itself, which is why SetParent tests that case separately.
bool Object::IsBelow(const Object& other) const {
    for (const Object* above = parent; above; above = above->parent)
        if (above == &other) return true;
    return false;
}

void Object::SetLayerBelow(ObjectLayer to) {
    layer = to;
    for (const auto& child : children) child->SetLayerBelow(to);
    world.TreeChanged();
}

// --- activity

void Object::SetActive(bool on) {
    if (activeSelf == on) return;
    activeSelf = on;
    UpdateActivity();
}

// Sets flags only and calls no hooks, so the whole subtree is up to date before the first hook
// runs.
void Object::RefreshActive(bool parentActive) {
    active = parentActive && activeSelf;
    for (const auto& child : children) child->RefreshActive(active);
}

// Parents come before their children. Switches above the starting object are not looked at.
void Object::CollectComponents(std::vector<Component*>& all, bool activeOnly) const {
    if (activeOnly && !activeSelf) return;
    for (const auto& component : components) all.push_back(component.get());
    for (const auto& child : children) child->CollectComponents(all, activeOnly);
}

// Brings every component of this subtree to what the switches say. Hooks may change anything, so each step looks again.
void Object::UpdateActivity() {
    bool before = active;
    // Without a parent it counts as inactive.
    RefreshActive(parent && parent->active);
    // It was off and stays off, so nothing below it has to change.
    if (!before && !active) return;
    world.TreeChanged();

    // Hooks may alter the tree, so the loops below walk a list collected beforehand.
    std::vector<Component*> all;
    CollectComponents(all, false);
    for (Component* component : all) {
        bool wanted = component->enabled && component->object->active;
        if (!wanted && component->live && component->IsAlive()) {
            // The flag changes before the hook, so a nested call of UpdateActivity doesn't run the
            // hook twice.
            component->live = false;
            if (component->type->onDisable) component->type->onDisable(*component);
        }
        // Routines stop when the object goes off, but not when just the component is disabled.
        if (!component->object->active) component->StopRoutines();
    }
    // Awake runs for the whole list before OnEnable starts, and also for disabled components as
    // long as their object is active.
    for (Component* component : all) {
        if (component->awoken || !component->object->active || !component->IsAlive()) continue;
        component->awoken = true;
        if (component->type->awake) component->type->awake(*component);
    }
    for (Component* component : all) {
        bool wanted = component->enabled && component->object->active && component->IsAlive();
        if (!wanted || component->live) continue;
        component->live = true;
        // Asked on every enabling until the component has started.
        if (!component->started) world.AwaitStart(*component);
        if (component->type->onEnable) component->type->onEnable(*component);
    }
}

// --- components

Component& Object::Add(const ComponentType& type) {
    auto made = type.make();
    Component& component = *made;
    // Hooks rely on these three, so they are set before any can run; the constructor of a
    // component runs earlier and can't use them.
    component.type = &type;
    component.object = this;
    component.world = &world;
    components.push_back(std::move(made));
    // On an active object Awake and OnEnable run before this returns; otherwise they wait until it
    // is switched on.
    if (active) UpdateActivity();
    return component;
}

// --- end

void Object::End(Component& component) {
    // Lets a component be ended from several places while its hooks run only once. It stays in its
    // object's list.
    if (!component.IsAlive()) return;
    if (component.live) {
        component.live = false;
        if (component.type->onDisable) component.type->onDisable(component);
    }
    if (component.awoken && component.type->onDestroy) component.type->onDestroy(component);
    component.EndLife();
    world.scheduler.Drop(component);
}

// It is told everything while it still stands in the tree.
void Object::EndWithAllBelow() {
    std::vector<Component*> all;
    CollectComponents(all, false);
    EndLife(); // from here on a hook that destroys it once more does nothing
    for (Component* component : all) End(*component);
    EndObjects();
}

void Object::EndObjects() {
    EndLife();
    world.scheduler.Drop(*this);
    for (const auto& child : children) child->EndObjects();
}

void Object::DestroyNow() {
    if (!IsAlive()) return;
    EndWithAllBelow();
    // Detached only after the hooks, which could still reach the parent. Without a parent, the
    // memory stays with whoever owns it.
    if (parent) world.Bury(Detach());
}

void Object::DestroyChildrenNow() {
    // A copy, because hooks may add or remove children during the loop.
    std::vector<Object*> all;
    for (const auto& child : children) all.push_back(child.get());
    // A hook of an earlier sibling may have destroyed this one already.
    for (Object* child : all)
        if (child->IsAlive()) child->EndWithAllBelow();
    BuryDeadChildren();
}

void Object::BuryDeadChildren() {
    auto isGone = [this](std::unique_ptr<Object>& child) {
        if (child->IsAlive()) return false;
        // Cut off before ownership passes on, so the dead child no longer points to this object.
        child->parent = nullptr;
        world.Bury(std::move(child));
        return true;
    };
    if (std::erase_if(children, isGone) > 0) world.TreeChanged();
}

// Only registers the wish with the world; no hook runs in this function itself.
void Object::Destroy(float delay) { world.Doom(*this, delay); }

void Destroy(Component& component, float delay) { component.GetWorld().Doom(component, delay); }

void DestroyNow(Component& component) { component.GetWorld().Remove(component); }

} // namespace engine

/*
 * Copies a tree of objects in three walks over the original. CopyTree makes the new objects and
 * components and leaves in each original a pointer to its copy; FollowRefs uses these pointers to
 * turn copied references to their counterparts; Forget clears them. The order of the walks can't
 * be changed, and since the pointers lie in the originals, one copy has to be finished before the
 * next of the same tree begins.
 */
#include "engine/scenes/Cloner.h"

#include <unordered_map>

#include "engine/World.h"

namespace engine {

Living* RefType::CopyOf(Living& target) { return target.copy; }

// Looks through lists, optionals and records down to what they hold. References share the Text
// shape with other types, so the cast has to tell them apart.
static bool HoldsRefs(const ValueType& type) {
    switch (type.shape) {
        case ValueType::Shape::Text:
            return dynamic_cast<const RefType*>(&type);
        case ValueType::Shape::List:
            return HoldsRefs(static_cast<const ListType&>(type).Element());
        case ValueType::Shape::Optional:
            return HoldsRefs(static_cast<const OptionalType&>(type).Inner());
        case ValueType::Shape::Record:
            return std::ranges::any_of(static_cast<const RecordType&>(type).Fields(),
                                       [](const Field& field) { return HoldsRefs(field.type()); });
        default:
            return false;
    }
}

// Walks a copied value along its type and has each reference in it follow its target's copy. Goes
// through the same shapes as HoldsRefs: one that is added there is needed here, too.
static void FollowIn(const ValueType& type, void* value) {
    switch (type.shape) {
        case ValueType::Shape::Text:
            if (auto* ref = dynamic_cast<const RefType*>(&type)) ref->FollowCopy(value);
            return;
        case ValueType::Shape::List: {
            const auto& list = static_cast<const ListType&>(type);
            // The list hands out const pointers, but it belongs to the copy, which may be changed.
            for (size_t i = 0; i < list.Size(value); ++i)
                FollowIn(list.Element(), const_cast<void*>(list.At(value, i)));
            return;
        }
        case ValueType::Shape::Optional: {
            const auto& optional = static_cast<const OptionalType&>(type);
            if (const void* inner = optional.Get(value)) FollowIn(optional.Inner(), const_cast<void*>(inner));
            return;
        }
        case ValueType::Shape::Record:
            for (const Field& field : static_cast<const RecordType&>(type).Fields())
                FollowIn(field.type(), field.In(value));
            return;
        default:
            return;
    }
}

// The few fields of a class that need a look after copying.
static const std::vector<const Field*>& RefFields(const ComponentType& type) {
    // Worked out once for each class, so that later copies needn't search its fields again.
    // References to the lists stay valid while the map grows.
    static std::unordered_map<const ComponentType*, std::vector<const Field*>> known;
    auto [place, isNew] = known.try_emplace(&type);
    if (isNew && type.fields)
        for (const Field& field : type.fields->Fields())
            if (HoldsRefs(field.type())) place->second.push_back(&field);
    return place->second;
}

void Cloner::CopyComponents(const Object& original, Object& copy) {
    copy.components.reserve(original.components.size());
    for (const auto& component : original.components) {
        Component& made = copy.Add(*component->type);
        made.enabled = component->enabled;
        // Set before the check for fields below, because FollowRefs expects a copy of each
        // component, with fields or without.
        component->copy = &made;
        const ComponentType& type = *component->type;
        if (!type.fields) continue;
        const void* from = type.record(*component);
        void* to = type.record(made);
        // A reference inside the tree can't be turned yet, as its target may not have been copied
        // so far.
        for (const Field& field : type.fields->Fields()) field.type().Copy(field.In(to), field.In(from));
    }
}

std::unique_ptr<Object> Cloner::CopyTree(const Object& original) {
    auto copy = std::make_unique<Object>(original.world, original.name);
    // The original is const to the caller; this mark is all that changes in it here, and Forget
    // takes it away again.
    const_cast<Object&>(original).copy = copy.get();
    copy->tag = original.tag;
    copy->layer = original.layer;
    copy->activeSelf = original.activeSelf;
    copy->position = original.position;
    copy->rotation = original.rotation;
    copy->scale = original.scale;
    copy->anchors = original.anchors;
    CopyComponents(original, *copy);
    copy->children.reserve(original.children.size());
    for (const auto& child : original.children) {
        auto childCopy = CopyTree(*child);
        // Linked by hand: only the top of the finished tree goes through Attach.
        childCopy->parent = copy.get();
        copy->children.push_back(std::move(childCopy));
    }
    return copy;
}

// Walks the originals, not the copies, because the pointers lead from original to copy. A class
// without a table of fields has an empty list in RefFields, so its record isn't asked for.
void Cloner::FollowRefs(const Object& original) {
    for (const auto& component : original.components) {
        auto& made = *static_cast<Component*>(component->copy);
        for (const Field* field : RefFields(*made.type)) FollowIn(field->type(), field->In(made.type->record(made)));
    }
    for (const auto& child : original.children) FollowRefs(*child);
}

void Cloner::Forget(const Object& original) {
    const_cast<Object&>(original).copy = nullptr;
    for (const auto& component : original.components) component->copy = nullptr;
    for (const auto& child : original.children) Forget(*child);
}

Object& Cloner::Copy(const Object& original, Object* parent) {
    auto copy = CopyTree(original);
    FollowRefs(original);
    Forget(original);
    // Taken before the pointer is moved away; the object itself stays where it is.
    Object& made = *copy;
    // Only the top gets the ending: "Chest" becomes "Chest(Clone)", while the objects below keep
    // their names.
    made.name += "(Clone)";
    // Attached last, so the copy joins the scene with its references already turned.
    made.Attach(parent ? *parent : original.world.ActiveScene(), std::move(copy));
    return made;
}

} // namespace engine

/*
 * Turns text such as "ChestView.Give(true)" into a component class, an operation and an argument,
 * and back. When the action is done, it looks for a component of that class, starting from the
 * object that asks, and calls the operation on it.
 */
#include "engine/scenes/Action.h"

#include "engine/World.h"
#include "engine/platform/Log.h"

namespace engine {

bool FromText(std::string_view text, Action& action) {
    text = Trim(text);
    // Cleared first, so that empty text is valid and means an action that isn't set.
    action = {};
    if (text.empty()) return true;
    if (size_t open = text.find('('); open != std::string_view::npos) {
        if (text.back() != ')') return false;
        // Takes what lies between the brackets: in "ChestView.Give(true)" the bracket opens at 14
        // of 20 characters, which leaves 20 - 14 - 2 = 4, "true".
        action.argument = text.substr(open + 1, text.size() - open - 2);
        text = text.substr(0, open);
    }
    size_t dot = text.find('.');
    if (dot == std::string_view::npos) return false;
    action.type = ComponentType::Named(text.substr(0, dot));
    action.operation = action.type ? action.type->FindOperation(text.substr(dot + 1)) : nullptr;
    return action.operation;
}

void ToText(const Action& action, std::string& out) {
    if (!action.type) return;
    out += action.type->name + "." + action.operation->name;
    if (!action.argument.empty()) out += "(" + action.argument + ")";
}

// Also classes derived from the one that is named.
static Component* On(const Object& object, const ComponentType& type) {
    for (const auto& component : object.Components())
        if (type.matches(*component)) return component.get();
    return nullptr;
}

void Action::operator()(const Object& from) const {
    if (!type) return;
    Component* target = nullptr;
    for (const Object* object = &from; object && !target; object = object->Parent()) target = On(*object, *type);
    if (!target) {
        // Comes last, when neither the object nor one above it has such a component; the first
        // match in the world's list is taken.
        for (Component* component : from.GetWorld().Components())
            if (!target && type->matches(*component)) target = component;
    }
    if (!target)
        LogWarning(from.name, " can't do ", type->name, '.', operation->name, ": there is no ", type->name);
    else if (!operation->call(*target, argument))
        LogError(from.name, " can't do ", type->name, '.', operation->name, " with \"", argument, '"');
}

} // namespace engine

#pragma once

#include <string>

#include "engine/Object.h"

namespace engine {

// An operation that scene data names: "GameOverScreen.CloseScreen", with an argument "ChestView.Give(true)". Buttons do
// it when they are clicked, animations when they come to it. It reaches the nearest component of that class: on the
// same object, then upwards, then anywhere in the scenes.
class Action {
public:
    bool IsSet() const { return type; }
    // Does nothing but log where no such component exists.
    void operator()(const Object& from) const;

private:
    friend bool FromText(std::string_view text, Action& action);
    friend void ToText(const Action& action, std::string& out);

    const ComponentType* type = nullptr;
    const ComponentType::Operation* operation = nullptr;
    std::string argument;
};

bool FromText(std::string_view text, Action& action);
void ToText(const Action& action, std::string& out);

} // namespace engine

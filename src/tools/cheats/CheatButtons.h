#pragma once

#include "engine/text/Text.h"
#include "foundation/buttons/ButtonComponent.h"

// Buttons of the developers' panels that do one thing.
namespace game {

// Does what its line says in the console: <CommandButton command="AddGold 10000"/>
class CommandButton : public ButtonComponent {
public:
    void OnClick() override;

    template <class V> static void Fields(V& v) { v("command", &CommandButton::command); }

private:
    std::string command;
};

class AddSpinsButton : public ButtonComponent {
public:
    void OnClick() override;
};

// Switches the tutorials and says how they stand.
class CheatTutorsButton : public ButtonComponent {
public:
    void OnClick() override;
    void Start();

    template <class V> static void Fields(V& v) { v("text", &CheatTutorsButton::text); }

private:
    void UpdateText();

    engine::Ref<engine::Text> text;
};

// Leaves everything for the level editor.
class MetaEditorButton : public ButtonComponent {
public:
    engine::Key HotKey() const override { return 'e'; }
    void OnClick() override;
};

class RateUsButton : public ButtonComponent {
public:
    void OnClick() override;
};

} // namespace game

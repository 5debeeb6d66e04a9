/*
 * Keeps a whole number that the buttons and typing change through Take, which signals, while Show
 * sets it silently.
 */
#include "tools/editor/panels/Stepper.h"

#include "engine/fields/Text.h"

namespace game {

static const engine::Register<Stepper> known;

void Stepper::Awake() {
    minus->clicked.Connect(*this, [this] { Take(value - step); });
    plus->clicked.Connect(*this, [this] { Take(value + step); });
    // While it is typed it is no number yet.
    field->ended.Connect(*this, [this](const std::string& text) {
        int typed = 0;
        if (engine::ParseNumber(text, typed))
            Take(typed);
        else
            Show(value);
    });
}

void Stepper::Show(int to) {
    value = to;
    // Text that is being typed is left alone; only value changes then.
    if (!field->IsEdited()) field->SetText(std::to_string(value));
}

void Stepper::Take(int to) {
    // Compared before Show overwrites value, so taking the same number again signals nothing.
    bool same = to == value;
    Show(to);
    if (!same) changed(value);
}

} // namespace game

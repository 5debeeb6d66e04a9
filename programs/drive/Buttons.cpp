/*
 * Finds the buttons a player could press on the screen and tells whether pressing one reaches it.
 * Candidates are sorted out by their state and the pixel of their middle, not by what covers them;
 * only the real click in Answers settles that.
 */
#include "Buttons.h"

#include "engine/graphics/Display.h"
#include "tools/cheats/CheatButtons.h"

namespace drive {

using engine::Button;

std::vector<Button*> ButtonsInSight(Driver& driver) {
    engine::Vec2 window = driver.GetWorld().Get<engine::Display>().Size();
    auto buttons = driver.GetWorld().FindAll<Button>();
    std::erase_if(buttons, [&](Button* button) {
        if (!button->IsLive() || !button->interactable) return true;
        if (button->Owner().Get<game::MetaEditorButton>()) return true;
        engine::Vec2 at = driver.OnScreen(button->Owner());
        return at.x < 0 || at.y < 0 || at.x > window.x || at.y > window.y;
    });
    return buttons;
}

bool Answers(Driver& driver, Button& button) {
    bool answered = false;
    struct : engine::Living {
    } listener;
    // Connected before the click, which plays its frames before it returns: the flag is final when
    // it is read.
    button.clicked.Connect(listener, [&] { answered = true; });
    driver.Click(driver.OnScreen(button.Owner()));
    return answered;
}

} // namespace drive

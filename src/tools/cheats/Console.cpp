/*
 * Turns typed lines into commands and keeps what was said. A line goes from the text field through
 * Submit to ConsoleCommands, and the answer or the error goes through Print into the output.
 * Submit also feeds the history that Recall walks through.
 */
#include "tools/cheats/Console.h"

#include "engine/input/Input.h"
#include "engine/ui/layout/Layouts.h"
#include "tools/cheats/ConsoleCommands.h"

namespace game {

static const engine::Register<Console> known;

static constexpr engine::Key OpenKey{engine::NamedKey(58)}; // F1

void Console::Start() {
    // Editing can end in other ways than by Enter, so the key is checked before the line is run.
    input->ended.Connect(*this, [this](const std::string& line) {
        // A click elsewhere leaves the line as it is.
        if (GetWorld().Get<engine::Input>().KeyPressed(engine::Key::Enter)) Submit(line);
    });
}

void Console::Toggle() {
    if (!window) return;
    window->SetActive(!window->IsActiveSelf());
    if (IsOpen()) input->BeginEdit();
}

void Console::Close() {
    if (IsOpen()) Toggle();
}

void Console::Update() {
    const auto& keys = GetWorld().Get<engine::Input>();
    // One condition for both ways of reading the key, so a press that both report toggles once.
    if (keys.HotKeyPressed(OpenKey) || (IsOpen() && keys.KeyPressed(OpenKey))) return Toggle();
    if (!IsOpen()) return;
    if (keys.KeyPressed(engine::Key::Up)) Recall(-1);
    if (keys.KeyPressed(engine::Key::Down)) Recall(1);
}

void Console::Submit(const std::string& line) {
    if (engine::Trim(line).empty()) return;
    history.push_back(line);
    // One past the newest line, so the first Up brings that one back: after three lines, 3 becomes
    // 2.
    recalled = static_cast<int>(history.size());
    Print("> " + line);
    if (line == "help") {
        for (const ConsoleCommand& command : ConsoleCommands::All())
            Print(std::string(command.name) + "   " + std::string(command.description));
    } else {
        try {
            Print(ConsoleCommands::RunLine(line));
        } catch (const CommandError& error) {
            Print(error.what());
        }
    }
    input->SetText("");
    // The command may have closed the console, and then the field must not take the keyboard.
    if (IsOpen()) input->BeginEdit();
}

void Console::Print(const std::string& line) {
    if (line.empty()) return;
    text += (text.empty() ? "" : "\n") + line;
    output->text = text;
    // The layout is rebuilt first, so that the scroll position applies to the height with the new
    // line.
    engine::RebuildNow(scroll->Owner());
    scroll->SetNormalizedPosition({0, 0});
}

void Console::Recall(int step) {
    if (history.empty()) return;
    int count = static_cast<int>(history.size());
    // The place equal to the count is the empty line below the newest.
    recalled = std::clamp(recalled + step, 0, count);
    input->SetText(recalled < count ? history[recalled] : "");
}

} // namespace game

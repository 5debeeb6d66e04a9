/*
 * Keeps the list of commands and runs them by name. Static ConsoleCommands objects add their
 * entries to one shared list; RunLine splits a line, takes the first word as the name and hands
 * the others to Run. Trouble with words is thrown as CommandError.
 */
#include "tools/cheats/ConsoleCommands.h"

#include <strings.h>

namespace game {

const std::string& CommandWords::Text(size_t place) const {
    // Places count from 0, the message from 1: Text(0) without words says "Word 1 is missing".
    if (place >= words.size()) throw CommandError("Word " + std::to_string(place + 1) + " is missing");
    return words[place];
}

static bool SameInAnyCase(const std::string& one, const std::string& other) {
    return strcasecmp(one.c_str(), other.c_str()) == 0;
}

bool CommandWords::Flag(size_t place) const {
    bool on = SameInAnyCase(Text(place), "true");
    if (!on && !SameInAnyCase(Text(place), "false"))
        throw CommandError("\"" + Text(place) + "\" is neither true nor false");
    return on;
}

std::optional<int> CommandWords::FindMember(const engine::EnumNames& names, const std::string& word) {
    int number = 0;
    bool isNumber = engine::ParseNumber(word, number);
    // A word that is a number is compared with values alone, never with names.
    for (const auto& member : names.Members())
        if (isNumber ? member.value == number : SameInAnyCase(member.name, word)) return member.value;
    return std::nullopt;
}

static std::vector<ConsoleCommand>& Known() {
    // Local to the function, so it is built on first use, even by static objects of other files
    // whose order of construction isn't fixed.
    static std::vector<ConsoleCommand> known;
    return known;
}

ConsoleCommands::ConsoleCommands(std::initializer_list<ConsoleCommand> commands) {
    Known().insert(Known().end(), commands);
    std::ranges::sort(Known(), {}, &ConsoleCommand::name);
}

const std::vector<ConsoleCommand>& ConsoleCommands::All() { return Known(); }

std::string ConsoleCommands::Run(std::string_view name, const CommandWords& words) {
    auto found = std::ranges::find(All(), name, &ConsoleCommand::name);
    if (found == All().end()) throw CommandError("There is no command " + std::string(name));
    // Fewer words than needed is not an error: the command isn't run and its hint is the answer.
    if (words.Count() < found->needed) return std::string(found->withoutWords);
    return found->run(words);
}

static std::vector<std::string> SplitWords(std::string_view line) {
    std::vector<std::string> words;
    bool quoted = false, inside = false;
    for (char letter : line) {
        if (letter == '"') {
            quoted = !quoted;
            // The word begins at the quote, so "" gives an empty word, while a"b c" stays one
            // word, ab c.
            if (quoted && !inside) words.emplace_back();
            inside = true;
        } else if (letter == ' ' && !quoted) {
            inside = false;
        } else {
            if (!inside) words.emplace_back();
            inside = true;
            words.back() += letter;
        }
    }
    return words;
}

std::string ConsoleCommands::RunLine(std::string_view line) {
    std::vector<std::string> words = SplitWords(line);
    if (words.empty()) return {};
    // Copied before the erase, which moves the other words down.
    std::string name = words.front();
    words.erase(words.begin());
    return Run(name, std::move(words));
}

} // namespace game

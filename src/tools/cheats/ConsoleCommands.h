#pragma once

#include <span>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

#include "engine/fields/Values.h"

namespace game {

// A command that could not be done; the console shows why.
struct CommandError : std::runtime_error {
    using std::runtime_error::runtime_error;
};

// The words behind a command's name. One that is missing or can't be understood ends the command before it has changed
// anything.
class CommandWords {
public:
    CommandWords(std::vector<std::string> words) : words(std::move(words)) {}
    CommandWords(std::initializer_list<std::string> words) : words(words) {}

    size_t Count() const { return words.size(); }
    const std::string& Text(size_t place) const;

    template <class Value> Value As(size_t place) const {
        Value value{};
        if (!engine::TextTypeOf<Value>().FromText(&value, Text(place)))
            throw CommandError("\"" + Text(place) + "\" is not understood");
        return value;
    }
    int Int(size_t place) const { return As<int>(place); }
    int Int(size_t place, int otherwise) const { return place < Count() ? Int(place) : otherwise; }
    double Number(size_t place) const { return As<double>(place); }
    // "true" or "false", in any case.
    bool Flag(size_t place) const;

    // A member by its name in any case or by its number; none where it names nothing.
    template <engine::NamedEnum E> std::optional<E> Member(size_t place) const {
        auto value = FindMember(NamesOf(E{}), Text(place));
        if (!value) return std::nullopt;
        return static_cast<E>(*value);
    }

private:
    static std::optional<int> FindMember(const engine::EnumNames& names, const std::string& word);

    std::vector<std::string> words;
};

// One thing that developers can type.
struct ConsoleCommand {
    std::string_view name;
    std::string_view description;
    size_t needed = 0;             // words; with fewer it does nothing
    std::string_view withoutWords; // what it says then
    std::string (*run)(const CommandWords& words) = nullptr;
};

// Makes commands known to the console:
//
//     static const ConsoleCommands commands{{"AddGold", "Add money to user", 1, "Amount is required!", AddGold}};
struct ConsoleCommands {
    ConsoleCommands(std::initializer_list<ConsoleCommand> commands);

    static const std::vector<ConsoleCommand>& All();
    // What the command says. Throws CommandError.
    static std::string Run(std::string_view name, const CommandWords& words = {});
    // A line as it was typed; double quotes hold words together.
    static std::string RunLine(std::string_view line);
};

} // namespace game

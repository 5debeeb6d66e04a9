/*
 * Turns the text of an enumeration's declaration into a table of names and numbers, then looks
 * members up in it in either direction.
 */
#include "engine/fields/Enum.h"

#include <algorithm>
#include <charconv>

#include "engine/fields/Text.h"

namespace engine {

EnumNames::EnumNames(std::string_view declaration) {
    int next = 0;
    for (std::string_view part : Split(declaration, ',')) {
        part = Trim(part);
        if (part.empty()) continue;
        size_t equals = part.find('=');
        if (equals != std::string_view::npos) {
            std::string_view number = Trim(part.substr(equals + 1));
            // Sets the count for the members after it too: "None = -1, Hammer, Hand" gives -1, 0
            // and 1.
            std::from_chars(number.data(), number.data() + number.size(), next);
            part = Trim(part.substr(0, equals));
        }
        members.push_back({std::string(part), next++});
    }
}

std::string_view EnumNames::NameOf(int value) const {
    // Most enumerations count up from their first member, so the place can be guessed.
    size_t guess = members.empty() ? 0 : static_cast<size_t>(value - members.front().value);
    // With a first member of -1, value 1 guesses place 2. A value below the first wraps to a huge
    // place and fails the size check; a wrong guess after a gap fails the comparison.
    if (guess < members.size() && members[guess].value == value) return members[guess].name;
    auto found = std::ranges::find(members, value, &Member::value);
    return found == members.end() ? std::string_view{} : found->name;
}

std::optional<int> EnumNames::ValueOf(std::string_view name) const {
    auto found = std::ranges::find(members, name, &Member::name);
    if (found == members.end()) return std::nullopt;
    return found->value;
}

} // namespace engine

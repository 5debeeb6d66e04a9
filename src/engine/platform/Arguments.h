#pragma once

#include <algorithm>
#include <optional>
#include <string>
#include <vector>

namespace engine {

// The words the program was started with: mirefold -buildMode RELEASE. Of options with two dashes one is left.
class Arguments {
public:
    Arguments() = default;
    explicit Arguments(std::vector<std::string> words) : words(std::move(words)) {}
    static Arguments OfProgram();

    const std::vector<std::string>& Words() const { return words; }
    bool Has(std::string_view name) const { return std::find(words.begin(), words.end(), name) != words.end(); }
    // The word after the first one that equals `name`.
    std::optional<std::string> GetArg(std::string_view name) const {
        auto found = std::find(words.begin(), words.end(), name);
        if (found == words.end() || ++found == words.end()) return std::nullopt;
        return *found;
    }

private:
    std::vector<std::string> words;
};

} // namespace engine

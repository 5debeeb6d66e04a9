#include "engine/platform/Arguments.h"

#include "engine/fields/Text.h"
#include "engine/storage/Files.h"

namespace engine {

Arguments Arguments::OfProgram() {
    std::string line = ReadFile("/proc/self/cmdline").value_or("");
    std::vector<std::string> words;
    for (std::string_view word : Split(line, '\0')) {
        if (word.starts_with("--")) word.remove_prefix(1);
        words.emplace_back(word);
    }
    if (!words.empty()) words.erase(words.begin()); // the program itself
    if (!words.empty()) words.pop_back();           // the empty rest behind the last end
    return Arguments(std::move(words));
}

} // namespace engine

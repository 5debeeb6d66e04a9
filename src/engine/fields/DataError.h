#pragma once

#include <stdexcept>
#include <string>

namespace engine {

// Something in a data file that can't be read. `what()` names the file, the line and the trouble:
// "levels/Lvl_0007.xml:12: unknown ItemColor "Rde"".
class DataError : public std::runtime_error {
public:
    DataError(const std::string& file, int line, const std::string& trouble)
        : std::runtime_error(file + (line > 0 ? ":" + std::to_string(line) : "") + ": " + trouble), line(line) {}

    int line; // 0 where the trouble has no line of its own
};

} // namespace engine

/*
 * Helpers for reading tables of rows: they find the files, check the keys, and resolve variants
 * and their names. `ReadRows` calls them in turn while it merges defaults, row and variant.
 */
#include "Rows.h"

#include <algorithm>

namespace bake {

void CheckKeys(const engine::RecordType& type, const engine::Json& row, const std::string& source) {
    size_t hint = 0;
    for (const auto& [key, value] : row.items()) {
        if (!type.Find(key, hint)) throw engine::DataError(source, 0, "no option \"" + key + "\" in " + row.dump());
    }
}

std::vector<std::filesystem::path> TablesIn(const std::filesystem::path& folder) {
    std::vector<std::filesystem::path> tables;
    for (const auto& file : std::filesystem::directory_iterator(folder)) {
        if (file.path().extension() == ".json") tables.push_back(file.path());
    }
    // Directories are listed in no fixed order; sorting keeps the order of rows the same from run
    // to run.
    std::ranges::sort(tables);
    return tables;
}

engine::Json VariantsOf(const engine::Json& row, const engine::Json& table) {
    const engine::Json& variants = row.at("variants");
    return variants.is_string() ? table.at("sets").at(variants.get<std::string>()) : variants;
}

std::string NameOfVariant(const std::string& name, const std::string& variant) {
    size_t place = name.find("{}");
    if (place == std::string::npos) throw std::runtime_error(name + " has variants but no {} in its name");
    // "items/chest_{}" with "red" has its place at 12 and becomes "items/chest_red". Only the
    // first "{}" is replaced.
    return name.substr(0, place) + variant + name.substr(place + 2);
}

} // namespace bake

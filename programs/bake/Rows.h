#pragma once

#include <filesystem>
#include <nlohmann/json.hpp>
#include <vector>

#include "Bytes.h"
#include "engine/fields/JsonFields.h"

namespace bake {

// Refuses a key that the record doesn't have: a mistyped option would otherwise do nothing, silently.
void CheckKeys(const engine::RecordType& type, const engine::Json& row, const std::string& source);
// The files of one folder of tables, in order of their names.
std::vector<std::filesystem::path> TablesIn(const std::filesystem::path& folder);
// Puts `variant` in the place of "{}".
std::string NameOfVariant(const std::string& name, const std::string& variant);

// What a row's "variants" says: the variants themselves, or the name of a set that the table keeps under "sets".
engine::Json VariantsOf(const engine::Json& row, const engine::Json& table);

// Reads the rows of every table in the folder. A table looks like this:
//     {"defaults": {...}, "rows": [{"name": "items/chest_{}", ..., "variants": {"red": {...}, "blue": {...}}}]}
// Each row starts from the defaults of its file; a row with variants stands for one row each.
template <class Row> std::vector<Row> ReadRows(const std::filesystem::path& folder) {
    const engine::RecordType& type = engine::RecordOf<Row>();
    std::vector<Row> rows;
    for (const auto& path : TablesIn(folder)) {
        std::string source = path.filename().string();
        auto Merge = [&](Row row, engine::Json fields) {
            fields.erase("variants");
            CheckKeys(type, fields, source);
            engine::ReadJsonValue(type, &row, fields, source + " " + row.name);
            return row;
        };
        engine::Json table = engine::Json::parse(ReadFile(path));
        Row defaults = Merge({}, table.value("defaults", engine::Json::object()));
        for (const engine::Json& fields : table.at("rows")) {
            Row row = Merge(defaults, fields);
            if (!fields.contains("variants")) {
                rows.push_back(row);
                continue;
            }
            engine::Json variants = VariantsOf(fields, table);
            for (const auto& [name, changes] : variants.items()) {
                Row variant = Merge(row, changes);
                variant.name = NameOfVariant(variant.name, name);
                rows.push_back(variant);
            }
        }
    }
    return rows;
}

} // namespace bake

#include "board/level/LevelFile.h"

#include <fstream>
#include <stdexcept>

#include "engine/fields/Text.h"
#include "engine/fields/Xml.h"

namespace game {

std::string LevelToXml(const GameFieldSaveData& level) {
    constexpr engine::XmlStyle full{.skipDefaults = false, .indent = false};
    // A cell is mostly empty: only what it holds is written.
    constexpr engine::XmlStyle sparse{.skipDefaults = true, .indent = false};

    pugi::xml_document document;
    pugi::xml_node field = document.append_child("Field");
    auto add = [&](const char* name, const auto& record, const engine::XmlStyle& style) {
        engine::WriteXmlRecord(field.append_child(name), engine::RecordOf<std::decay_t<decltype(record)>>(), &record,
                               style);
    };
    add("AvailableColors", level.availableColors, full);
    add("LevelGoals", level.levelGoals, full);
    for (const Line& line : level.lines) add("Line", line, sparse);
    for (const WallSaveData& wall : level.walls) add("Wall", wall, full);
    for (const PlaidSaveData& plaid : level.plaids) add("Plaid", plaid, full);
    return "<?xml version=\"1.0\" encoding=\"utf-16\"?>" + engine::PrintXml(document, full);
}

GameFieldSaveData ReadLevel(std::string_view bytes, const std::string& name) {
    auto level = engine::ReadXml<GameFieldSaveData>(engine::DecodeText(bytes), name, "Field");
    CheckLevel(level, name);
    return level;
}

std::string SaveLevel(const GameFieldSaveData& level, std::string path, const std::function<std::string()>& askPath) {
    if (path.empty() && askPath) path = askPath();
    if (path.empty()) return path;
    std::string bytes = engine::EncodeUtf16(LevelToXml(level));
    std::ofstream file(path, std::ios::binary);
    file.write(bytes.data(), static_cast<std::streamsize>(bytes.size()));
    file.close();
    if (!file) throw std::runtime_error("Can't write the level to " + path);
    return path;
}

} // namespace game

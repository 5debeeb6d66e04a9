/*
 * Turns a level into XML text and back. ReadLevel decodes the bytes, parses them and then runs
 * CheckLevel, so its callers get a checked level or an exception. SaveLevel writes what it is
 * given without that check.
 */
#include "board/level/LevelFile.h"

#include "engine/fields/Text.h"
#include "engine/fields/Xml.h"
#include "engine/storage/Files.h"

namespace game {

std::string LevelToXml(const GameFieldSaveData& level) {
    constexpr engine::XmlStyle full{.skipDefaults = false, .indent = false};
    // A cell is mostly empty: only what it holds is written.
    constexpr engine::XmlStyle sparse{.skipDefaults = true, .indent = false};

    pugi::xml_document document;
    pugi::xml_node field = document.append_child("Field");
    // Works for each record type here: decay strips const and the reference, so that RecordOf is
    // asked for the plain type.
    auto add = [&](const char* name, const auto& record, const engine::XmlStyle& style) {
        engine::WriteXmlRecord(field.append_child(name), engine::RecordOf<std::decay_t<decltype(record)>>(), &record,
                               style);
    };
    add("AvailableColors", level.availableColors, full);
    add("LevelGoals", level.levelGoals, full);
    for (const Line& line : level.lines) add("Line", line, sparse);
    for (const WallSaveData& wall : level.walls) add("Wall", wall, full);
    for (const PlaidSaveData& plaid : level.plaids) add("Plaid", plaid, full);
    // The heading names utf-16 because that is what SaveLevel writes; the string returned here
    // isn't converted yet.
    return "<?xml version=\"1.0\" encoding=\"utf-16\"?>" + engine::PrintXml(document, full);
}

GameFieldSaveData ReadLevel(std::string_view bytes, const std::string& name) {
    auto level = engine::ReadXml<GameFieldSaveData>(engine::DecodeText(bytes), name, "Field");
    CheckLevel(level, name);
    return level;
}

bool SaveLevel(const GameFieldSaveData& level, const std::filesystem::path& path) {
    return engine::WriteUtf16File(path, LevelToXml(level));
}

} // namespace game

#include "items/config/TileTable.h"

#include "engine/graphics/SpriteCatalogue.h"

namespace game {

// The digits beside, above or below, and between, for each quarter.
static constexpr int neighbours[4][3] = {{7, 1, 0}, {3, 1, 2}, {7, 5, 6}, {3, 5, 4}};

TileTable::TileTable(std::string folder) {
    static constexpr const char* quarters[] = {"tl", "tr", "bl", "br"};
    static constexpr const char* words[] = {"corner", "across", "upright", "inner", "full"};
    auto& catalogue = engine::Sprites();
    for (int quarter = 0; quarter < 4; ++quarter) {
        for (int piece = 0; piece < 5; ++piece) {
            std::string name = std::string(quarters[quarter]) + "_" + words[piece];
            // Outer corners of soft surfaces are all named after the jelly: by that a round mask knows them.
            if (piece == Corner && folder != "board") name = std::string("jelly_") + quarters[quarter];
            pieces[quarter][piece] = catalogue.Find(folder + "/" + name);
        }
    }
}

TileTable::Piece TileTable::PieceFor(bool beside, bool above, bool between) {
    if (beside && above) return between ? Full : Inner;
    return beside ? Across : above ? Upright : Corner;
}

bool TileTable::Joins(const NeighbourCode& code, size_t quarter) {
    auto [beside, above, between] = neighbours[quarter];
    return code[beside] == '1' && code[above] == '1';
}

TileTable::Quarters TileTable::For(const NeighbourCode& code) const {
    Quarters found;
    for (int quarter = 0; quarter < 4; ++quarter) {
        auto [beside, above, between] = neighbours[quarter];
        found[quarter] = pieces[quarter][PieceFor(code[beside] == '1', code[above] == '1', code[between] == '1')];
    }
    return found;
}

} // namespace game

#pragma once

#include "tools/editor/panels/PieceButton.h"

namespace game {

// Everything that can be placed, with the chosen piece in large above it. A right click on a chip takes its colour out
// of the level or brings it back; on a piece with an orange dot it opens the list that the piece follows.
class PalettePanel : public engine::Component {
public:
    void Start();

    template <class V> static void Fields(V& v) {
        v("pieces", &PalettePanel::pieces);
        v("preview", &PalettePanel::preview);
        v("name", &PalettePanel::name);
        v("hint", &PalettePanel::hint);
    }

private:
    void Press(const Piece& piece, int mouseButton);
    void OpenListOf(const Piece& piece);
    void Follow();

    engine::Ref<PieceList> pieces;
    engine::Ref<engine::Image> preview;
    engine::Ref<engine::Text> name;
    engine::Ref<engine::Text> hint;
};

} // namespace game

#pragma once

#include <map>

#include "items/ItemViews.h"
#include "tools/editor/model/EditorLevel.h"

namespace game {

// Shows the level on the editor's desk with the pictures that the game has for its pieces: behind them lies a board
// that nobody plays. Only cells that have changed are made anew.
//
// Beside a `GameField` and its `ItemViews`. The middle of the first part lies at 0.5 5.5, that of the next one 12
// lower.
class EditorBoard : public engine::Component {
public:
    // Null outside the grid.
    static int CellAt(engine::Vec2 point);
    static engine::Vec2 PlaceOf(int cell);

    // Only what lies on the ground, to see what covers hide.
    void ShowSurfacesOnly(bool on);

    void Start();
    void Update();

    template <class V> static void Fields(V& v) {
        v("mark", &EditorBoard::mark);
        v("line", &EditorBoard::line);
    }

private:
    // A piece by the cell it stands at and its layer.
    using Place = std::pair<int, GameItemLayer>;
    struct Shown {
        ItemData* record = nullptr;
        engine::Ref<engine::Object> picture;
    };

    void Begin();
    void Follow();
    void Add(const EditorItem& item);
    void AddPicture(const EditorItem& item);
    void AddMark(const EditorItem& item);
    void Remove(const EditorItem& item);
    ItemData& RecordOf(const EditorItem& item);
    void PutIntoCells(const EditorItem& item, ItemData* record);
    void ShowTile(int cell);
    void ShowWallsAndPlaids();
    void ShowLines();

    FieldData& Field() const { return views->Field().Data(); }
    CellData& DataOf(int cell) const;

    engine::Ref<engine::Object> mark; // a little picture with a number, for what the game has no picture of
    engine::Ref<engine::Object> line;

    ItemViews* views = nullptr;
    EditorLevel shown;
    std::map<Place, Shown> pieces;
    std::map<int, engine::Ref<engine::Object>> tiles;
    std::vector<engine::Ref<engine::Object>> wallsAndPlaids;
    std::vector<engine::Ref<engine::Object>> lines;
    bool surfacesOnly = false;
};

} // namespace game

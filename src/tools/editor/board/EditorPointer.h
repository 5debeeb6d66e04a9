#pragma once

#include <set>

#include "tools/editor/LevelEditor.h"
#include "tools/editor/board/EditorBoard.h"
#include "tools/editor/board/EditorView.h"

namespace game {

// What the pointer does on the board. The left button places the chosen piece and the right one removes it, in every
// cell that it passes; with Alt in the whole rectangle from where it went down. Walls, plaids and portals are drawn
// from one cell to another.
class EditorPointer : public engine::Component {
public:
    void Start();
    void Update();

    template <class V> static void Fields(V& v) {
        v("board", &EditorPointer::board);
        v("view", &EditorPointer::view);
        v("target", &EditorPointer::target);
        v("ghost", &EditorPointer::ghost);
        v("edge", &EditorPointer::edge);
        v("line", &EditorPointer::line);
    }

private:
    // Between two neighbours; the first is the left or upper one.
    struct Edge {
        int cell1 = EditorLevel::None;
        int cell2 = EditorLevel::None;
        bool lies = false; // between one cell and the one below
    };

    // The drag is over.
    void LetGo();
    void ShowWhere();
    void Paint();
    void Touch(int touched, bool removes);
    bool IsOfOtherPart(int cell) const;

    Edge NearestEdge() const;
    void DrawWalls();
    void DrawPlaid();
    void FinishPlaid();
    void DrawPortal();
    void StopPortal();

    engine::Ref<EditorBoard> board;
    engine::Ref<EditorView> view;
    engine::Ref<engine::Object> target; // the frame around the cell below the pointer
    engine::Ref<engine::Object> ghost;  // a pale copy of the chosen piece in it
    engine::Ref<engine::Object> edge;   // where a wall would stand
    engine::Ref<engine::Object> line;   // from the first end of a portal to the pointer

    engine::Vec2 point;             // of the pointer, on the table
    int cell = EditorLevel::None;   // below it
    bool pressedHere = false;       // the drag began on the board
    std::set<int> touched;          // by this drag
    int corner = EditorLevel::None; // where a rectangle began
    std::optional<Edge> firstWall;  // a drag keeps to its line
    engine::Vec2 firstWallPlace;
    int plaid = EditorLevel::None;      // the one that is being drawn
    std::vector<EditorPlaid> oldPlaids; // as they were before that
    int portalStart = EditorLevel::None;
};

} // namespace game

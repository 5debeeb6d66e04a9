#pragma once

#include "engine/ui/widgets/Toggle.h"
#include "tools/editor/panels/PieceButton.h"
#include "tools/editor/panels/Stepper.h"

namespace game {

// One place for the four numbered lists that pieces on the board follow: generators of their own, colour patterns,
// bulbs and plaids. Below the entries are the pieces to fill the chosen one with. In a generator's list a right click
// takes a piece out, and the arrows move the chosen one; A writes all generators to the log as the level file has them.
class ListsPanel : public engine::Component {
public:
    void Open(GameItem list);
    void OpenList(const std::string& name);
    void AddEntry();

    void Start();
    void Update();

    template <class V> static void Fields(V& v) {
        v("tabs", &ListsPanel::tabs);
        v("rows", &ListsPanel::rows);
        v("row", &ListsPanel::row);
        v("chips", &ListsPanel::chips);
        v("bonuses", &ListsPanel::bonuses);
    }
    template <class V> static void Operations(V& v) {
        v("OpenList", &ListsPanel::OpenList);
        v("AddEntry", &ListsPanel::AddEntry);
    }

private:
    void Follow();
    void ShowEntry(size_t entry);
    // All that an entry holds, as pieces.
    std::vector<Piece> Content(size_t entry) const;
    void PressContent(size_t entry, size_t place, int mouseButton);
    void Take(const Piece& piece);
    void MoveChosen(int by);
    void Change(const std::function<void(EditorLevel&)>& change);

    engine::Ref<engine::Object> tabs;
    engine::Ref<engine::Object> rows;
    engine::Ref<engine::Object> row; // what every entry is copied from
    engine::Ref<PieceList> chips;
    engine::Ref<PieceList> bonuses; // only generators make them

    GameItem open = GameItem::CustomGenerator;
    size_t chosen = 0; // the entry
    int place = -1;    // and the piece in it
    LevelSheet shown;
    bool fresh = true;
};

} // namespace game

#pragma once

#include "board/GameField.h"
#include "engine/scenes/Templates.h"
#include "items/LevelScreen.h"
#include "items/board/FieldAppearanceController.h"
#include "items/config/TileTable.h"

namespace game {

class CellPicture;

// Shows a board part: makes the picture of each cell, item and wall from the template of its kind, and plays what
// happens between them. It stands beside the `GameField`.
//
//     <Object name="GameField1"> <GameField/> <ItemViews/> </Object>
class ItemViews : public engine::Component, public FieldViews {
public:
    const TileTable boardTiles{"board"};

    GameField& Field() const { return *field; }
    LevelScreen& Screen() const { return *screen; }

    // 0 to 1 while the board appears.
    float Appearance(const CellData& cell) const { return appearance->AlphaOf(cell); }
    // A copy of a template that lies on the board and goes after `seconds`; 0 for one that ends itself. Null for none.
    engine::Object* CreateEffect(const engine::Template& effect, engine::Vec2 worldPosition, float seconds = 0);
    engine::Object* CreateEffect(std::string_view address, engine::Vec2 worldPosition, float seconds = 0) {
        return CreateEffect(engine::Template(std::string(address)), worldPosition, seconds);
    }
    // A copy of the template of a kind, not bound to anything yet. Null for a kind without one.
    engine::Object* MakePicture(GameItem kind);

    void Awake();

    // --- FieldViews
    void CreateCell(CellData& cell) override;
    void CreateItem(ItemData& item) override;
    void CreateWall(WallData& wall) override;
    void CreatePlaid(PlaidData& plaid) override;
    void Clear() override;
    void FieldAppearance(bool momental) override;
    void FieldDisappear() override;

private:
    template <class Record> void Show(GameItem kind, Record& record);
    engine::Object& Holder(const char* name);

    GameField* field = nullptr;
    LevelScreen* screen = nullptr;
    engine::Ref<FieldAppearanceController> appearance;
};

} // namespace game

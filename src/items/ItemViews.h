#pragma once

#include "board/GameField.h"
#include "engine/scenes/Templates.h"
#include "items/LevelScreen.h"
#include "items/board/FieldAppearanceController.h"
#include "items/config/TileTable.h"
#include "items/effects/EffectsController.h"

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

    // The first board is complete: what comes now comes by play.
    bool IsInPlay() const { return inPlay; }
    // 0 to 1 while the board appears.
    float Appearance(const CellData& cell) const { return appearance->AlphaOf(cell); }
    // A copy of a template that lies on the board and goes after `seconds`; 0 for one that ends itself. Null for none.
    engine::Object* CreateEffect(const engine::Template& effect, engine::Vec2 worldPosition, float seconds = 0);
    engine::Object* CreateEffect(std::string_view address, engine::Vec2 worldPosition, float seconds = 0) {
        return CreateEffect(engine::Template(std::string(address)), worldPosition, seconds);
    }
    // A copy of the template of a kind, not bound to anything yet. Null for a kind without one.
    engine::Object* MakePicture(GameItem kind, const char* holder = "Items");

    void Awake();

    // --- FieldViews
    void CreateCell(CellData& cell) override;
    void CreateItem(ItemData& item) override;
    void CreateWall(WallData& wall) override;
    void CreatePlaid(PlaidData& plaid) override;
    void FieldGenerated() override { inPlay = true; }
    void Clear() override;
    void FieldAppearance(bool momental) override;
    void FieldDisappear() override;
    void ShowGameOverlay() override;
    void HideGameOverlay() override;

    void CreateSwipeEffect(engine::Vec2 from, engine::Vec2 to) override { effects.CreateSwipeEffect(from, to); }
    void CreateMergeLightEffect(CellData& cell, float delay) override;
    void CreateStartBonusEffect(CellData& cell) override;
    void CreateBombEffect(engine::Vec2 position, float radius) override { effects.CreateBombEffect(position, radius); }
    void CreateLineEffect(const CellData& cell, bool horizontal, const CellData* firstBlock,
                          const CellData* secondBlock, bool cross) override {
        effects.CreateLineEffect(cell, horizontal, firstBlock, secondBlock, cross);
    }
    void CreateColorBombBoltEffect(engine::Vec2 from, ItemData& target, ItemColor color, float delay) override {
        effects.CreateColorBombBoltEffect(from, target, color, delay);
    }
    void CreateAirplaneExplosion(engine::Vec2 position) override;
    void CreateAirplaneBrokenEffect(const CellData& cell) override;
    void CreateHammerEffect(const CellData& cell) override;
    float SpillHoney(const CellData& cell, const std::string& code) override;

private:
    // What belongs to the cell itself: portals, the basket for cupcakes.
    void Mark(const CellData& cell, GameItem kind);
    template <class Record> void Show(GameItem kind, Record& record);
    engine::Object& Holder(const char* name);

    EffectsController effects{*this};
    GameField* field = nullptr;
    LevelScreen* screen = nullptr;
    engine::Ref<FieldAppearanceController> appearance;
    bool inPlay = false;
};

} // namespace game

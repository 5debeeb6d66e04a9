/*
 * Makes the visible side of the board: it copies prefabs for cells, items, walls and plaids, links
 * each data record to its picture, and plays short effects. `Awake` must come first, since it
 * finds the field, the screen and the appearance controller that later calls use. What is made
 * hangs under named holder objects, which are created on demand and which `Clear` removes together
 * with their contents.
 */
#include "items/ItemViews.h"

#include "engine/scenes/Cloner.h"
#include "items/board/GameCameraController.h"
#include "items/config/GameConfiguration.h"
#include "items/config/GameItemsLoader.h"
#include "items/obstacles/HoneySpill.h"
#include "items/pictures/CellMark.h"
#include "items/pictures/CellPicture.h"
#include "items/pictures/PictureOf.h"

namespace game {

using engine::Object;
using engine::Vec2;

static const engine::Register<ItemViews> known;

void ItemViews::Awake() {
    static LevelScreen noScreen;
    field = Get<GameField>();
    screen = Owner().GetInParents<LevelScreen>();
    // One empty screen, shared by all boards that stand outside a level screen, keeps the pointer
    // from being null.
    if (!screen) screen = &noScreen;
    appearance = Owner().GetOrAdd<FieldAppearanceController>();
}

Object& ItemViews::Holder(const char* name) {
    Object* holder = Owner().Find(name);
    // Found again by name on each call, so a holder that `Clear` destroyed is simply made anew.
    if (holder) return *holder;
    Object& made = Owner().AddChild(name);
    made.layer = Owner().layer;
    return made;
}

Object* ItemViews::MakePicture(GameItem kind, const char* holder) {
    const Object* original = GameItemsLoader::Instance().LoadPrefab(kind);
    // Null when the kind has no prefab; the callers test for it.
    return original ? &engine::Cloner::Copy(*original, &Holder(holder)) : nullptr;
}

Object* ItemViews::CreateEffect(const engine::Template& effect, Vec2 worldPosition, float seconds) {
    if (!effect.IsSet()) return nullptr;
    Object* made = effect.Make(GetWorld(), &Holder("Effects"));
    if (!made) return nullptr;
    made->SetPosition(worldPosition);
    // With 0 or less there is no timer, and the effect stays until something else removes it, at
    // the latest `Clear`.
    if (seconds > 0) made->Destroy(seconds);
    return made;
}

// --- pictures

void ItemViews::CreateCell(CellData& cell) {
    // A gap in the board gets neither a picture nor marks.
    if (!cell.exist) return;
    Object* made = MakePicture(GameItem::EmptyCell, "Cells");
    auto* picture = made ? made->Get<CellPicture>() : nullptr;
    if (!picture) return;
    // Linked before `Init`, so the record already knows its picture while that sets itself up.
    cell.view = picture;
    picture->Init(cell);
    if (cell.portalIn) Mark(cell, GameItem::PortalIn);
    if (cell.portalOut) Mark(cell, GameItem::PortalOut);
    if (cell.artefactOut) Mark(cell, GameItem::ArtefactOut);
}

void ItemViews::Mark(const CellData& cell, GameItem kind) {
    Object* made = MakePicture(kind);
    if (auto* mark = made ? made->Get<CellMark>() : nullptr) mark->Init(cell);
}

// The shared path for items, walls and plaids. The prefab must carry a `PictureOf` for exactly
// this record type; otherwise the record's `view` stays as it was.
template <class Record> void ItemViews::Show(GameItem kind, Record& record) {
    Object* made = MakePicture(kind);
    auto* picture = made ? made->Get<PictureOf<Record>>() : nullptr;
    if (!picture) return;
    record.view = picture;
    picture->Init(record);
}

void ItemViews::CreateItem(ItemData& item) { Show(item.gameItem, item); }
void ItemViews::CreateWall(WallData& wall) { Show(GameItem::Wall, wall); }
void ItemViews::CreatePlaid(PlaidData& plaid) { Show(GameItem::Plaid, plaid); }

void ItemViews::Clear() {
    inPlay = false;
    for (const char* name : {"Cells", "Items", "Effects"})
        if (Object* holder = Owner().Find(name)) holder->DestroyNow();
}

// --- the board part as a whole

void ItemViews::FieldAppearance(bool momental) {
    appearance->StartAppearance();
    // The appearance is started in either case; `momental` only adds a second call after it.
    if (momental) appearance->MomentalAppearance();
}

void ItemViews::FieldDisappear() { appearance->StartDisappear(); }

void ItemViews::ShowGameOverlay() {
    // The camera is looked up on each call, and a world without one shows no overlay.
    if (auto* camera = GetWorld().Find<GameCameraController>()) camera->ShowGameOverlay();
}

void ItemViews::HideGameOverlay() {
    if (auto* camera = GetWorld().Find<GameCameraController>()) camera->HideGameOverlay();
}

// --- effects

void ItemViews::CreateMergeLightEffect(CellData& cell, float delay) {
    // The cell is held by reference and its position read only when the delay is over, so the cell
    // must outlive the wait.
    After(delay, [this, &cell] { CreateEffect(Look().bonusMergeLightEffect, field->ToWorld(cell.position), 2); });
}

void ItemViews::CreateStartBonusEffect(CellData& cell) {
    CreateEffect(Look().startBonusCreateEffect, field->ToWorld(cell.position), 2);
}

void ItemViews::CreateAirplaneExplosion(Vec2 position) {
    // Takes a position in field coordinates and not a cell, so the explosion can also stand
    // between cells.
    CreateEffect(Look().flyBonusExplotionEffect, field->ToWorld(position), 2);
}

void ItemViews::CreateAirplaneBrokenEffect(const CellData& cell) {
    CreateEffect(Look().airplaneBrokenEffect, field->ToWorld(cell.position), 2);
}

void ItemViews::CreateHammerEffect(const CellData& cell) {
    CreateEffect(Look().rocketBrokenEffect, field->ToWorld(cell.position), 2);
}

float ItemViews::SpillHoney(const CellData& cell, const std::string& code) { return ShowHoneySpill(*this, cell, code); }

} // namespace game

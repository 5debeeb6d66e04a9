/*
 * Draws the editor's level with the game's own field and views. Start loads the templates, then
 * Begin builds an empty field and lets Follow listen to `changed`. Follow compares the level with
 * `shown`, the copy drawn last, and redoes the tiles and pieces that differ; lines are drawn anew
 * each time. `pieces` holds what is drawn by origin and layer, so Add and Remove must build the
 * same key. The field is larger than the grid by its border, and DataOf translates between them.
 */
#include "tools/editor/board/EditorBoard.h"

#include <set>

#include "engine/graphics/LineRenderer.h"
#include "engine/graphics/SpriteCatalogue.h"
#include "engine/scenes/Cloner.h"
#include "engine/text/Text.h"
#include "items/config/GameConfiguration.h"
#include "items/config/GameItemsLoader.h"
#include "items/pictures/CellMark.h"
#include "items/pictures/CellPicture.h"
#include "items/pictures/ItemPicture.h"
#include "tools/editor/LevelEditor.h"
#include "tools/editor/model/Placer.h"

namespace game {

using engine::Object;
using engine::Vec2;
using enum GameItem;

static const engine::Register<EditorBoard> known;

// The board behind has a border of one cell around the grid.
static constexpr int Border = 1;

// The grid is centred on the origin, and rows count downwards while y grows upwards. If the width
// were 10, the point (0.5, 0.5) would lie in column 5 and row 4. A plain cast instead of floor
// would round -0.5 to 0 and mix the cells on both sides of the origin.
int EditorBoard::CellAt(Vec2 point) {
    return EditorLevel::At(static_cast<int>(std::floor(point.x)) + EditorLevel::Width / 2,
                           static_cast<int>(std::floor(-point.y)) + EditorLevel::Width / 2);
}

Vec2 EditorBoard::PlaceOf(int cell) {
    // Gives the middle of a cell, so CellAt leads back to the same cell. With a width of 10,
    // column 0 lies at x -4.5 and row 0 at y 4.5.
    constexpr float Middle = EditorLevel::Width / 2 - 0.5f;
    return {static_cast<float>(EditorLevel::X(cell)) - Middle, Middle - static_cast<float>(EditorLevel::Y(cell))};
}

CellData& EditorBoard::DataOf(int cell) const {
    // Cell (0, 0) of the level is (1, 1) on the field. The result is dereferenced unchecked, so
    // `cell` has to lie on the grid; None must be sorted out before.
    return *Field().GetCellByCoords(EditorLevel::X(cell) + Border, EditorLevel::Y(cell) + Border);
}

void EditorBoard::Start() {
    std::vector<GameItem> kinds;
    // Kinds without a template are left out of what the cache is asked to load.
    for (const Kind& kind : KindTable)
        if (GetWorld().Get<engine::Content>().Has("templates/" + GameItemsLoader::AddressOf(kind.item)))
            kinds.push_back(kind.item);
    // The cache can be ready after this board is gone, hence the check of `self`.
    GameItemsLoader::Instance().FillItemsCache(kinds, {}, [self = engine::Ref(*this)] {
        if (self) self->Begin();
    });
}

void EditorBoard::Begin() {
    views = Get<ItemViews>();
    auto board = std::make_unique<FieldData>(EditorLevel::Width + 2 * Border, EditorLevel::Height + 2 * Border,
                                             AvailableColors(), 0);
    // Cells of the border have no place in the level and keep the position they were made with.
    for (CellData& cell : board->cellsData)
        if (int place = EditorLevel::At(cell.x - Border, cell.y - Border); place != EditorLevel::None)
            cell.position = PlaceOf(place);
    views->Field().Display(std::move(board));
    views->FieldAppearance(true);
    // Connected only now, because Follow writes into the field displayed above. The direct call
    // after it shows the level as it is, including changes made while the templates were loading.
    LevelEditor::Instance()->changed.Connect(*this, [this] { Follow(); });
    Follow();
}

// Once it has faded in it stays, wherever the table is moved.
void EditorBoard::Update() {
    auto* appearance = Get<FieldAppearanceController>();
    if (appearance && appearance->IsComplete()) appearance->SetEnabled(false);
}

// --- following the level

void EditorBoard::Follow() {
    const EditorLevel& level = LevelEditor::Instance()->Level();
    // A set, since neighbouring changes share tiles and each should be made only once.
    std::set<int> tilesToShow;
    std::vector<int> changed;
    for (int cell = 0; cell < static_cast<int>(level.cells.size()); ++cell) {
        if (level.cells[cell] == shown.cells[cell]) continue;
        changed.push_back(cell);
        if (level.cells[cell].exists == shown.cells[cell].exists) continue;
        // Written for all changed cells before the first tile is made, so that no tile is built
        // from a half updated field.
        DataOf(cell).exist = level.cells[cell].exists;
        // The tiles around are redone too: one cell switched on or off touches up to nine.
        // Neighbours beyond the edge come as None and are skipped below.
        for (int dy : {-1, 0, 1})
            for (int dx : {-1, 0, 1}) tilesToShow.insert(EditorLevel::Neighbour(cell, dx, dy));
    }
    for (int cell : tilesToShow)
        if (cell != EditorLevel::None) ShowTile(cell);
    // Old pieces all go before new ones come. Add passes over a key that is still in `pieces`, so
    // a new piece would be missing where an old one stood.
    for (int cell : changed)
        for (const EditorItem& item : shown.cells[cell].items) {
            // A piece that is still the same keeps its picture; Add meets it again below and finds
            // its key taken.
            const EditorItem* now = level.cells[cell].Find(item.kind);
            if (!now || *now != item) Remove(item);
        }
    // The colours of the lamps are listed outside the cells, so the comparison of cells above
    // doesn't notice when they change.
    if (shown.bulbs != level.bulbs) {
        for (int cell = 0; cell < static_cast<int>(level.cells.size()); ++cell) {
            const EditorItem* box = level.cells[cell].Find(Bulbs);
            // A box can be found in several cells; only its origin counts, so it is redone once.
            if (!box || box->origin != cell) continue;
            Remove(*box); // its lamps follow the list
            // The cell may be in the list already. That does no harm, since the second Add finds
            // the key taken.
            changed.push_back(cell);
        }
    }
    for (int cell : changed)
        for (const EditorItem& item : level.cells[cell].items) Add(item);

    // Compared before `shown` is overwritten, and drawn after it, because walls, plaids and lines
    // are read from `shown`.
    bool othersChanged = shown.walls != level.walls || shown.plaids != level.plaids;
    shown = level;
    if (othersChanged) ShowWallsAndPlaids();
    // Not tied to a difference in the level: the lines also depend on the chosen kind and the
    // selected snail.
    ShowLines();
}

void EditorBoard::ShowTile(int cell) {
    if (auto& old = tiles[cell]) old->DestroyNow();
    CellData& data = DataOf(cell);
    Object* made = data.exist ? views->MakePicture(EmptyCell, "Cells") : nullptr;
    if (!made) return;
    tiles[cell] = *made;
    auto* picture = made->Get<CellPicture>();
    data.view = picture;
    picture->Init(data);
    picture->Update();
}

// --- pieces

void EditorBoard::Add(const EditorItem& item) {
    if (pieces.contains({item.origin, LayerOf(item.kind)})) return; // one of several cells
    switch (item.kind) {
        case Genarator:
        case CustomGenerator:
        case Prill:
            return AddMark(item);
        case PortalIn:
        case PortalOut:
        case ArtefactOut: {
            Object* made = views->MakePicture(item.kind);
            if (!made) return;
            if (auto* onCell = made->Get<CellMark>()) onCell->Init(DataOf(item.origin));
            // No record: these lie in no cell of the field, and Remove then only has a picture to
            // destroy.
            pieces[{item.origin, LayerOf(item.kind)}] = {nullptr, made};
            return;
        }
        default:
            return AddPicture(item);
    }
}

// Turns an editor's item into a record of the field, as the game's views expect it. Bulbs and
// snails need types of their own, so the record is made first and the common values are filled in
// through the base.
ItemData& EditorBoard::RecordOf(const EditorItem& item) {
    ItemData* record;
    if (item.Is(Bulbs)) {
        auto& bulbs = Field().Make<BulbData>();
        // The box finds its colours by its number; without a matching entry they stay as Make left
        // them.
        for (const BulbsText& entry : LevelEditor::Instance()->Level().bulbs)
            if (entry.index == item.number) bulbs.colors = entry.colors;
        record = &bulbs;
    } else if (item.Is(Snail)) {
        auto& snail = Field().Make<SnailData>();
        for (int cell : item.cells) snail.cells.push_back(&DataOf(cell));
        record = &snail;
    } else {
        record = &Field().Make();
    }
    // A chip of a pattern looks like a plain chip; AddPicture adds its number.
    record->gameItem = item.Is(ColorChipPattern) ? ColorChip : item.kind;
    // A snail sits in the last cell of its path, so `cells` can't be empty here. In `pieces` it is
    // still found by its origin.
    record->cellData = &DataOf(item.Is(Snail) ? item.cells.back() : item.origin);
    record->itemColor = item.color;
    record->lives = item.lives;
    record->groupId = item.number;
    record->spriteVariant = item.number;
    record->arrowDirection = item.direction;
    return *record;
}

void EditorBoard::AddPicture(const EditorItem& item) {
    ItemData& record = RecordOf(item);
    // Before Show, so that the view finds the record in the cells when it is made.
    PutIntoCells(item, &record);
    views->Field().Show(record);
    auto* picture = dynamic_cast<ItemPicture*>(record.view.Get());
    // Kept even without a picture, so that Remove can still clear the record from the cells.
    pieces[{item.origin, LayerOf(item.kind)}] = {&record, picture ? &picture->Owner() : nullptr};
    if (!picture) return;
    picture->Update(); // it shows at once
    // A piece made while only surfaces are shown must follow that mode from the start.
    picture->Owner().SetActive(!surfacesOnly || RuleOf(item.kind).snail == SnailLoses::Path);
    if (item.Is(Flower) || item.Is(ColorChipPattern) || item.Is(Bulbs)) {
        // The copy hangs below the picture and is destroyed together with it.
        Object& number = engine::Cloner::Copy(*mark, &picture->Owner());
        number.SetActive(true);
        number.Find("Number")->Get<engine::Text>()->text = std::to_string(item.number);
        number.SetLocalPosition({0.3f, -0.3f});
    }
}

void EditorBoard::AddMark(const EditorItem& item) {
    constexpr float OverTheCell = 0.56f, Hidden = 0.006f;
    Object& made = engine::Cloner::Copy(*mark, &Owner());
    made.SetActive(true);
    auto& badge = *made.Find("Badge")->Get<engine::SpriteRenderer>();
    auto& number = *made.Find("Number")->Get<engine::Text>();
    bool prill = item.Is(Prill), own = item.Is(CustomGenerator);
    badge.sprite = prill ? GameConfiguration::GetSprite(Prill, ItemColor::None)
                         : engine::Sprites().Find(own ? "editor/generator_mark_own" : "editor/generator_mark");
    badge.color = {};
    if (prill) badge.Owner().SetLocalScale(Hidden);
    number.text = own ? std::to_string(item.number) : "";
    number.Owner().SetLocalPosition({0, 0.12f});
    // A cell reaches 0.5 up from its middle, so at 0.56 a generator's mark sits just over the
    // upper edge. A prill's stays in the middle.
    made.SetLocalPosition(PlaceOf(item.origin) + Vec2{0, prill ? 0 : OverTheCell});
    pieces[{item.origin, LayerOf(item.kind)}] = {nullptr, made};
}

void EditorBoard::Remove(const EditorItem& item) {
    // A piece of several cells is asked for once per changed cell; after the first time there is
    // nothing left to find.
    auto found = pieces.find({item.origin, LayerOf(item.kind)});
    if (found == pieces.end()) return;
    // The cells let go of the record, or surfaces next to it would still count it as a neighbour.
    if (found->second.record) PutIntoCells(item, nullptr);
    if (found->second.picture) found->second.picture->DestroyNow();
    pieces.erase(found);
}

// Surfaces look there for their neighbours.
void EditorBoard::PutIntoCells(const EditorItem& item, ItemData* record) {
    // Sets or, with a null record, clears the field's pointers in each cell the piece covers.
    // Every surface has a pointer of its own, so a plate and an item can share a cell.
    for (int place : LevelEditor::Instance()->Level().CellsOf(item)) {
        CellData& cell = DataOf(place);
        switch (item.kind) {
            case Plate:
                cell.plate = record;
                break;
            case Carpet:
                cell.carpet = record;
                break;
            case Jelly:
                cell.jelly = record;
                break;
            case Shutter:
                cell.shutter = record;
                break;
            default:
                // Snails and kinds of other slots leave the cell's item alone, so they don't push
                // out what lies there.
                if (KindOf(item.kind).slot == Slot::Item && !item.Is(Snail)) cell.itemData = record;
        }
    }
}

void EditorBoard::ShowSurfacesOnly(bool on) {
    // Remembered for pieces that AddPicture makes later.
    surfacesOnly = on;
    for (auto& [place, piece] : pieces) {
        bool lies = place.second == GameItemLayer::Plate || place.second == GameItemLayer::Carpet ||
                    place.second == GameItemLayer::Snail;
        if (piece.picture) piece.picture->SetActive(!on || lies);
    }
}

// --- between and over cells

void EditorBoard::ShowWallsAndPlaids() {
    for (auto& old : wallsAndPlaids)
        if (old) old->DestroyNow();
    wallsAndPlaids.clear();
    // The view is known only by its interface, so the cast finds the object to destroy at the next
    // rebuild. A wall or plaid without such a view leaves nothing to keep.
    auto keep = [this](const engine::Ref<ItemView>& view) {
        if (auto* component = dynamic_cast<engine::Component*>(view.Get()))
            wallsAndPlaids.emplace_back(component->Owner());
    };
    for (const EditorWall& wall : shown.walls) {
        const CellData &cell1 = DataOf(wall.cell1), &cell2 = DataOf(wall.cell2);
        // The coordinates come from the field's cells and so already include the border.
        WallData& data = Field().AddWall({cell1.x, cell1.y, cell2.x, cell2.y});
        // Halfway between the two cells: middles at x 0.5 and 1.5 put the wall at 1.
        data.position = (cell1.position + cell2.position) / 2;
        views->CreateWall(data);
        keep(data.view);
    }
    for (const EditorPlaid& plaid : shown.plaids) {
        // An entry that isn't used has no cells worth looking up.
        if (!plaid.IsUsed()) continue;
        const CellData &first = DataOf(plaid.first), &last = DataOf(plaid.last);
        PlaidData& data = Field().AddPlaid({plaid.goalColor, plaid.count, first.x, first.y, last.x, last.y});
        views->CreatePlaid(data);
        keep(data.view);
    }
}

// While portals are placed, from each entrance to its exit; while snails are, along the path of the one that grows.
void EditorBoard::ShowLines() {
    for (auto& old : lines)
        if (old) old->DestroyNow();
    lines.clear();
    auto draw = [this](const std::vector<int>& cells) {
        Object& made = engine::Cloner::Copy(*line, &Owner());
        made.SetActive(true);
        for (int cell : cells) made.Get<engine::LineRenderer>()->points.push_back(PlaceOf(cell));
        lines.emplace_back(made);
    };
    const GameItem chosen = LevelEditor::Instance()->Chosen().item;
    const EditorItem* snail = LevelEditor::Instance()->Desk().placer.SelectedSnail();
    if (chosen == Snail && snail) draw(snail->cells);
    // The old lines are gone by now, so choosing another kind makes them disappear.
    if (chosen != PortalIn && chosen != PortalOut) return;
    // An entrance keeps the cell of its exit first in `cells`, which gives a line of two points.
    for (const EditorCell& cell : shown.cells)
        if (const EditorItem* entrance = cell.Find(PortalIn)) draw({entrance->origin, entrance->cells.front()});
}

} // namespace game

/*
 * Brings a board to life, drives its rules and takes it down again. GenerateField and Display
 * first clear the old board and look up level and views, then take over the new FieldData, which
 * the views and rules work on from there. Update passes the frame's time to the rules that move
 * things, and FixedUpdate drives the falling in fixed steps. Both do nothing while there is no
 * FieldData, as after Clear.
 */
#include "board/GameField.h"

#include "board/input/InputManager.h"
#include "engine/scenes/Content.h"

namespace game {

static const engine::Register<GameField> known;

// Falls back on noLevel, and on one noViews shared by such boards, so that Level() and Views()
// have something to dereference afterwards.
void GameField::FindSurroundings() {
    static FieldViews noViews;
    level = Owner().GetInParents<LevelContext>();
    if (!level) level = &noLevel;
    views = Get<FieldViews>();
    if (!views) views = &noViews;
}

void GameField::Display(std::unique_ptr<FieldData> board) {
    Clear();
    FindSurroundings();
    fieldData = std::move(board);
    SetEnabled(false);
}

void GameField::GenerateField(const FieldPart& part, const AvailableColors& colors) {
    Clear();
    FindSurroundings();

    constexpr std::string_view PatternsAddress = "board/patterns";
    std::string shapes = GetWorld().Get<engine::Content>().ReadText(PatternsAddress);
    patterns = CombinationPatterns::FromJson(shapes, std::string(PatternsAddress), Tuning().createBonuses);

    FieldGenerator generator(part, colors, patterns, Tuning().sheddingOnStart);
    auto seed = static_cast<uint64_t>(GetWorld().random.Range(0, 1 << 30));
    // Widened to 64 bits before the shift: a 30-bit number moved up by 12 needs 42.
    fieldData = generator.Generate(seed << 12);
    // The planes' search for targets is tied to one FieldData and has to be made anew before a
    // plane chooses.
    airplanes.Reset(*fieldData);

    for (CellData& cell : fieldData->cellsData) Views().CreateCell(cell);
    for (ItemData* item : fieldData->itemsData) Show(*item);
    for (WallData* wall : fieldData->wallsData) Views().CreateWall(*wall);
    for (PlaidData* plaid : fieldData->plaidsData) Views().CreatePlaid(*plaid);
    Views().FieldGenerated();
    plaids.DestroySatisfied();
}

void GameField::Clear() {
    if (!fieldData) return;
    // Delayed calls hold references to items and cells, so they are dropped first. The FieldData
    // goes last, because CancelActivations still writes to its items.
    GetWorld().scheduler.Drop(*this);
    if (auto* input = GetWorld().Find<InputManager>()) input->Release();
    Views().Clear();
    hints.Reset();
    calm.Reset();
    playerMove.Reset();
    bonuses.CancelActivations();
    colorBombs.Reset();
    startBonuses.Reset();
    shuffle.shuffleInProcess = false;
    fieldData.reset();
}

void GameField::Show(ItemData& item) {
    constexpr KindSet neverFall = kinds::Closed | kinds::Layers;
    constexpr int FullFlask = 2;
    if (item.Is(GameItem::Flask) && !item.teleported) item.lives = FullFlask;
    item.position = item.cellData->position;
    item.shownLives = item.lives;
    item.gravity.exists = !item.Is(neverFall);
    Views().CreateItem(item);
}

void GameField::SpendMove() {
    Level().progress.DecreaseMovesCount();
    calm.MoveMade();
    obstacles.TurnAllCompassesInLevel();
    startBonuses.CheckForStartBonuses();
}

void GameField::Update() {
    if (!fieldData) return;
    float deltaTime = GetWorld().clock.delta;
    gravity.Update();
    hits.Update(deltaTime);
    snails.Update(deltaTime);
    airplanes.Update(deltaTime);
    colorBombs.Update(deltaTime);
    calm.Update(deltaTime);
}

void GameField::FixedUpdate() {
    if (fieldData) gravity.FixedUpdate(engine::Clock::FixedStep);
}

engine::Vec2 GameField::Middle() const {
    engine::Vec2 middle;
    for (const CellData& cell : fieldData->cellsData)
        middle += cell.position / static_cast<float>(fieldData->cellsData.size());
    return middle;
}

void GameField::CenterField() { Owner().SetLocalPosition(Owner().LocalPosition() - Middle()); }

// Measured from the middle to the farther side and doubled, so a basket below widens the top too.
// Three cells in a column, the lowest with a basket, give 1 by 4: below the middle 1 + 0.5 + 0.5,
// times 2.
engine::Vec2 GameField::Extent() const {
    constexpr float Basket = 0.5f;
    engine::Vec2 half, middle = Middle();
    for (const CellData& cell : fieldData->cellsData) {
        if (!cell.exist) continue;
        engine::Vec2 place = cell.position - middle;
        half.x = std::max(half.x, std::abs(place.x) + 0.5f);
        half.y = std::max({half.y, place.y + 0.5f, 0.5f - place.y + (cell.artefactOut ? Basket : 0)});
    }
    return half * 2;
}

void GameField::SetAllAvailableColors() {
    constexpr int Weight = 100;
    auto& colors = fieldData->availableColors;
    colors.colors.clear();
    for (ItemColor color : engine::EnumValues<ItemColor>())
        if (color != ItemColor::None) colors.colors.push_back({color, Weight});
    for (CellData& cell : fieldData->cellsData)
        if (cell.generator) cell.generator.emplace(colors);
}

} // namespace game

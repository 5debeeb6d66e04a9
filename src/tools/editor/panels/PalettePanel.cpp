/*
 * Offers the pieces to place, passes the chosen one to the editor, and shows it with its name and
 * a hint. A press goes through Press, which chooses the piece, opens its list if it has one, and
 * on a right click may switch a colour on or off. The editor's changed signal leads to Follow,
 * which reads the choice and the weights back from the editor; the panel keeps no copy of its own.
 */
#include "tools/editor/panels/PalettePanel.h"

#include "foundation/localization/LocalizationService.h"
#include "items/config/GameConfiguration.h"
#include "tools/editor/model/LevelLists.h"
#include "tools/editor/panels/ListsPanel.h"

namespace game {

using enum GameItem;

static const engine::Register<PalettePanel> known;

// What designers reach for first comes first.
static std::vector<Piece> AllPieces() {
    // The order of the pushes is the order of the buttons.
    std::vector<Piece> pieces;
    auto add = [&](GameItem item) { pieces.push_back({item}); };
    for (GameItem item : {EmptyCell, Genarator, CustomGenerator, ColorChipPattern, ColorChip}) add(item);
    for (const Piece& chip : AllChips()) pieces.push_back(chip);
    for (GameItem item :
         {Bulbs,         Snail,          Airplane, LineHorizontal, LineVertical, Bomb,        ColorBomb, Polaroid,
          BlockerStatic, BlockerDynamic, Chain,    Plate,          Carpet,       Plaid,       Coin,      Cloud,
          Ice,           Prill,          Ground,   PortalIn,       Artefact,     ArtefactOut, Stone,     Flower,
          Wall,          LogHorizontal,  Dish,     IdolHorizontal, IdolVertical, IdolBig,     Shutter,   Column,
          Flask,         Jelly,          Bush,     Compass,        BarrelOfHoney})
        add(item);
    for (const PlainObstacle& plain : PlainObstacles()) add(plain.kind);
    add(Eraser);
    return pieces;
}

// One set decides three things: which buttons get a dot, which presses open a list, and which
// pieces can get the hint to add an entry first.
static constexpr KindSet FollowLists{CustomGenerator, ColorChipPattern, Bulbs, Plaid};

void PalettePanel::Start() {
    pieces->Fill(AllPieces());
    for (const auto& button : pieces->Buttons()) button->SetDot(FollowLists.Has(button->Shown().item));
    pieces->pressed.Connect(*this, [this](PieceButton& button, int mouse) { Press(Piece(button.Shown()), mouse); });
    LevelEditor::Instance()->changed.Connect(*this, [this] { Follow(); });
    OpenListOf(LevelEditor::Instance()->Chosen()); // from before the level was played
}

void PalettePanel::OpenListOf(const Piece& piece) {
    if (FollowLists.Has(piece.item)) GetWorld().Find<ListsPanel>()->Open(piece.item);
}

void PalettePanel::Press(const Piece& piece, int mouseButton) {
    LevelEditor& editor = *LevelEditor::Instance();
    editor.Choose(piece);
    OpenListOf(piece);
    if (mouseButton != 1 || piece.color == ItemColor::None) return;
    // A colour in the level gets weight 0 and leaves it; a missing one comes back with
    // WeightOfNewColor, not with the weight that it had before.
    int weight = editor.Level().HasColor(piece.color) ? 0 : WeightOfNewColor;
    editor.Edit([&](EditorDocument& desk) { SetColorWeight(desk.level, piece.color, weight); });
}

// How the piece is used, where a click doesn't say it all.
static std::string_view HintFor(GameItem item, const EditorLevel& level) {
    const LivesRange lives = KindOf(item).lives;
    // A plaid counts as missing once no free one is left, even if the list has entries; the other
    // lists only need to be non-empty. For kinds outside FollowLists the value is not used.
    bool nothingToPlace =
        item == Plaid ? level.NextFreePlaid(EditorLevel::None) == EditorLevel::None : !EntryCount(level, item);
    if (FollowLists.Has(item) && nothingToPlace) return "Editor_HintAdd";
    if (item == Wall) return "Editor_HintWall";
    if (item == Plaid) return "Editor_HintPlaid";
    if (item == PortalIn) return "Editor_HintPortal";
    if (item == Snail) return "Editor_HintSnail";
    if (item == CustomGenerator || item == ColorChipPattern || item == Bulbs) return "Editor_HintList";
    // A range of 1 to 3 lives gives the hint about lives, 1 to 1 the plain one.
    return lives.first < lives.most ? "Editor_HintLives" : "Editor_HintPaint";
}

void PalettePanel::Follow() {
    const LevelEditor& editor = *LevelEditor::Instance();
    const Piece& chosen = editor.Chosen();
    pieces->Choose(chosen);
    preview->sprite = GameConfiguration::GetSprite(chosen.item, chosen.color);
    std::string_view word =
        chosen.color == ItemColor::None ? engine::EnumName(chosen.item) : engine::EnumName(chosen.color);
    std::string key = "Editor_" + std::string(word);
    name->text = Localize(key);
    if (name->text == key) name->text = word; // a new kind that has no name for players yet
    hint->text = Localize(HintFor(chosen.item, editor.Level()));
    for (const auto& button : pieces->Buttons()) {
        // Weights belong to colours, so the other pieces get neither a number nor a strike here.
        if (button->Shown().color == ItemColor::None) continue;
        int weight = editor.Level().WeightOf(button->Shown().color);
        button->SetOff(weight == 0);
        button->SetText(weight == 0 ? "" : std::to_string(weight));
    }
}

} // namespace game

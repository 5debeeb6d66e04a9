/*
 * Edits one of the level's four lists at a time: open says which, chosen which entry, and place
 * which piece in it, with -1 for none. Presses lead to Take, PressContent or the handlers of a
 * row, which alter the level through Change; Follow then redraws the rows from the level. Follow
 * skips the work when the level equals the copy in shown, so code that moves only the selection
 * has to set fresh first.
 */
#include "tools/editor/panels/ListsPanel.h"

#include <algorithm>

#include "engine/input/Input.h"
#include "engine/platform/Log.h"
#include "engine/scenes/Cloner.h"
#include "tools/editor/model/LevelLists.h"

namespace game {

using engine::Object;
using enum GameItem;

static const engine::Register<ListsPanel> known;

void ListsPanel::Start() {
    chips->Fill(AllChips());
    bonuses->Fill({{Genarator}, {Airplane}, {LineHorizontal}, {LineVertical}, {Bomb}, {Coin}});
    for (PieceList* list : {chips.Get(), bonuses.Get()})
        list->pressed.Connect(*this, [this](PieceButton& button, int) { Take(Piece(button.Shown())); });
    LevelEditor::Instance()->changed.Connect(*this, [this] { Follow(); });
}

// The level itself is unchanged when the list is switched, so without fresh Follow would return
// early and leave the old rows.
void ListsPanel::Open(GameItem list) {
    open = list;
    chosen = 0;
    place = -1;
    fresh = true;
    Follow();
}

void ListsPanel::OpenList(const std::string& name) {
    if (auto list = engine::EnumFromName<GameItem>(name)) Open(*list);
}

void ListsPanel::Change(const std::function<void(EditorLevel&)>& change) {
    LevelEditor::Instance()->Edit([&](EditorDocument& desk) { change(desk.level); });
}

void ListsPanel::AddEntry() {
    Change([this](EditorLevel& level) { game::AddEntry(level, open); });
    chosen = EntryCount(LevelEditor::Instance()->Level(), open) - 1;
    place = -1;
    fresh = true;
}

// --- showing

std::vector<Piece> ListsPanel::Content(size_t entry) const {
    const EditorLevel& level = LevelEditor::Instance()->Level();
    std::vector<Piece> pieces;
    auto add = [&](ItemColor color) { pieces.push_back({ColorChip, color}); };
    if (open == CustomGenerator)
        for (const auto& item : level.generators[entry].entries) pieces.push_back({item.gameItem, item.color});
    if (open == ColorChipPattern)
        for (ItemColor color : level.patterns[entry].colors) add(color);
    if (open == Bulbs)
        for (ItemColor color : level.bulbs[entry].colors) add(color);
    if (open == Plaid) add(level.plaids[entry].goalColor);
    return pieces;
}

void ListsPanel::Follow() {
    const EditorLevel& level = LevelEditor::Instance()->Level();
    // The exchange stands first so that fresh is cleared on every call, even when the level
    // differs as well; otherwise the next call would redraw for nothing.
    if (!std::exchange(fresh, false) && shown == level) return;
    shown = level;
    size_t count = EntryCount(level, open);
    // Removing an entry can leave chosen past the end: with 3 entries left, 3 becomes 2. An empty
    // list gives 0, which Take recognises as no entry.
    chosen = std::min(chosen, count ? count - 1 : 0);

    for (const auto& tab : tabs->Children())
        if (Object* mark = tab->Find("Mark")) mark->SetActive(tab->name == engine::EnumName(open));
    bonuses->Owner().SetActive(open == CustomGenerator);
    for (const auto& chip : chips->Buttons()) chip->SetOff(!level.HasColor(chip->Shown().color));
    // A click inside one of these rows can be what led here.
    for (const auto& old : rows->Children()) {
        old->SetActive(false);
        old->Destroy();
    }
    for (size_t entry = 0; entry < count; ++entry) ShowEntry(entry);
}

void ListsPanel::ShowEntry(size_t entry) {
    const EditorLevel& level = LevelEditor::Instance()->Level();
    Object& made = engine::Cloner::Copy(*row, rows.Get());
    made.name = "Entry" + std::to_string(entry);
    made.SetActive(true);
    made.Find("Ring")->SetActive(entry == chosen);
    std::vector<int> numbers = ListNumbers(level, open);
    made.Find("Number")->GetBelow<engine::Text>()->text = std::to_string(numbers.empty() ? int(entry) : numbers[entry]);

    auto& content = *made.Find("Content")->Get<PieceList>();
    content.Fill(Content(entry));
    // The place may outlive the piece it pointed to, for instance after an undo, so it is checked
    // against the content before the ring is lit.
    if (entry == chosen && place >= 0 && place < int(content.Buttons().size()))
        content.Buttons()[place]->SetChosen(true);
    // The handlers keep the entry's index, not a reference into the level. The index holds because
    // a changed level gets new rows.
    content.pressed.Connect(*this, [this, entry](PieceButton& button, int mouse) {
        PressContent(entry, static_cast<size_t>(button.Owner().SiblingIndex()), mouse);
    });
    made.Get<engine::Button>()->clicked.Connect(*this, [this, entry] {
        chosen = entry;
        place = -1;
        fresh = true;
        Follow();
    });
    made.Find("Remove")->Get<engine::Button>()->clicked.Connect(
        *this, [this, entry] { Change([&](EditorLevel& changed) { RemoveEntry(changed, open, entry); }); });

    Object& loop = *made.Find("Loop");
    loop.SetActive(open == CustomGenerator);
    if (open == CustomGenerator) {
        constexpr float Faded = 0.3f;
        loop.Get<engine::Image>()->color.a = level.generators[entry].loop ? 1 : Faded;
        loop.Get<engine::Button>()->clicked.Connect(
            *this, [this, entry] { Change([&](EditorLevel& changed) { changed.generators[entry].loop ^= true; }); });
    }
    Object& count = *made.Find("Count");
    count.SetActive(open == Plaid);
    if (open == Plaid) {
        count.Get<Stepper>()->Show(level.plaids[entry].count);
        count.Get<Stepper>()->changed.Connect(*this, [this, entry](int to) {
            Change([&](EditorLevel& changed) { changed.plaids[entry].count = std::max(to, 0); });
        });
    }
}

// --- changing

void ListsPanel::PressContent(size_t entry, size_t pressed, int mouseButton) {
    chosen = entry;
    place = static_cast<int>(pressed);
    fresh = true;
    if (mouseButton == 1 && open == CustomGenerator) {
        // The chosen piece is about to go, so no place stays chosen; otherwise the arrows would
        // move whichever piece slid into its spot.
        place = -1;
        Change([&](EditorLevel& level) {
            auto& items = level.generators[entry].entries;
            if (pressed < items.size()) items.erase(items.begin() + static_cast<std::ptrdiff_t>(pressed));
        });
    }
    // A plain press changes nothing in the level, so the ring moves only through this call. If a
    // removal has already been redrawn, fresh is spent and the call returns early.
    Follow();
}

// A piece for the chosen entry: one more of a generator's, the colour of a lamp or a plaid, in or out of a pattern.
void ListsPanel::Take(const Piece& piece) {
    const EditorLevel& level = LevelEditor::Instance()->Level();
    // Bonuses have no colour and pass; a chip whose colour the level lacks is refused.
    bool unknownColor = piece.color != ItemColor::None && !level.HasColor(piece.color);
    if (unknownColor) return;
    // In an empty list both chosen and the count are 0, so the first piece makes its own entry,
    // and the lines below have something to write to.
    if (chosen >= EntryCount(level, open)) AddEntry();
    Change([&](EditorLevel& changed) {
        if (open == CustomGenerator) changed.generators[chosen].entries.push_back({piece.item, piece.color});
        if (open == ColorChipPattern) TogglePatternColor(changed, chosen, piece.color);
        if (open == Plaid) changed.plaids[chosen].goalColor = piece.color;
        if (open != Bulbs) return;
        auto& lamps = changed.bulbs[chosen].colors;
        // Lamps are filled in turn: with three of them and nothing chosen, presses go to 0, 1, 2
        // and then 0 again.
        place = std::max(place, 0);
        lamps[place] = piece.color;
        place = (place + 1) % static_cast<int>(lamps.size());
    });
}

void ListsPanel::Update() {
    auto& input = GetWorld().Get<engine::Input>();
    if (input.KeyHeld(engine::Key::Control)) return; // then the arrows move the board
    if (open == CustomGenerator && input.HotKeyPressed('a'))
        for (const CustomGeneratorText& generator : LevelEditor::Instance()->Level().generators) {
            std::string text;
            ToText(generator, text);
            engine::Log(text);
        }
    if (input.HotKeyPressed(engine::Key::Left)) MoveChosen(-1);
    if (input.HotKeyPressed(engine::Key::Right)) MoveChosen(1);
}

void ListsPanel::MoveChosen(int by) {
    const auto& generators = LevelEditor::Instance()->Level().generators;
    if (open != CustomGenerator || place < 0 || chosen >= generators.size()) return;
    // There is no wrapping: at the first piece a step of -1 gives -1, and nothing happens.
    int to = place + by;
    if (to < 0 || to >= static_cast<int>(generators[chosen].entries.size())) return;
    Change([&](EditorLevel& level) {
        auto& items = level.generators[chosen].entries;
        std::swap(items[place], items[to]);
    });
    // The place goes along with the piece, so the next arrow moves the same one again.
    place = to;
}

} // namespace game

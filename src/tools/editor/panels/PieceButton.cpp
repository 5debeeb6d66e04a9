/*
 * Draws single pieces as buttons and gathers them into lists. A press travels from OnPointerDown
 * through the button's own signal to the list's, which adds the button itself, so a panel connects
 * once to the list however many buttons it holds.
 */
#include "tools/editor/panels/PieceButton.h"

#include "engine/ui/CanvasGroup.h"
#include "items/config/GameConfiguration.h"

namespace game {

static const engine::Register<PieceButton, PieceList> known;

void PieceButton::Show(const Piece& shown) {
    piece = shown;
    icon->sprite = GameConfiguration::GetSprite(piece.item, piece.color);
    Owner().name = piece.color == ItemColor::None ? engine::EnumName(piece.item) : engine::EnumName(piece.color);
}

void PieceButton::SetOff(bool on) {
    constexpr float Faded = 0.5f;
    off->SetActive(on);
    icon->color.a = on ? Faded : 1;
}

void PieceButton::OnPointerDown(const engine::PointerEvent& event) {
    if (engine::CanvasGroup::AllowUse(Owner())) pressed(event.button);
}

PieceButton& PieceList::Add(const Piece& piece) {
    auto& made = *button.Make(GetWorld(), &Owner())->Get<PieceButton>();
    made.Show(piece);
    // The button is captured by reference, since the signal lives in that same button.
    made.pressed.Connect(*this, [this, &made](int mouseButton) { pressed(made, mouseButton); });
    return *buttons.emplace_back(made);
}

void PieceList::Fill(const std::vector<Piece>& pieces) {
    for (const Piece& piece : pieces) Add(piece);
}

void PieceList::Choose(const Piece& piece) {
    // Equal pieces all get the ring, and with no match every ring goes out.
    for (const auto& each : buttons) each->SetChosen(each->Shown() == piece);
}

void PieceList::Clear() {
    for (const auto& each : buttons) {
        each->Owner().SetActive(false); // its own press may be under way
        each->Owner().Destroy();
    }
    buttons.clear();
}

std::vector<Piece> AllChips() {
    std::vector<Piece> chips;
    // None is a value of the enum but no colour of a chip.
    for (ItemColor color : engine::EnumValues<ItemColor>())
        if (color != ItemColor::None) chips.push_back({GameItem::ColorChip, color});
    return chips;
}

} // namespace game

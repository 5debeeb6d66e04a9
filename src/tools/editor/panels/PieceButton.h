#pragma once

#include "engine/scenes/Templates.h"
#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "engine/ui/pointer/PointerHandlers.h"
#include "tools/editor/LevelEditor.h"

namespace game {

// A piece to press, wherever the editor shows one: in the palette, among the goals, in a generator's list.
class PieceButton : public engine::Component, public engine::PointerDownHandler {
public:
    engine::Signal<int> pressed; // with this button of the mouse: 0 left, 1 right

    const Piece& Shown() const { return piece; }
    void Show(const Piece& shown);
    void SetChosen(bool on) { ring->SetActive(on); }
    // Struck out: the level does without it.
    void SetOff(bool on);
    void SetText(const std::string& text) { label->text = text; }
    void SetDot(bool on) { dot->SetActive(on); } // it has settings of its own

    void OnPointerDown(const engine::PointerEvent& event) override;

    template <class V> static void Fields(V& v) {
        v("icon", &PieceButton::icon);
        v("ring", &PieceButton::ring);
        v("off", &PieceButton::off);
        v("dot", &PieceButton::dot);
        v("label", &PieceButton::label);
    }

private:
    Piece piece;
    engine::Ref<engine::Image> icon;
    engine::Ref<engine::Object> ring;
    engine::Ref<engine::Object> off;
    engine::Ref<engine::Object> dot;
    engine::Ref<engine::Text> label;
};

// Many of them, in the order in which they were added.
class PieceList : public engine::Component {
public:
    engine::Signal<PieceButton&, int> pressed;

    PieceButton& Add(const Piece& piece);
    void Fill(const std::vector<Piece>& pieces);
    const std::vector<engine::Ref<PieceButton>>& Buttons() const { return buttons; }
    void Choose(const Piece& piece);
    void Clear();

    template <class V> static void Fields(V& v) { v("button", &PieceList::button); }

private:
    engine::Template button{"editor/Piece"};
    std::vector<engine::Ref<PieceButton>> buttons;
};

// The six chips, in the order of their colours.
std::vector<Piece> AllChips();

} // namespace game

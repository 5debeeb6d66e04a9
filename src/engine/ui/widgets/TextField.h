#pragma once

#include "engine/input/InputEvent.h"
#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "engine/ui/widgets/Control.h"
#include "engine/ui/widgets/LineEditor.h"

namespace engine {

// One line that the player types. A click into it begins, Enter or a click elsewhere ends; Escape takes back what was
// typed since.
class TextField : public Control, public DragHandler {
public:
    TextField() { squeeze = 1; }

    Ref<engine::Text> label;       // shows the text; by default the object "Text" below
    Ref<engine::Text> placeholder; // seen while it is empty; by default the object "Placeholder" below

    Signal<const std::string&> changed; // with every key, and when set from code to something else
    Signal<const std::string&> ended;   // the player is done with it

    const std::string& Text() const { return editor.Text(); }
    void SetText(const std::string& to);
    void SetDecimal(bool on) { editor.decimal = decimal = on; }

    void BeginEdit();
    void EndEdit();
    bool IsEdited() const { return edited; }

    void Awake();
    void Update();
    void OnDisable();
    void OnPointerDown(const PointerEvent& event) override;
    void OnDrag(const PointerEvent& event) override;

    template <class V> static void Fields(V& v) {
        Control::Fields(v);
        v("text", &TextField::startText);
        v("decimal", &TextField::decimal);
        v("longest", &TextField::longest);
        v("label", &TextField::label);
        v("placeholder", &TextField::placeholder);
    }

private:
    void Read(const InputEvent& event);
    void Cut(bool keeps);
    void Show();
    void ShowCaret();
    size_t PlaceAt(Vec2 worldPoint) const;
    // From the left edge of the label to this place in the text.
    float OffsetOf(size_t place) const;
    static void AddWindow(Object& text);
    Image& AddMark(const char* name, float alpha);
    void TellChange();

    std::string startText;
    bool decimal = false;
    int longest = 0;

    LineEditor editor;
    bool edited = false;
    std::string before; // the text when the edit began
    std::string told;   // what the listeners know
    Ref<Image> caret;
    Ref<Image> selection;
    float blink = 0;
    float shift = 0; // of the label, when the text is longer than it
};

} // namespace engine

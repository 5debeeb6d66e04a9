/*
 * Lets the player edit one line of text and keeps the label, caret and selection in step with it.
 * The editor holds the text and both marks' places; the label only gets a copy in Show, so each
 * change to the editor has to be followed by Show. A press starts an edit and takes the keys from
 * Input, Update feeds the typed events to Read, and EndEdit gives the keys back. Listeners hear of
 * a change through TellChange, which compares the text with the one they were last told.
 */
#include "engine/ui/widgets/TextField.h"

#include "engine/Platform.h"
#include "engine/graphics/ClipArea.h"
#include "engine/input/Input.h"

namespace engine {

static const Register<TextField> known;

void TextField::Awake() {
    auto find = [this](const char* name) {
        Object* found = Owner().FindBelow(name);
        return found ? found->Get<engine::Text>() : nullptr;
    };
    if (!label) label = find("Text");
    if (!placeholder) placeholder = find("Placeholder");
    if (label) {
        label->rich = label->wrap = false;
        AddWindow(label->Owner());
        selection = AddMark("Selection", 0.35f);
        caret = AddMark("Caret", 1);
    }
    editor.decimal = decimal;
    // A negative limit would turn into a huge size_t, so it becomes 0 first.
    editor.longest = static_cast<size_t>(std::max(longest, 0));
    // A text set before Awake is kept. The start text also goes into told, so listeners aren't
    // told of it as a change.
    if (editor.Text().empty()) editor.SetText(told = startText);
    Show();
}

// A long text moves along behind the place that it has in the field.
void TextField::AddWindow(Object& text) {
    Object& around = *text.Parent();
    if (around.Get<ClipArea>()) return;
    // The window takes over the anchors and sibling index of the text before the text is stretched
    // to fill it, so the layout looks as it did.
    Object& window = around.AddChild("Window");
    window.SetAnchors(text.GetAnchors());
    window.SetSiblingIndex(text.SiblingIndex());
    window.Add<ClipArea>();
    text.SetParent(&window, KeepPlace::Local);
    text.SetAnchors({.min = {0, 0}, .max = {1, 1}});
}

// A copy of a field in use has them already.
Image& TextField::AddMark(const char* name, float alpha) {
    Object* known = label->Owner().Find(name);
    auto& image = (known ? *known : label->Owner().AddChild(name)).GetOrAdd<Image>();
    image.color = label->color.WithAlpha(alpha);
    image.raycastTarget = false;
    return image;
}

// During an edit this leaves before alone, so Escape still goes back to the text from the start of
// the edit.
void TextField::SetText(const std::string& to) {
    editor.SetText(to);
    Show();
    TellChange();
}

void TextField::TellChange() {
    if (told == Text()) return;
    // Stored before the signal, so a listener that sets the same text again ends here instead of
    // looping.
    told = Text();
    changed(told);
}

// --- begin and end

void TextField::BeginEdit() {
    if (edited) return;
    edited = true;
    before = Text();
    // With everything selected, a second press is needed to place the caret; see OnPointerDown.
    editor.SelectAll();
    GetWorld().Get<Input>().ReadKeys(*this);
    Show();
}

void TextField::EndEdit() {
    if (!edited) return;
    // Cleared first, because listeners may call back into EndEdit, which then returns at once.
    // They hear changed before ended.
    edited = false;
    TellChange();
    GetWorld().Get<Input>().StopReadingKeys(*this);
    Show();
    ended(Text());
}

// A field that is switched off in the middle of an edit still gives the keys back and tells ended.
void TextField::OnDisable() {
    EndEdit();
    Control::OnDisable();
}

void TextField::OnPointerDown(const PointerEvent& event) {
    Control::OnPointerDown(event);
    if (!IsPressed()) return;
    if (!edited) return BeginEdit();
    editor.MoveTo(PlaceAt(event.position));
    Show();
}

void TextField::OnDrag(const PointerEvent& event) {
    if (!edited || event.button != 0) return;
    editor.MoveTo(PlaceAt(event.position), true);
    Show();
}

void TextField::Update() {
    if (!edited) return;
    auto& input = GetWorld().Get<Input>();
    bool pressedElsewhere = input.Primary().Button().pressed && !IsPressed();
    if (pressedElsewhere || !input.IsReadBy(*this) || !IsUsable()) return EndEdit();

    auto typed = input.Typed();
    // Enter, Tab or Escape can end the edit in the middle of the batch; the events after it are
    // dropped.
    for (const InputEvent& event : typed)
        if (edited) Read(event);
    TellChange();
    blink += GetWorld().clock.delta;
    if (!typed.empty()) Show();
    ShowCaret();
}

// --- keys

void TextField::Read(const InputEvent& event) {
    if (event.kind == InputEvent::Kind::Text) return editor.Insert(event.text);
    using Way = LineEditor::Way;
    struct Stroke {
        Key key;
        Way way;
        bool erases = false;
    };
    static const Stroke strokes[] = {{Key::Left, Way::Left},
                                     {Key::Right, Way::Right},
                                     {Key::Home, Way::Start},
                                     {Key::Up, Way::Start},
                                     {Key::End, Way::End},
                                     {Key::Down, Way::End},
                                     {Key::Backspace, Way::Left, true},
                                     {Key::Delete, Way::Right, true}};
    auto [control, shift, alt] = event.modifiers;
    for (const Stroke& stroke : strokes) {
        if (stroke.key != event.key) continue;
        return stroke.erases ? editor.Erase(stroke.way, control) : editor.Move(stroke.way, shift, control);
    }
    // The old text goes in before EndEdit, which then tells it. If "ab" had become "abc", Escape
    // sends changed("ab") and then ended("ab").
    if (event.key == Key::Escape) editor.SetText(before);
    if (event.key == Key::Escape || event.key == Key::Enter || event.key == Key::Tab) return EndEdit();
    if (!control) return;
    if (event.key == 'a') editor.SelectAll();
    if (event.key == 'c' || event.key == 'x') Cut(event.key == 'c');
    if (event.key == 'v') editor.Insert(GetWorld().Get<Platform>().device->Clipboard());
}

void TextField::Cut(bool keeps) {
    // Without a selection the clipboard keeps what it has.
    if (editor.Selected().empty()) return;
    GetWorld().Get<Platform>().device->SetClipboard(std::string(editor.Selected()));
    if (!keeps) editor.Erase(LineEditor::Way::Left);
}

// --- looks

void TextField::Show() {
    blink = 0;
    if (placeholder) placeholder->visible = Text().empty();
    if (!label) return;
    label->text = Text();
    ShowCaret();
}

float TextField::OffsetOf(size_t place) const {
    static constexpr float shares[] = {0, 0.5f, 1}; // of the free room that lie before the text
    // Negative when the text is wider than the label. With a label of 200 and a text of 120, 80
    // are free, and a centred text starts at 40.
    float free = label->Owner().Size().x - label->WidthOf(Text());
    return free * shares[static_cast<int>(label->alignX)] + label->WidthOf(std::string_view(Text()).substr(0, place));
}

void TextField::ShowCaret() {
    if (!label) return;
    Object& box = label->Owner();
    float place = OffsetOf(editor.Caret());
    float from = OffsetOf(editor.SelectionStart()), to = OffsetOf(editor.SelectionEnd());
    // Visible for the first 0.6 of each blink cycle. Show sets blink to 0, so the caret is seen
    // right after a key or a press.
    caret->visible = edited && std::fmod(blink, 1.f) < 0.6f;
    selection->visible = edited && to > from;

    float height = label->size * 1.1f;
    caret->Owner().SetAnchors({.min = {0, 0.5f}, .max = {0, 0.5f}, .position = {place, 0}, .size = {2.5f, height}});
    selection->Owner().SetAnchors(
        {.min = {0, 0.5f}, .max = {0, 0.5f}, .pivot = {0, 0.5f}, .position = {from, 0}, .size = {to - from, height}});

    // A long text moves so that the caret stays in sight.
    float moved = edited ? std::clamp(shift, -place, std::max(-place, box.Size().x - place)) : 0;
    // Only the difference is added, so the position that the label had by itself is kept.
    if (moved != shift) box.SetAnchoredPosition(box.AnchoredPosition() + Vec2{moved - shift, 0});
    shift = moved;
}

size_t TextField::PlaceAt(Vec2 worldPoint) const {
    if (!label) return Text().size();
    Object& box = label->Owner();
    float wanted = box.ToLocal(worldPoint).x - box.LocalRect().min.x;
    size_t best = 0;
    // Measures each place with OffsetOf, so clicks and the drawn caret agree. Exactly between two
    // places the earlier one wins.
    for (size_t place = 0; place <= Text().size(); ++place)
        if (std::abs(OffsetOf(place) - wanted) < std::abs(OffsetOf(best) - wanted)) best = place;
    return best;
}

} // namespace engine

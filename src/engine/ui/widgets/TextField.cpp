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
    Owner().GetOrAdd<ClipArea>(); // a long text moves along behind the field
    if (label) {
        label->rich = label->wrap = false;
        selection = AddMark("Selection", 0.35f);
        caret = AddMark("Caret", 1);
    }
    editor.decimal = decimal;
    editor.longest = static_cast<size_t>(std::max(longest, 0));
    if (editor.Text().empty()) editor.SetText(told = startText);
    Show();
}

Image& TextField::AddMark(const char* name, float alpha) {
    auto& image = label->Owner().AddChild(name).Add<Image>();
    image.color = label->color.WithAlpha(alpha);
    image.raycastTarget = false;
    return image;
}

void TextField::SetText(const std::string& to) {
    editor.SetText(to);
    Show();
    TellChange();
}

void TextField::TellChange() {
    if (told == Text()) return;
    told = Text();
    changed(told);
}

// --- begin and end

void TextField::BeginEdit() {
    if (edited) return;
    edited = true;
    before = Text();
    editor.SelectAll();
    GetWorld().Get<Input>().ReadKeys(*this);
    Show();
}

void TextField::EndEdit() {
    if (!edited) return;
    edited = false;
    TellChange();
    GetWorld().Get<Input>().StopReadingKeys(*this);
    Show();
    ended(Text());
}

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
    auto [control, shift, alt] = event.modifiers;
    Key key = event.key;
    if (key == Key::Left) editor.Move(Way::Left, shift, control);
    else if (key == Key::Right) editor.Move(Way::Right, shift, control);
    else if (key == Key::Home || key == Key::Up) editor.Move(Way::Start, shift);
    else if (key == Key::End || key == Key::Down) editor.Move(Way::End, shift);
    else if (key == Key::Backspace) editor.Erase(Way::Left, control);
    else if (key == Key::Delete) editor.Erase(Way::Right, control);
    else if (key == Key::Enter || key == Key::Tab) EndEdit();
    else if (key == Key::Escape) editor.SetText(before), EndEdit();
    else if (control && key == 'a') editor.SelectAll();
    else if (control && key == 'c') Cut(true);
    else if (control && key == 'x') Cut(false);
    else if (control && key == 'v') editor.Insert(GetWorld().Get<Platform>().device->Clipboard());
}

void TextField::Cut(bool keeps) {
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
    float free = label->Owner().Size().x - label->WidthOf(Text());
    return free * shares[static_cast<int>(label->alignX)] + label->WidthOf(std::string_view(Text()).substr(0, place));
}

void TextField::ShowCaret() {
    if (!label) return;
    Object& box = label->Owner();
    float place = OffsetOf(editor.Caret());
    float from = OffsetOf(editor.SelectionStart()), to = OffsetOf(editor.SelectionEnd());
    caret->visible = edited && std::fmod(blink, 1.f) < 0.6f;
    selection->visible = edited && to > from;

    float height = label->size * 1.1f;
    caret->Owner().SetAnchors({.min = {0, 0.5f}, .max = {0, 0.5f}, .position = {place, 0}, .size = {2.5f, height}});
    selection->Owner().SetAnchors(
        {.min = {0, 0.5f}, .max = {0, 0.5f}, .pivot = {0, 0.5f}, .position = {from, 0}, .size = {to - from, height}});

    // A long text moves so that the caret stays in sight.
    float moved = edited ? std::clamp(shift, -place, std::max(-place, box.Size().x - place)) : 0;
    if (moved != shift) box.SetAnchoredPosition(box.AnchoredPosition() + Vec2{moved - shift, 0});
    shift = moved;
}

size_t TextField::PlaceAt(Vec2 worldPoint) const {
    if (!label) return Text().size();
    Object& box = label->Owner();
    float wanted = box.ToLocal(worldPoint).x - box.LocalRect().min.x;
    size_t best = 0;
    for (size_t place = 0; place <= Text().size(); ++place)
        if (std::abs(OffsetOf(place) - wanted) < std::abs(OffsetOf(best) - wanted)) best = place;
    return best;
}

} // namespace engine

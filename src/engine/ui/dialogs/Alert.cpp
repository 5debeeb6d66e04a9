/*
 * Shows a question made from a template and passes the chosen button's number to a callback. Show
 * fills the copy and lets it read the keys; taps, Enter and Escape all end in Press, which takes
 * the callback out of `answer`, so it is called once at most.
 */
#include "engine/ui/dialogs/Alert.h"

#include "engine/graphics/SpriteCatalogue.h"
#include "engine/input/Input.h"
#include "engine/scenes/Cloner.h"
#include "engine/scenes/Templates.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Image.h"

namespace engine {

static const Register<Alert> known;

Alert* Alert::Show(World& world, const AlertText& text, Answer answer) {
    Object* made = world.Get<Templates>().Make("engine/Alert");
    auto* alert = made ? made->Get<Alert>() : nullptr;
    if (!alert) return nullptr;
    world.Persist(*made); // a change of scene doesn't answer it
    alert->answer = std::move(answer);
    alert->cancelable = text.cancelable;
    alert->Fill(text);
    world.Get<Input>().ReadKeys(*alert);
    return alert;
}

void Alert::Fill(const AlertText& text) {
    title->text = text.title;
    title->Owner().SetActive(!text.title.empty());
    message->text = text.message;
    message->Owner().SetActive(!text.message.empty());
    buttons = static_cast<int>(text.buttons.size());
    for (int i = 0; i < buttons; ++i) {
        bool isMain = i == buttons - 1;
        // The template's own button becomes the main one. It comes last in the loop, so the copies
        // are taken before its text and click are set.
        AddButton(isMain ? *button : Cloner::Copy(*button, button->Parent()), text.buttons[i], i, isMain);
    }
    // The copies were added after it, and the main button belongs at the end.
    button->SetLastSibling();

    Animate(0.2f, [this](float t) {
        panel->SetLocalScale(Lerp(0.8f, 1, t));
        // The curve overshoots to 1.15, so the alpha is clamped; it is full once the value reaches
        // 0.5.
        Get<CanvasGroup>()->alpha = Clamp01(t * 2);
    }).By(Curve("0:0 0.6:1.15 1:1"));
}

void Alert::AddButton(Object& made, const std::string& text, int number, bool isMain) {
    auto& label = *made.GetBelow<Text>();
    label.text = text;
    if (!isMain) {
        label.style = "outline";
        made.Get<Image>()->sprite = Sprites().Find("ui/button_purple");
    }
    made.Get<Button>()->clicked.Connect(*this, [this, number] { Press(number); });
}

void Alert::Press(int number) {
    if (!answer) return; // a second finger on another button
    GetWorld().Get<Input>().StopReadingKeys(*this);
    // Moved into a local first, so the call below doesn't depend on the destroyed object.
    auto call = std::exchange(answer, nullptr);
    Owner().Destroy();
    call(number);
}

void Alert::Cancel() {
    if (cancelable) Press(Canceled);
}

void Alert::Update() {
    auto& input = GetWorld().Get<Input>();
    if (!input.IsReadBy(*this)) return;
    for (const InputEvent& event : input.Typed()) {
        if (event.key == Key::Escape) return Cancel();
        // Without buttons, `buttons - 1` would be -1, which is Canceled, even where cancelling
        // isn't allowed.
        if (event.key == Key::Enter && buttons > 0) return Press(buttons - 1);
    }
}

} // namespace engine

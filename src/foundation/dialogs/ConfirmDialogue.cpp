/*
 * Runs one question from its making to its end. The manager makes an object from a template and
 * fills it through `Init`; `Start` then shows it and connects the buttons. Yes and no go through
 * `Answer`, while cancel and Escape go straight to `Hide`. The flag `answered` is shared by all
 * these ways and shuts out late presses.
 */
#include "foundation/dialogs/ConfirmDialogue.h"

#include "engine/input/Input.h"
#include "engine/ui/CanvasGroup.h"
#include "foundation/localization/LocalizationService.h"
#include "foundation/screens/Screens.h"

namespace game {

static const engine::Register<ConfirmDialogue, ConfirmDialogueManager> known;

// Exactly one of the two is active: an empty key shows the image, any other key the text.
static void ShowTextOrImage(std::string_view key, engine::Text& text, engine::Object& image) {
    Say(text, key);
    text.Owner().SetActive(!key.empty());
    image.SetActive(key.empty());
}

void ConfirmDialogue::Init(std::string_view messageKey, std::string_view confirmTextKey,
                           std::string_view declineTextKey, Action confirm, Action decline, bool showCancel) {
    Say(*messageText, messageKey);
    ShowTextOrImage(confirmTextKey, *confirmText, *confirmImage);
    ShowTextOrImage(declineTextKey, *declineText, *declineImage);
    onConfirm = std::move(confirm);
    onDecline = std::move(decline);
    cancelButton->Owner().SetActive(showCancel);
    bgHandler->interactable = showCancel;
}

static void SetShown(const ConfirmDialogue& dialogue, bool on) {
    if (auto* animator = dialogue.Get<engine::Animator>()) animator->SetBool("Show", on);
}

void ConfirmDialogue::Start() {
    SetShown(*this, true);
    confirmButton->clicked.Connect(*this, [this] { OnConfirmButtonAction(); });
    declineButton->clicked.Connect(*this, [this] { OnDeclineButtonAction(); });
    cancelButton->clicked.Connect(*this, [this] { Hide(); });
}

void ConfirmDialogue::Update() {
    // `Hide` sets `answered` too, so Escape cannot start a second fade.
    bool cancelable = cancelButton->Owner().IsActive() && !answered;
    if (cancelable && GetWorld().Get<engine::Input>().HotKeyPressed(engine::Key::Escape)) Hide();
}

void ConfirmDialogue::Answer(const Action& action) {
    if (answered) return; // it can still be pressed while it goes
    // Set before the action runs, so an action that leads back here cannot answer twice.
    answered = true;
    if (action) action();
    Hide();
}

void ConfirmDialogue::Hide() {
    constexpr float FadeTime = 0.2f;
    // Needed for cancel and Escape, which do not pass through `Answer`: a yes or no pressed during
    // the fade is then ignored.
    answered = true;
    SetShown(*this, false);
    // The object outlives the fade, so it must stop catching clicks meant for what lies below it.
    After(FadeTime, [this] { Get<engine::CanvasGroup>()->blocksRaycasts = false; });
    Owner().Destroy(1);
}

ConfirmDialogue* ConfirmDialogueManager::ShowConfirmDialogue(std::string_view messageKey, std::string_view confirmKey,
                                                             std::string_view declineKey, Action onConfirm,
                                                             Action onDecline, bool showCancel) {
    engine::Object* made = dialogue.Make(GetWorld(), &Screens::Instance().Owner());
    // Stays null if nothing was made or the made object has no `ConfirmDialogue`; the caller then
    // gets null and neither action runs.
    auto* question = made ? made->Get<ConfirmDialogue>() : nullptr;
    if (question)
        question->Init(messageKey, confirmKey, declineKey, std::move(onConfirm), std::move(onDecline), showCancel);
    return question;
}

} // namespace game

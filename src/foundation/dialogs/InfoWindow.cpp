/*
 * Fills a single message box and shows or hides it through `SetVisible`, which keeps the content
 * and the canvas group in step. Whether an action was given decides if the corner button is
 * offered.
 */
#include "foundation/dialogs/InfoWindow.h"

#include "engine/platform/Log.h"
#include "foundation/localization/LocalizationService.h"

namespace game {

static const engine::Register<InfoWindow> known;

// The text is already localised, so only the font is taken from the service.
static void SetText(engine::Text& label, const std::string& text) {
    label.text = text;
    LocalizationService::Instance().SetFont(label);
}

void InfoWindow::Start() {
    okButton->clicked.Connect(*this, [this] { OkClick(); });
    closeButton->clicked.Connect(*this, [this] { OnClose(); });
}

void InfoWindow::Show(const std::string& header, const std::string& message, const std::string& buttonText,
                      Action action) {
    if (!content) return engine::Log(header, ": ", message); // a world without an interface
    okAction = std::move(action);
    closeButton->Owner().SetActive(!okAction);
    SetText(*headerText, header);
    SetText(*messageText, message);
    SetText(*okButton->Owner().GetBelow<engine::Text>(true), buttonText.empty() ? "OK" : buttonText);
    SetVisible(true);
}

void InfoWindow::Hide() { SetVisible(false); }

void InfoWindow::SetVisible(bool on) {
    content->SetActive(on);
    auto& group = Owner().GetOrAdd<engine::CanvasGroup>();
    group.alpha = on ? 1 : 0;
    group.interactable = group.blocksRaycasts = on;
}

void InfoWindow::OkClick() {
    Hide();
    // Hiding comes first, or it would close the message the action has just shown. The copy keeps
    // the running function alive while such a `Show` replaces `okAction`.
    if (auto action = okAction) action(); // which may show the next message
}

} // namespace game

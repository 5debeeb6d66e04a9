/*
 * Opens with the last entry read from the preferences. OK stores the new text, hands it to the
 * caller's callback and closes the window. `Show` must come first, as it sets that callback.
 */
#include "foundation/dialogs/EnterIdWindow.h"

#include "engine/Platform.h"

namespace game {

static const engine::Register<EnterIdWindow> known;

static constexpr const char* LastIdKey = "LastEnteredId";

static engine::Preferences& Preferences(const EnterIdWindow& window) {
    return *window.GetWorld().Get<engine::Platform>().preferences;
}

std::string EnterIdWindow::LastId() const { return Preferences(*this).GetText(LastIdKey); }

void EnterIdWindow::SetLastId(const std::string& id) {
    Preferences(*this).SetText(LastIdKey, id);
    Preferences(*this).Save();
}

void EnterIdWindow::Start() {
    okButton->clicked.Connect(*this, [this] { OkClick(); });
}

void EnterIdWindow::Show(IdEntered idEnteredAction) {
    Owner().SetActive(true);
    // Replaces a callback that has not run yet.
    idEntered = std::move(idEnteredAction);
    inputField->SetText(LastId());
    inputField->BeginEdit();
}

void EnterIdWindow::OkClick() {
    std::string id = inputField->Text();
    SetLastId(id);
    // Emptied before the call, so each `Show` leads to one call at most.
    if (auto action = std::exchange(idEntered, {})) action(id);
    Owner().SetActive(false);
}

} // namespace game

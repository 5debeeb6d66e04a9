/*
 * Keeps the question about the terms open until the player accepts, stores the answer on the
 * device and then tells the launcher. The update button below opens a store page chosen by
 * platform.
 */
#include "server/startup/TermsAccept.h"

#include "engine/Platform.h"
#include "foundation/BuildConfiguration.h"
#include "server/startup/Launcher.h"

namespace game {

static const engine::Register<TermsAccept, LauncherUpdateButton> known;

static constexpr const char* AcceptedKey = "TermsWasAccept";

// Only the presence of the key counts, not its value.
bool TermsAccept::TermsWasAccept() { return engine::Memory().Has(AcceptedKey); }

void TermsAccept::ShowPopup() {
    if (!TermsWasAccept()) Ask(true);
}

void TermsAccept::Ask(bool asks) {
    window->SetActive(asks);
    if (traveller) traveller->SetActive(!asks);
}

void TermsAccept::ShowPage(const std::string& address) {
    Ask(false);
    GetWorld().Get<engine::Platform>().device->OpenAddress(address);
    // A second after the page is opened the question returns, unless the terms have been accepted
    // by then.
    Invoke<&TermsAccept::ShowPopup>(1);
}

void TermsAccept::AcceptAction() {
    Ask(false);
    // Stored before the launcher is told, so TermsWasAccept is already true when TermsAccepted
    // runs.
    engine::Memory().SetInt(AcceptedKey, 1);
    engine::Memory().Save();
    if (Launcher* launcher = Launcher::Instance()) launcher->TermsAccepted();
}

void LauncherUpdateButton::OnClick() {
    PlatformMode platform = BuildConfiguration::Instance().platformMode;
    // Every platform but AMAZON_ANDROID gets the googlePage address.
    const auto& page = platform == PlatformMode::AMAZON_ANDROID ? amazonPage : googlePage;
    GetWorld().Get<engine::Platform>().device->OpenAddress(page);
}

} // namespace game

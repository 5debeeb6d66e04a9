#pragma once

#include "engine/Object.h"
#include "foundation/buttons/ButtonComponent.h"

namespace game {

// Asks a new player once to agree to the terms. Whoever looks at a page is asked again afterwards.
class TermsAccept : public engine::Component {
public:
    static bool TermsWasAccept();

    void ShowPopup();
    void TermAndServicesAction() { ShowPage(termsPage); }
    void PrivacyPolicyAction() { ShowPage(privacyPage); }
    void AcceptAction();

    void Start() { ShowPopup(); }

    template <class V> static void Fields(V& v) {
        v("window", &TermsAccept::window);
        v("traveller", &TermsAccept::traveller);
        v("termsPage", &TermsAccept::termsPage);
        v("privacyPage", &TermsAccept::privacyPage);
    }
    template <class V> static void Operations(V& v) {
        v("TermAndServicesAction", &TermsAccept::TermAndServicesAction);
        v("PrivacyPolicyAction", &TermsAccept::PrivacyPolicyAction);
        v("AcceptAction", &TermsAccept::AcceptAction);
    }

private:
    void Ask(bool asks);
    void ShowPage(const std::string& address);

    engine::Ref<engine::Object> window;
    engine::Ref<engine::Object> traveller; // comes over to ask, so it isn't where it was
    std::string termsPage;
    std::string privacyPage;
};

// Leads to the game's page in the store that has a newer version.
class LauncherUpdateButton : public ButtonComponent {
public:
    void OnClick() override;

    template <class V> static void Fields(V& v) {
        v("googlePage", &LauncherUpdateButton::googlePage);
        v("amazonPage", &LauncherUpdateButton::amazonPage);
    }

private:
    std::string googlePage;
    std::string amazonPage;
};

} // namespace game

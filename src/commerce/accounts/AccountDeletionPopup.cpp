/*
 * Asks the server to delete the account once the typed word has unlocked the button.
 * `interactable` guards the request: DeletePlayer clears it, and while it is false neither a
 * second press nor Close does anything. Success leads to the sign-out, which is given
 * ForgetPlayer; a failure sets the flag again and shows the error.
 */
#include "commerce/accounts/AccountDeletionPopup.h"

#include "commerce/accounts/UserSignInManager.h"
#include "engine/Platform.h"
#include "foundation/format/StringExtend.h"
#include "foundation/localization/LocalizationService.h"
#include "foundation/screens/Screens.h"
#include "playerdata/apicore/api/APIPaths.h"
#include "playerdata/requests/Ask.h"
#include "server/client/NetworkHelper.h"

namespace game {

static const engine::Register<AccountDeletionPopup> known;

void AccountDeletionPopup::Awake() {
    ScreenBase::Awake();
    inputField->ended.Connect(*this, [this](const std::string& text) {
        // Both sides are lowered, so "DELETE" matches "Delete".
        SetDeleteActive(StringExtend::ToLower(text) == StringExtend::ToLower(deleteText));
    });
}

void AccountDeletionPopup::Show() {
    ScreenBase::Show();
    Localize();
    inputField->SetText("");
    SetDeleteActive(false);
    interactable = true;
}

void AccountDeletionPopup::Localize() {
    // The member function hides the free one of the same name, hence `game::`. The word is fetched
    // first because the hint quotes it.
    deleteText = game::Localize("Delete");
    Say(*placeholderText, "DeleteAccountInputHint", deleteText);
}

void AccountDeletionPopup::SetDeleteActive(bool on) {
    deleteButtonCanvasGroup->interactable = on;
    deleteButtonCanvasGroup->alpha = on ? 1 : 0.5f;
}

static void ForgetPlayer() {
    NetworkHelper::Instance().ForgetPlayer();
    engine::World::Current().Get<engine::Platform>().quitAsked();
}

void AccountDeletionPopup::DeletePlayer() {
    if (!interactable) return;
    interactable = false;
    // The account is gone, whatever becomes of this popup.
    auto leave = [](const APIMessage&) { UserSignInManager::Instance().SignOut(ForgetPlayer); };
    // The popup may be gone when the reply comes, so the reference is tested; the failure is shown
    // either way.
    auto stay = [self = engine::Ref(*this)](const APIReply& reply) {
        if (self) self->interactable = true;
        ShowFailure(reply);
    };
    Ask<APIMessage>({APIPaths::DELETE_PLAYER_ACCOUNT}, leave, stay);
}

void AccountDeletionPopup::Close() {
    if (interactable) Screens::Instance().ClosePopup();
}

} // namespace game

#pragma once

#include "engine/ui/CanvasGroup.h"
#include "engine/ui/widgets/TextField.h"
#include "foundation/localization/ILocalizer.h"
#include "foundation/screens/ScreenBase.h"

namespace game {

// Ends the player's account for good. Nobody does that by mistake: first the word for it has to be typed. Afterwards
// this device remembers nothing, and the game ends.
class AccountDeletionPopup : public ScreenBase, public ILocalizer {
public:
    void Show() override;
    void Localize() override;
    void DeletePlayer();
    // Not while the server is working on it.
    void Close();

    void Awake();

    template <class V> static void Fields(V& v) {
        ScreenBase::Fields(v);
        v("inputField", &AccountDeletionPopup::inputField);
        v("placeholderText", &AccountDeletionPopup::placeholderText);
        v("deleteButtonCanvasGroup", &AccountDeletionPopup::deleteButtonCanvasGroup);
    }
    template <class V> static void Operations(V& v) {
        v("DeletePlayer", &AccountDeletionPopup::DeletePlayer);
        v("Close", &AccountDeletionPopup::Close);
    }

private:
    void SetDeleteActive(bool on);

    engine::Ref<engine::TextField> inputField;
    engine::Ref<engine::Text> placeholderText;
    engine::Ref<engine::CanvasGroup> deleteButtonCanvasGroup;
    std::string deleteText; // the word to type
    bool interactable = true;
};

} // namespace game

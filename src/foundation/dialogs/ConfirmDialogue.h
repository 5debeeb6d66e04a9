/*
 * Declares a dialogue that lives for a single question and a manager that makes a new one for each
 * call. The caller gives text keys and two actions, and learns the result only through the action
 * that runs or through `IsAnswered`. The short overloads pass empty keys, so both buttons show
 * pictures. The dialogue destroys itself after hiding, so a returned pointer must not be kept
 * beyond that.
 */
#pragma once

#include "engine/animation/Animator.h"
#include "engine/scenes/Templates.h"
#include "engine/text/Text.h"
#include "engine/ui/widgets/Button.h"
#include "foundation/base/Singleton.h"
#include "foundation/widgets/MouseDownHandler.h"

namespace game {

// One question to the player, answered by yes or no. It goes after the first answer.
class ConfirmDialogue : public engine::Component {
public:
    using Action = std::function<void()>;

    // A button without a text shows its picture. With `showCancel` the question can also be left unanswered.
    void Init(std::string_view messageKey, std::string_view confirmTextKey, std::string_view declineTextKey,
              Action onConfirm, Action onDecline, bool showCancel);
    void Init(std::string_view messageKey, Action onConfirm, Action onDecline, bool showCancel) {
        Init(messageKey, "", "", std::move(onConfirm), std::move(onDecline), showCancel);
    }

    // Both buttons share `Answer`, so whichever is pressed first wins and the other does nothing.
    void OnConfirmButtonAction() { Answer(onConfirm); }
    void OnDeclineButtonAction() { Answer(onDecline); }
    // Closes without running either action, yet `IsAnswered` is true afterwards.
    void Hide();
    // It may still be fading.
    bool IsAnswered() const { return answered; }

    void Start();
    void Update();

    template <class V> static void Fields(V& v) {
        v("messageText", &ConfirmDialogue::messageText);
        v("confirmButton", &ConfirmDialogue::confirmButton);
        v("declineButton", &ConfirmDialogue::declineButton);
        v("cancelButton", &ConfirmDialogue::cancelButton);
        v("bgHandler", &ConfirmDialogue::bgHandler);
        v("confirmText", &ConfirmDialogue::confirmText);
        v("declineText", &ConfirmDialogue::declineText);
        v("confirmImage", &ConfirmDialogue::confirmImage);
        v("declineImage", &ConfirmDialogue::declineImage);
    }
    template <class V> static void Operations(V& v) { v("Hide", &ConfirmDialogue::Hide); }

private:
    // Runs the action at most once in the dialogue's life; an empty action just closes it.
    void Answer(const Action& action);

    engine::Ref<engine::Text> messageText;
    engine::Ref<engine::Button> confirmButton;
    engine::Ref<engine::Button> declineButton;
    // Active only with `showCancel`; `Update` also reads this state to decide whether Escape may
    // close the question.
    engine::Ref<engine::Button> cancelButton;
    // Made interactable by the same flag as the cancel button.
    engine::Ref<MouseDownHandler> bgHandler;
    engine::Ref<engine::Text> confirmText;
    engine::Ref<engine::Text> declineText;
    engine::Ref<engine::Object> confirmImage;
    engine::Ref<engine::Object> declineImage;
    // Held until the dialogue is destroyed, so anything captured by reference must still exist
    // when the player answers.
    Action onConfirm;
    Action onDecline;
    // Never reset, so a dialogue cannot be used for a second question.
    bool answered = false;
};

// Makes a dialogue for each question, above the screens.
class ConfirmDialogueManager : public Singleton<ConfirmDialogueManager> {
public:
    using Action = ConfirmDialogue::Action;

    // Does not look for a question that is already open, so two calls can leave two dialogues
    // standing at once. Returns null if the template yields no dialogue.
    ConfirmDialogue* ShowConfirmDialogue(std::string_view messageKey, std::string_view confirmKey,
                                         std::string_view declineKey, Action onConfirm, Action onDecline,
                                         bool showCancel);
    ConfirmDialogue* ShowConfirmDialogue(std::string_view messageKey, Action onConfirm, Action onDecline,
                                         bool showCancel) {
        return ShowConfirmDialogue(messageKey, "", "", std::move(onConfirm), std::move(onDecline), showCancel);
    }

    template <class V> static void Fields(V& v) { v("dialogue", &ConfirmDialogueManager::dialogue); }

private:
    engine::Template dialogue{"ui/ConfirmDialogue"};
};

} // namespace game

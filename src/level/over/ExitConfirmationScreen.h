#pragma once

#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "foundation/buttons/ButtonComponent.h"
#include "foundation/screens/ScreenArgument.h"

namespace game {

struct ExitConfirmationData {
    static constexpr ScreenType screen = ScreenType::ExitConfirmationScreen;
    bool fromLevel = true; // and not from the offer of more moves
};

// Asks whether the player really wants to leave the level, and shows exactly what would be gone: a life, the gifts for
// levels won in a row, what was collected for a live event.
class ExitConfirmationScreen : public ScreenWith<ExitConfirmationData> {
public:
    void Fill(const ExitConfirmationData& data) override;

    // Back to where the player came from.
    void Stay();
    void Leave();

    template <class V> static void Fields(V& v) {
        ScreenBase::Fields(v);
        v("title", &ExitConfirmationScreen::title);
        v("winStack", &ExitConfirmationScreen::winStack);
        v("winStackBonuses", &ExitConfirmationScreen::winStackBonuses);
        v("winStackText", &ExitConfirmationScreen::winStackText);
        v("eventEntity", &ExitConfirmationScreen::eventEntity);
        v("eventEntityIcon", &ExitConfirmationScreen::eventEntityIcon);
        v("eventEntityAmount", &ExitConfirmationScreen::eventEntityAmount);
        v("lostCommonContainer", &ExitConfirmationScreen::lostCommonContainer);
        v("cards", &ExitConfirmationScreen::cards);
        v("message", &ExitConfirmationScreen::message);
    }
    template <class V> static void Operations(V& v) {
        v("Stay", &ExitConfirmationScreen::Stay);
        v("Leave", &ExitConfirmationScreen::Leave);
    }

private:
    void Warn(bool losesStack);
    bool ShowWinStack();
    bool ShowEventEntities();
    void PopIn();

    engine::Ref<engine::Text> title;
    engine::Ref<engine::Object> winStack;
    std::vector<engine::Ref<engine::Object>> winStackBonuses; // each number of wins brings one more
    engine::Ref<engine::Text> winStackText;
    engine::Ref<engine::Object> eventEntity;
    engine::Ref<engine::Image> eventEntityIcon;
    engine::Ref<engine::Text> eventEntityAmount;
    engine::Ref<engine::Object> lostCommonContainer; // frames what is lost besides the life
    engine::Ref<engine::Object> cards;
    engine::Ref<engine::Text> message;

    bool fromLevel = true;
    bool leaving = false;
};

// "Leave" in the level's settings.
class TryExitToMetaButton : public ButtonComponent {
public:
    void OnClick() override;
};

} // namespace game

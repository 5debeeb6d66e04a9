#pragma once

#include "events/live/EventTimerText.h"
#include "foundation/screens/ScreenBase.h"
#include "playerdata/apicore/api/RewardReplies.h"

// What opens when a season begins and when it has ended.
namespace game {

// Says that a season begins or is over. The map opens it by itself.
class SeasonPassStartEndPopup : public ScreenBase {
public:
    using ScreenBase::Show;
    void Show() override;

    template <class V> static void Fields(V& v) {
        ScreenBase::Fields(v);
        v("timerText", &SeasonPassStartEndPopup::timerText);
        v("startLook", &SeasonPassStartEndPopup::startLook);
        v("endLook", &SeasonPassStartEndPopup::endLook);
    }

private:
    void SendActivationRequest();
    void SendCompleteRequest();

    engine::Ref<EventTimerText> timerText;
    std::vector<engine::Ref<engine::Object>> startLook;
    std::vector<engine::Ref<engine::Object>> endLook;
};

// Hands out everything that was earned in the last season and never taken. They are the player's as soon as the server
// has answered; the icons only show it.
class SeasonPassEndingScreen : public ScreenBase {
public:
    using ScreenBase::Show;
    void Show() override;

    void Update();

    template <class V> static void Fields(V& v) {
        ScreenBase::Fields(v);
        v("tapToContinueText", &SeasonPassEndingScreen::tapToContinueText);
        v("itemslayout", &SeasonPassEndingScreen::itemslayout);
    }

private:
    void TakeSeasonPassRewards();
    void ShowRewards(const std::vector<RewardData>& rewards);
    void CreatePlaceHolders(size_t rewardsAmount);
    void EnableInteractable();

    engine::Ref<engine::Object> tapToContinueText;
    engine::Ref<engine::Object> itemslayout;
    std::vector<engine::Ref<engine::Object>> icons;
    bool interactable = false;
};

} // namespace game

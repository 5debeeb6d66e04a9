#pragma once

#include "engine/text/Text.h"
#include "engine/ui/CanvasGroup.h"
#include "events/live/EventPopup.h"
#include "playerdata/apicore/RewardData.h"

namespace game {

// Events that end with a prize to take. By itself this is the popup of the contests in which places are given when the
// time is over; the leaderboard in it finds out the player's place.
class ChallengeEventPopup : public EventPopup {
public:
    int selfPlace = -1; // 1 is the first; -1 until it is known

    virtual void TakeReward();

    template <class V> static void Fields(V& v) {
        EventPopup::Fields(v);
        v("playButton", &ChallengeEventPopup::playButton);
        v("takeButton", &ChallengeEventPopup::takeButton);
        v("clock", &ChallengeEventPopup::clock);
        v("canvasGroup", &ChallengeEventPopup::canvasGroup);
        v("rewardInfo", &ChallengeEventPopup::rewardInfo);
        v("character", &ChallengeEventPopup::character);
    }
    template <class V> static void Operations(V& v) {
        EventPopup::Operations(v);
        v("TakeReward", &ChallengeEventPopup::TakeReward);
    }

protected:
    void Draw() override;
    virtual void UpdateButtons();
    // Where the chest starts its flight.
    virtual engine::Vec2 GetSelfChestPosition() const;

    engine::Ref<engine::Object> playButton;
    engine::Ref<engine::Object> takeButton;

private:
    std::string ChestOfPlace() const;
    void ShowTaken(const std::vector<RewardData>& rewards, const std::string& chestId, engine::Vec2 chestPosition);
    void TakeFailed();

    engine::Ref<engine::Object> clock;            // seen until there is something to take
    engine::Ref<engine::CanvasGroup> canvasGroup; // locked while a prize is being taken
    engine::Ref<engine::Object> rewardInfo;       // what the player has won
    engine::Ref<engine::Object> character;        // stands there until the event is over
};

// Takes the prize, or closes the event for a player without one.
class EventTakeRewardButton : public ButtonComponent {
public:
    void Init(int selfPlace);
    // While it can't be used it isn't seen either.
    void SetInteractable(bool on);
    void OnClick() override;

    template <class V> static void Fields(V& v) {
        v("buttonText", &EventTakeRewardButton::buttonText);
        v("takeLocalizationKey", &EventTakeRewardButton::takeLocalizationKey);
        v("continueLocalizationKey", &EventTakeRewardButton::continueLocalizationKey);
        v("task", &EventTakeRewardButton::task);
        v("praise", &EventTakeRewardButton::praise);
    }

private:
    void Praise(bool on);

    engine::Ref<engine::Text> buttonText;
    std::string takeLocalizationKey = "TakeButtonLabel";
    std::string continueLocalizationKey = "Continue";
    engine::Ref<engine::Object> task;   // what there was to do ...
    engine::Ref<engine::Object> praise; // ... and what takes its place for who has won something
};

} // namespace game

#pragma once

#include "engine/animation/Animator.h"
#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "engine/ui/layout/GridLayout.h"
#include "level/popups/StartBonusesUpdateListener.h"
#include "playerdata/UserDataUpdateListener.h"
#include "playerdata/apicore/files/MoneyEventsData.h"

namespace game {

class MoneyEventPopup;

// One pack of a treasure chain: what is in it, and a button that takes it for nothing or for its price.
class MoneyEventItemUI : public UserDataUpdateListener {
public:
    void Init(int dataIndex, bool firstItem);
    int DataIndex() const { return dataIndex; }
    void TakeReward();
    // Also when the player has bought it.
    void UserDataUpdated(const UserData& userData) override;

    // --- its place
    void PutAt(engine::Object& point, float scale);
    void MoveTo(engine::Object& point, float time, engine::Ease ease);
    void FollowPlace();

    // --- it comes, opens and goes
    void Show();
    void AnimateUnlockWithDelay(float delay);
    void Hide();

    void OnDisable();

    template <class V> static void Fields(V& v) {
        v("rewardsContainer", &MoneyEventItemUI::rewardsContainer);
        v("buttonText", &MoneyEventItemUI::buttonText);
        v("lockImage", &MoneyEventItemUI::lockImage);
        v("checkmarkImage", &MoneyEventItemUI::checkmarkImage);
        v("button", &MoneyEventItemUI::button);
        v("openButton", &MoneyEventItemUI::openButton);
        v("unlockAnimation", &MoneyEventItemUI::unlockAnimation);
        v("lockAnimator", &MoneyEventItemUI::lockAnimator);
        v("chestScale", &MoneyEventItemUI::chestScale);
        v("singleRewardScale", &MoneyEventItemUI::singleRewardScale);
        v("multiRewardScale", &MoneyEventItemUI::multiRewardScale);
        v("crowdScale", &MoneyEventItemUI::crowdScale);
        v("singlePadding", &MoneyEventItemUI::singlePadding);
        v("multiPadding", &MoneyEventItemUI::multiPadding);
    }
    template <class V> static void Operations(V& v) { v("TakeReward", &MoneyEventItemUI::TakeReward); }

private:
    MoneyEventPopup& Popup() const;
    const MoneyEventRewards& Step() const;
    void CreateRewards();
    void ShowPrice();
    void TakeRequest();
    void ItemTaken();
    void ShowCheckmark();
    void MoveItems();
    void AnimateUnlock();
    void SetInteractable();
    void SetOpen(bool open);

    engine::Ref<engine::GridLayout> rewardsContainer; // filled from below: the main reward stands on top
    engine::Ref<engine::Text> buttonText;
    engine::Ref<engine::Object> lockImage;
    engine::Ref<engine::Object> checkmarkImage;
    engine::Ref<engine::Object> button;
    engine::Ref<engine::Object> openButton; // its green face, seen when it is this pack's turn
    engine::Ref<StartBonusesUnlockAnimationController> unlockAnimation;
    engine::Ref<engine::Animator> lockAnimator;
    float chestScale = 1;
    float singleRewardScale = 1;
    float multiRewardScale = 1;
    float crowdScale = 1;    // where two lines are too few
    float singlePadding = 0; // below the rewards that are no chest
    float multiPadding = 0;

    int dataIndex = -1; // the step of the chain
    bool interactable = false;
    bool taken = false;
    engine::Ref<engine::Object> place;
    float itemScale = 1;
    engine::Ref<engine::Tween> movement;
};

// The colour of a pack goes with the place where it stands. It changes while the pack moves.
class TreasureColor : public engine::Component {
public:
    void SetColor(size_t point);
    void ChangeColor(size_t point);

    template <class V> static void Fields(V& v) {
        v("main", &TreasureColor::main);
        v("next", &TreasureColor::next);
        v("colors", &TreasureColor::colors);
    }

private:
    engine::Ref<engine::Image> main;
    engine::Ref<engine::Image> next; // fades in above it
    std::vector<engine::Sprite> colors;
};

} // namespace game

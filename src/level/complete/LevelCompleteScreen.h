#pragma once

#include "engine/scenes/Templates.h"
#include "foundation/screens/ScreenBase.h"
#include "items/flights/FlyController.h"
#include "level/complete/LevelCompleteScreenRewardItem.h"
#include "level/race/LevelRace.h"
#include "playerdata/apicore/api/LevelReplies.h"

namespace game {

// A card about a running live event, below what the level has brought. The folder of the events puts components of this
// kind into the screen's "EventCards".
class LevelCompleteCard {
public:
    virtual ~LevelCompleteCard() = default;
    virtual void Show() = 0;
};

// Celebrates a won level: the coins and what was collected for live events, and whether the player's score has won the
// cup. Meanwhile the server learns what the final blast has brought. "Continue" may be pressed after a second and cuts
// everything short; the coins fly to their counter, and the map opens.
class LevelCompleteScreen : public ScreenBase {
public:
    void Show() override;
    // "Continue"
    void HideScreen();

    template <class V> static void Fields(V& v);
    template <class V> static void Operations(V& v) { v("HideScreen", &LevelCompleteScreen::HideScreen); }

private:
    void CreateLevelRewards();
    LevelCompleteScreenRewardItem* AddItem(engine::Sprite picture, std::string amount);
    void AddBonusRequest();
    void LevelBonusResponse(const APILevelCompleteMessage& reply);
    void LetContinue();

    // --- steps of the celebration
    void ShowCupResults();
    void ShowCup();
    void ShowWinText();
    void EnableInteractable();

    // --- steps of leaving
    void HideEverything();
    void AnimateCount();
    void LoadMeta();

    engine::Ref<engine::Text> title;
    engine::Ref<engine::Object> tapToContinue; // the button
    engine::Template itemPrefab;
    engine::Ref<engine::Object> itemsLayout;
    engine::Ref<engine::Object> eventCards;
    engine::Ref<LevelRace> race;
    engine::Ref<engine::Object> cup;
    engine::Ref<engine::Object> winText; // the star, the goose and "Victory!"
    engine::Ref<FlyController> coinFly;
    engine::Ref<engine::Object> coinTargetRect;

    std::vector<engine::Ref<LevelCompleteScreenRewardItem>> items;
    engine::Ref<LevelCompleteScreenRewardItem> fakeCupItem; // waits for the cup
    bool addBonusInProcess = false;
    bool readyToContinue = false;
    bool hideInProcess = false;
    bool showed = false;
};

template <class V> void LevelCompleteScreen::Fields(V& v) {
    ScreenBase::Fields(v);
    v("title", &LevelCompleteScreen::title);
    v("tapToContinue", &LevelCompleteScreen::tapToContinue);
    v("itemPrefab", &LevelCompleteScreen::itemPrefab);
    v("itemsLayout", &LevelCompleteScreen::itemsLayout);
    v("eventCards", &LevelCompleteScreen::eventCards);
    v("race", &LevelCompleteScreen::race);
    v("cup", &LevelCompleteScreen::cup);
    v("winText", &LevelCompleteScreen::winText);
    v("coinFly", &LevelCompleteScreen::coinFly);
    v("coinTargetRect", &LevelCompleteScreen::coinTargetRect);
}

} // namespace game

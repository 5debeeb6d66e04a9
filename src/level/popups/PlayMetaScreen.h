#pragma once

#include "engine/scenes/Templates.h"
#include "engine/text/Text.h"
#include "foundation/screens/ScreenBase.h"
#include "level/hud/LevelTypeImageChanger.h"

namespace game {

class GoalsList;

// The standings of a running live event, which slide out from behind the popup before a level.
class EventCard {
public:
    virtual ~EventCard() = default;
    virtual void Show(const std::string& eventId) = 0;
    virtual void Hide() = 0;
};

// The folder of the events says what the card is made from; without it there is none.
struct EventCardLook : engine::Service {
    static EventCardLook& Instance() { return engine::World::Current().Get<EventCardLook>(); }

    engine::Template card;
};

// The popup before a level: what is to be collected, or the gifts for levels won in a row, and the start bonuses to
// take along. Over the map it opens the level; after a lost one it offers another try, and who declines goes back to
// the map.
class PlayMetaScreen : public ScreenBase {
public:
    void Show() override;
    void Hide() override;

    // --- buttons
    void ClosePopup();
    void BgClick();
    void ShowCollectionsScreen();

    // --- what a start bonus answers that can't be chosen
    void ShowBoosterUnavailableHint(int openLevel);
    void ShowBoosterEndlessHint();

    void OnDisable();
    void Update() { PlaceEventPanel(); } // the window may be turned

    template <class V> static void Fields(V& v) {
        ScreenBase::Fields(v);
        v("levelNumberText", &PlayMetaScreen::levelNumberText);
        v("goalsList", &PlayMetaScreen::goalsList);
        v("levelType", &PlayMetaScreen::levelType);
        v("winStackBonuses", &PlayMetaScreen::winStackBonuses);
        v("collectionsButton", &PlayMetaScreen::collectionsButton);
        v("boosterUnavailableHint", &PlayMetaScreen::boosterUnavailableHint);
        v("endlessBoosterHint", &PlayMetaScreen::endlessBoosterHint);
        v("minusLive", &PlayMetaScreen::minusLive);
        v("content", &PlayMetaScreen::content);
        v("eventPanel", &PlayMetaScreen::eventPanel);
        v("eventPanelPlace", &PlayMetaScreen::eventPanelPlace);
    }
    template <class V> static void Operations(V& v) {
        v("ClosePopup", &PlayMetaScreen::ClosePopup);
        v("BgClick", &PlayMetaScreen::BgClick);
        v("ShowCollectionsScreen", &PlayMetaScreen::ShowCollectionsScreen);
    }

private:
    void LoadLevelGoals(const std::string& levelId);
    void ShowLevelName();
    void ShowBonuses();
    void ExplainWinStack();
    void ShowStartBonusesUnlockAnimation();

    void ShowEventPanel();
    void HideEventPanel();
    void MoveEventPanel(float to, float delay, std::function<void()> then = {});
    void PlaceEventPanel();

    engine::Ref<engine::Text> levelNumberText;
    engine::Ref<GoalsList> goalsList;
    engine::Ref<LevelTypeImageChanger> levelType;
    engine::Ref<engine::Object> winStackBonuses;
    engine::Ref<engine::Object> collectionsButton;
    engine::Ref<engine::Object> boosterUnavailableHint;
    engine::Ref<engine::Object> endlessBoosterHint;
    engine::Ref<engine::Object> minusLive; // the life that the lost level has cost

    engine::Ref<engine::Object> content;
    engine::Ref<engine::Object> eventPanel;
    engine::Ref<engine::Object> eventPanelPlace; // where it stands when it is out, seen from the popup
    engine::Ref<engine::Tween> eventPanelMoveTween;
    float eventPanelOut = 0; // 0 behind the popup, 1 beside it

    bool lostLifeShown = false;
    std::string goalsLevelId; // whose goals the list shows
    bool bonusLevel = false;
};

} // namespace game

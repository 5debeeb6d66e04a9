#pragma once

#include "engine/animation/Animator.h"
#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "engine/ui/widgets/ListView.h"
#include "foundation/buttons/ButtonComponent.h"
#include "playerdata/apicore/files/EventsData.h"
#include "playerdata/apicore/player/UserEventData.h"

namespace game {

// One stop of an event's track: its number, and the reward that waits there. Green with a tick when it is done, with a
// light when it is next, with a lock further on.
class EventRewardsListItemUI : public engine::ListCell {
public:
    void Init(const UserEventData& userEvent, const EventData& config, int number);
    void SetStop(engine::Sprite stop) { stopImage->sprite = std::move(stop); }
    // On a track that leads upwards stops stand left and right by turns, and a way joins them.
    void Stand(int index, bool upwards);
    void Click();

    template <class V> static void Fields(V& v) {
        v("body", &EventRewardsListItemUI::body);
        v("way", &EventRewardsListItemUI::way);
        v("rewardContainer", &EventRewardsListItemUI::rewardContainer);
        v("stopImage", &EventRewardsListItemUI::stopImage);
        v("numberText", &EventRewardsListItemUI::numberText);
        v("defaultNumberBg", &EventRewardsListItemUI::defaultNumberBg);
        v("nextNumberBg", &EventRewardsListItemUI::nextNumberBg);
        v("completeNumberBg", &EventRewardsListItemUI::completeNumberBg);
        v("checkmark", &EventRewardsListItemUI::checkmark);
        v("highlight", &EventRewardsListItemUI::highlight);
        v("lockIcon", &EventRewardsListItemUI::lockIcon);
        v("chestScale", &EventRewardsListItemUI::chestScale);
        v("singleRewardScale", &EventRewardsListItemUI::singleRewardScale);
        v("multiRewardScale", &EventRewardsListItemUI::multiRewardScale);
    }
    template <class V> static void Operations(V& v) { v("Click", &EventRewardsListItemUI::Click); }

private:
    void Hop(engine::Object& thing);
    void CreateReward(const EventRewards& step);

    engine::Ref<engine::Object> body;
    engine::Ref<engine::Object> way; // from the stop before
    engine::Ref<engine::Object> rewardContainer;
    engine::Ref<engine::Image> stopImage; // what the reward stands on
    engine::Ref<engine::Text> numberText;
    engine::Ref<engine::Object> defaultNumberBg;
    engine::Ref<engine::Object> nextNumberBg;
    engine::Ref<engine::Object> completeNumberBg;
    engine::Ref<engine::Object> checkmark;
    engine::Ref<engine::Object> highlight;
    engine::Ref<engine::Animator> lockIcon;
    float chestScale = 1;
    float singleRewardScale = 1;
    float multiRewardScale = 1;
};

// What lies behind the stops and scrolls with them: the way, and who travels it.
class EventRewardsLine : public engine::Component {
public:
    // From the middle of the first stop to that of the last.
    void UpdateFirstRewardPosition(int itemsAmount, float cellSize);
    // On the way to this step; `progress` is 1 when it is done.
    void PutRider(int step, float progress, float cellSize, bool upwards);

    void Update();

    template <class V> static void Fields(V& v) {
        v("scrollRect", &EventRewardsLine::scrollRect);
        v("scrollRectOffset", &EventRewardsLine::scrollRectOffset);
        v("rider", &EventRewardsLine::rider);
    }

private:
    engine::Ref<engine::ScrollView> scrollRect;
    engine::Vec2 scrollRectOffset;
    engine::Ref<engine::Object> rider;
};

// The reward steps of an event, one stop after the other. It opens at the step that the player collects for. A tall
// window turns the whole track, so that it leads upwards; what is on it stays upright.
class EventRewardsList : public engine::Component, public engine::ListSource {
public:
    void UpdateList();

    int CellCount(engine::ListView&) override;
    float CellSize(engine::ListView&, int) override { return cellSize; }
    engine::ListCell& MakeCell(engine::ListView& list, int index) override;

    void Awake() { scroller->SetSource(*this); }
    void OnEnable() { UpdateList(); }
    void Update();

    template <class V> static void Fields(V& v) {
        v("itemPrefab", &EventRewardsList::itemPrefab);
        v("scroller", &EventRewardsList::scroller);
        v("line", &EventRewardsList::line);
        v("cellSize", &EventRewardsList::cellSize);
        v("stops", &EventRewardsList::stops);
    }

private:
    engine::Routine Scroll();

    engine::Template itemPrefab;
    engine::Ref<engine::ListView> scroller;
    engine::Ref<EventRewardsLine> line;
    float cellSize = 250;
    bool upwards = false;
    std::vector<engine::Sprite> stops; // by turns

    const EventData* data = nullptr; // of the rules, which stay as they are
    std::optional<UserEventData> userEvent;
};

} // namespace game

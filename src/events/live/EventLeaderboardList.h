#pragma once

#include "engine/ui/widgets/ListView.h"
#include "events/live/ChallengeEventPopup.h"
#include "events/live/EventLeaderboard.h"
#include "events/live/ParticipantView.h"
#include "meta/rewards/RewardChest.h"

namespace game {

// One line of the standings: who, how much, and the chest for this place.
class EventLeaderboardItemUI : public engine::ListCell {
public:
    void Init(const Participant& participant);

    bool Self() const { return self; }
    engine::Vec2 ChestPosition() const { return chestContainer->Center(); }

    template <class V> static void Fields(V& v) {
        v("player", &EventLeaderboardItemUI::player);
        v("score", &EventLeaderboardItemUI::score);
        v("entityIcon", &EventLeaderboardItemUI::entityIcon);
        v("chestContainer", &EventLeaderboardItemUI::chestContainer);
    }

private:
    void ShowChest(const EventPopup& popup, int place);

    engine::Ref<ParticipantView> player;
    engine::Ref<engine::Text> score;
    engine::Ref<engine::Image> entityIcon; // what this event counts
    engine::Ref<engine::Object> chestContainer;
    bool self = false;
};

// The prize for one place, with everything that is in it.
class EventLeaderboardRewardUI : public engine::Component {
public:
    void Init(int forPlace);

    void OnEnable() { Init(place); }

    template <class V> static void Fields(V& v) {
        v("place", &EventLeaderboardRewardUI::place);
        v("emptyRewardLabel", &EventLeaderboardRewardUI::emptyRewardLabel);
        v("chestContainer", &EventLeaderboardRewardUI::chestContainer);
        v("rewardsContainer", &EventLeaderboardRewardUI::rewardsContainer);
    }

private:
    int place = -1;                               // -1: not known yet
    engine::Ref<engine::Object> emptyRewardLabel; // seen by those without a prize
    engine::Ref<engine::Object> chestContainer;
    engine::Ref<engine::Object> rewardsContainer; // none: a tap on the chest tells what is in it
};

// The standings of a contest. They open where the player stands, and tell the popup the player's place.
class EventLeaderboardList : public EventLeaderboard, public engine::ListSource {
public:
    void UpdateList() override;

    int CellCount(engine::ListView&) override { return static_cast<int>(data.size()); }
    float CellSize(engine::ListView&, int) override { return rowHeight; }
    engine::ListCell& MakeCell(engine::ListView& list, int index) override;

    void Awake() { scroller->SetSource(*this); }

    template <class V> static void Fields(V& v) {
        EventLeaderboard::Fields(v);
        v("itemPrefab", &EventLeaderboardList::itemPrefab);
        v("scroller", &EventLeaderboardList::scroller);
        v("takeRewardButton", &EventLeaderboardList::takeRewardButton);
        v("ownReward", &EventLeaderboardList::ownReward);
        v("rowHeight", &EventLeaderboardList::rowHeight);
    }

protected:
    void Show(const std::vector<Participant>& participants, const EventData& config) override;

private:
    void Scroll(int selfPlace);

    engine::Template itemPrefab;
    engine::Ref<engine::ListView> scroller;
    engine::Ref<EventTakeRewardButton> takeRewardButton;
    engine::Ref<EventLeaderboardRewardUI> ownReward;
    float rowHeight = 87;
    std::vector<Participant> data; // by their places
};

} // namespace game

#pragma once

#include "engine/ui/widgets/Slider.h"
#include "events/live/EventLeaderboard.h"
#include "events/live/ParticipantView.h"
#include "level/popups/PlayMetaScreen.h"

namespace game {

// How the card looks for one event.
struct EventsBg {
    std::string eventName;
    engine::Color color;
    int medals = 3; // for so many places

    template <class V> static void Fields(V& v) {
        v("eventName", &EventsBg::eventName);
        v("color", &EventsBg::color);
        v("medals", &EventsBg::medals);
    }
};

// One line of the card. In a race a small bar shows how far it is to the finish.
class EventPlayMetaLeaderboardItem : public engine::Component {
public:
    void Init(const Participant& participant, int target, int medals);

    template <class V> static void Fields(V& v) {
        v("player", &EventPlayMetaLeaderboardItem::player);
        v("counterText", &EventPlayMetaLeaderboardItem::counterText);
        v("slider", &EventPlayMetaLeaderboardItem::slider);
    }

private:
    engine::Ref<ParticipantView> player;
    engine::Ref<engine::Text> counterText;
    engine::Ref<engine::Slider> slider;
};

// The card beside the popup before a level: the standings of a running race or contest around the player.
class EventPlayMetaLeaderboard : public EventLeaderboard, public EventCard {
public:
    void Show(const std::string& eventId) override;
    void Hide() override { Owner().SetActive(false); }
    void UpdateList() override;

    template <class V> static void Fields(V& v) {
        EventLeaderboard::Fields(v);
        v("items", &EventPlayMetaLeaderboard::items);
        v("background", &EventPlayMetaLeaderboard::background);
        v("eventIcon", &EventPlayMetaLeaderboard::eventIcon);
        v("look", &EventPlayMetaLeaderboard::looks);
    }

protected:
    std::string EventId() const override { return shownEvent; }
    void Show(const std::vector<Participant>& participants, const EventData& config) override;

private:
    EventsBg Look() const;

    std::vector<engine::Ref<EventPlayMetaLeaderboardItem>> items;
    engine::Ref<engine::Image> background;
    engine::Ref<engine::Image> eventIcon;
    std::vector<EventsBg> looks;
    std::string shownEvent;
};

} // namespace game

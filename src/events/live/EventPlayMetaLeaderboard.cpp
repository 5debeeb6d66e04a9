/*
 * Shows a few lines of the standings around the player on a card. Showing an event stores its id,
 * which EventId then gives to the base class for the request; the reply fills as many lines as
 * there are items and participants.
 */
#include "events/live/EventPlayMetaLeaderboard.h"

#include <algorithm>

#include "engine/graphics/SpriteCatalogue.h"

namespace game {

static const engine::Register<EventPlayMetaLeaderboardItem, EventPlayMetaLeaderboard> known;

void EventPlayMetaLeaderboardItem::Init(const Participant& participant, int target, int medals) {
    player->Show(participant, medals);
    const int counter = participant.row.counter;
    counterText->text = std::to_string(counter) + (target > 0 ? "/" + std::to_string(target) : "");
    counterText->style = participant.self ? "green" : "outline";
    // Without a target the text is just "7" and the bar is hidden; with a target of 20 it reads
    // "7/20". The same test keeps the division below from a zero target.
    slider->Owner().SetActive(target > 0);
    if (target > 0) slider->SetValue(static_cast<float>(counter) / static_cast<float>(target));
}

EventsBg EventPlayMetaLeaderboard::Look() const {
    auto look = std::ranges::find(looks, shownEvent, &EventsBg::eventName);
    // An event without an entry gets the default colour and medals for three places.
    return look == looks.end() ? EventsBg{shownEvent} : *look;
}

void EventPlayMetaLeaderboard::Show(const std::string& eventId) {
    shownEvent = eventId;
    background->color = Look().color;
    eventIcon->sprite = engine::Sprites().Find("events/" + eventId);
    // Switching the object on runs OnEnable, which calls UpdateList itself; only a card that is
    // already active needs the direct call.
    if (Owner().IsActive())
        UpdateList();
    else
        Owner().SetActive(true);
}

void EventPlayMetaLeaderboard::UpdateList() {
    if (shownEvent.empty()) return;
    for (const auto& item : items) item->Owner().SetActive(false);
    EventLeaderboard::UpdateList();
}

// Where there are more players than lines, the player is in the middle of them.
void EventPlayMetaLeaderboard::Show(const std::vector<Participant>& participants, const EventData& config) {
    auto ranking = participants;
    std::ranges::sort(ranking, {}, &Participant::place);
    const int lines = static_cast<int>(std::min(items.size(), ranking.size()));
    const int last = static_cast<int>(ranking.size()) - lines;
    // With ten players, five lines and the player in place 7, first is 7 - 1 - 2 = 4, so places 5
    // to 9 are shown. Place 1 gives -2, raised to 0, and place 10 gives 7, lowered to last, 5.
    const int first = std::clamp(PlaceOfPlayer(ranking) - 1 - lines / 2, 0, last);
    for (int i = 0; i < lines; ++i) {
        items[i]->Owner().SetActive(true);
        items[i]->Init(ranking[first + i], config.targetAmount, Look().medals);
    }
}

} // namespace game

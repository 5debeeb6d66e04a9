#pragma once

#include "events/live/ChallengeEventPopup.h"
#include "events/live/EventLeaderboard.h"

namespace game {

class BaseCompetitionPlayerInfo;

// How a race stands for the player.
enum class RaceState { Running, Won, Lost };
// It is lost as soon as the time or the last prize is gone, unless the player has arrived before.
RaceState RaceStateOf(const UserEventData& record, const EventData& config, bool isOver);

// A race: the first to reach the target win the prizes. Each player has a lane.
class BaseCompetitionPopup : public ChallengeEventPopup {
public:
    // Once it is known where everybody is.
    void UpdatePlayAndTakeButtons();

    template <class V> static void Fields(V& v) {
        ChallengeEventPopup::Fields(v);
        v("descText", &BaseCompetitionPopup::descText);
        v("finishText", &BaseCompetitionPopup::finishText);
        v("popupDescription", &BaseCompetitionPopup::popupDescription);
    }

protected:
    void Draw() override;
    void UpdateButtons() override {} // they wait for the lanes
    engine::Vec2 GetSelfChestPosition() const override;

private:
    engine::Ref<engine::Text> descText;
    engine::Ref<engine::Text> finishText; // the number to reach
    std::string popupDescription;         // the key of the text
};

// The lanes, as they lie below it. They never change their order; only the medals do.
class BaseCompetitionLeaderboard : public EventLeaderboard {
protected:
    bool CompleteIfNeed() const override { return true; }
    size_t Places() const override;
    void Show(const std::vector<Participant>& participants, const EventData& config) override;

private:
    std::vector<BaseCompetitionPlayerInfo*> Lanes() const;
};

} // namespace game

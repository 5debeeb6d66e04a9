#pragma once

#include "engine/animation/Animator.h"
#include "events/live/ParticipantView.h"
#include "events/live/RememberedSlider.h"
#include "playerdata/apicore/files/EventsData.h"

namespace game {

// A lane of a race: a player, and the boat or train that travels to the finish with the points. Behind the finish are
// the medal of the present place and, in the player's own lane, the chest that goes with it.
class BaseCompetitionPlayerInfo : public engine::Component {
public:
    // Who can't win any more has no chest.
    void Init(const Participant& participant, const EventData& config, int index, bool canWin);

    bool Self() const { return self; }
    engine::Vec2 ChestPosition() const { return selfChestContainer->Center(); }

    template <class V> static void Fields(V& v) {
        v("player", &BaseCompetitionPlayerInfo::player);
        v("currentProgressText", &BaseCompetitionPlayerInfo::currentProgressText);
        v("slider", &BaseCompetitionPlayerInfo::slider);
        v("iconAnimation", &BaseCompetitionPlayerInfo::iconAnimation);
        v("takeButton", &BaseCompetitionPlayerInfo::takeButton);
        v("selfChestContainer", &BaseCompetitionPlayerInfo::selfChestContainer);
        v("soundName", &BaseCompetitionPlayerInfo::soundName);
    }

private:
    void ShowChest(const EventData& config, int place);
    void Travel(int progress, int target, const std::string& id);
    void Arrive(bool atFinish);

    engine::Ref<ParticipantView> player;
    engine::Ref<engine::Text> currentProgressText; // its parent is the badge around it
    engine::Ref<RememberedSlider> slider;
    engine::Ref<engine::Animator> iconAnimation; // on what travels
    engine::Ref<engine::Object> takeButton;
    engine::Ref<engine::Object> selfChestContainer;
    std::string soundName;
    bool self = false;
};

} // namespace game

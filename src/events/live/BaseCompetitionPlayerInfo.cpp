/*
 * Fills one lane of a race and moves its icon to the player's share of the target. Init resets
 * what an earlier run left behind and then starts Travel; when the slider arrives, Arrive shrinks
 * the icon away at the finish and offers the take button in the player's own lane.
 */
#include "events/live/BaseCompetitionPlayerInfo.h"

#include "foundation/sound/SoundSheduler.h"
#include "foundation/tweens/TweenUtil.h"
#include "meta/rewards/RewardChest.h"

namespace game {

static const engine::Register<BaseCompetitionPlayerInfo> known;

void BaseCompetitionPlayerInfo::Init(const Participant& participant, const EventData& config, int index, bool canWin) {
    self = participant.self;
    player->Show(participant);
    selfChestContainer->DestroyChildrenNow();
    if (self && canWin) ShowChest(config, participant.place);
    // Points beyond the target count as the target, so the icon stops at the finish.
    const int progress = std::min(participant.row.counter, config.targetAmount);
    currentProgressText->text = std::to_string(progress);
    currentProgressText->Owner().Parent()->SetActive(progress > 0);
    takeButton->SetActive(false);
    // An earlier arrival may have shrunk it to 0.
    iconAnimation->Owner().SetLocalScale(1);
    // The index gives each lane its own id within the event.
    Travel(progress, config.targetAmount, config.id + "_" + std::to_string(index));
}

void BaseCompetitionPlayerInfo::ShowChest(const EventData& config, int place) {
    constexpr float HintScale = 1.2f;
    // Places count from 1; with three rewards, place 4 gets no chest.
    if (place > std::ssize(config.eventRewards)) return;
    const EventRewards& prize = config.eventRewards[place - 1];
    const int number = prize.chestId == -1 ? 1 : prize.chestId;
    auto* chest = RewardChest::Make(*selfChestContainer, "Chest" + std::to_string(number), prize.rewards);
    if (chest) chest->HintButton().ScaleHint(HintScale);
}

void BaseCompetitionPlayerInfo::Travel(int progress, int target, const std::string& id) {
    auto begin = [this] {
        iconAnimation->SetBool("Animate", true);
        SoundSheduler::Play(soundName);
    };
    // Whether it is the finish is settled at the start of the trip, not on arrival.
    auto arrive = [this, atFinish = progress >= target] {
        iconAnimation->SetBool("Animate", false);
        Arrive(atFinish);
    };
    slider->GoTo(id, target > 0 ? static_cast<float>(progress) / static_cast<float>(target) : 0, begin, arrive);
}

void BaseCompetitionPlayerInfo::Arrive(bool atFinish) {
    if (!atFinish) return;
    TweenUtil::ScaleTween(iconAnimation->Owner(), 0, 0.25f);
    takeButton->SetActive(self);
}

} // namespace game

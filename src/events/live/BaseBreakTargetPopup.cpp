/*
 * Shows the progress towards a row of rewards and hands the reached one to the base class to be
 * taken. Draw switches each target off and on, so that its OnEnable reads the event's data afresh,
 * and then sends the bar to its new value. The popup and its targets both work out what is missing
 * with MissingFor, from one counter that runs on over all rewards.
 */
#include "events/live/BaseBreakTargetPopup.h"

#include <algorithm>

#include "engine/graphics/SpriteCatalogue.h"
#include "foundation/localization/LocalizationService.h"
#include "foundation/sound/SoundSheduler.h"
#include "playerdata/UserDataManager.h"
#include "playerdata/apicore/EventsUtil.h"

namespace game {

static const engine::Register<BaseBreakTargetPopup, BaseBreakTargetButton> known;

// "Collect {0} more {1}": with how many are missing, and the word's form for that number.
static void SayMissing(engine::Text& label, const std::string& key, const std::string& itemKey, int missing) {
    Say(label, key, missing, LocalizationService::Instance().Pluralize(itemKey, missing));
}

// How many points lack until this reward; 0 or less when it is reached.
static int MissingFor(const EventData& config, const UserEventData& record, int step) {
    // The next reward begins where this one is reached, so the start of step + 1 is the total
    // needed for this step.
    return EventsUtil::GetEventProgressBegin(step + 1, config) - record.activeEventCounter;
}

// --- what it shows

float BaseBreakTargetPopup::SliderValue(const EventData& config, int points) const {
    const std::pair<float, float> stretches[] = {
        {0, firstTargetMin}, {firstTargetMax, secondTargetMin}, {secondTargetMax, 1}};
    // Each targetAmount counts from the target before. With targets of 10, 20 and 30 and the
    // default bounds, 15 points are a quarter of the second stretch: 0.325 + 0.235 * 0.25, about
    // 0.384. Exactly 10 points still give 0.22, the near side of the first picture. Points beyond
    // the last target give 1.
    int begin = 0;
    for (size_t step = 0; step < std::size(stretches) && step < config.eventRewards.size(); ++step) {
        const int target = config.eventRewards[step].targetAmount;
        const auto [from, to] = stretches[step];
        if (points <= begin + target)
            return target > 0 ? engine::Lerp(from, to, static_cast<float>(points - begin) / static_cast<float>(target))
                              : from;
        begin += target;
    }
    return 1;
}

void BaseBreakTargetPopup::Draw() {
    ChallengeEventPopup::Draw();
    const EventData* config = Config();
    const UserEventData* record = Record();
    if (!config || !record) return;
    auto begin = [] { SoundSheduler::Play("m3_chest_scale_snd"); };
    for (auto* target : Owner().GetAllBelow<BaseBreakTargetButton>(true)) {
        target->Owner().SetActive(false);
        target->Owner().SetActive(true);
    }
    progressSlider->GoTo(EventId(), SliderValue(*config, record->activeEventCounter), begin, [] {});
}

void BaseBreakTargetPopup::UpdateButtons() {
    const EventData* config = Config();
    const UserEventData* record = Record();
    const bool exists = config && record;
    // Also false without data, so both buttons are hidden before the early return below.
    const bool ready = exists && EventsUtil::TakeAvailable(*record, *config, UserDataManager::UserData());
    SetActive(playButton, exists && !ready && record->state != EventState::Complete);
    SetActive(takeButton, ready);
    if (!exists) return;
    defaultDesc->Owner().SetActive(!ready);
    takeDesc->SetActive(ready);
    const int last = static_cast<int>(config->eventRewards.size()) - 1;
    // Once all rewards are taken the index lies behind the last one, so it is held there. Points
    // beyond the target would make the number negative; the text then says 0.
    const int missing = MissingFor(*config, *record, std::min(record->currentRewardIndex, last));
    SayMissing(*defaultDesc, eventTextDesc, eventItemKey, std::max(missing, 0));
}

void BaseBreakTargetPopup::TakeReward() {
    const UserEventData* record = Record();
    // Places count from 1 and reward indexes from 0, so index 1 is sent as place 2, and
    // GetSelfChestPosition takes the 1 off again. Without a record, -1 makes the base class log an
    // error and stop.
    selfPlace = record ? record->currentRewardIndex + 1 : -1;
    ChallengeEventPopup::TakeReward();
}

engine::Vec2 BaseBreakTargetPopup::GetSelfChestPosition() const {
    for (const auto* target : Owner().GetAllBelow<BaseBreakTargetButton>())
        if (target->RewardIndex() == selfPlace - 1) return target->Owner().Center();
    return {};
}

// --- a target

void BaseBreakTargetButton::OnEnable() {
    auto* popup = Owner().GetInParents<EventPopup>();
    const EventData* config = popup ? popup->Config() : nullptr;
    const UserEventData* record = popup ? popup->Record() : nullptr;
    // A target without a reward in this event stays as it is.
    if (!config || !record || rewardIndex >= std::ssize(config->eventRewards)) return;
    infoPanel->Init(config->eventRewards[rewardIndex].rewards, true);
    const bool isTaken = rewardIndex < record->currentRewardIndex;
    missing = MissingFor(*config, *record, rewardIndex);
    ShowChest(config->eventRewards[rewardIndex].chestId);
    closed->Owner().SetActive(!isTaken);
    taken->SetActive(isTaken);
    next->SetActive(rewardIndex == record->currentRewardIndex);
    takeHighlight->SetActive(!isTaken && missing <= 0);
    Localize();
    // Draw enables the target again each time, and an introduction still waiting from before must
    // not come on top of the new one.
    CancelInvoke<&BaseBreakTargetButton::Introduce>();
    if (next->IsActive() && missing > 0) Invoke<&BaseBreakTargetButton::Introduce>(1);
}

// Works from the stored number, so a new language needs no look at the event's data.
void BaseBreakTargetButton::Localize() {
    if (missing > 0) return SayMissing(*rewardsHintText, hintKey, countKey, missing);
    Say(*rewardsHintText, "ShootingRangeRewardsReadyHint");
}

void BaseBreakTargetButton::ShowChest(int chestId) {
    // Ids below 1 use the pictures of chest 1.
    const std::string name = "chests/Chest" + std::to_string(std::max(chestId, 1));
    closed->sprite = engine::Sprites().Find(name);
    takenBack->sprite = engine::Sprites().Find(name + "_back");
    takenFront->sprite = engine::Sprites().Find(name + "_front");
}

void BaseBreakTargetButton::Introduce() {
    if (IsLive()) ShowChestRewards();
}

void BaseBreakTargetButton::ShowChestRewards() {
    // A chest that has been taken no longer tells what it held.
    if (!taken->IsActiveSelf()) infoPanel->Show();
}

} // namespace game

/*
 * Draws an event's popup and carries out the taking of its prize. The place in selfPlace counts
 * from 1 and is -1 after each Draw until something sets it; TakeReward refuses to ask the server
 * before that. The reply leads to ShowTaken, a failure to TakeFailed, which fetches the events
 * anew and draws again. EventTakeRewardButton only picks its looks from the place and passes the
 * click on to the popup.
 */
#include "events/live/ChallengeEventPopup.h"

#include "engine/platform/Log.h"
#include "events/live/EventLeaderboardList.h"
#include "foundation/localization/LocalizationService.h"
#include "foundation/screens/Screens.h"
#include "meta/rewards/RewardItemsAnimationController.h"
#include "meta/rewards/RewardScreen.h"
#include "playerdata/UserDataManager.h"
#include "playerdata/apicore/api/APIPaths.h"
#include "playerdata/apicore/api/RewardReplies.h"
#include "playerdata/requests/Ask.h"

namespace game {

static const engine::Register<ChallengeEventPopup, EventTakeRewardButton> known;

// --- what it shows

void ChallengeEventPopup::Draw() {
    selfPlace = -1; // before the leaderboard, which may have its answer at once
    EventPopup::Draw();
    UpdateButtons();
}

void ChallengeEventPopup::UpdateButtons() {
    const UserEventData* record = Record();
    const bool isOver = IsOver();
    // The clock makes room for the take button, so just one of the two is shown.
    const bool canTake = isOver && record && record->state == EventState::Active;
    SetActive(playButton, record && record->state == EventState::Available);
    SetActive(takeButton, canTake);
    SetActive(clock, !canTake);
    SetActive(character, !isOver);
    SetActive(rewardInfo, isOver);
}

// --- taking the prize

std::string ChallengeEventPopup::ChestOfPlace() const {
    const EventData* config = Config();
    // The empty name tells ShowTaken that there is no chest to open. TakeReward has made sure by
    // now that the place is at least 1.
    if (!config || selfPlace > std::ssize(config->eventRewards)) return "";
    int chest = config->eventRewards[selfPlace - 1].chestId;
    return chest > 0 ? "Chest" + std::to_string(chest) : "";
}

void ChallengeEventPopup::TakeReward() {
    if (selfPlace <= 0) return engine::LogError("Can't take reward. Self place: ", selfPlace);
    const UserEventData* record = Record();
    // Already taken, so the button only closes the popup.
    if (record && record->state == EventState::Complete) return Screens::Instance().ClosePopup();
    // Blocks a second tap while the request is under way; both answers must switch it on again.
    canvasGroup->interactable = false;
    // Chest and position are read now, at the time of the request, since a redraw before the reply
    // would reset selfPlace.
    auto show = [this, chest = ChestOfPlace(), from = GetSelfChestPosition()](const APITakeEventRewardMessage& reply) {
        canvasGroup->interactable = true;
        SetActive(takeButton, false);
        ShowTaken(reply.rewards, chest, from);
    };
    auto fail = [this](const APIReply& reply) {
        canvasGroup->interactable = true;
        ShowFailure(reply);
        TakeFailed();
    };
    Ask<APITakeEventRewardMessage>({APIPaths::EVENT_TAKE_REWARD, {{"eventId", EventId()}, {"place", selfPlace}}}, *this,
                                   show, fail);
}

void ChallengeEventPopup::ShowTaken(const std::vector<RewardData>& rewards, const std::string& chestId,
                                    engine::Vec2 chestPosition) {
    // With a chest, the reward screen takes over the rewards. Without one they are queued here
    // first, the popup closes, and then the animation is started.
    if (!chestId.empty()) return RewardScreen::ShowChestReward(rewards, chestId, chestPosition);
    for (const RewardData& reward : rewards) PendingRewards::Instance().AddReward(reward);
    Screens::Instance().ClosePopup();
    RewardItemsAnimationController::Instance().ShowReward(0.5f);
}

// Perhaps the prize was paid before, and only the answer got lost. What the server knows of the events counts then.
void ChallengeEventPopup::TakeFailed() {
    auto take = [this](const APIMessage& reply) {
        UserDataManager::Instance().SetUserEvents(reply.ReadContent<UserData>().userEvents, true);
        // Sets selfPlace back to -1 and chooses the buttons by the new record, so a prize that was
        // paid before is no longer offered.
        Draw();
    };
    Ask<APIMessage>({APIPaths::EVENTS_UPDATE}, *this, take, IgnoreFailure);
}

// Subclasses whose chests lie elsewhere than in leaderboard rows override this. Without an own row
// it is the zero point.
engine::Vec2 ChallengeEventPopup::GetSelfChestPosition() const {
    for (const auto* row : Owner().GetAllBelow<EventLeaderboardItemUI>())
        if (row->Self()) return row->ChestPosition();
    return {};
}

// --- the button

void EventTakeRewardButton::SetInteractable(bool on) {
    auto& group = Owner().GetOrAdd<engine::CanvasGroup>();
    group.interactable = on;
    // Hidden by alpha alone; the object itself stays active.
    group.alpha = on ? 1 : 0;
    if (!on) Praise(false);
}

void EventTakeRewardButton::Praise(bool on) {
    if (task) task->SetActive(!on);
    if (praise) praise->SetActive(on);
}

void EventTakeRewardButton::Init(int selfPlace) {
    auto* popup = Owner().GetInParents<EventPopup>();
    if (!popup) return engine::LogError("Event popup doesn't exist for button ", Owner().name);
    const EventData* config = popup->Config();
    if (!config) return;
    SetInteractable(true);
    // With three rewards, place 3 has a prize and place 4 hasn't. The praise also waits until the
    // event is over.
    bool hasPrize = selfPlace - 1 < std::ssize(config->eventRewards);
    Say(*buttonText, hasPrize ? takeLocalizationKey : continueLocalizationKey);
    Praise(hasPrize && popup->IsOver());
}

void EventTakeRewardButton::OnClick() {
    if (auto* popup = Owner().GetInParents<ChallengeEventPopup>()) popup->TakeReward();
}

} // namespace game

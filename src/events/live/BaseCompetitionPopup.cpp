/*
 * Decides how a race stands and sets the popup's texts and buttons to match. The leaderboard fills
 * the lanes, leaves the player's place in the popup's selfPlace and only then calls
 * UpdatePlayAndTakeButtons. Until that call the take button stays hidden, and the play button goes
 * by the record alone.
 */
#include "events/live/BaseCompetitionPopup.h"

#include "engine/platform/Log.h"
#include "events/live/BaseCompetitionPlayerInfo.h"
#include "foundation/localization/LocalizationService.h"

namespace game {

static const engine::Register<BaseCompetitionPopup, BaseCompetitionLeaderboard> known;

RaceState RaceStateOf(const UserEventData& record, const EventData& config, bool isOver) {
    // Checked first, so a player who has arrived stays a winner after the time is up.
    if (record.activeEventCounter >= config.targetAmount) return RaceState::Won;
    if (isOver || record.state == EventState::Complete) return RaceState::Lost;
    // Looks for a prize place that no opponent holds. With three prizes and saved places 1 and 2,
    // place 3 is open and the race runs; with 1, 2 and 3 it is lost.
    for (int place = 1; place <= std::ssize(config.eventRewards); ++place)
        if (std::ranges::find(record.eventOpponentsData, place, &UserEventOpponentData::savedPlace) ==
            record.eventOpponentsData.end())
            return RaceState::Running;
    return RaceState::Lost;
}

void BaseCompetitionPopup::Draw() {
    const EventData* config = Config();
    if (!config) engine::LogError("No data for event ", EventId());
    if (config) {
        Say(*descText, popupDescription, config->targetAmount);
        finishText->text = std::to_string(config->targetAmount);
    }
    const UserEventData* record = Record();
    SetActive(playButton, record && record->state == EventState::Available);
    SetActive(takeButton, false);
    // Comes last, because the leaderboard may answer during this call, and the lines above would
    // then undo the buttons that it has set.
    ChallengeEventPopup::Draw();
}

void BaseCompetitionPopup::UpdatePlayAndTakeButtons() {
    const UserEventData* record = Record();
    const EventData* config = Config();
    if (!record || !config) return;
    const RaceState state = RaceStateOf(*record, *config, IsOver());
    if (state == RaceState::Won) Say(*descText, "WildWestDesc_TakeReward");
    if (state == RaceState::Lost) Say(*descText, "WildWestDesc_Lose");
    SetActive(playButton, state == RaceState::Running);
    SetActive(takeButton, state == RaceState::Lost); // a winner's button is in the lane
    if (state != RaceState::Lost) return;
    // Here selfPlace lies behind the last prize, so the button offers to continue.
    if (auto* button = takeButton->Get<EventTakeRewardButton>()) button->Init(selfPlace);
}

engine::Vec2 BaseCompetitionPopup::GetSelfChestPosition() const {
    for (const auto* lane : Owner().GetAllBelow<BaseCompetitionPlayerInfo>())
        if (lane->Self()) return lane->ChestPosition();
    return {};
}

// --- the lanes

size_t BaseCompetitionLeaderboard::Places() const { return Lanes().size(); }

// They are out of sight until the players are there.
std::vector<BaseCompetitionPlayerInfo*> BaseCompetitionLeaderboard::Lanes() const {
    return Owner().GetAllBelow<BaseCompetitionPlayerInfo>(true);
}

void BaseCompetitionLeaderboard::Show(const std::vector<Participant>& participants, const EventData& config) {
    auto* popup = Owner().GetInParents<BaseCompetitionPopup>();
    const auto lanes = Lanes();
    const bool canWin = RaceStateOf(*popup->Record(), config, popup->IsOver()) != RaceState::Lost;
    for (size_t i = 0; i < lanes.size(); ++i) {
        const Participant& player = participants[i];
        // Who hasn't arrived has no prize, however far ahead.
        const int noPrize = static_cast<int>(config.eventRewards.size()) + 1;
        // With three prizes noPrize is 4, which gives no chest in ChestOfPlace and is still above
        // 0, so TakeReward accepts it.
        if (player.self) popup->selfPlace = player.row.counter < config.targetAmount ? noPrize : player.place;
        lanes[i]->Owner().SetActive(true);
        lanes[i]->Init(player, config, static_cast<int>(i), canWin);
    }
    // Needs the selfPlace that the loop has just set.
    popup->UpdatePlayAndTakeButtons();
}

} // namespace game

/*
 * Draws the standings as a scrolling list and the prize that belongs to a place. UpdateList
 * empties the list and asks for data; Show then sorts the participants, passes the player's place
 * to the popup, the take button and the player's own prize, and scrolls to the player's row.
 * Places count from 1, while rewards and rows are indexed from 0.
 */
#include "events/live/EventLeaderboardList.h"

#include <algorithm>

#include "engine/graphics/SpriteCatalogue.h"
#include "engine/platform/Log.h"
#include "meta/rewards/ChestRewardItem.h"
#include "playerdata/RewardsResources.h"

namespace game {

static const engine::Register<EventLeaderboardItemUI, EventLeaderboardRewardUI, EventLeaderboardList> known;

// --- one line

void EventLeaderboardItemUI::Init(const Participant& participant) {
    self = participant.self;
    player->Show(participant);
    score->text = std::to_string(participant.row.counter);
    auto* popup = Owner().GetInParents<EventPopup>();
    if (!popup) return;
    entityIcon->sprite = engine::Sprites().Find("events/entity/" + popup->EventId());
    ShowChest(*popup, participant.place);
}

static RewardChest* MakeChest(engine::Object& container, const EventRewards& step) {
    // Chest ids below 1 use the first chest, so 0 gives "Chest1".
    return RewardChest::Make(container, "Chest" + std::to_string(std::max(step.chestId, 1)), step.rewards);
}

void EventLeaderboardItemUI::ShowChest(const EventPopup& popup, int place) {
    const EventData* config = popup.Config();
    const bool hasPrize = config && place <= std::ssize(config->eventRewards);
    chestContainer->SetActive(hasPrize);
    chestContainer->DestroyChildrenNow();
    if (!hasPrize) return;
    if (RewardChest* chest = MakeChest(*chestContainer, config->eventRewards[place - 1])) chest->DisableHint();
}

// --- the prize of one place

void EventLeaderboardRewardUI::Init(int forPlace) {
    constexpr float Scale = 0.76f;
    place = forPlace;
    auto* popup = Owner().GetInParents<EventPopup>();
    if (!popup) return engine::LogError("Event popup doesn't exist for LeaderboardRewardUI ", Owner().name);
    const EventData* config = popup->Config();
    const bool hasPrize = config && place > 0 && place <= std::ssize(config->eventRewards);
    // With three prizes, place 4 shows the label. Place -1 shows neither label nor chest, because
    // the result is still open.
    emptyRewardLabel->SetActive(!hasPrize && place != -1);
    chestContainer->DestroyChildrenNow();
    if (rewardsContainer) rewardsContainer->DestroyChildrenNow();
    if (!hasPrize) return;
    const EventRewards& prize = config->eventRewards[place - 1];
    RewardChest* chest = MakeChest(*chestContainer, prize);
    if (!rewardsContainer) return;
    if (chest) chest->DisableHint();
    for (const RewardData& reward : prize.rewards)
        ChestRewardItem::Make(RewardsResources::Instance().GetEventRewardTemplate(reward.reward), *rewardsContainer,
                              reward, {Scale, Scale});
}

// --- the list

void EventLeaderboardList::UpdateList() {
    // Emptied before the reload, so that CellCount gives 0 and no old rows stay while the request
    // runs.
    data.clear();
    scroller->Reload();
    if (takeRewardButton) takeRewardButton->SetInteractable(false);
    EventLeaderboard::UpdateList();
}

engine::ListCell& EventLeaderboardList::MakeCell(engine::ListView& list, int index) {
    auto& row = list.TakeCell<EventLeaderboardItemUI>(itemPrefab);
    row.Init(data[index]);
    return row;
}

void EventLeaderboardList::Show(const std::vector<Participant>& participants, const EventData&) {
    data = participants;
    // Rows are made by index and Scroll takes selfPlace - 1 as the player's row, so the order by
    // place must be set up before both.
    std::ranges::sort(data, {}, &Participant::place);
    const int selfPlace = PlaceOfPlayer(data);
    if (auto* popup = Owner().GetInParents<ChallengeEventPopup>()) popup->selfPlace = selfPlace;
    if (takeRewardButton) takeRewardButton->Init(selfPlace);
    if (ownReward) ownReward->Init(selfPlace);
    scroller->Reload();
    Scroll(selfPlace);
}

// The player's line comes to the middle, as far as the ends of the list allow.
void EventLeaderboardList::Scroll(int selfPlace) {
    auto& view = *scroller->Get<engine::ScrollView>();
    const float window = view.ViewSize().y;
    const float way = scroller->Length() - window;
    if (selfPlace <= 0 || way <= 0) return;
    // Half the difference between row and window moves the row from the top edge to the middle.
    // With ten rows of 87 laid end to end and a window of 435, way is 435; place 6 starts at 435,
    // less 174 gives 261, and 261 / 435 = 0.6 becomes position 0.4. Place 1 gives -174, which is
    // clamped to 0 and so to position 1, the start of the list.
    float place = scroller->PlaceOf(selfPlace - 1) + (rowHeight - window) / 2;
    view.SetNormalizedPosition({0, 1 - engine::Clamp01(place / way)});
}

} // namespace game

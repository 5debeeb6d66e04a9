/*
 * Puts buttons for treasure chains on the map and opens a chain's popup from them. On each update
 * of the user data the container goes through the player's records and adds a button for a chain
 * that has steps left, isn't over and has no button yet. The button keeps just the event id and
 * looks up record and rules whenever it needs them, so it works with the present state.
 */
#include "events/money/MoneyEventMetaButton.h"

#include "engine/graphics/SpriteCatalogue.h"
#include "engine/platform/Log.h"
#include "foundation/screens/Screens.h"
#include "foundation/screens/UIUtils.h"
#include "playerdata/DataLoaders.h"
#include "playerdata/UserDataManager.h"
#include "playerdata/apicore/MoneyEventsUtil.h"

namespace game {

static const engine::Register<MoneyEventMetaButton, MoneyEventsButtonsContainer> known;

static const MoneyEventData* EventOf(std::string_view id) {
    return MoneyEventsUtil::GetMoneyEvent(MoneyEventsDataLoader::MoneyEventsData(), id);
}

// The index counts from 0: in a chain of 10 steps, 9 is the last one to take and 10 means
// finished.
static bool HasMoreSteps(const UserMoneyEventData& record, const MoneyEventData& event) {
    return record.currentRewardIndex < std::ssize(event.eventRewards);
}

// --- the button

void MoneyEventMetaButton::Init(std::string id) {
    icon->sprite = engine::Sprites().Find("events/" + id);
    EventBaseMetaButton::Init(std::move(id));
}

void MoneyEventMetaButton::ShowPopup() {
    const UserData& player = UserDataManager::UserData();
    const auto record = player.GetUserMoneyEvent(eventId);
    const MoneyEventData* event = EventOf(eventId);
    // The chain may have ended or been finished since the button was made, so everything is
    // checked again at the press.
    if (!record || !event || MoneyEventsUtil::IsOver(*record, player) || !HasMoreSteps(*record, *event)) return;
    Screens::Instance().ShowPopup(UIUtils::GetMoneyEventScreenType(eventId));
}

void MoneyEventMetaButton::UpdateTimer() {
    const auto record = UserDataManager::UserData().GetUserMoneyEvent(eventId);
    const MoneyEventData* event = EventOf(eventId);
    if (record && event && HasMoreSteps(*record, *event))
        timer->SetEndTime(record->endTime);
    else
        timer->SetCompleteText();
}

// --- its place

bool MoneyEventsButtonsContainer::HasEvent(const UserData& userData, const std::string& id) const {
    // A finished chain still counts as long as its record is there; steps and time are tested only
    // before a button is added.
    return userData.GetUserMoneyEvent(id).has_value();
}

void MoneyEventsButtonsContainer::UserDataUpdated(const UserData& userData) {
    MetaButtonsContainer::UserDataUpdated(userData);
    for (const UserMoneyEventData& record : userData.GetUserMoneyEvents()) {
        const MoneyEventData* event = EventOf(record.id);
        if (!event)
            engine::LogError("Can't find event ", record.id);
        else if (HasMoreSteps(record, *event) && !MoneyEventsUtil::IsOver(record, userData) &&
                 !existButtons.contains(record.id))
            AddButton(record.id);
    }
}

void MoneyEventsButtonsContainer::AddButton(const std::string& eventId) {
    engine::Object* made = button.Make(GetWorld(), Owner().Parent());
    // Entered even if the template made nothing: contains() then finds the id all the same.
    existButtons[eventId] = made;
    if (auto* metaButton = made ? made->Get<MoneyEventMetaButton>() : nullptr)
        metaButton->Init(eventId);
    else
        engine::LogError("MoneyEventButton is null");
}

} // namespace game

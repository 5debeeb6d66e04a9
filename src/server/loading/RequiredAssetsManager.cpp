/*
 * Works out which popup scenes and button templates the map needs for the player's present state.
 * Running events, the season pass and pending offers are gone through in turn, and each writes
 * into its own group. A group holds one name, so a later entry replaces an earlier one and the
 * order of the loops decides what is brought.
 */
#include "server/loading/RequiredAssetsManager.h"

#include <algorithm>

#include "foundation/screens/UIUtils.h"
#include "playerdata/DataLoaders.h"
#include "playerdata/UserDataManager.h"
#include "playerdata/apicore/EventsSchedule.h"
#include "playerdata/apicore/TimeUtil.h"
#include "server/loading/LoadingPort.h"

namespace game {

static constexpr const char* Events = "Scenes/Events";
static constexpr const char* EventButtons = "Assets/Prefabs/UI/Events/EventButtonsPrefabs/";
static constexpr const char* SeasonPass = "Scenes/SeasonPass";
static constexpr const char* Offers = "Scenes/OffersPopup";
static constexpr const char* OfferButtons = "Assets/Prefabs/UI/MainMetaRightButtons/OffersButtons/";

// A linear search by group name; the lists hold a handful of groups at most and keep the order in
// which these were first added.
static auto Find(auto& assets, const std::string& group) {
    return std::ranges::find(assets, group, [](const auto& asset) -> const std::string& { return asset.first; });
}

// Replacing keeps the group's place in the list. Offers A and B put in that order leave one entry,
// B, where A was.
static void Put(RequiredAssetsData::Assets& assets, const std::string& group, std::string name) {
    auto known = Find(assets, group);
    if (known == assets.end())
        assets.emplace_back(group, std::move(name));
    else
        known->second = std::move(name);
}

static void PutEvent(RequiredAssetsData& data, const std::string& eventId) {
    ScreenType popup = UIUtils::GetEventPopupType(eventId);
    // An event without a popup adds no button either, and so leaves the group as it was for the
    // next event.
    if (popup == ScreenType::None) return;
    // The enum's name doubles as the scene's name, so renaming a `ScreenType` value changes which
    // scene is asked for.
    Put(data.requiredScenes, Events, std::string(engine::EnumName(popup)));
    Put(data.requiredButtons, EventButtons, eventId + "EventButton");
}

static void PutOffer(RequiredAssetsData& data, const Offer& offer) {
    Put(data.requiredScenes, Offers, offer.sceneName);
    std::string button = offer.sceneName + "Button";
    // This one offer has a scene to bring but no button template. For others the button follows
    // from the scene: "Foo" asks for "FooButton".
    if (button != "OfferOneTimePopupButton") Put(data.requiredButtons, OfferButtons, button);
}

RequiredAssetsData RequiredAssetsManager::GetRequiredAssetsDataPaths() {
    const auto& manager = UserDataManager::Instance();
    const UserData& player = manager.userData;
    RequiredAssetsData data;
    // All available events write to the same group, so the last of them in the schedule stays. The
    // player's own events after this loop are taken only while the group is empty, so there the
    // first that has a popup stays.
    for (const EventData& event : EventsDataLoader::EventsData().events)
        if (EventsSchedule::EventAvailable(event, player, TimeUtil::TimeNow(player))) PutEvent(data, event.id);

    // An event that the player has not ended counts only while no other runs.
    for (const UserEventData& event : manager.Events())
        if (event.state != EventState::Complete && Find(data.requiredScenes, Events) == data.requiredScenes.end())
            PutEvent(data, event.id);

    // An end time of 0 counts as no season pass.
    if (player.userSeasonPass && player.userSeasonPass->endTime > 0)
        Put(data.requiredScenes, SeasonPass, SeasonPassUIUtil::seasonPassScene);
    for (const Offer& offer : LoadingPort::Instance().pendingOffers()) PutOffer(data, offer);
    return data;
}

} // namespace game

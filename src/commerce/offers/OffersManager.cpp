/*
 * Keeps track of which offers run, starts the waiting ones when their trigger comes, and brings up
 * their popups. An event on the bus picks offers from pendingOffers; StartOffer loads the popup's
 * scene, asks the server, and takes the player's new list of offers from the reply. From that list
 * activeOffers and activeActions are rebuilt, and OffersActionsUpdateEvent tells others to look
 * again. A started offer is then shown at once, or its id waits in readyToShowOffers until the map
 * has its moment for it.
 */
#include "commerce/offers/OffersManager.h"

#include "commerce/accounts/FBAPI.h"
#include "commerce/store/StoreController.h"
#include "engine/platform/Log.h"
#include "foundation/BuildConfiguration.h"
#include "foundation/ports/ContentPort.h"
#include "foundation/ports/TutorialPort.h"
#include "foundation/screens/Screens.h"
#include "meta/flow/MapGuests.h"
#include "meta/flow/MetaController.h"
#include "playerdata/PlayerDataPorts.h"
#include "playerdata/apicore/OffersUtil.h"
#include "playerdata/apicore/TimeUtil.h"
#include "playerdata/apicore/api/APIPaths.h"
#include "playerdata/apicore/api/ShopReplies.h"
#include "playerdata/requests/Ask.h"
#include "server/loading/LoadingPort.h"

namespace game {

static const engine::Register<OffersManager> known;

static constexpr const char* OfferScenes = "Scenes/OffersPopup";

void OffersManager::Awake() {
    Singleton::Awake();
    // An instance that isn't the shared one must not subscribe, or each event would be handled
    // twice and the hooks below would point to the wrong object.
    if (&Instance() != this) return;
    auto& bus = UniversalEventBus::EventBus();
    bus.Subscribe<ChangeScreenEvent>(*this, [this](const auto& event) { ScreenChanged(event.changeScreenDirection); });
    bus.Subscribe<SpentAllMovesEvent>(*this, [this](const auto&) { MovesSpent(); });
    bus.Subscribe<CloseBankEvent>(*this, [this](const auto&) { BankClosed(); });
    bus.Subscribe<UserDataReadyEvent>(*this, [this](const auto&) { UpdateActiveOffersAndActions(); });
    bus.Subscribe<OfferBoughtEvent>(*this, [this](const auto&) { UpdateActiveOffersAndActions(); });

    PlayerDataPorts::Instance().offersReceived = [this](const Received& readyToStart, const Received& pending) {
        UpdateReceivedOffersData(readyToStart, pending);
    };
    LoadingPort::Instance().pendingOffers = [this] { return pendingOffers; };
    MapGuests::Instance().showOffers = [this] { ShowReadyToShowOffers(); };
}

// --- what runs

const UserOffer* OffersManager::FindUserOffer(std::string_view offerId) {
    return OffersUtil::FindUserOffer(UserDataManager::UserData(), offerId);
}

bool OffersManager::IsRunning(const UserOffer& offer) {
    // The state alone isn't enough: an offer can still be Active in the player's list after its
    // time has run out.
    return offer.state == SpecialOfferState::Active && offer.endTime > TimeUtil::TimeNow(UserDataManager::UserData());
}

std::string OffersManager::FacebookHost() {
    auto* facebook = engine::World::Current().Find<FBAPI>();
    return facebook ? facebook->Platform() : "";
}

bool OffersManager::IsOfferRestricted() {
    return BuildConfiguration::Instance().platformMode == PlatformMode::FB && FacebookHost() == "IOS";
}

void OffersManager::UpdateActiveOffersAndActions() {
    activeOffers.clear();
    activeActions.clear();
    for (const UserOffer& offer : UserDataManager::UserData().userOffers) {
        if (!IsRunning(offer)) continue;
        activeOffers.push_back(offer);
        const Offer* data = OffersUtil::GetOfferData(offer.offerId);
        // An offer without data still counts as active, but brings no actions.
        if (!data) continue;
        for (const auto& action : data->actions.actions) activeActions.insert(typeid(*action));
    }
    // Posted last, since listeners such as CoinsUIStateChanger ask for the actions right away.
    UniversalEventBus::EventBus().Post(OffersActionsUpdateEvent());
}

void OffersManager::Update() {
    // The copies in activeOffers all ran when they were made, so this becomes false when the first
    // of them ends. The rebuild drops that one, and the event isn't posted again until another
    // ends.
    if (!std::ranges::all_of(activeOffers, IsRunning)) UpdateActiveOffersAndActions();
}

// --- what happens to them

void OffersManager::UpdateReceivedOffersData(const Received& readyToStart, const Received& pending) {
    // A list that isn't given leaves the waiting offers as they are, while an empty one that is
    // given clears them.
    if (pending) pendingOffers = *pending;
    if (!readyToStart) return;
    // Goes through a copy, since starting an offer can lead to replies that bring new lists while
    // the loop still runs.
    for (const Offer& offer : std::vector(*readyToStart)) StartOffer(offer);
}

static void TakeOffersOf(const APIOffersUpdateMessage& reply) {
    UserDataManager::UserData().userOffers = reply.ReadContent<std::vector<UserOffer>>();
}

static void LogFailure(const APIReply& reply) { engine::LogError("Use offer error: ", reply.ToString()); }

// Its popup has to be at hand, or the player would never see what runs. A reply to an earlier start may name an offer
// again whose own start is on its way: a second one would give it a new time.
void OffersManager::StartOffer(const Offer& offer, std::function<void()> started) {
    // The restriction is tested first, so that a refused offer never enters starting. From here on
    // each way out has to call ended, or the id would stay there and the offer could not be
    // started again.
    if (IsOfferRestricted() || !starting.insert(offer.offerID).second) return;
    auto ended = [this, id = offer.offerID] { starting.erase(id); };
    auto take = [this, ended, started = std::move(started)](const APIOffersUpdateMessage& reply) {
        ended();
        TakeOffersOf(reply);
        // The order matters: the new list comes first, then what is derived from it, and only then
        // started, which may show the offer or look it up by its id.
        UpdateActiveOffersAndActions();
        if (started) started();
    };
    auto fail = [ended](const APIReply& reply) {
        ended();
        LogFailure(reply);
    };
    // The id is copied, because the scene may finish loading after the offer passed in is gone.
    auto ask = [ended, take, fail, id = offer.offerID](bool loaded) {
        if (loaded)
            Ask<APIOffersUpdateMessage>({APIPaths::START_OFFER, {{"offer_id", id}}}, take, fail);
        else
            ended();
    };
    ContentPort::Instance().loadScene(OfferScenes, offer.sceneName, ask);
}

void OffersManager::UpdateOffers() { Ask<APIOffersUpdateMessage>({APIPaths::UPDATE_OFFERS}, TakeOffersOf, LogFailure); }

void OffersManager::BuyOfferSlot(std::string_view offerId, int slot) {
    const Offer* offer = OffersUtil::GetOfferData(offerId);
    // With three packs the slots are 0 to 2; for another slot or an unknown offer nothing is
    // bought.
    if (!offer || slot < 0 || slot >= static_cast<int>(offer->offerPacks.offerPacks.size())) return;
    StoreController::Instance().Purchase(offer->offerPacks.offerPacks[slot].productID);
}

// --- what starts the waiting ones. Only the rule file knows the kinds of their triggers.

template <class Trigger> static std::vector<const Trigger*> TriggersOf(const Offer& offer) {
    // Triggers come from the offer data found by id, not from the offer passed in. They must be
    // exactly of the type asked for, as typeid doesn't match a derived one. The pointers belong to
    // that data and are meant for use at once.
    std::vector<const Trigger*> found;
    const Offer* data = OffersUtil::GetOfferData(offer.offerID);
    if (!data) return found;
    for (const auto& trigger : data->triggers.triggers)
        if (typeid(*trigger) == typeid(Trigger)) found.push_back(static_cast<const Trigger*>(trigger.get()));
    return found;
}

// The map may have its moment for offers before the server has started this one, so it gets another.
void OffersManager::ScreenChanged(ChangeScreenDirection direction) {
    if (IsOfferRestricted()) return;
    for (const Offer& offer : std::vector(pendingOffers)) {
        for (const auto* trigger : TriggersOf<offers::ChangeScreenTrigger>(offer)) {
            // The trigger holds its direction as text, so it has to be spelled like the name of
            // the enum value.
            if (trigger->direction != engine::EnumName(direction)) continue;
            StartOffer(offer, [this, id = offer.offerID] { AddToReadyToShowOffers(id); });
        }
    }
}

void OffersManager::AddToReadyToShowOffers(const std::string& offerId) {
    // Queued first, so that a map that shows its offers at once finds this one among them. Without
    // a map, or while its chain runs, the id simply waits.
    readyToShowOffers.push_back(offerId);
    auto* map = MetaController::Instance();
    if (map && !map->StateMachineIsRunning()) map->ShowOffers(); // else its chain ends with them
}

void OffersManager::StartAndShow(const Offer& offer) {
    // Takes a copy of the offer along, since pendingOffers may have changed by the time the server
    // answers.
    StartOffer(offer, [this, offer] { ShowOfferScreen(offer); });
}

void OffersManager::MovesSpent() {
    auto waits = [](const Offer& offer) { return !TriggersOf<offers::SpentAllMovesTrigger>(offer).empty(); };
    auto first = std::ranges::find_if(pendingOffers, waits);
    // Only the first waiting offer starts here, in the order of pendingOffers, whereas BankClosed
    // starts each one that has its trigger.
    if (first != pendingOffers.end()) StartAndShow(Offer(*first));
}

void OffersManager::BankClosed() {
    for (const Offer& offer : std::vector(pendingOffers))
        if (!TriggersOf<offers::CloseBankTrigger>(offer).empty()) StartAndShow(offer);
}

// --- popups

void OffersManager::ShowOfferScreen(std::string_view offerId) {
    if (const Offer* offer = OffersUtil::GetOfferData(offerId)) ShowOfferScreen(*offer);
}

void OffersManager::ShowOfferScreen(const Offer& offer) {
    auto popup = engine::EnumFromName<ScreenType>(offer.sceneName);
    // A sceneName that isn't also the name of a ScreenType shows nothing. During a tutorial the
    // popup is dropped, not kept for later.
    if (!popup || TutorialPort::Instance().isActive()) return;
    ContentPort::Instance().loadScene(OfferScenes, offer.sceneName, [popup, offer](bool loaded) {
        if (loaded) Screens::Instance().ShowPopup(*popup, offer);
    });
}

void OffersManager::ShowReadyToShowOffers() {
    // The queue is emptied before the loop, so an id that is added meanwhile waits for the next
    // round and doesn't disturb this one.
    for (const std::string& id : std::exchange(readyToShowOffers, {})) {
        const UserOffer* offer = FindUserOffer(id);
        // Asks for the state and not for IsRunning, because OffersLastChanceChecker also queues
        // offers whose time is already over.
        if (offer && offer->state == SpecialOfferState::Active) ShowOfferScreen(id);
    }
}

} // namespace game

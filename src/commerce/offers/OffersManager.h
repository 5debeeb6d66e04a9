#pragma once

#include <set>
#include <typeindex>

#include "foundation/base/Singleton.h"
#include "foundation/events/Events.h"
#include "playerdata/UserDataManager.h"
#include "playerdata/apicore/files/OffersData.h"

namespace game {

// The player's personal offers. Which ones there may be, and for how long, the server decides: its replies bring offers
// that start at once, and others that wait for something to happen in the game. Here they are started, shown and sold,
// and here others learn what the running ones change on their screens.
//
// It lives from the first scene to the last, because offers come with the login, and their moments in levels too.
class OffersManager : public Singleton<OffersManager> {
public:
    // The first purchase, for a fraction of its price. The bank and the coin counter show it too.
    static constexpr const char* oneTimeOffer = "OneTimeOffer_1";

    // --- what runs
    const std::vector<UserOffer>& ActiveOffers() const { return activeOffers; }
    const std::vector<Offer>& PendingOffers() const { return pendingOffers; }
    // Whether a running offer has this action: HasAction<offers::BankSlotModifyAction>().
    template <class Action> bool HasAction() const { return activeActions.contains(typeid(Action)); }

    // The player's entry for an offer; the last of several, null where there is none.
    static const UserOffer* FindUserOffer(std::string_view offerId);
    static bool IsRunning(const UserOffer& offer);
    // On some of the devices that show Facebook's page nothing of the kind may be sold.
    static bool IsOfferRestricted();
    // The system around that page; empty as long as it hasn't said so.
    static std::string FacebookHost();

    // --- what happens to them
    using Received = std::optional<std::vector<Offer>>;
    void UpdateReceivedOffersData(const Received& readyToStart, const Received& pending);
    void StartOffer(const Offer& offer, std::function<void()> started = {});
    void UpdateOffers();
    void BuyOfferSlot(std::string_view offerId, int slot);

    // --- popups
    void ShowOfferScreen(std::string_view offerId);
    void ShowOfferScreen(const Offer& offer);
    // As soon as the map has a moment for it.
    void AddToReadyToShowOffers(const std::string& offerId);
    void ShowReadyToShowOffers();

    void Awake();
    void Update();

private:
    void ScreenChanged(ChangeScreenDirection direction);
    void MovesSpent();
    void BankClosed();
    void StartAndShow(const Offer& offer);
    void UpdateActiveOffersAndActions();

    std::vector<Offer> pendingOffers;
    std::vector<UserOffer> activeOffers;
    std::set<std::type_index> activeActions;
    std::vector<std::string> readyToShowOffers;
    std::set<std::string, std::less<>> starting; // asked for, and not answered yet
};

} // namespace game

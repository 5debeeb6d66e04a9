#pragma once

#include "playerdata/apicore/RewardData.h"
#include "playerdata/apicore/files/OfferConditions.h"

namespace game {

namespace offers {

// What starts an offer that waits.
struct Trigger {
    virtual ~Trigger() = default;
    template <class V> static void Fields(V&) {}
    template <class V> static void Kinds(V& v);
};
struct SpentAllMovesTrigger : Trigger {};
struct CloseBankTrigger : Trigger {};
struct ChangeScreenTrigger : Trigger {
    std::string direction; // "FromMeta" or "FromM3"

    template <class V> static void Fields(V& v) { v("Direction", &ChangeScreenTrigger::direction); }
};

// What changes on the screen while an offer runs.
struct Action {
    virtual ~Action() = default;
    template <class V> static void Fields(V&) {}
    template <class V> static void Kinds(V& v);
};
struct BankSlotModifyAction : Action {}; // the bank's third coin pack becomes the offer's slot
struct CoinUIModifyAction : Action {};   // the coin counter shows the offer's time

template <class V> void Trigger::Kinds(V& v) {
    v.template Kind<Trigger>("Trigger");
    v.template Kind<SpentAllMovesTrigger>("SpentAllMovesTrigger");
    v.template Kind<ChangeScreenTrigger>("ChangeScreenTrigger");
    v.template Kind<CloseBankTrigger>("CloseBankTrigger");
}
template <class V> void Action::Kinds(V& v) {
    v.template Kind<Action>("Action");
    v.template Kind<BankSlotModifyAction>("BankSlotModifyAction");
    v.template Kind<CoinUIModifyAction>("CoinUIModifyAction");
}

// What one slot of an offer sells.
struct Pack {
    std::string productID;
    bool noAdIcon = false;
    int discount = 0;
    std::vector<RewardData> rewards;

    template <class V> static void Fields(V& v) {
        v("productID", &Pack::productID).Xml("ProductID");
        v("noAdIcon", &Pack::noAdIcon).Xml("NoAdIcon");
        v("discount", &Pack::discount).Xml("Discount");
        v("rewards", &Pack::rewards).Xml("Reward");
    }
};

struct OfferPacks {
    std::vector<Pack> offerPacks; // one a slot

    template <class V> static void Fields(V& v) { v("offerPacks", &OfferPacks::offerPacks).Xml("Pack"); }
};

struct Conditions {
    ConditionList conditions; // all must hold

    template <class V> static void Fields(V& v) { v("conditions", &Conditions::conditions); }
};

struct Triggers {
    std::vector<std::shared_ptr<Trigger>> triggers;

    template <class V> static void Fields(V& v) { v("triggers", &Triggers::triggers); }
};

struct Actions {
    std::vector<std::shared_ptr<Action>> actions;

    template <class V> static void Fields(V& v) { v("actions", &Actions::actions); }
};

} // namespace offers

// A sale of one or two packs for a limited time. Replies carry offers without the kinds of their conditions, triggers
// and actions: whoever needs those looks the offer up by its id.
struct Offer {
    std::string offerID;
    int lifeTime = 0;   // seconds
    int lastChance = 0; // seconds before the end at which it is shown once more, 0 for never
    OfferType type = OfferType::NoAds;
    int group = 0; // 0 for none
    int orderInGroup = 0;
    bool pendingOffer = false; // waits for one of its triggers
    bool noOfferButton = false;
    std::string sceneName; // its popup: content scene and screen type in one
    offers::OfferPacks offerPacks;
    offers::Conditions conditions;
    offers::Triggers triggers;
    offers::Actions actions;

    template <class V> static void Fields(V& v) {
        v("offerID", &Offer::offerID).Xml("OfferID");
        v("lifeTime", &Offer::lifeTime).Xml("LifeTime");
        v("lastChance", &Offer::lastChance).Xml("LastChance");
        v("type", &Offer::type).Xml("Type");
        v("group", &Offer::group).Xml("Group");
        v("orderInGroup", &Offer::orderInGroup).Xml("OrderInGroup");
        v("pendingOffer", &Offer::pendingOffer).Xml("PendingOffer");
        v("noOfferButton", &Offer::noOfferButton).Xml("NoOfferButton");
        v("sceneName", &Offer::sceneName).Xml("SceneName");
        v("offerPacks", &Offer::offerPacks).Xml("OfferPacks");
        v("conditions", &Offer::conditions).Xml("Conditions");
        v("triggers", &Offer::triggers).Xml("Triggers");
        v("actions", &Offer::actions).Xml("Actions");
    }
};

// Every offer there is ("offersData").
struct OffersData {
    static constexpr const char* rootName = "OffersData";
    std::vector<Offer> offers;

    template <class V> static void Fields(V& v) { v("offers", &OffersData::offers).Xml("Offer"); }
};

} // namespace game

DESCRIBED_ELSEWHERE(game::Offer)
DESCRIBED_ELSEWHERE(game::OffersData)

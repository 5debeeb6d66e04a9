#pragma once

#include "playerdata/apicore/player/UserData.h"

// What an offer asks of a player. Each kind of condition is an element of its own in the offers file; several stand
// inside one another. All `timeAgo` values are seconds on the game clock.
namespace game::offers {

struct Condition {
    virtual ~Condition() = default;
    virtual bool Holds(const UserData&) const { return true; }

    template <class V> static void Fields(V&) {}
    template <class V> static void Kinds(V& v);
};
using ConditionList = std::vector<std::shared_ptr<Condition>>;

struct LevelCondition : Condition {
    int minLevel = 0;

    bool Holds(const UserData& player) const override;
    template <class V> static void Fields(V& v) { v("MinLevel", &LevelCondition::minLevel); }
};

// On everything the player ever paid. Both bounds 0: nothing was paid. A maximum of 0: no upper bound.
struct PaymentCondition : Condition {
    float minPaymentAmount = 0;
    float maxPaymentAmount = 0;

    bool Holds(const UserData& player) const override;
    template <class V> static void Fields(V& v) {
        v("MinPaymentAmount", &PaymentCondition::minPaymentAmount);
        v("MaxPaymentAmount", &PaymentCondition::maxPaymentAmount);
    }
};

// The player's first payment is at most so old.
struct PaymentTimeCondition : Condition {
    int timeAgo = 0;

    bool Holds(const UserData& player) const override;
    template <class V> static void Fields(V& v) { v("TimeAgo", &PaymentTimeCondition::timeAgo); }
};

// The offer that was started last in a group has this order in it; 0 before the first.
struct GroupOrderCondition : Condition {
    int group = 0;
    int previousStartedOffer = 0;

    bool Holds(const UserData& player) const override;
    template <class V> static void Fields(V& v) {
        v("Group", &GroupOrderCondition::group);
        v("PreviousStartedOffer", &GroupOrderCondition::previousStartedOffer);
    }
};

// Nothing was paid for so long.
struct LastPaymentCondition : Condition {
    int timeAgo = 0;

    bool Holds(const UserData& player) const override;
    template <class V> static void Fields(V& v) { v("TimeAgo", &LastPaymentCondition::timeAgo); }
};

struct HasPaymentsCondition : Condition {
    bool Holds(const UserData& player) const override;
};

// The started offers that a condition looks at: those of a group, those with an id, those of a type. The type always
// counts, so a condition that names none looks at NoAds offers too.
struct StartedOffersCondition : Condition {
    int group = 0;
    std::string offerID;
    OfferType type = OfferType::NoAds;

    template <class V> static void Fields(V& v) {
        v("Group", &StartedOffersCondition::group);
        v("OfferID", &StartedOffersCondition::offerID);
        v("Type", &StartedOffersCondition::type);
    }
};

struct TimeSinceOfferStartCondition : StartedOffersCondition {
    int timeAgo = 0;

    bool Holds(const UserData& player) const override;
    template <class V> static void Fields(V& v) {
        StartedOffersCondition::Fields(v);
        v("TimeAgo", &TimeSinceOfferStartCondition::timeAgo);
    }
};

struct OfferNeverStartCondition : StartedOffersCondition {
    bool Holds(const UserData& player) const override;
};

struct OfferNotActiveCondition : StartedOffersCondition {
    bool Holds(const UserData& player) const override;
};

struct LastOfferBuyCondition : Condition {
    int group = 0;
    std::string offerID;
    int timeAgo = 0;

    bool Holds(const UserData& player) const override;
    template <class V> static void Fields(V& v) {
        v("Group", &LastOfferBuyCondition::group);
        v("OfferID", &LastOfferBuyCondition::offerID);
        v("TimeAgo", &LastOfferBuyCondition::timeAgo);
    }
};

struct OrCondition : Condition {
    ConditionList conditions;

    bool Holds(const UserData& player) const override;
    template <class V> static void Fields(V& v) { v("conditions", &OrCondition::conditions); }
};

struct AndCondition : Condition {
    ConditionList conditions;

    bool Holds(const UserData& player) const override;
    template <class V> static void Fields(V& v) { v("conditions", &AndCondition::conditions); }
};

struct NegativeCondition : Condition {
    std::shared_ptr<Condition> condition;

    bool Holds(const UserData& player) const override;
    template <class V> static void Fields(V& v) { v("condition", &NegativeCondition::condition); }
};

template <class V> void Condition::Kinds(V& v) {
    v.template Kind<Condition>("Condition");
    v.template Kind<LevelCondition>("LevelCondition");
    v.template Kind<PaymentCondition>("PaymentCondition");
    v.template Kind<PaymentTimeCondition>("PaymentTimeCondition");
    v.template Kind<GroupOrderCondition>("GroupOrderCondition");
    v.template Kind<LastPaymentCondition>("LastPaymentCondition");
    v.template Kind<HasPaymentsCondition>("HasPaymentsCondition");
    v.template Kind<TimeSinceOfferStartCondition>("TimeSinceOfferStartCondition");
    v.template Kind<OfferNeverStartCondition>("OfferNeverStartCondition");
    v.template Kind<LastOfferBuyCondition>("LastOfferBuyCondition");
    v.template Kind<OfferNotActiveCondition>("OfferNotActiveCondition");
    v.template Kind<OrCondition>("OrCondition");
    v.template Kind<AndCondition>("AndCondition");
    v.template Kind<NegativeCondition>("NegativeCondition");
}

} // namespace game::offers

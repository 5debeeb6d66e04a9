/*
 * Checks the conditions under which offers may start, the update that ends offers and lists new
 * ones, and the price lookups of BankUtil. Most tests put a small offersData text into the XMLUtil
 * cache, arrange the player's offers and payments, and then ask OffersUtil, which works from that
 * text. Times in the player's records are milliseconds around the fixture's clock, while TimeAgo
 * in the rules is in seconds. The price checks need neither player nor clock.
 */
#include "playerdata/apicore/BankUtil.h"
#include "playerdata/apicore/OffersUtil.h"
#include "playerdata/apicore/PaymentsUtils.h"
#include "playerdata/apicore/RulesFixture.h"

namespace {

using namespace game;
using testing::ElementsAre;

// What Started records stays in the player for the rest of the test, whereas each call of Holds
// replaces the rules.
class Offers : public RulesFixture {
protected:
    // Wraps the fragment in a file with a single offer, so index 0 is the offer just written. An
    // empty fragment gives an offer without demands.
    bool Holds(const std::string& conditions) {
        XMLUtil::AddToCache("offersData",
                            "<OffersData><Offer><Conditions>" + conditions + "</Conditions></Offer></OffersData>");
        return OffersUtil::OfferConditionsChecker(player, OffersUtil::GetAllOffers()[0].conditions);
    }
    // The age is in milliseconds, and a negative one puts the start in the future. The end is an
    // hour ahead whatever the state, so an offer does not run out by time unless the test moves
    // its end.
    void Started(int group, const char* id, OfferType type, int64_t ago, int order = 0, const char* slots = "[0]",
                 SpecialOfferState state = SpecialOfferState::Ended) {
        player.userOffers.push_back({.offerId = id,
                                     .startTime = now - ago,
                                     .endTime = now + hour,
                                     .offerGroup = group,
                                     .offerOrder = order,
                                     .type = std::string(engine::EnumName(type)),
                                     .slotsState = slots,
                                     .state = state});
    }
    // Keeps the order of the list, so ElementsAre checks the order too.
    static std::vector<std::string> Ids(const std::vector<Offer>& offers) {
        std::vector<std::string> ids;
        for (const Offer& offer : offers) ids.push_back(offer.offerID);
        return ids;
    }
};

TEST_F(Offers, ConditionsOnLevelAndPayments) {
    player.gameLevel = 10;
    // MinLevel is inclusive, a bare Condition holds, and one failing condition fails the offer
    // wherever it stands.
    EXPECT_TRUE(Holds(R"(<LevelCondition MinLevel="10"/><Condition/>)"));
    EXPECT_FALSE(Holds(R"(<Condition/><LevelCondition MinLevel="11"/>)"));

    // Without bounds PaymentCondition holds for a player who has paid nothing; the same fragment
    // fails below, once there are payments.
    EXPECT_TRUE(Holds("<PaymentCondition/>"));
    EXPECT_FALSE(Holds("<HasPaymentsCondition/>"));
    EXPECT_FALSE(Holds(R"(<PaymentTimeCondition TimeAgo="604800"/>)"));
    // The amounts are summed: 2 + 4 = 6 meets a minimum of 6 but not 6.5, and exceeds a maximum of
    // 5. The first payment is exactly 2592000 seconds old and the last 86400, so
    // PaymentTimeCondition includes its limit, while LastPaymentCondition wants the payment to be
    // strictly older.
    player.paymentsData = {{.paymentTime = now - 30 * day, .paymentAmount = 2},
                           {.paymentTime = now - day, .paymentAmount = 4}};
    std::pair<const char*, bool> cases[] = {
        {R"(<PaymentCondition/>)", false},
        {R"(<PaymentCondition MinPaymentAmount="6"/>)", true},
        {R"(<PaymentCondition MinPaymentAmount="6.5"/>)", false},
        {R"(<PaymentCondition MinPaymentAmount="5" MaxPaymentAmount="6"/>)", true},
        {R"(<PaymentCondition MaxPaymentAmount="5"/>)", false},
        {R"(<PaymentTimeCondition TimeAgo="604800"/>)", false}, // counts from the first payment
        {R"(<PaymentTimeCondition TimeAgo="2592000"/>)", true},
        {R"(<LastPaymentCondition TimeAgo="86399"/>)", true},
        {R"(<LastPaymentCondition TimeAgo="86400"/>)", false},
        {R"(<HasPaymentsCondition/>)", true},
    };
    for (auto [xml, holds] : cases) EXPECT_EQ(Holds(xml), holds) << xml;
}

TEST_F(Offers, ConditionsOnStartedOffers) {
    EXPECT_TRUE(Holds(R"(<GroupOrderCondition Group="3"/><OfferNeverStartCondition OfferID="a"/>)"));
    // Ten days are 864000 seconds, one short of the 864001 asked for below. Conditions that leave
    // out Type still count this offer, though neither its group nor its ID matches.
    Started(0, "ads", OfferType::NoAds, 10 * day);
    // One slot is bought here and none in the second offer, so LastOfferBuyCondition for group 3
    // measures from this start: 259200 seconds pass, 259201 do not. TimeSinceOfferStartCondition
    // takes the later start instead, 172800 seconds ago.
    Started(3, "first", OfferType::GoldPack, 3 * day, 1, "[1,0]");
    Started(3, "second", OfferType::GoldPack, 2 * day, 2, "[0]", SpecialOfferState::Active);
    std::pair<const char*, bool> cases[] = {
        {R"(<GroupOrderCondition Group="3" PreviousStartedOffer="2"/>)", true},
        {R"(<GroupOrderCondition Group="3" PreviousStartedOffer="1"/>)", false},
        {R"(<TimeSinceOfferStartCondition Group="3" TimeAgo="172800"/>)", true},
        {R"(<TimeSinceOfferStartCondition Group="3" TimeAgo="172801"/>)", false},
        {R"(<TimeSinceOfferStartCondition Group="4" TimeAgo="864001"/>)", false}, // looks at the NoAds offer
        {R"(<TimeSinceOfferStartCondition Group="4" Type="OneTime" TimeAgo="864001"/>)", true},
        {R"(<OfferNeverStartCondition OfferID="other"/>)", false}, // the same
        {R"(<OfferNeverStartCondition OfferID="other" Type="OneTime"/>)", true},
        {R"(<OfferNotActiveCondition Group="3"/>)", false},
        {R"(<OfferNotActiveCondition OfferID="first"/>)", true},
        {R"(<LastOfferBuyCondition Group="3" TimeAgo="259200"/>)", true},
        {R"(<LastOfferBuyCondition Group="3" TimeAgo="259201"/>)", false},
        {R"(<LastOfferBuyCondition OfferID="second" TimeAgo="999999"/>)", true},
    };
    for (auto [xml, holds] : cases) EXPECT_EQ(Holds(xml), holds) << xml;
}

TEST_F(Offers, OneThatStartedWhileTheClockWasAheadLastsNoLonger) {
    Started(1, "early", OfferType::GoldPack, -300 * day, 0, "[0]", SpecialOfferState::Active);
    // The stored span is 301 - 300 = 1 day. The update moves start and end back together, so the
    // day is kept, and it does so even though the rules no longer list this offer.
    player.userOffers[0].endTime = now + 301 * day;
    XMLUtil::AddToCache("offersData", "<OffersData/>");
    OffersUtil::UpdateOffersData(player);
    EXPECT_EQ(player.userOffers[0].startTime, now);
    EXPECT_EQ(player.userOffers[0].endTime, now + day);
}

TEST_F(Offers, ConditionsInsideConditions) {
    // An empty OrCondition has nothing that holds and an empty AndCondition nothing that fails. An
    // empty NegativeCondition fails, just like one around an empty AndCondition.
    std::pair<const char*, bool> cases[] = {
        {"", true},
        {"<OrCondition/>", false},
        {"<AndCondition/>", true},
        {"<NegativeCondition/>", false},
        {"<NegativeCondition><AndCondition/></NegativeCondition>", false},
        {"<NegativeCondition><HasPaymentsCondition/></NegativeCondition>", true},
        {R"(<OrCondition><HasPaymentsCondition/><AndCondition><LevelCondition MinLevel="1"/></AndCondition></OrCondition>)",
         true},
    };
    for (auto [xml, holds] : cases) EXPECT_EQ(Holds(xml), holds) << xml;
}

TEST_F(Offers, UpdatingEndsOffersAndListsNewOnes) {
    // A new player is below level 9, so "high" appears in neither list; PendingOffer alone decides
    // which list the other two go to.
    XMLUtil::AddToCache("offersData", R"(<OffersData>
      <Offer OfferID="ready"><OfferPacks><Pack ProductID="x"/><Pack ProductID="y"/></OfferPacks></Offer>
      <Offer OfferID="waiting" PendingOffer="true"><OfferPacks><Pack ProductID="y"/></OfferPacks></Offer>
      <Offer OfferID="high"><Conditions><LevelCondition MinLevel="9"/></Conditions></Offer></OffersData>)");
    auto update = OffersUtil::UpdateOffersData(player);
    EXPECT_THAT(Ids(update.readyToStartOffers), ElementsAre("ready"));
    EXPECT_THAT(Ids(update.pendingOffers), ElementsAre("waiting"));

    Started(0, "ready", OfferType::GoldPack, hour, 0, "[1,0]", SpecialOfferState::Active);
    EXPECT_TRUE(OffersUtil::UpdateOffersData(player).readyToStartOffers.empty()) << "it runs";
    // With every slot bought, or no slots recorded, the update ends the offer and lists it again
    // in the same call, although its end time is still ahead. The state is set back each round
    // because the update overwrites it.
    for (const char* slots : {"[1,1]", ""}) {
        player.userOffers[0].state = SpecialOfferState::Active;
        player.userOffers[0].slotsState = slots;
        EXPECT_THAT(Ids(OffersUtil::UpdateOffersData(player).readyToStartOffers), ElementsAre("ready")) << slots;
        EXPECT_EQ(player.userOffers[0].state, SpecialOfferState::Ended);
    }

    // Both offers sell "y"; the answer is the later one in the file, at slot 0, not slot 1 of
    // "ready".
    auto slot = OffersUtil::GetOfferSlotByProductID("y");
    EXPECT_EQ(slot.offerId + std::to_string(slot.slot), "waiting0");
    EXPECT_EQ(OffersUtil::GetOfferSlotByProductID("z").offerId, "");
    // Offer IDs are matched with their case.
    EXPECT_FALSE(OffersUtil::GetOfferData("Ready"));
}

TEST(BankUtil, KnowsEachPlatformsPrices) {
    EXPECT_FLOAT_EQ(BankUtil::GetItemPrice("offeritempack42"), 59.99f);
    EXPECT_EQ(BankUtil::GetItemPrice("specialoffer1"), 0);
    // Case matters here as well: the two spellings have different prices, 149 and 100.
    EXPECT_EQ(BankUtil::GetOKPrice("specialoffer1"), 149);
    EXPECT_EQ(BankUtil::GetOKPrice("specialOffer1"), 100);
    EXPECT_EQ(BankUtil::GetVotesPrice("noads"), 100);
    EXPECT_EQ(BankUtil::GetVotesPrice("moneypack1"), 7);
    EXPECT_TRUE(BankUtil::IsOfferPayment("onetimeoffer"));
    EXPECT_FALSE(BankUtil::IsOfferPayment("specialOffer1"));
}

} // namespace

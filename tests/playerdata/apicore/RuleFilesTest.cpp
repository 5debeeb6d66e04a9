/*
 * Reads the rule files from content/rules and checks them against each other and against what the
 * utilities need. Load parses a file strictly into its own object, while the fixture also puts
 * three raw texts into the XMLUtil cache, from which EventsUtil, OffersUtil and BankUtil can work.
 * Some tests look at the content directly; others simulate a year of events or sixty days of
 * offers by moving the fixture's clock. Limits that span files, such as the number of levels
 * against the prizes, are checked here too, so a change in one file can fail a test about another.
 */
#include <fstream>
#include <set>
#include <sstream>

#include "playerdata/apicore/BankUtil.h"
#include "playerdata/apicore/EventsSchedule.h"
#include "playerdata/apicore/EventsUtil.h"
#include "playerdata/apicore/OffersUtil.h"
#include "playerdata/apicore/RulesFixture.h"
#include "playerdata/apicore/api/GameConstants.h"
#include "playerdata/apicore/files/BuildingsPriceData.h"
#include "playerdata/apicore/files/ChestsData.h"
#include "playerdata/apicore/files/CupsData.h"
#include "playerdata/apicore/files/DailyBonusData.h"
#include "playerdata/apicore/files/EventsBotsData.h"
#include "playerdata/apicore/files/FortuneWheelsRewardsData.h"
#include "playerdata/apicore/files/MaxMetaLevelData.h"
#include "playerdata/apicore/files/MoneyEventsData.h"
#include "playerdata/apicore/files/MovesData.h"
#include "playerdata/apicore/files/SeasonPassData.h"

// The game's own rule files: each is read with names it does not know refused, and what the program expects of their
// content is checked here, so that a slip in a file shows before a player meets it.
namespace {

using namespace game;

// The path is relative, so the tests must run from the directory that holds content. A missing
// file fails the test at the check, but the function goes on and returns an empty text.
std::string ReadRuleFile(const std::string& key) {
    std::ifstream file("content/rules/" + key + ".xml");
    EXPECT_TRUE(file) << key;
    std::ostringstream text;
    text << file.rdbuf();
    return text.str();
}

// Returns a fresh object by value, apart from the XMLUtil cache. The type supplies the root name
// the file must have.
template <class T> T Load(const std::string& key) {
    return engine::ReadXml<T>(ReadRuleFile(key), key, T::rootName, engine::UnknownNames::Refuse);
}

class RuleFiles : public RulesFixture {
protected:
    // The base constructor has already set the clock, and the base destructor clears these texts
    // again, so no other test sees them.
    RuleFiles() {
        for (const char* key : {"bankData", "eventsData", "offersData"}) XMLUtil::AddToCache(key, ReadRuleFile(key));
    }
};

TEST_F(RuleFiles, SomethingRunsEveryHourOfTheYear) {
    auto events = Load<EventsData>("eventsData");
    player.gameLevel = 100;
    // The loop variable is the fixture's own clock, so code that asks TimeUtil sees the same
    // moment. Half past keeps clear of schedules that switch on the hour, and the extra week
    // covers the change of year: 372 days, or 8928 checks.
    for (now = Time("2025-01-01T00:30:00"); now < Time("2026-01-08T00:00:00"); now += hour) {
        auto isOpen = [&](const EventData& event) {
            return EventsSchedule::EventAvailable(event, player, now).has_value();
        };
        // Asserting stops at the first bad hour instead of reporting thousands. Despite the test's
        // name, two open events are required.
        ASSERT_GE(std::ranges::count_if(events.events, isOpen), 2) << TimeUtil::TimeToString(now);
    }
}

TEST_F(RuleFiles, EventsCanBePlayedAndWon) {
    auto bots = Load<EventsBotsData>("eventsBotsData");
    // The loop names the member directly, which keeps the whole temporary alive; a getter
    // returning a reference into it would not give that guarantee.
    for (const EventData& event : Load<EventsData>("eventsData").events) {
        SCOPED_TRACE(event.id);
        EXPECT_NO_THROW(EventsUtil::CountAvailable({.id = event.id, .state = EventState::Active}, event, player));
        EXPECT_TRUE(event.canWorkWithoutInternet);
        EXPECT_FALSE(event.schedule.empty() || event.eventRewards.empty());
        for (const EventRewards& step : event.eventRewards) {
            EXPECT_FALSE(step.rewards.empty());
            EXPECT_NE(step.chestId, 0) << "no chest is -1 here";
            // Steps of an event for one player need an amount to reach; with several players no
            // step may have one.
            EXPECT_EQ(step.targetAmount > 0, event.players == 1);
        }
        auto config = std::ranges::find(bots.eventsBots, event.id, &EventBots::eventID);
        // Events with several players must have bots and solo events must not. This has to be an
        // assertion, since config is dereferenced below.
        ASSERT_EQ(config != bots.eventsBots.end(), event.players > 1);
        if (event.players == 1) continue;
        EXPECT_LT(event.eventRewards.size(), static_cast<size_t>(event.players)) << "someone has to lose";
        // Bots fill every seat but the player's own: an event for 5 needs at least 4 of them, and
        // may have at most 4 reward steps.
        EXPECT_GE(config->bots.size(), static_cast<size_t>(event.players - 1));
        EXPECT_EQ(config->maxPoints, event.targetAmount);
        std::set<int> kinds;
        for (const Bot& bot : config->bots) {
            // The insertion reports false for a value already in the set, so two bots of one event
            // cannot share a levelHard.
            EXPECT_TRUE(bot.levelHard > 0 && kinds.insert(bot.levelHard).second);
            EXPECT_GT(bot.actionTime, 0);
            EXPECT_GT(bot.actions.front().probability, 0);
            float sum = 0;
            for (const Bot::Action& action : bot.actions) sum += action.probability;
            // The probabilities are floats, so their sum may miss 1 by a rounding error.
            EXPECT_NEAR(sum, 1, 1e-4);
        }
    }
}

TEST_F(RuleFiles, EachWeekHasOneTreasureEvent) {
    auto events = Load<MoneyEventsData>("moneyEventsData").events;
    // Both events are indexed at the end, so the count must be certain first.
    ASSERT_EQ(events.size(), 2u);
    for (const MoneyEventData& event : events) {
        ASSERT_EQ(event.schedule.size(), 1u);
        for (const MoneyEventRewards& step : event.eventRewards) {
            EXPECT_FALSE(step.GetRewards().empty()) << step.purchaseItemId;
            EXPECT_NE(step.chestId, 0);
            // A step may go without a purchase, but an ID that is given must exist in the bank
            // file.
            EXPECT_TRUE(step.purchaseItemId.empty() || BankUtil::GetBankItem(step.purchaseItemId));
        }
    }
    // With one schedule each and opposite evenWeek values, the two events take turns and never
    // share a week.
    EXPECT_NE(events[0].schedule[0].evenWeek, events[1].schedule[0].evenWeek);
}

TEST_F(RuleFiles, EverythingSoldHasAPrice) {
    auto bank = Load<BankData>("bankData");
    for (const BankDataItem& item : bank.items) {
        EXPECT_GT(BankUtil::GetItemPrice(item.itemId), 0) << item.itemId;
        // The flag and the ID prefix must agree: an item is special exactly when its ID does not
        // begin with "moneypack".
        EXPECT_EQ(item.special, !item.itemId.starts_with("moneypack")) << item.itemId;
    }
    for (const char* id : {"moneypack1", "moneypack6", "seasonpass1", "seasonpass2", "noads", "starterpack"})
        EXPECT_TRUE(BankUtil::GetBankItem(id)) << id;
    for (const Offer& offer : OffersUtil::GetAllOffers()) {
        const auto& packs = offer.offerPacks.offerPacks;
        EXPECT_TRUE(packs.size() == 1 || packs.size() == 2) << offer.offerID;
        for (const offers::Pack& pack : packs) {
            EXPECT_FALSE(pack.rewards.empty()) << pack.productID;
            // A product of an offer must both be recognised as an offer payment and be listed in
            // the bank.
            EXPECT_TRUE(BankUtil::IsOfferPayment(pack.productID)) << pack.productID;
            EXPECT_TRUE(BankUtil::GetBankItem(pack.productID)) << pack.productID;
        }
    }
    // Changing the rewards of moneypack3 means changing this offer too.
    EXPECT_EQ(OffersUtil::GetOfferData("OneTimeOffer_1")->offerPacks.offerPacks[0].rewards,
              BankUtil::GetBankItem("moneypack3")->rewards)
        << "the offer stands in this pack's place";
}

TEST_F(RuleFiles, OffersComeOneByOne) {
    // The result is dropped; the call is there for the strict reading, as the simulation works
    // from the cached text.
    Load<OffersData>("offersData");
    player.gameLevel = 50;
    std::map<std::string, int> started;
    // A player who starts whatever is offered, at once, for 60 days.
    for (int hours = 0; hours < 60 * 24; ++hours, now += hour) {
        // Starts afresh each hour: a group may start one offer per hour, while group 0 is exempt.
        std::set<int> groups;
        // Has no condition of its own and ends when nothing more is offered. Each start is
        // followed by a new update, because it can change what the remaining conditions allow.
        for (auto update = OffersUtil::UpdateOffersData(player);;) {
            auto offers = update.readyToStartOffers;
            offers.insert(offers.end(), update.pendingOffers.begin(), update.pendingOffers.end());
            if (offers.empty()) break;
            const Offer& offer = offers.front();
            ASSERT_TRUE(offer.group == 0 || groups.insert(offer.group).second) << offer.offerID;
            // Drops the earlier run, so the player holds one record per offer.
            std::erase_if(player.userOffers, [&](const UserOffer& old) { return old.offerId == offer.offerID; });
            // The lifetime is in seconds; the 64-bit factor keeps the product in milliseconds from
            // overflowing 32 bits.
            player.userOffers.push_back({.offerId = offer.offerID,
                                         .startTime = now,
                                         .endTime = now + offer.lifeTime * int64_t{1000},
                                         .offerGroup = offer.group,
                                         .offerOrder = offer.orderInGroup,
                                         .type = std::string(engine::EnumName(offer.type)),
                                         .state = SpecialOfferState::Active});
            // Without slots the next update would end the offer at once and list it again, and the
            // loop would not finish.
            player.userOffers.back().CreateSlots(static_cast<int>(offer.offerPacks.offerPacks.size()));
            ++started[offer.offerID];
            update = OffersUtil::UpdateOffersData(player);
        }
    }
    // Must come before the lookups below, since operator[] inserts a missing ID and would change
    // the size.
    EXPECT_EQ(started.size(), OffersUtil::GetAllOffers().size() - 1) << "all but the debug offer";
    EXPECT_EQ(started["OneTimeOffer_1"], 1);
    EXPECT_EQ(started["StartPack_1"], 1);
    EXPECT_GT(started["GoldPack_1"], 1);
}

TEST_F(RuleFiles, TheLevelsThereAreReachEveryPrize) {
    // Each entry of movesData is one level, so this is the length of the game.
    int levels = static_cast<int>(Load<MovesData>("movesData").moves.size());
    int sticks = 0;
    for (const SeasonPassRewards& step : Load<SeasonPassData>("seasonPassData").rewards)
        sticks += step.magicSticksCount;
    EXPECT_LE(sticks, levels - GameConstants::seasonPassUnlockLevel) << "a stick for each level won";
    // The opponent of a level has its typical score, so that a good player wins two cups in three levels.
    EXPECT_LE(Load<CupsData>("cupsData").cupsUsualData.cupsData.back().cupCount, levels * 2 / 3);
    // Events have to open within the first third of the levels, 33 of 100, rounded down.
    for (const EventData& event : Load<EventsData>("eventsData").events)
        EXPECT_LE(event.unlockLevel, levels / 3) << event.id;
    for (const MoneyEventData& event : Load<MoneyEventsData>("moneyEventsData").events)
        EXPECT_LE(event.unlockLevel, levels / 3) << event.id;
}

TEST_F(RuleFiles, TracksAndPrizesAreWhole) {
    auto moves = Load<MovesData>("movesData").moves;
    for (size_t i = 0; i < moves.size(); ++i) {
        // Levels are numbered from 1 without gaps, in file order: index 0 holds "1".
        EXPECT_EQ(moves[i].levelId, std::to_string(i + 1));
        EXPECT_TRUE(moves[i].movesCount > 0 && moves[i].score > 0);
    }

    auto cups = Load<CupsData>("cupsData");
    const auto& steps = cups.cupsUsualData.cupsData;
    // Sorting by less_equal refuses equal neighbours as well, so cup counts must strictly rise: 5,
    // 5 fails.
    EXPECT_TRUE(std::ranges::is_sorted(steps, std::ranges::less_equal{}, &CupData::cupCount));
    for (const LoopingData& loop : cups.cupsLoopingData.loopingData) EXPECT_LE(loop.cupsData.size(), 9u);

    auto days = Load<DailyBonusData>("dailyBonusData").items;
    EXPECT_EQ(days.size(), 7u);
    for (const DailyBonusItem& item : days) EXPECT_FALSE(item.content.empty());

    auto packs = Load<FortuneWheelsRewardsData>("fortuneWheelRewardsData").packs;
    EXPECT_EQ(packs.size(), 8u);
    // An amount of at least 1 gives every prize a place in each round of the wheel.
    for (const FortuneWheelsRewardPack& pack : packs) EXPECT_TRUE(pack.poolAmount >= 1 && !pack.items.empty());

    auto season = Load<SeasonPassData>("seasonPassData").rewards;
    EXPECT_EQ(season.front().magicSticksCount, 0) << "the tutorial points at a reward that can be taken";
    for (const SeasonPassRewards& step : season) EXPECT_FALSE(step.freeRewards.empty() || step.paidRewards.empty());

    EXPECT_FALSE(Load<ChestsData>("chestsData").chests.empty());
    // Every meta level needs a location with prices, so the two files must grow together.
    EXPECT_EQ(Load<BuildingsPriceData>("buildingsPriceData").locations.size(),
              static_cast<size_t>(Load<MaxMetaLevelData>("maxMetaLevel").maxMetaLevel));
}

} // namespace

/*
 * Gathers the types of the configuration files and names each of them once in DESCRIBED_HERE, the
 * counterpart of the DESCRIBED_ELSEWHERE lines that close their headers. There is no other code
 * here, and the includes supply both the types and the macro.
 */
#include "playerdata/apicore/files/BankData.h"
#include "playerdata/apicore/files/BuildingsPriceData.h"
#include "playerdata/apicore/files/ChestsData.h"
#include "playerdata/apicore/files/CupsData.h"
#include "playerdata/apicore/files/DailyBonusData.h"
#include "playerdata/apicore/files/EventsBotsData.h"
#include "playerdata/apicore/files/EventsData.h"
#include "playerdata/apicore/files/FortuneWheelsRewardsData.h"
#include "playerdata/apicore/files/MaxMetaLevelData.h"
#include "playerdata/apicore/files/MoneyEventsData.h"
#include "playerdata/apicore/files/MovesData.h"
#include "playerdata/apicore/files/OffersData.h"
#include "playerdata/apicore/files/SeasonPassData.h"
#include "playerdata/apicore/files/SpecialOfferData.h"
#include "playerdata/apicore/files/VersionLists.h"

// Keep this list in step with the headers: a new type needs its Fields, a DESCRIBED_ELSEWHERE line
// in its header and one line here. Parts of a file have their own lines, not just the roots:
// CupsData comes with CupData, CupsUsualData, LoopingData and CupsLoopingData. Bot::Action has no
// line in either place; it is reached through the Fields of Bot. The names are fully qualified
// because the lines stand outside the namespace.
DESCRIBED_HERE(game::BankDataItem)
DESCRIBED_HERE(game::BankData)
DESCRIBED_HERE(game::LevelPriceData)
DESCRIBED_HERE(game::BuildingsPriceData)
DESCRIBED_HERE(game::ChestData)
DESCRIBED_HERE(game::ChestsData)
DESCRIBED_HERE(game::CupData)
DESCRIBED_HERE(game::CupsUsualData)
DESCRIBED_HERE(game::LoopingData)
DESCRIBED_HERE(game::CupsLoopingData)
DESCRIBED_HERE(game::CupsData)
DESCRIBED_HERE(game::DailyBonusItemContent)
DESCRIBED_HERE(game::DailyBonusItem)
DESCRIBED_HERE(game::DailyBonusData)
DESCRIBED_HERE(game::Bot)
DESCRIBED_HERE(game::EventBots)
DESCRIBED_HERE(game::EventsBotsData)
DESCRIBED_HERE(game::EventSchedule)
DESCRIBED_HERE(game::ActiveDuration)
DESCRIBED_HERE(game::EventRewards)
DESCRIBED_HERE(game::EventData)
DESCRIBED_HERE(game::EventsData)
DESCRIBED_HERE(game::FortuneWheelsRewardPackItem)
DESCRIBED_HERE(game::FortuneWheelsRewardPack)
DESCRIBED_HERE(game::FortuneWheelsRewardsData)
DESCRIBED_HERE(game::MaxMetaLevelData)
DESCRIBED_HERE(game::MoneyEventSchedule)
DESCRIBED_HERE(game::MoneyEventRewards)
DESCRIBED_HERE(game::MoneyEventData)
DESCRIBED_HERE(game::MoneyEventsData)
DESCRIBED_HERE(game::MoveData)
DESCRIBED_HERE(game::MovesData)
DESCRIBED_HERE(game::Offer)
DESCRIBED_HERE(game::OffersData)
DESCRIBED_HERE(game::SeasonPassReward)
DESCRIBED_HERE(game::SeasonPassRewards)
DESCRIBED_HERE(game::SeasonPassData)
DESCRIBED_HERE(game::SpecialOfferItem)
DESCRIBED_HERE(game::SpecialOfferData)
DESCRIBED_HERE(game::XMLVersionsData)
DESCRIBED_HERE(game::LocationVersion)
DESCRIBED_HERE(game::BundleInfo)
DESCRIBED_HERE(game::BundleVersionsData)
DESCRIBED_HERE(game::FileVersion)
DESCRIBED_HERE(game::FileVersionsData)

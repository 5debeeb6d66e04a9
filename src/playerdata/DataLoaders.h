#pragma once

#include "foundation/Loader.h"
#include "playerdata/apicore/files/BankData.h"
#include "playerdata/apicore/files/BuildingsPriceData.h"
#include "playerdata/apicore/files/CupsData.h"
#include "playerdata/apicore/files/DailyBonusData.h"
#include "playerdata/apicore/files/EventsBotsData.h"
#include "playerdata/apicore/files/EventsData.h"
#include "playerdata/apicore/files/FortuneWheelsRewardsData.h"
#include "playerdata/apicore/files/MoneyEventsData.h"
#include "playerdata/apicore/files/MovesData.h"
#include "playerdata/apicore/files/SeasonPassData.h"

namespace game {

// A step of the start of the game that brings one configuration file. From then on the rules and the screens read it;
// each loader hands out its file as a record, which is parsed once.
class DataLoader : public Loader {
public:
    virtual std::string FileName() const = 0;
    void Load() override;
};

struct BankDataLoader : DataLoader {
    std::string FileName() const override { return "bankData"; }
    // The store can offer its products now.
    void Done() override;
    static bool BankDataExist();
    static const game::BankData& BankData();
};

struct BuildingsPriceDataLoader : DataLoader {
    std::string FileName() const override { return "buildingsPriceData"; }
    static const game::BuildingsPriceData& BuildingsPriceData();
};

struct ChestsDataLoader : DataLoader {
    std::string FileName() const override { return "chestsData"; }
};

struct CupsDataLoader : DataLoader {
    std::string FileName() const override { return "cupsData"; }
    // With the looping steps appended to the usual ones: the only form in which the cups track is used.
    static const CupsData& CupData();
};

struct DailyBonusDataLoader : DataLoader {
    std::string FileName() const override { return "dailyBonusData"; }
    static const game::DailyBonusData& DailyBonusData();
};

struct EventsBotsDataLoader : DataLoader {
    std::string FileName() const override { return "eventsBotsData"; }
    static const EventsBotsData& EventsBotsBotsData();
};

struct EventsDataLoader : DataLoader {
    std::string FileName() const override { return "eventsData"; }
    static const game::EventsData& EventsData();
};

struct FortuneWheelDataLoader : DataLoader {
    std::string FileName() const override { return "fortuneWheelRewardsData"; }
};

struct MoneyEventsDataLoader : DataLoader {
    std::string FileName() const override { return "moneyEventsData"; }
    static const game::MoneyEventsData& MoneyEventsData();
};

struct MovesDataLoader : DataLoader {
    std::string FileName() const override { return "movesData"; }
    static const game::MovesData& MovesData();
    // Fetches the file again, as new levels may have come. Calls back only when it has.
    static void ReloadMovesDataXML(std::function<void()> reloaded = {});
};

struct OffersDataLoader : DataLoader {
    std::string FileName() const override { return "offersData"; }
};

struct SeasonPassDataLoader : DataLoader {
    std::string FileName() const override { return "seasonPassData"; }
    static const game::SeasonPassData& SeasonPassData();
};

// The prizes on the fortune wheel.
struct FortuneWheelRewardsService {
    static const game::FortuneWheelsRewardsData& FortuneWheelsRewardsData();
    // What one sector holds; null where there is no such sector.
    static const std::vector<FortuneWheelsRewardPackItem>* GetRewardItems(int index);
};

} // namespace game

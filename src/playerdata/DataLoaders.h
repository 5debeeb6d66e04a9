#pragma once

#include "foundation/Loader.h"
#include "playerdata/apicore/XMLUtil.h"
#include "playerdata/apicore/files/BankData.h"
#include "playerdata/apicore/files/BuildingsPriceData.h"
#include "playerdata/apicore/files/ChestsData.h"
#include "playerdata/apicore/files/CupsData.h"
#include "playerdata/apicore/files/DailyBonusData.h"
#include "playerdata/apicore/files/EventsBotsData.h"
#include "playerdata/apicore/files/EventsData.h"
#include "playerdata/apicore/files/FortuneWheelsRewardsData.h"
#include "playerdata/apicore/files/MoneyEventsData.h"
#include "playerdata/apicore/files/MovesData.h"
#include "playerdata/apicore/files/OffersData.h"
#include "playerdata/apicore/files/SeasonPassData.h"

namespace game {

// A step of the start of the game that brings one configuration file. From then on the rules and the screens read it;
// each loader hands out its file as a record, which is parsed once.
//
// A file that can't be read stops the start, for the rules would judge by it what the player has. Only what is merely
// sold or given away may be missing until the game is installed again.
class DataLoader : public Loader {
public:
    virtual std::string FileName() const = 0;
    void Load() override;

private:
    // Throws DataError for a text that doesn't fit the record.
    virtual void Read() const = 0;
    // The text of a file that holds nothing; empty where the game needs what it should hold.
    virtual std::string Substitute() const { return {}; }

    void Take(const std::string& text);
    void Refuse(const std::string& reason);
};

template <class File> struct LoaderOf : DataLoader {
    void Read() const override { XMLUtil::LoadXmlData<File>(FileName()); }
};

template <class File> struct LoaderOfPresents : LoaderOf<File> {
    std::string Substitute() const override { return "<" + std::string(File::rootName) + "/>"; }
};

struct BankDataLoader : LoaderOfPresents<game::BankData> {
    std::string FileName() const override { return "bankData"; }
    // The store can offer its products now.
    void Done() override;
    static bool BankDataExist();
    static const game::BankData& BankData();
};

struct BuildingsPriceDataLoader : LoaderOfPresents<game::BuildingsPriceData> {
    std::string FileName() const override { return "buildingsPriceData"; }
    static const game::BuildingsPriceData& BuildingsPriceData();
};

struct ChestsDataLoader : LoaderOf<ChestsData> {
    std::string FileName() const override { return "chestsData"; }
};

struct CupsDataLoader : LoaderOf<CupsData> {
    std::string FileName() const override { return "cupsData"; }
    // With the looping steps appended to the usual ones: the only form in which the cups track is used.
    static const CupsData& CupData();
};

struct DailyBonusDataLoader : LoaderOfPresents<game::DailyBonusData> {
    std::string FileName() const override { return "dailyBonusData"; }
    static const game::DailyBonusData& DailyBonusData();
};

struct EventsBotsDataLoader : LoaderOf<EventsBotsData> {
    std::string FileName() const override { return "eventsBotsData"; }
    static const EventsBotsData& EventsBotsBotsData();
};

struct EventsDataLoader : LoaderOf<game::EventsData> {
    std::string FileName() const override { return "eventsData"; }
    static const game::EventsData& EventsData();
};

struct FortuneWheelDataLoader : LoaderOf<FortuneWheelsRewardsData> {
    std::string FileName() const override { return "fortuneWheelRewardsData"; }
};

struct MoneyEventsDataLoader : LoaderOf<game::MoneyEventsData> {
    std::string FileName() const override { return "moneyEventsData"; }
    static const game::MoneyEventsData& MoneyEventsData();
};

struct MovesDataLoader : LoaderOf<game::MovesData> {
    std::string FileName() const override { return "movesData"; }
    static const game::MovesData& MovesData();
    // Fetches the file again, as new levels may have come. Calls back only when it has.
    static void ReloadMovesDataXML(std::function<void()> reloaded = {});
};

struct OffersDataLoader : LoaderOf<OffersData> {
    std::string FileName() const override { return "offersData"; }
};

struct SeasonPassDataLoader : LoaderOf<game::SeasonPassData> {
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

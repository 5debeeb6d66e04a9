#include "playerdata/DataLoaders.h"

#include "engine/platform/Log.h"
#include "playerdata/DataStorage.h"
#include "playerdata/PlayerDataPorts.h"
#include "playerdata/ServerParameters.h"
#include "playerdata/apicore/CupsUtils.h"
#include "playerdata/apicore/XMLUtil.h"

namespace game {

static const engine::Register<BankDataLoader, BuildingsPriceDataLoader, ChestsDataLoader, CupsDataLoader,
                              DailyBonusDataLoader, EventsBotsDataLoader, EventsDataLoader, FortuneWheelDataLoader,
                              MoneyEventsDataLoader, MovesDataLoader, OffersDataLoader, SeasonPassDataLoader>
    known;

void DataLoader::Load() {
    isDone = false;
    progress = 0;
    loadingInProcess = true;
    auto onLoaded = [file = FileName(), self = engine::Ref(*this)](const std::string& text) {
        XMLUtil::AddToCache(file, text);
        if (self) self->Done();
    };
    auto onFailed = [file = FileName(), self = engine::Ref(*this)](const std::string&) {
        engine::LogError("loadFailedReason : ", file);
        if (self) self->Fail();
        PlayerDataPorts::Instance().showNoInternetConnection();
    };
    DataStorage::Instance().LoadXML(FileName(), XMLVersions::Instance().version, onLoaded, onFailed);
}

void BankDataLoader::Done() {
    DataLoader::Done();
    PlayerDataPorts::Instance().connectStore();
}
bool BankDataLoader::BankDataExist() { return XMLUtil::ExistInCache("bankData"); }
const BankData& BankDataLoader::BankData() { return XMLUtil::LoadXmlData<game::BankData>("bankData"); }

const BuildingsPriceData& BuildingsPriceDataLoader::BuildingsPriceData() {
    return XMLUtil::LoadXmlData<game::BuildingsPriceData>("buildingsPriceData");
}

struct WholeCupsTrack : CupsData {
    void AfterReading() { CupsUtils::ModifyCupDates(*this); }
};
const CupsData& CupsDataLoader::CupData() { return XMLUtil::LoadXmlData<WholeCupsTrack>("cupsData"); }

const DailyBonusData& DailyBonusDataLoader::DailyBonusData() {
    return XMLUtil::LoadXmlData<game::DailyBonusData>("dailyBonusData");
}
const EventsBotsData& EventsBotsDataLoader::EventsBotsBotsData() {
    return XMLUtil::LoadXmlData<EventsBotsData>("eventsBotsData");
}
const EventsData& EventsDataLoader::EventsData() { return XMLUtil::LoadXmlData<game::EventsData>("eventsData"); }
const MoneyEventsData& MoneyEventsDataLoader::MoneyEventsData() {
    return XMLUtil::LoadXmlData<game::MoneyEventsData>("moneyEventsData");
}
const SeasonPassData& SeasonPassDataLoader::SeasonPassData() {
    return XMLUtil::LoadXmlData<game::SeasonPassData>("seasonPassData");
}

const MovesData& MovesDataLoader::MovesData() { return XMLUtil::LoadXmlData<game::MovesData>("movesData"); }

void MovesDataLoader::ReloadMovesDataXML(std::function<void()> reloaded) {
    auto onLoaded = [reloaded = std::move(reloaded)](const std::string& text) {
        XMLUtil::AddToCache("movesData", text);
        if (reloaded) reloaded();
    };
    auto onFailed = [](const std::string& reason) { engine::LogError("movesData: ", reason); };
    DataStorage::Instance().ForceLoadXML("movesData", XMLVersions::Instance().version, onLoaded, onFailed);
}

const FortuneWheelsRewardsData& FortuneWheelRewardsService::FortuneWheelsRewardsData() {
    return XMLUtil::LoadXmlData<game::FortuneWheelsRewardsData>("fortuneWheelRewardsData");
}

const std::vector<FortuneWheelsRewardPackItem>* FortuneWheelRewardsService::GetRewardItems(int index) {
    const auto& packs = FortuneWheelsRewardsData().packs;
    return index >= 0 && index < static_cast<int>(packs.size()) ? &packs[index].items : nullptr;
}

} // namespace game

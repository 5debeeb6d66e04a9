/*
 * Brings each configuration file from DataStorage into the XML cache, and hands out the records
 * parsed from there. Load asks for the text; Take caches and test-reads it, and Refuse decides
 * whether a failure ends the step or an empty file stands in. Either way a success ends in Done.
 * The static getters read the cache by file name, so they need their loader to have finished.
 */
#include "playerdata/DataLoaders.h"

#include "engine/platform/Log.h"
#include "playerdata/DataStorage.h"
#include "playerdata/PlayerDataPorts.h"
#include "playerdata/ServerParameters.h"
#include "playerdata/apicore/CupsUtils.h"

namespace game {

static const engine::Register<BankDataLoader, BuildingsPriceDataLoader, ChestsDataLoader, CupsDataLoader,
                              DailyBonusDataLoader, EventsBotsDataLoader, EventsDataLoader, FortuneWheelDataLoader,
                              MoneyEventsDataLoader, MovesDataLoader, OffersDataLoader, SeasonPassDataLoader>
    known;

void DataLoader::Load() {
    isDone = false;
    progress = 0;
    loadingInProcess = true;
    // The answer may come after the loader is gone, so both callbacks hold a Ref and check it.
    auto onLoaded = [self = engine::Ref(*this)](const std::string& text) {
        if (self) self->Take(text);
    };
    auto onFailed = [self = engine::Ref(*this)](const std::string& reason) {
        if (self) self->Refuse(reason);
    };
    DataStorage::Instance().LoadXML(FileName(), XMLVersions::Instance().version, onLoaded, onFailed);
}

void DataLoader::Take(const std::string& text) {
    // The text goes into the cache first, because Read takes it from there by the file name.
    XMLUtil::AddToCache(FileName(), text);
    try {
        Read();
    } catch (const engine::DataError& error) {
        // The stored copy is dropped, or the next start could meet the same unreadable text again.
        DataStorage::Instance().ForgetCopy(FileName());
        return Refuse(error.what());
    }
    Done();
}

void DataLoader::Refuse(const std::string& reason) {
    engine::LogError("loadFailedReason : ", FileName());
    ShowFileFailure(reason);
    // Without a connection even a file that has a substitute fails. The substitute serves for
    // other reasons, such as a text that Read has rejected.
    if (reason == DataStorage::NoConnection || Substitute().empty()) return Fail();
    // Replaces whatever Take has cached under this name, so the getters find an empty record
    // instead of the rejected text.
    XMLUtil::AddToCache(FileName(), Substitute());
    Done();
}

// Refuse comes here with a substitute too, so the store is connected even when the bank file is
// empty.
void BankDataLoader::Done() {
    DataLoader::Done();
    PlayerDataPorts::Instance().connectStore();
}
bool BankDataLoader::BankDataExist() { return XMLUtil::ExistInCache("bankData"); }
// Inside the loader the plain name means this method, so the record needs its namespace. The same
// holds for the getters below that write it.
const BankData& BankDataLoader::BankData() { return XMLUtil::LoadXmlData<game::BankData>("bankData"); }

const BuildingsPriceData& BuildingsPriceDataLoader::BuildingsPriceData() {
    return XMLUtil::LoadXmlData<game::BuildingsPriceData>("buildingsPriceData");
}

// Reading the file as this type is what adds the looping steps. The loader's own Read checks the
// same text as plain CupsData, without them.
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
        // Cached before the callback runs, so that MovesData gives the new levels there. A failure
        // leaves the cached file as it was.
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
    // With 8 packs, 0 to 7 are valid. The pointer leads into the cached record, so the caller
    // doesn't own it.
    return index >= 0 && index < static_cast<int>(packs.size()) ? &packs[index].items : nullptr;
}

} // namespace game

/*
 * Fetches the templates of item kinds and keeps them in a cache. FillItemsCache starts a download
 * for each kind not cached yet; Update then takes in what has arrived, smooths the progress and
 * calls the completion once nothing is outstanding. LoadPrefab only reads the cache, so a fill has
 * to be complete before its kinds can be relied on. ItemsLoaded stands apart and only asks whether
 * anything is still to be fetched.
 */
#include "items/config/GameItemsLoader.h"

#include "engine/fields/DataError.h"
#include "engine/platform/Log.h"
#include "engine/scenes/Templates.h"

namespace game {

using engine::Content;
using engine::Templates;

static const engine::Register<GameItemsLoader> known;

bool GameItemsLoader::GameItemIsCommon(GameItem gameItem) {
    using enum GameItem;
    constexpr KindSet common{EmptyCell, Genarator, ColorChip, LineHorizontal, LineVertical, LineBoth, Bomb,
                             BigBomb,   MegaBomb,  Rainbow,   BlockerStatic,  ColorBomb,    Airplane, Coin};
    return common.Has(gameItem);
}

std::string GameItemsLoader::GetItemResourcesPath(GameItem gameItem) {
    return "GameItems/" + std::string(engine::EnumName(gameItem));
}

std::string GameItemsLoader::AddressOf(GameItem gameItem) {
    // The parentheses are needed, as + binds tighter than the choice: without them a common kind
    // would get an empty address. Bomb gives "GameItems/Bomb", a kind outside the common set gets
    // "Assets/" in front.
    return (GameItemIsCommon(gameItem) ? "" : "Assets/") + GetItemResourcesPath(gameItem);
}

const engine::Object* GameItemsLoader::LoadItem(GameItem gameItem) {
    return engine::World::Current().Get<Templates>().Find(GetItemResourcesPath(gameItem));
}

// The list and the callback are taken by value because they must outlive the frames the routine
// waits through. The first kind with a size other than 0 answers false and ends the search, so the
// callback is not called twice.
engine::Routine GameItemsLoader::ItemsLoaded(std::vector<GameItem> items, std::function<void(bool)> callBack) {
    for (GameItem item : items) {
        if (GameItemIsCommon(item)) continue;
        co_await engine::NextFrame();
        if (engine::World::Current().Get<Content>().Fetch("templates/" + AddressOf(item)).Size() == 0) continue;
        callBack(false);
        co_return;
    }
    callBack(true);
}

const engine::Object* GameItemsLoader::LoadPrefab(GameItem gameItem) const {
    if (!IsLive()) return nullptr;
    auto found = itemsCache.find(gameItem);
    // The second check matters: FillItemsCache leaves an empty entry for a kind it looks up, and
    // it stays empty if the template fails to load.
    if (found != itemsCache.end() && found->second) return found->second.Get();
    engine::LogError("The template of ", engine::EnumName(gameItem), " does not exist");
    return nullptr;
}

// --- a fill

void GameItemsLoader::FillItemsCache(const std::vector<GameItem>& items, Progress progress,
                                     std::function<void()> complete) {
    if (!IsLive()) return complete(); // a world without pictures
    loadingProgress = std::move(progress);
    fillComplete = std::move(complete);
    fillItemsCount = items.size();
    arrivedCount = 0;
    animatedProgress = 0;
    showLoadingProgress = false;
    // Downloads left from an unfinished fill are dropped, so they do not count towards this one.
    arrivals.clear();
    for (GameItem item : items)
        if (!itemsCache[item])
            arrivals.push_back({item, GetWorld().Get<Content>().Fetch("templates/" + AddressOf(item))});
}

void GameItemsLoader::Store(GameItem gameItem) {
    // A kind whose template is missing or broken stays unknown, so that the next fill tries again.
    std::string address = AddressOf(gameItem);
    // A broken template is reported here, so the other arrivals are still taken in.
    try {
        if (const engine::Object* found = GetWorld().Get<Templates>().Find(address))
            itemsCache[gameItem] = found;
        else
            engine::LogError("Failed to load resource ", address);
    } catch (const engine::DataError& error) {
        engine::LogError("Failed to load resource ", address, ": ", error.what());
    }
}

void GameItemsLoader::TakeArrivals() {
    // The test does the work as well: it stores a finished download, then has it removed. Failed
    // ones count as arrived too, or the fill would never end.
    arrivedCount += std::erase_if(arrivals, [this](const Arrival& arrival) {
        showLoadingProgress |= arrival.download.Size() > 0 && arrival.download.Progress() > 0;
        if (!arrival.download.IsDone()) return false;
        if (arrival.download.HasFailed())
            engine::LogError("Failed to load resource ", AddressOf(arrival.gameItem));
        else
            Store(arrival.gameItem);
        return true;
    });
}

float GameItemsLoader::FillProgress() const {
    constexpr float Download = 0.99f; // the rest is reading what came
    // Also covers an empty list of items, which would otherwise divide by zero below.
    if (arrivals.empty()) return 1;
    auto sum = static_cast<float>(arrivedCount);
    for (const Arrival& arrival : arrivals) sum += arrival.download.Progress() * Download;
    // With four kinds to fetch, one taken in, one half loaded and two not begun, this is (1 +
    // 0.495) / 4, about 0.37.
    return sum / static_cast<float>(fillItemsCount);
}

void GameItemsLoader::Update() {
    if (!fillComplete) return;
    constexpr float Rate = 5;
    TakeArrivals();
    // Closes a part of the gap each frame: at a delta of 0.02 it is a tenth, so from 0 towards 0.5
    // the first step is 0.05. The bound of 1 keeps frames longer than 0.2 from overshooting.
    animatedProgress += (FillProgress() - animatedProgress) * std::min(Rate * GetWorld().clock.delta, 1.f);
    if (animatedProgress > 0.99f || arrivals.empty()) animatedProgress = 1;
    if (showLoadingProgress && loadingProgress) loadingProgress(animatedProgress);
    // The callback is taken out before it runs, so it may start another fill without having the
    // new callback wiped. If everything was cached already, it is called here in the next update
    // and not within FillItemsCache.
    if (arrivals.empty()) std::exchange(fillComplete, nullptr)();
}

} // namespace game

#pragma once

#include <functional>
#include <map>
#include <vector>

#include "board/model/GameItem.h"
#include "engine/scenes/Content.h"
#include "foundation/base/Singleton.h"

namespace game {

// The templates of the things on a board, by kind. A level is opened only when all of its kinds are here, so play never
// waits. What nearly every level needs ships with the game, the rest is downloaded when a level first wants it.
class GameItemsLoader : public Singleton<GameItemsLoader> {
public:
    using Progress = std::function<void(float)>;

    // Brings in what is missing. `fillComplete` is called in a later frame, even where nothing is; `loadingProgress`
    // only when there is something to download. A second call takes the place of the first.
    void FillItemsCache(const std::vector<GameItem>& items, Progress loadingProgress,
                        std::function<void()> fillComplete);
    // Null, with a line in the log, for a kind that was never brought in.
    const engine::Object* LoadPrefab(GameItem gameItem) const;
    void ClearCache() { itemsCache.clear(); }

    static bool GameItemIsCommon(GameItem gameItem);
    // Of a common kind.
    static std::string GetItemResourcesPath(GameItem gameItem);
    static std::string AddressOf(GameItem gameItem);
    // A common kind, past the cache: icons of the interface are made of it. Null where there is none.
    static const engine::Object* LoadItem(GameItem gameItem);
    // Tells whether a level of these kinds can start without a network.
    static engine::Routine ItemsLoaded(std::vector<GameItem> items, std::function<void(bool)> callBack);

    void Update();

private:
    struct Arrival {
        GameItem gameItem;
        engine::Download download;
    };

    void TakeArrivals();
    void Store(GameItem gameItem);
    float FillProgress() const;

    std::map<GameItem, engine::Ref<const engine::Object>> itemsCache;
    std::vector<Arrival> arrivals; // on their way for the fill that runs
    Progress loadingProgress;
    std::function<void()> fillComplete;
    size_t fillItemsCount = 0;
    size_t arrivedCount = 0;
    float animatedProgress = 0;
    bool showLoadingProgress = false;
};

} // namespace game

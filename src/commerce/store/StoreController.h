#pragma once

#include "commerce/store/IStore.h"

namespace game {

// Every purchase with real money goes through here, to the store of the platform that the game was built for. Whoever
// sells something in a folder below does it through `StorePort`.
class StoreController : public engine::Service {
public:
    static StoreController& Instance() { return engine::World::Current().Get<StoreController>(); }

    // Opens the store of this build.
    void Init();
    void Open(std::unique_ptr<IStore> opened);
    IStore* Store() const { return store.get(); }

    bool PayInProcess() const { return store && store->payInProcess; }
    // One at a time: nothing happens while another purchase is under way.
    void Purchase(const std::string& itemId, IStore::Ended ended = {});
    // "---" as long as there is none.
    std::string GetStorePrice(const std::string& itemId) const;

private:
    std::unique_ptr<IStore> store;
};

} // namespace game

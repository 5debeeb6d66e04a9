#pragma once

#include <memory>

#include "engine/World.h"
#include "playerdata/UserDataStore.h"
#include "playerdata/requests/Request.h"
#include "server/local/RequestFlags.h"
#include "server/local/SavingWatch.h"

namespace game {

enum class InternetConnectionType { ONLY_INTERNET, ONLY_LOCAL, LOCAL_AND_INTERNET };

// How this build is served. On a computer the whole game is played on this device. Phones play on the device too, and
// ask the far server for what it alone can answer. The web builds ask it for everything and keep nothing here.
//
// It only answers; who waits for whom, and which way a request takes, the queue decides.
class BaseServerImpl {
public:
    // The one for the platform that the build configuration names.
    static std::unique_ptr<BaseServerImpl> Create(engine::World& world);
    virtual ~BaseServerImpl() = default;

    const game::InternetConnectionType internetConnectionType;

    // How a request of this name (one of `APIPaths`) may travel.
    virtual RequestFlags Flags(std::string_view) const { return {}; }
    // Answers in process, at once: the reply as JSON text, the same that the far server would send. A name that nobody
    // here answers gets a BAD_REQUEST.
    virtual std::string Request(const game::Request& request);

    // The player's record on this device.
    virtual bool HasLocalState() { return store.Exists(); }
    UserData LoadLocalUserData() { return store.Load(); }
    virtual void SaveLocalUserData(const UserData& player) { store.Save(player); }
    void ForgetPlayer();

protected:
    BaseServerImpl(engine::World& world, game::InternetConnectionType type);

    engine::World& world;
    UserDataStore store;
    SavingWatch savingWatch;
};

} // namespace game

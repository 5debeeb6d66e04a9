/*
 * Answers requests on the device from the stored player and the rules in the content. `Create`
 * picks the variant for the build, and the variants differ in their connection type and in what
 * they allow locally. A request loads the player, wraps it with saving and file reading into one
 * call, and hands that to the shared request methods.
 */
#include "server/local/BaseServerImpl.h"

#include "engine/Platform.h"
#include "engine/platform/Log.h"
#include "engine/scenes/Content.h"
#include "foundation/BuildConfiguration.h"
#include "playerdata/DataStorage.h"
#include "playerdata/UserDataManager.h"
#include "playerdata/requests/OwedRequest.h"
#include "server/local/RequestMethods.h"

namespace game {

namespace {

// Everything happens here, whatever a request would like.
struct EditorServerImpl : BaseServerImpl {
    explicit EditorServerImpl(engine::World& world) : BaseServerImpl(world, InternetConnectionType::ONLY_LOCAL) {}
    bool HasLocalState() override { return true; }
};

struct MobileServerImpl : BaseServerImpl {
    explicit MobileServerImpl(engine::World& world)
        : BaseServerImpl(world, InternetConnectionType::LOCAL_AND_INTERNET) {}
    // The method table decides how a request is treated; a path that it doesn't know gets default
    // flags.
    RequestFlags Flags(std::string_view path) const override {
        const RequestMethod* method = FindRequestMethod(path);
        return method ? method->flags : RequestFlags{};
    }
};

struct WebGLServerImpl : BaseServerImpl {
    explicit WebGLServerImpl(engine::World& world) : BaseServerImpl(world, InternetConnectionType::ONLY_INTERNET) {}
    // This variant keeps no local state, so a request that ends up here is a programming error and
    // throws, while saving is merely logged.
    std::string Request(const game::Request&) override {
        throw std::logic_error("Can't load local data in WebGLServerImpl");
    }
    bool HasLocalState() override { return false; }
    void SaveLocalUserData(const UserData&) override { engine::Log("No need save data in WebGLServerImpl"); }
};

// Files by the names that servers know them by.
std::optional<std::string> ReadFile(const engine::Content& content, const std::string& file) {
    // The name comes from a request, so it is checked before it becomes part of an address. A
    // refused name and a missing file look the same to the caller: no value.
    if (!DataStorage::IsSafeKey(file)) return std::nullopt;
    // "Levels/5" is used as it stands, while "prices" becomes "rules/prices".
    std::string address = file.starts_with("Levels/") ? file : "rules/" + file;
    if (!content.Has(address)) return std::nullopt;
    return content.ReadText(address);
}

} // namespace

static UserDataStore StoreOf(engine::Platform& platform) {
    return UserDataStore(*platform.preferences, platform.folders.persistent / "player.json");
}

BaseServerImpl::BaseServerImpl(engine::World& world, game::InternetConnectionType type)
    : internetConnectionType(type),
      world(world),
      store(StoreOf(world.Get<engine::Platform>())),
      savingWatch(world, store) {}

std::unique_ptr<BaseServerImpl> BaseServerImpl::Create(engine::World& world) {
    const auto& build = world.Get<BuildConfiguration>();
    // Tested first, so a build without a server gets the local variant on any platform.
    if (build.serverMode == ServerMode::None || build.platformMode == PlatformMode::PC)
        return std::make_unique<EditorServerImpl>(world);
    if (build.platformMode == PlatformMode::MOBILE || build.platformMode == PlatformMode::AMAZON_ANDROID)
        return std::make_unique<MobileServerImpl>(world);
    // Whatever platform is left gets the variant without local data.
    return std::make_unique<WebGLServerImpl>(world);
}

// The player lies in two places, the store's copy and the preferences, and both have to go.
void BaseServerImpl::ForgetPlayer() {
    store.DeleteCopy();
    world.Get<engine::Platform>().preferences->EraseForGood();
}

std::string BaseServerImpl::Request(const game::Request& request) {
    OwedRequest::Settle(request.key);
    // Loaded anew for each request, so nothing is carried over in memory between two of them. The
    // copy lives until `Execute` returns, and `save` is the way back into the store.
    UserData player = store.Load();
    // `onPhone` is true for every type but `ONLY_LOCAL`. The two functions capture `this`, so they
    // must not be kept beyond the server's life.
    RequestCall call{
        .request = request,
        .player = player,
        .onPhone = internetConnectionType != InternetConnectionType::ONLY_LOCAL,
        .forDevelopers = BuildConfiguration::Instance().buildMode == BuildMode::DEVELOPER,
        .save = [this](const UserData& changed) { store.Save(changed); },
        .readFile = [this](const std::string& file) { return ReadFile(world.Get<engine::Content>(), file); },
    };
    return Execute(call);
}

} // namespace game

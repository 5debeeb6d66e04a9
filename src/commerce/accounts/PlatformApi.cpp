#include "commerce/accounts/PlatformApi.h"

#include "foundation/BuildConfiguration.h"

namespace game {

void PlatformApi::FindPlayer(Action known, Failed failed) {
    this->known = std::move(known);
    this->failed = std::move(failed);
    Init();
}

void PlatformApi::UserInfoLoad() {
    if (auto tell = std::exchange(known, {})) tell();
}

void PlatformApi::Fail(const std::string& header, const std::string& message) {
    if (auto tell = std::exchange(failed, {})) tell(header, message);
}

void PlatformApi::IdEntered(const std::string& id) {
    if (BuildConfiguration::Instance().buildMode != BuildMode::DEVELOPER) return;
    account.id = id;
    UserInfoLoad();
}

} // namespace game

#include "commerce/accounts/SelfUser.h"

#include "engine/ui/layout/LayoutElement.h"
#include "foundation/widgets/UsernameThemeController.h"
#include "playerdata/UserDataManager.h"
#include "playerdata/apicore/UserDataUtil.h"

namespace game {

static const engine::Register<SelfUserAvatarLoader, SelfUserName, SelfUserGoldName> known;

namespace {
struct SelfAvatar : engine::Service {
    engine::Sprite picture; // empty until it is there
};
} // namespace

void SelfUserAvatarLoader::OnEnable() {
    auto& self = GetWorld().Get<SelfAvatar>();
    if (self.picture)
        avatarLoader->AvatarLoaded(self.picture);
    else
        avatarLoader->LoadAvatar(UserDataManager::UserData().avatarUrl,
                                 [&self](engine::Sprite picture) { self.picture = std::move(picture); });
    UserDataUpdateListener::OnEnable();
}

void SelfUserAvatarLoader::UserDataUpdated(const UserData& userData) {
    avatarLoader->SetAvatarTheme(UserDataUtil::HasGoldAvatar(userData));
}

void SelfUserName::OnEnable() {
    UserDataUpdateListener::OnEnable();
    const std::string& name = UserDataManager::UserData().userName;
    Get<engine::Text>()->text = name;
    // In a column, who has no name leaves no gap.
    if (auto* element = Get<engine::LayoutElement>()) element->ignore = name.empty();
}

void SelfUserName::UserDataUpdated(const UserData& userData) {
    Get<UsernameThemeController>()->SetTheme(UserDataUtil::HasGoldAvatar(userData));
}

void SelfUserGoldName::OnEnable() {
    const UserData& player = UserDataManager::UserData();
    Get<engine::Text>()->text = player.userName.empty() ? "User" + std::to_string(player.id) : player.userName;
    Get<UsernameThemeController>()->SetTheme(true);
}

} // namespace game

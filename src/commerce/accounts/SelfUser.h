#pragma once

#include "playerdata/UserDataUpdateListener.h"
#include "server/avatars/AvatarLoader.h"

// The player's own face and name. Who has the season pass has them in gold.
namespace game {

// Loaded once for all places that show it.
class SelfUserAvatarLoader : public UserDataUpdateListener {
public:
    void OnEnable();
    void UserDataUpdated(const UserData& userData) override;

    template <class V> static void Fields(V& v) { v("avatarLoader", &SelfUserAvatarLoader::avatarLoader); }

private:
    engine::Ref<AvatarLoader> avatarLoader;
};

class SelfUserName : public UserDataUpdateListener {
public:
    void OnEnable();
    void UserDataUpdated(const UserData& userData) override;
};

// Always in gold; who has no name is a number.
class SelfUserGoldName : public engine::Component {
public:
    void OnEnable();
};

} // namespace game

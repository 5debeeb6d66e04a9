/*
 * Ties the subscription to the enabled state, and passes on a record the manager already holds
 * right after subscribing.
 */
#include "playerdata/UserDataUpdateListener.h"

#include "playerdata/UserDataManager.h"

namespace game {

void UserDataUpdateListener::OnEnable() {
    auto& manager = UserDataManager::Instance();
    manager.AddListener(*this);
    if (manager.HasUserData()) UserDataUpdated(manager.userData);
}

void UserDataUpdateListener::OnDisable() { UserDataManager::Instance().RemoveListener(*this); }

} // namespace game

#pragma once

#include "engine/World.h"
#include "playerdata/UserDataStore.h"

namespace game {

// Tells the player, once each, what threatens their progress: a disk that takes nothing, a second running game that
// may not save, a record that was damaged. As soon as there is a message box that is free.
class SavingWatch : public engine::Living {
public:
    SavingWatch(engine::World& world, UserDataStore& store);

private:
    void Look();
    void Tell(const std::string& textKey);

    engine::World& world;
    UserDataStore& store;
    std::vector<std::string> told;
};

} // namespace game

#pragma once

#include "engine/Component.h"

namespace game {

// Tells the loading curtain what it needs to lead the player into a level: how a level is read, and which pictures
// belong to its board.
class LevelEntrance : public engine::Component {
public:
    void Awake();
};

// Reads a level and makes it the one that the level scene opens with.
void PrepareLevel(const std::string& levelId, std::function<void()> ready,
                  std::function<void(const std::string& reason)> failed);

} // namespace game

#pragma once

#include "foundation/base/Singleton.h"

namespace game {

// Leads the map, the player's home between two levels: shows its main screen, plays its music and starts the next
// level.
class MetaController : public SceneController<MetaController> {
public:
    // Leaves the map for the level that the player has reached.
    void PlayMatch3Level();

    void EnableMetaMusic();
    void DisableMetaMusic();

    void Awake();
    void Start();
    void OnDestroy();
};

} // namespace game

/*
 * Asks for no screen first, then has the scene loader bring the map.
 */
#include "level/flow/LeaveForMap.h"

#include "foundation/screens/Screens.h"
#include "server/loading/SceneLoaderCanvas.h"

namespace game {

void LeaveForMap() {
    Screens::Instance().ShowScreen(ScreenType::None, true);
    SceneLoaderCanvas::Instance().LoadScene(SceneName::Map);
}

} // namespace game

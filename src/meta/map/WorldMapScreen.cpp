/*
 * Runs the world map: it feeds the list with one cell per land plus one for what is to come, and
 * leads the player into a land and back. Show fills the list and centers the current land.
 * ShowLocation and Close both go through BehindClouds, which swaps map and tree while the clouds
 * are closed. `visiting` tells which of the two is seen, and locationLoadingInProcess keeps a
 * second trip from starting during the first.
 */
#include "meta/map/WorldMapScreen.h"

#include "foundation/registries/Registries.h"
#include "foundation/screens/Screens.h"
#include "meta/map/MetaGameController.h"
#include "playerdata/UserDataManager.h"
#include "playerdata/apicore/XMLUtil.h"
#include "server/loading/SceneLoaderCanvas.h"

namespace game {

static const engine::Register<WorldMapScreen> known;

int WorldMapScreen::CurrentLocation() { return LocationOf(UserDataManager::UserData()); }

// The player's own land always counts as existing, even if maxMetaLevel is lower.
int WorldMapScreen::LastLocation() { return std::max(UserDataManager::Instance().maxMetaLevel, CurrentLocation()); }

float WorldMapScreen::Progress() {
    int level = UserDataManager::UserData().gameLevel;
    const MetaBackgroundData& land = MetaBackgroundsResources::Instance().GetBackGroundDataByLevel(std::max(level, 1));
    // Without a last level there is nothing to measure against, so the bar stands at half.
    if (land.completeOnLevel == 0) return 0.5f;
    // The last level counts as done only once it is passed, hence the + 1: in a land of levels 10
    // to 19, level 13 gives 3 / 10 and level 19 gives 0.9.
    return static_cast<float>(level - land.startFromLevel) /
           static_cast<float>(land.completeOnLevel + 1 - land.startFromLevel);
}

void WorldMapScreen::Show() {
    ScreenBase::Show();
    list->SetSource(*this);
    list->Reload();
    // The extra cell is the one behind the last land, the same count as in CellCount. The list is
    // updated after this, when the content has its new position.
    Scroller().Initiate(CurrentLocation(), LastLocation() + 1, cellViewSize);
    list->Update();
}

void WorldMapScreen::Hide() {
    // The map can be closed in the middle of a visit. The tree then goes back to the player's
    // land, and the world is switched on again for the next Show.
    if (visiting) MetaGameController::Instance()->ComeBack();
    visiting = false;
    world->SetActive(true);
    ScreenBase::Hide();
}

engine::ListCell& WorldMapScreen::MakeCell(engine::ListView& view, int index) {
    auto& item = view.TakeCell<WorldMapItem>(cellView);
    // Lands without a look of their own share the last real one, and the final entry is kept for
    // what is to come. With six looks and nine lands, index 7 takes look 4 and index 9 takes look
    // 5. There must be at least two looks.
    int land = index < LastLocation() ? std::min(index, static_cast<int>(lands.size()) - 2)
                                      : static_cast<int>(lands.size()) - 1;
    item.SetView(index + 1, lands[static_cast<size_t>(land)], *this);
    return item;
}

// --- a visit

// Who closes the map before it has come to rest on the land doesn't go there: the clouds would never open again.
void WorldMapScreen::ShowLocation(int metaLevel) {
    if (IsShow() && !locationLoadingInProcess) Run(BehindClouds(metaLevel));
}

void WorldMapScreen::Close() {
    if (locationLoadingInProcess) return;
    // Leaving a visited land returns to the map first; only a second Close leaves the screen. The
    // 0 stands for no land.
    if (visiting)
        Run(BehindClouds(0));
    else
        Screens::Instance().CloseCurrentScreen();
}

engine::Routine WorldMapScreen::BehindClouds(int visitedLocation) {
    constexpr float Closing = 0.8f;
    locationLoadingInProcess = true;
    SceneLoaderCanvas::Instance().SetState(SceneLoaderCanvas::State::Close);
    // The swap below has to wait until the clouds hide it.
    co_await engine::Seconds(Closing);
    visiting = visitedLocation > 0;
    world->SetActive(!visiting);
    if (visiting)
        MetaGameController::Instance()->Visit(visitedLocation);
    else
        MetaGameController::Instance()->ComeBack();
    SceneLoaderCanvas::Instance().SetState(SceneLoaderCanvas::State::Open);
    locationLoadingInProcess = false;
}

} // namespace game

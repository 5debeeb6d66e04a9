/*
 * Runs an offline start whose preferences cannot be written and follows the message box that
 * reports it: shown once its window exists, and not shown again after it is closed.
 */
#include <gmock/gmock.h>

#include "engine/Platform.h"
#include "engine/platform/LogCapture.h"
#include "engine/scenes/Content.h"
#include "engine/scenes/Templates.h"
#include "foundation/dialogs/InfoWindow.h"
#include "playerdata/apicore/XMLUtil.h"
#include "server/startup/OfflineStart.h"

namespace game {

TEST(SavingWatch, TellsOnceThatNothingCanBeSaved) {
    engine::LogCapture log;
    engine::World world{engine::Headless, 1};
    world.Get<engine::Content>().AddFolder("content");
    auto& platform = world.Get<engine::Platform>();
    engine::Path inTheWay = platform.folders.persistent / "player";
    // A plain file takes the name of the folder, so writing preferences.json below it cannot
    // succeed.
    ASSERT_TRUE(engine::WriteFile(inTheWay, "a file where a folder should be"));
    platform.preferences = std::make_unique<engine::Preferences>(inTheWay / "preferences.json");
    StartOffline(world);
    platform.preferences->SaveAndWait();
    world.Run(std::chrono::seconds(1)); // no message box yet
    // The save failed before this window existed, so the notice must have been kept until
    // something could show it.
    world.Get<engine::Templates>().Make("ui/InfoWindow");
    world.Run(std::chrono::seconds(1));
    EXPECT_TRUE(InfoWindow::Instance().IsShow());
    InfoWindow::Instance().Hide();
    // Twice the time that was enough to show the box, so a second notice would be seen here.
    world.Run(std::chrono::seconds(2));
    EXPECT_FALSE(InfoWindow::Instance().IsShow());
    XMLUtil::ClearCache();
}

} // namespace game

/*
 * Puts the player at a chosen level and opens the map there. The record in the game is written
 * first and the map scene is loaded afterwards, so the numbers are in place by the time the map
 * opens. The step ends once a new map controller has appeared.
 */
#include "Driver.h"
#include "meta/flow/MetaController.h"
#include "playerdata/UserDataManager.h"
#include "server/loading/SceneLoaderCanvas.h"

// The steps that look at the map.
namespace drive {

using namespace game;
using Words = Driver::Words;

static const Command map("map",
                         "LEVEL [SEEN [LIVES]]: goes there as a player of this level, who last saw it at another", 1,
                         [](Driver& driver, const Words& words) {
                             UserData& player = UserDataManager::UserData();
                             // Words left out get the second argument: `map 12` means level 12,
                             // last seen at 12, with 3 lives, while `map 12 10` sets the last seen
                             // point to 10.
                             auto word = [&](size_t i, int otherwise) {
                                 return words.size() > i ? static_cast<int>(Number(words[i])) : otherwise;
                             };
                             player.gameLevel = word(0, 1);
                             player.userMetaGameData->lastSeenPoint = word(1, player.gameLevel);
                             player.userMetaGameData->lives = word(2, 3);
                             // A map may be open already. Its controller is remembered so that it
                             // can't pass for the new one and end the wait at once.
                             engine::Ref<MetaController> before = MetaController::Instance();
                             SceneLoaderCanvas::Instance().LoadScene(SceneName::Map);
                             auto isThere = [&] {
                                 auto* now = MetaController::Instance();
                                 return now && now != before.Get() && !SceneLoaderCanvas::Instance().IsClosed();
                             };
                             driver.WaitUntil(isThere, 20, "the map didn't open");
                         });

} // namespace drive

#include "LevelHands.h"
#include "engine/Platform.h"
#include "level/tutorial/TutorialManager.h"

// Tutorials are off in a developer's build, and so are they here until a script wants them.
namespace drive {

using namespace game;
using Words = Driver::Words;

static const Command tutorials("tutorials", "on|off: whether they start where players need them", 1,
                               [](Driver& driver, const Words& words) {
                                   driver.GetWorld().Get<engine::Platform>().preferences->SetInt(
                                       TutorialManager::TutorialIsOffKey, words[0] == "off");
                               });

static const Command taught("taught", "TEXT|none [SECONDS]: waits until the tutorial shows the step with this text", 1,
                            [](Driver& driver, const Words& words) {
                                auto isThere = [&] {
                                    const auto& machine = TutorialManager::Instance().Machine();
                                    if (words[0] == "none") return !machine.ActiveTutorial();
                                    return machine.TutorialIsShow() && machine.Step()->text == words[0];
                                };
                                float patience = words.size() > 1 ? Number(words[1]) : 15;
                                driver.WaitUntil(isThere, patience, "it wasn't shown");
                                driver.Wait(0.05f);
                            });

// Where a cascade has taken away what the tutorial wanted to show, there is nothing to do.
static const Command obey("obey", "makes the move that the tutorial shows next", 0, [](Driver& driver, const Words&) {
    const auto& machine = TutorialManager::Instance().Machine();
    driver.WaitUntil([&] { return !machine.ActiveTutorial() || machine.TutorialIsShow(); }, 15, "none was shown");
    if (machine.ActiveTutorial() && !Obey(driver)) throw Failure("it shows no move");
});

} // namespace drive

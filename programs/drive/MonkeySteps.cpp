#include <random>

#include "Buttons.h"
#include "engine/graphics/Display.h"
#include "engine/input/Input.h"

// Presses whatever can be seen, faster and in a stranger order than any script would. Whoever plays like this may
// neither break the game nor end where no button answers any more.
namespace drive {

using engine::Button;

// Chance may have missed the one button that isn't covered.
static void LookForWayOut(Driver& driver) {
    for (Button* button : ButtonsInSight(driver))
        if (Answers(driver, *button)) return;
    driver.Game().SavePicture("stuck.png");
    throw Failure("no button answers any more; see stuck.png");
}

// Some screens have no button and go away at a tap.
static void TapAnywhere(Driver& driver, std::mt19937& chance) {
    engine::Vec2 window = driver.GetWorld().Get<engine::Display>().Size();
    auto part = [&] { return static_cast<float>(chance() % 100) * 0.01f; };
    driver.Click(window * engine::Vec2{part(), part()});
}

// What happens around the presses: the hardware keys, a window that is turned or resized, a second press at once.
static void Disturb(Driver& driver, std::mt19937& chance) {
    constexpr std::pair<int, int> sizes[] = {{1280, 720}, {720, 1280}, {300, 900}, {1920, 400}};
    if (chance() % 6 == 0) driver.GetWorld().Get<engine::Input>().PressKey(engine::Key::Escape);
    if (chance() % 10 == 0) {
        auto [width, height] = sizes[chance() % std::size(sizes)];
        driver.Game().GetWindow().SetSize(width, height);
    }
    driver.Frame();
}

static const Command monkey("monkey",
                            "PRESSES SEED [wild]: presses buttons at random; some must always answer. Wild ones also "
                            "press twice, press keys and resize",
                            2, [](Driver& driver, const Driver::Words& words) {
                                const bool wild = words.size() > 2;
                                constexpr int Patience = 80;
                                std::mt19937 chance(static_cast<unsigned>(Number(words[1])));
                                int unanswered = 0;
                                for (int i = 0; i < Number(words[0]); ++i) {
                                    auto buttons = ButtonsInSight(driver);
                                    ++unanswered;
                                    if (buttons.empty() || chance() % 8 == 0)
                                        TapAnywhere(driver, chance);
                                    else if (Answers(driver, *buttons[chance() % buttons.size()]))
                                        unanswered = 0;
                                    if (wild && chance() % 2) driver.Click(driver.lastClick);
                                    if (wild) Disturb(driver, chance);
                                    if (unanswered > Patience) {
                                        LookForWayOut(driver);
                                        unanswered = 0;
                                    }
                                    driver.Wait(static_cast<float>(chance() % 12) * 0.1f);
                                }
                            });

} // namespace drive

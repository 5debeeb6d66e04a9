/*
 * Switches a name between its plain look and a golden one, and moves a highlight through the four
 * gradient corners while it is golden. The plain look is remembered in `Awake`, so that leaving
 * the gold can restore it.
 */
#include "foundation/widgets/UsernameThemeController.h"

#include "engine/World.h"

namespace game {

static const engine::Register<UsernameThemeController> known;

void UsernameThemeController::Awake() {
    if (!userName) userName = Get<engine::Text>();
    defaultColor = userName->color;
    defaultStyle = userName->style;
}

void UsernameThemeController::UpdateDefault(engine::Color color, std::string style) {
    defaultColor = color;
    defaultStyle = std::move(style);
}

void UsernameThemeController::SetTheme(bool isGolden) {
    // A name that is already plain is left untouched.
    if (!isGolden && !goldenName) return;
    goldenName = isGolden;
    userName->color = isGolden ? engine::Color{1, 1, 1, 1} : defaultColor;
    userName->style = isGolden ? goldenNameStyle : defaultStyle;
    if (!isGolden) userName->gradient = {};
}

void UsernameThemeController::Update() {
    if (!goldenName) return;
    gradientValue += GetWorld().clock.delta * speed;
    // The shine comes by at 1 bottom left, then top left, top right and bottom right.
    constexpr float times[] = {1, 4, 3, 2};
    for (size_t corner = 0; corner < std::size(times); ++corner) {
        // Each corner is brightest at its own time and fades over one unit either way: at 1.5,
        // those with 1 and 2 both get 0.5.
        float light = engine::Clamp01(1 - std::abs(gradientValue - times[corner]));
        userName->gradient.corners[corner] = Lerp(mainColor, highlightColor, light);
    }
    // No corner is lit at 5 or at 0, so the jump back can't be seen.
    if (gradientValue >= 5) gradientValue = 0;
}

} // namespace game

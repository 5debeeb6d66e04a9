#pragma once

#include "engine/text/Text.h"

namespace game {

// A player's name. Those who bought the season pass have it in gold, with a shine that travels around its corners.
class UsernameThemeController : public engine::Component {
public:
    void SetTheme(bool isGolden);
    // How it looks without the gold.
    void UpdateDefault(engine::Color color, std::string style);

    void Awake();
    void Update();

    template <class V> static void Fields(V& v) {
        v("userName", &UsernameThemeController::userName);
        v("goldenNameStyle", &UsernameThemeController::goldenNameStyle);
        v("mainColor", &UsernameThemeController::mainColor);
        v("highlightColor", &UsernameThemeController::highlightColor);
        v("speed", &UsernameThemeController::speed);
    }

private:
    engine::Ref<engine::Text> userName; // by default that of the same object
    std::string goldenNameStyle = "outline";
    engine::Color mainColor = {1, 0.79f, 0.19f, 1};
    engine::Color highlightColor = {1, 0.98f, 0.84f, 1};
    float speed = 1; // corners in a second

    engine::Color defaultColor{1, 1, 1, 1};
    std::string defaultStyle;
    float gradientValue = 0; // where the shine is, from 0 up to 5
    bool goldenName = false;
};

} // namespace game

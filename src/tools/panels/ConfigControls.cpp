/*
 * Ties sliders and text fields to single numbers, which the subclasses read and write through
 * virtual methods, and to the scale of the world's clock.
 */
#include "tools/panels/ConfigControls.h"

#include <cstdio>

namespace game {

static const engine::Register<ConfigSliderBase, ConfigTextBase, TimeSlider> known;

std::string TwoDecimals(float number) {
    char digits[64];
    std::string text(digits, std::snprintf(digits, sizeof digits, "%.2f", number));
    size_t first = text.front() == '-';
    // Commas go in from the right, starting at the decimal point. For "1234567.00" place is 7, so
    // commas land at 4 and then at 1, giving "1,234,567.00". A minus moves the limit by one, so
    // "-123.00" gets none.
    for (size_t place = text.size() - 3; place > first + 3;) text.insert(place -= 3, ",");
    return text;
}

// --- slider

void ConfigSliderBase::Awake() {
    gravityText = Owner().GetBelow<engine::Text>(true);
    auto& slider = *Get<engine::Slider>();
    slider.SetValue(GetConfigValue());
    slider.changed.Connect(*this, [this](float value) { SetValue(value); });
    // Fills the label and writes back what the slider now holds.
    SetValue(slider.Value());
}

void ConfigSliderBase::SetValue(float value) {
    SetConfigValue(value);
    if (gravityText) gravityText->text = GetConfigName() + TwoDecimals(value);
}

// --- field

void ConfigTextBase::Awake() {
    if (auto* label = Owner().GetBelow<engine::Text>(true)) label->text = GetConfigName();
    inputField = Owner().GetBelow<engine::TextField>(true);
    inputField->SetDecimal(true);
    inputField->SetText(TwoDecimals(GetConfigValue()));
    inputField->ended.Connect(*this, [this](std::string text) {
        // The commas that TwoDecimals put in must go before parsing; text that is no number counts
        // as 0.
        std::erase(text, ',');
        float value = 0;
        SetConfigValue(engine::ParseNumber(text, value) ? value : 0);
    });
}

// --- speed

void TimeSlider::Awake() {
    auto& slider = *Get<engine::Slider>();
    slider.SetValue(GetWorld().clock.scale);
    slider.changed.Connect(*this, [this](float value) { GetWorld().clock.scale = value; });
}

} // namespace game

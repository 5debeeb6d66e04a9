#pragma once

#include "engine/ui/widgets/Slider.h"
#include "engine/ui/widgets/TextField.h"

// Small controls for one number of the configuration each. A class says which number; these alone show and keep
// nothing.
namespace game {

// "1,234.50"
std::string TwoDecimals(float number);

// A slider with a label that names the number and says its value.
class ConfigSliderBase : public engine::Component {
public:
    void SetValue(float value);
    virtual float GetConfigValue() const { return 0; }
    virtual void SetConfigValue(float) {}
    virtual std::string GetConfigName() const { return {}; }

    void Awake();

private:
    engine::Ref<engine::Text> gravityText;
};

// A label with the name and a field with the value.
class ConfigTextBase : public engine::Component {
public:
    virtual float GetConfigValue() const { return 0; }
    virtual void SetConfigValue(float) {}
    virtual std::string GetConfigName() const { return {}; }

    void Awake();

private:
    engine::Ref<engine::TextField> inputField;
};

// The speed of the whole world, whatever the level wants.
class TimeSlider : public engine::Component {
public:
    void Awake();
};

} // namespace game

#pragma once

#include <any>

#include "engine/platform/Log.h"
#include "foundation/screens/ScreenBase.h"

namespace game {

// What a screen is opened with: a record that says whose it is, so that nobody can hand a screen the wrong one.
//
//     struct BuyBoosterData {
//         static constexpr ScreenType screen = ScreenType::BuyBooster;
//         BoosterType booster;
//     };
//     Screens::Instance().ShowPopup(BuyBoosterData{BoosterType::Hammer});
//
// It stands in the lowest folder that opens the screen.
template <class Data>
concept ScreenArgument = requires {
    { Data::screen } -> std::convertible_to<ScreenType>;
};

// Base of the screens that take an argument. `Show()` without one opens them with a plain record.
template <class Data> class ScreenWith : public ScreenBase {
public:
    // Called before the screen appears.
    virtual void Fill(const Data& data) = 0;

    void Show(const std::any& data) override {
        const auto* given = std::any_cast<Data>(&data);
        if (data.has_value() && !given) engine::LogError("The wrong argument for ", engine::EnumName(Type()));
        Fill(given ? *given : Data{});
        ScreenBase::Show();
    }
    void Show() override { Show(std::any{}); }
};

} // namespace game

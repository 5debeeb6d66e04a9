#pragma once

#include "engine/time/Curve.h"
#include "foundation/buttons/ButtonComponent.h"
#include "foundation/screens/ScreenArgument.h"

namespace game {

ENUM(InstructionScreenType, Stars, SeasonPass, FunTime, TreasureOfTheDeep, AboveTheSkies, RainbowMood)

struct InstructionScreenData {
    static constexpr ScreenType screen = ScreenType::InstructionScreen;
    InstructionScreenType page = InstructionScreenType::Stars;
};

// Explains something in three pictures, which grow one after the other. A press anywhere closes it.
class InstructionScreen : public ScreenWith<InstructionScreenData> {
public:
    void Fill(const InstructionScreenData& data) override;

    void Update();

    template <class V> static void Fields(V& v) {
        ScreenBase::Fields(v);
        v("contents", &InstructionScreen::contents);
        v("itemScaleCurve", &InstructionScreen::itemScaleCurve);
    }

private:
    void ShowContent(engine::Object& page);
    void Close();

    // A page for each type. Its first child stands still, the others grow in.
    std::vector<engine::Ref<engine::Object>> contents;
    engine::Curve itemScaleCurve;
    InstructionScreenType screenType = InstructionScreenType::Stars;
};

class ShowInstructionScreenButton : public ButtonComponent {
public:
    void OnClick() override;

    template <class V> static void Fields(V& v) { v("screenType", &ShowInstructionScreenButton::screenType); }

private:
    InstructionScreenType screenType = InstructionScreenType::Stars;
};

} // namespace game

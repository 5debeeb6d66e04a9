/*
 * Shows one page of explanation and closes on a press. Fill switches on the page that belongs to
 * the requested type and lets its items grow in turn, each with a sound. Closing the season pass
 * page leads on to the season pass popup, and the button class opens the screen with its own type.
 */
#include "meta/hud/InstructionScreen.h"

#include "engine/input/Input.h"
#include "foundation/ports/TutorialPort.h"
#include "foundation/screens/Screens.h"
#include "foundation/screens/UIUtils.h"
#include "foundation/sound/SoundSheduler.h"

namespace game {

static const engine::Register<InstructionScreen, ShowInstructionScreenButton> known;

void InstructionScreen::Fill(const InstructionScreenData& data) {
    screenType = data.page;
    for (size_t i = 0; i < contents.size(); ++i) {
        // The type serves as an index, so contents must keep the order of InstructionScreenType.
        bool chosen = i == static_cast<size_t>(screenType);
        contents[i]->SetActive(chosen);
        if (chosen) ShowContent(*contents[i]);
    }
}

void InstructionScreen::ShowContent(engine::Object& page) {
    constexpr float Growing = 0.5f, Next = 0.2f;
    constexpr int Notes = 4;
    for (int i = 1; i < static_cast<int>(page.ChildCount()); ++i) {
        engine::Ref<engine::Object> item = page.Child(static_cast<size_t>(i));
        // Item 1 starts after 0.2 seconds and item 3 after 0.6, to be full at 1.1.
        float delay = Next * static_cast<float>(i);
        item->SetLocalScale(0);
        Animate(Growing,
                [this, item](float t) {
                    // The item may be gone before its animation ends.
                    if (item) item->SetLocalScale(itemScaleCurve.At(t));
                })
            .Delay(delay)
            .By(engine::Ease::QuadInOut);
        // Items after the fourth repeat the fourth sound.
        SoundSheduler::Play("m3_item_fly_out_0" + std::to_string(std::min(i, Notes)) + "_snd", delay);
    }
}

void InstructionScreen::Update() {
    if (IsShow() && GetWorld().Get<engine::Input>().Primary().Button().pressed) Close();
}

void InstructionScreen::Close() {
    Screens::Instance().CloseCurrentScreen();
    if (screenType == InstructionScreenType::SeasonPass) SeasonPassUIUtil::ShowSeasonPassPopup();
}

void ShowInstructionScreenButton::OnClick() {
    if (TutorialPort::Instance().AllowsContinue(Owner()))
        Screens::Instance().ShowScreen(InstructionScreenData{screenType}, true);
}

} // namespace game

#include "foundation/screens/ScreenBase.h"

#include "engine/platform/Log.h"
#include "foundation/ports/AnalyticsPort.h"
#include "foundation/ports/PlayerPort.h"
#include "foundation/screens/Screens.h"
#include "foundation/sound/SoundSheduler.h"

namespace game {

static const engine::Register<ScreenBase> known;

void ScreenBase::Awake() {
    animator = Owner().GetOrAdd<ScreenAnimator>();
    screens = GetWorld().Find<Screens>();
    if (screens)
        screens->AddScreen(*this, destroyParent);
    else
        engine::LogError("No navigation for the screen ", engine::EnumName(screenType));
}

void ScreenBase::Show(const std::any&) { Show(); }

void ScreenBase::Show() {
    if (isShow) return;
    isShow = true;
    animator->Show();
    AnalyticsPort::Instance().screenShown(PlayerPort::Instance().userId(), engine::EnumName(screenType));
    if (soundOnOpen) SoundSheduler::Play("map_open_dialogue_snd");
}

void ScreenBase::Hide() {
    if (!isShow) return;
    isShow = false;
    animator->Hide();
    if (soundOnClose) SoundSheduler::Play("map_close_dialogue_snd");
}

} // namespace game

/*
 * Ties a screen to Screens when it wakes, then opens and closes it through its ScreenAnimator,
 * with the sounds and the analytics that belong to that.
 */
#include "foundation/screens/ScreenBase.h"

#include "foundation/ports/AnalyticsPort.h"
#include "foundation/ports/PlayerPort.h"
#include "foundation/screens/Screens.h"
#include "foundation/sound/SoundSheduler.h"

namespace game {

static const engine::Register<ScreenBase> known;

void ScreenBase::Awake() {
    animator = Owner().GetOrAdd<ScreenAnimator>();
    Screens::Instance().AddScreen(*this, destroyParent);
}

// The argument is dropped here; ScreenWith overrides this to make use of it.
void ScreenBase::Show(const std::any&) { Show(); }

void ScreenBase::Show() {
    // A screen that is already open is neither reported nor heard a second time.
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

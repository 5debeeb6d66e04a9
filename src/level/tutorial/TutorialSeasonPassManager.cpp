#include "level/tutorial/TutorialSeasonPassManager.h"

#include "foundation/screens/Screens.h"
#include "level/tutorial/TutorialManager.h"
#include "playerdata/UserDataManager.h"
#include "playerdata/apicore/TimeUtil.h"

namespace game {

static const engine::Register<TutorialSeasonPassManager> known;

void TutorialSeasonPassManager::Awake() {
    auto& bus = UniversalEventBus::EventBus();
    bus.Subscribe<TutorialEvent>(*this, [this](const auto&) { TryStartSoon(); });
    bus.Subscribe<TutorialSeasonPassEvent>(*this, [this](const TutorialSeasonPassEvent& event) {
        (event.eventType == TutorialSeasonPassEventType::PopupReady ? screenReady : buttonReady) = true;
        TryStartSoon();
    });
    bus.Subscribe<ScreensEvent>(*this, [this](const ScreensEvent& event) {
        if (event.eventType == ScreensEventType::HidePopup && std::exchange(restrictedByScreenPopups, false))
            TryStartSoon();
    });
}

// A closed popup may lead to another screen, and the map may have asked for a popup that is still being read.
void TutorialSeasonPassManager::TryStartSoon() {
    constexpr float ForPopups = 0.3f;
    Invoke<&TutorialSeasonPassManager::TryStart>(ForPopups);
}

bool TutorialSeasonPassManager::SeasonPassTutorialNeed() {
    const UserData& player = UserDataManager::UserData();
    const auto& pass = player.userSeasonPass;
    return pass && !pass->tutorialWatched && TimeUtil::TimeNow(player) < pass->endTime;
}

void TutorialSeasonPassManager::TryStart() {
    auto& tutorials = TutorialManager::Instance();
    if (tutorials.TutorsIsOff() || !SeasonPassTutorialNeed() || !buttonReady || !screenReady) return;
    // From any other screen the player comes back to a map that asks again.
    if (Screens::Instance().CurrentScreen() != ScreenType::MainMeta) return;
    restrictedByScreenPopups = Screens::Instance().ActivePopupsCount() > 0;
    if (!restrictedByScreenPopups) tutorials.ShowTutorial(TutorialManager::seasonPassid, true);
}

} // namespace game

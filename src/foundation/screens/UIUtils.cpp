/*
 * Turns the id of a live event into the type of its popup, has the scene loaded and opens the
 * popup once the loader reports success. If loading fails, nothing opens.
 */
#include "foundation/screens/UIUtils.h"

#include "engine/platform/Log.h"
#include "engine/ui/pointer/PointerEvents.h"
#include "foundation/ports/ContentPort.h"
#include "foundation/screens/Screens.h"

namespace game {

ScreenType UIUtils::GetEventPopupType(const std::string& eventId) {
    // These two have popups in ScreenType as well, but are refused here; GetMoneyEventScreenType()
    // answers for them.
    const bool isMoneyEvent = eventId == "GreatTreasure" || eventId == "EpicTreasure";
    auto popup = engine::EnumFromName<ScreenType>(eventId + "Popup");
    if (popup && !isMoneyEvent) return *popup;
    engine::LogError("No popup for event ", eventId);
    return ScreenType::None;
}

void UIUtils::ShowEventPopup(const std::string& eventId) {
    ScreenType type = GetEventPopupType(eventId);
    if (type == ScreenType::None) return;
    // The callback holds the type by value, since eventId may be gone when loading ends. Whether a
    // level is running is checked only then, by Screens::ShowEventPopup().
    ContentPort::Instance().loadScene("Scenes/Events", std::string(engine::EnumName(type)), [type](bool loaded) {
        if (loaded) Screens::Instance().ShowEventPopup(type);
    });
}

ScreenType UIUtils::GetMoneyEventScreenType(const std::string& eventId) {
    if (eventId == "GreatTreasure") return ScreenType::GreatTreasurePopup;
    if (eventId == "EpicTreasure") return ScreenType::EpicTreasurePopup;
    engine::LogError("No screen for money event ", eventId);
    // An unknown event leads to MainMeta, so a caller can't recognise the failure by None.
    return ScreenType::MainMeta;
}

bool UIUtils::MouseOnUI() { return engine::World::Current().Get<engine::PointerEvents>().IsOverInterface(); }

// Unlike the popups of events, these are also requested during a level.
void SeasonPassUIUtil::ShowPopup(ScreenType popupType) {
    ContentPort::Instance().loadScene("Scenes/SeasonPass", seasonPassScene, [popupType](bool loaded) {
        if (loaded) Screens::Instance().ShowPopup(popupType);
    });
}

} // namespace game

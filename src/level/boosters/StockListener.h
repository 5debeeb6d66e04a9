#pragma once

#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "playerdata/UserDataUpdateListener.h"

namespace game {

// Base of the squares that hold something helpful. They look the same everywhere: a number tells how many the player
// has, a plus that there is none left, and what opens later is grey and says at which level.
class StockListener : public UserDataUpdateListener {
public:
    template <class V> static void Fields(V& v) {
        v("count", &StockListener::count);
        v("countBadge", &StockListener::countBadge);
        v("plusIcon", &StockListener::plusIcon);
        v("lockIcon", &StockListener::lockIcon);
        v("unlockLevel", &StockListener::unlockLevel);
        v("back", &StockListener::back);
        v("backColored", &StockListener::backColored);
        v("backGray", &StockListener::backGray);
        v("icon", &StockListener::icon);
        v("iconColored", &StockListener::iconColored);
        v("iconGray", &StockListener::iconGray);
    }

protected:
    void ShowAmount(int amount, bool unlocked);
    void ShowLock(bool unlocked, int opensAt);
    void SetColored(bool colored);

private:
    engine::Ref<engine::Text> count;
    engine::Ref<engine::Object> countBadge;
    engine::Ref<engine::Object> plusIcon;
    engine::Ref<engine::Object> lockIcon;
    engine::Ref<engine::Text> unlockLevel;
    engine::Ref<engine::Image> back;
    engine::Sprite backColored;
    engine::Sprite backGray;
    engine::Ref<engine::Image> icon;
    engine::Sprite iconColored;
    engine::Sprite iconGray;
};

} // namespace game

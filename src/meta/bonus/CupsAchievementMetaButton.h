#pragma once

#include "engine/text/Text.h"
#include "engine/ui/widgets/Slider.h"
#include "foundation/buttons/NavigationButtons.h"
#include "playerdata/UserDataUpdateListener.h"

namespace game {

// The way to the cups track: how many cups there are, how far it is to the next step, and whether something can be
// taken. Cups that still fly to it are not counted yet.
class CupsAchievementMetaButton : public UserDataUpdateListener {
public:
    void UserDataUpdated(const UserData& userData) override;
    void AnimateNewProgress();

    void Start();

    template <class V> static void Fields(V& v) {
        v("progressBar", &CupsAchievementMetaButton::progressBar);
        v("textField", &CupsAchievementMetaButton::textField);
        v("notificationBubble", &CupsAchievementMetaButton::notificationBubble);
    }

private:
    void UpdateProgress(int cups);

    engine::Ref<engine::Slider> progressBar;
    engine::Ref<engine::Text> textField;
    engine::Ref<engine::Object> notificationBubble;
};

} // namespace game

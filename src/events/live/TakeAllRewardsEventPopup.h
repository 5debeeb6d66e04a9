#pragma once

#include "engine/text/Text.h"
#include "events/live/EventPopup.h"

namespace game {

// A track whose rewards come by themselves while the player collects: there is nothing to take here, only to see.
class TakeAllRewardsEventPopup : public EventPopup {
public:
    template <class V> static void Fields(V& v) {
        EventPopup::Fields(v);
        v("descText", &TakeAllRewardsEventPopup::descText);
        v("descKey", &TakeAllRewardsEventPopup::descKey);
    }

protected:
    void Draw() override;

private:
    engine::Ref<engine::Text> descText;
    std::string descKey;
};

} // namespace game

#pragma once

#include "engine/ui/Image.h"
#include "foundation/buttons/ButtonComponent.h"
#include "playerdata/apicore/player/UserBoosters.h"

namespace game {

// Offers a booster that the player has run out of, for watching a film.
class GameRewardedBoosterButton : public ButtonComponent {
public:
    void OnClick() override;
    void SelectBooster(BoosterType boosterType);

    template <class V> static void Fields(V& v) {
        v("icons", &GameRewardedBoosterButton::icons);
        v("rewardedBooster", &GameRewardedBoosterButton::rewardedBooster);
    }

private:
    std::vector<engine::Sprite> icons; // in the order of the boosters
    engine::Ref<engine::Image> rewardedBooster;
    BoosterType selectedBooster = BoosterType::None;
};

} // namespace game

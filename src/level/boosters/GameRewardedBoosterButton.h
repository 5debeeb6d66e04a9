#pragma once

#include "foundation/buttons/ButtonComponent.h"
#include "level/boosters/BoosterPicture.h"

namespace game {

// Offers a booster that the player has run out of, for watching a film.
class GameRewardedBoosterButton : public ButtonComponent {
public:
    void OnClick() override;
    void SelectBooster(BoosterType boosterType);

    template <class V> static void Fields(V& v) { v("rewardedBooster", &GameRewardedBoosterButton::rewardedBooster); }

private:
    engine::Ref<BoosterPicture> rewardedBooster;
    BoosterType selectedBooster = BoosterType::None;
};

} // namespace game

#pragma once

#include "engine/animation/Animator.h"
#include "foundation/buttons/ButtonComponent.h"
#include "level/boosters/StockListener.h"

namespace game {

// Takes a booster into the hand. Without one left it leads to where they are sold.
class GameBoosterActivationButton : public ButtonComponent {
public:
    void OnClick() override;
    void Update();

    game::BoosterType BoosterType() const { return boosterType; }
    void SetInteractable(bool on) { Button().interactable = on; }
    // It glows, above whatever darkens the rest.
    void SetSelected(bool on);

    template <class V> static void Fields(V& v) {
        v("boosterType", &GameBoosterActivationButton::boosterType);
        v("lockIcon", &GameBoosterActivationButton::lockIcon);
        v("particles", &GameBoosterActivationButton::particles);
    }

private:
    game::BoosterType boosterType = game::BoosterType::None;
    engine::Ref<engine::Animator> lockIcon;
    engine::Ref<engine::Object> particles;
    float patience = 0;        // a press that came too early still counts for this long
    engine::Color restingTint; // of the button while another one is chosen
};

// Shows how many the player has of the booster whose button stands on the same object. Those that still fly here aren't
// counted before they land.
class GameBoosterUpdateListener : public StockListener {
public:
    void UserDataUpdated(const UserData&) override { UpdateBoostersCount(); }
    void UpdateBoostersCount();

    void Start();

private:
    BoosterType Booster() const { return Get<GameBoosterActivationButton>()->BoosterType(); }
};

} // namespace game

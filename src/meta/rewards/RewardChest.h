#pragma once

#include "foundation/buttons/ButtonComponent.h"
#include "meta/rewards/HintPanel.h"

namespace game {

// What carries a hint and is pressed for something else, such as the button of an event, takes the press over.
class HintPressTaker {
public:
    virtual void ButtonClick() = 0;

protected:
    ~HintPressTaker() = default;
};

// Opens a bubble that lists rewards.
class RewardsInfoPanelShowButton : public ButtonComponent {
public:
    RewardsHintPanel& InfoPanel() const { return *infoPanel; }
    void OnClick() override;
    void ShowRewards() { infoPanel->Show(); }
    void ScaleHint(float scale);

    template <class V> static void Fields(V& v) { v("infoPanel", &RewardsInfoPanelShowButton::infoPanel); }

private:
    engine::Ref<RewardsHintPanel> infoPanel;
};

// A chest on a track or in a list; its button tells what is in it.
//
//     RewardChest* chest = RewardChest::Make(*cell, "Chest4", step.rewards);
class RewardChest : public engine::Component {
public:
    static RewardChest* Make(engine::Object& parent, const std::string& chestId,
                             const std::vector<RewardData>& rewards);

    void Init(const std::string& chestId, const std::vector<RewardData>& rewards);
    RewardsInfoPanelShowButton& HintButton() const { return *hintButton; }
    void DisableHint() { hintIcon->SetActive(false); }

    template <class V> static void Fields(V& v) {
        v("hintButton", &RewardChest::hintButton);
        v("hintIcon", &RewardChest::hintIcon);
    }

private:
    engine::Ref<RewardsInfoPanelShowButton> hintButton;
    engine::Ref<engine::Object> hintIcon;
};

} // namespace game

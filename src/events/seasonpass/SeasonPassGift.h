#pragma once

#include "engine/animation/Animator.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Image.h"
#include "meta/rewards/HintPanel.h"
#include "playerdata/apicore/files/SeasonPassData.h"

namespace game {

// One of the two gifts of a step, the free one or the golden one. A tap takes it, or tells what is missing.
class SeasonPassGift : public engine::Component {
public:
    void Fill(int step);
    // Seen where its step is reached and the player may take it.
    void ShowTakeButton(bool reached);
    void Click();

    template <class V> static void Fields(V& v) {
        v("golden", &SeasonPassGift::golden);
        v("container", &SeasonPassGift::container);
        v("clickArea", &SeasonPassGift::clickArea);
        v("takeButton", &SeasonPassGift::takeButton);
        v("takenIcon", &SeasonPassGift::takenIcon);
        v("containerImage", &SeasonPassGift::containerImage);
        v("infoTextPanel", &SeasonPassGift::infoTextPanel);
        v("paidLock", &SeasonPassGift::paidLock);
        v("avatar", &SeasonPassGift::avatar);
    }
    template <class V> static void Operations(V& v) { v("Click", &SeasonPassGift::Click); }

private:
    std::vector<SeasonPassReward> Rewards() const;
    // Tutorials find them by these.
    void GiveNames();
    void MakeChest(const std::vector<SeasonPassReward>& rewards);
    void MakeRewards(const std::vector<SeasonPassReward>& rewards, bool taken);
    void SetPale(bool pale);

    void Take();
    void ShowTick();
    void Burst();
    void Say(std::string_view key, float width);
    void ShowContentsOr(std::string_view key);
    void ShakeLock();

    bool golden = false;
    engine::Ref<engine::CanvasGroup> container;
    engine::Ref<engine::Object> clickArea; // all of it
    engine::Ref<engine::Object> takeButton;
    engine::Ref<engine::Object> takenIcon;
    engine::Ref<engine::Image> containerImage;
    engine::Ref<TextHintPanel> infoTextPanel;
    engine::Ref<engine::Animator> paidLock; // only over golden gifts
    engine::Template avatar;                // comes with the first golden gift

    int step = 0;
};

} // namespace game

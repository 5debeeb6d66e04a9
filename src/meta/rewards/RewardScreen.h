#pragma once

#include "engine/text/Text.h"
#include "foundation/effects/RandomObjectsCreator.h"
#include "foundation/screens/Screens.h"
#include "meta/rewards/ChestRewardItem.h"
#include "meta/rewards/ChestView.h"

namespace game {

struct ChestRewards {
    static constexpr ScreenType screen = ScreenType::RewardScreen;
    std::vector<RewardData> rewards;
};

// A chest flies in from where it was won. A tap opens it, and its rewards jump out; another one sends them away and
// brings back the map. A tap in between lets everything happen faster.
//
//     RewardScreen::ShowChestReward(reply.rewards, "Chest4", takeButton.Center());
//
// The player has the rewards already: nothing flies to the counters afterwards, they only count.
class RewardScreen : public ScreenWith<ChestRewards> {
public:
    // Whatever else is open closes on the way.
    static void ShowChestReward(std::vector<RewardData> rewards, std::string chestId, engine::Vec2 chestPosition);

    void ShowChestFly(const std::string& chestId, engine::Vec2 from);
    void Fill(const ChestRewards& data) override;
    void Hide() override;
    // Back to the map, which shows what has changed meanwhile; or on to the wheel where there are spins.
    void RewardGiveComplete(bool openFortuneWheel);

    void Update();

    template <class V> static void Fields(V& v) {
        ScreenBase::Fields(v);
        v("tapToOpenText", &RewardScreen::tapToOpenText);
        v("itemsLayout", &RewardScreen::itemsLayout);
        v("tallItemsLayout", &RewardScreen::tallItemsLayout);
        v("confetti", &RewardScreen::confetti);
        v("chestPlace", &RewardScreen::chestPlace);
    }

private:
    enum class State { None, ChestOpen, RewardsShow };

    void ShowChest() { ShowPrompt("TapToOpen"); }
    void ShowPrompt(std::string_view key);
    void HidePrompt();
    static void SetPace(float pace);

    void ChestArrived(const std::string& id);
    void MakeItems();
    void Rearrange();
    void Tap();
    void OpenChest();
    void ShowItems();
    void ItemsShown();
    void Close();
    void Closed() { RewardGiveComplete(false); }
    void Clean();
    engine::Object& PlaceholderOf(size_t index);

    engine::Ref<engine::Text> tapToOpenText;     // its parent comes and goes
    engine::Ref<engine::Object> itemsLayout;     // a child for each number of rewards, with their places
    engine::Ref<engine::Object> tallItemsLayout; // the same for a window that is taller than wide
    engine::Ref<engine::Object> chestPlace;
    engine::Ref<RandomConfetti> confetti;

    State currentState = State::None;
    std::vector<RewardData> rewardsData;
    std::vector<engine::Ref<ChestRewardItem>> rewards;
    engine::Ref<ChestView> chestView;
    std::string chestId;
    bool isTall = false;
    bool tapTextIsOpen = false;
    bool interactable = false;
    bool isClosing = false;
};

} // namespace game

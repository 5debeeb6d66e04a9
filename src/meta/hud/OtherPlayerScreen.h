#pragma once

#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "foundation/screens/ScreenArgument.h"
#include "meta/hud/StealingCross.h"

namespace game {

// Whom the player visits, and what comes of it.
struct OtherPlayerData {
    static constexpr ScreenType screen = ScreenType::OtherPlayer;
    std::string username;
    engine::Sprite avatar;
    bool attack = false;    // with water balloons instead of a spade
    std::vector<int> finds; // the coins under each place, in the order in which they are dug up
    bool bigWin = false;
};

// The face of the other player: above the garden first, then it slides beside the result.
class AttackStealScreenAvatarPanel : public engine::Component {
public:
    void DefaultView(const OtherPlayerData& player);
    void ResultView() { animate = true; }

    void Update();

    template <class V> static void Fields(V& v) {
        v("picture", &AttackStealScreenAvatarPanel::picture);
        v("name", &AttackStealScreenAvatarPanel::name);
        v("targetPosition", &AttackStealScreenAvatarPanel::targetPosition);
    }

private:
    engine::Ref<engine::Image> picture;
    engine::Ref<engine::Text> name;
    engine::Vec2 targetPosition;
    std::optional<engine::Vec2> startPosition;
    bool animate = false;
};

// A visit to another player's garden, to dig for coins or to throw water balloons.
class OtherPlayerScreen : public ScreenWith<OtherPlayerData> {
public:
    void Fill(const OtherPlayerData& data) override;

    // A cross was pressed: false while another place is being dug up, or when nothing is left to find.
    bool BeginDigging();
    void EndDigging(const engine::Object& place);

    void ShowResult(const std::string& username, int rewardAmount, bool attack);
    void ShowCoinsReward(int reward);
    void ShowBigWinReward();

    void Update();

    template <class V> static void Fields(V& v);

private:
    engine::Routine ShowShovels();
    engine::Routine ThrowBalloons();
    void Finish();
    void ShowTapToOpen() { tapToOpen->SetActive(true); }

    engine::Ref<engine::Object> coinsRewardContainer, bigWinContainer;
    engine::Ref<engine::Text> coinsReward;
    engine::Ref<engine::Object> coinsRewardHighlight, noCoinsReward;
    engine::Ref<engine::Object> resultBand;
    engine::Ref<engine::Text> resultText;
    std::vector<engine::Ref<StealingCross>> crosses;
    std::vector<engine::Ref<engine::Object>> splashes;
    engine::Ref<AttackStealScreenAvatarPanel> avatarPanel;
    engine::Ref<engine::Object> tapToOpen;

    OtherPlayerData visit;
    size_t found = 0;
    bool digging = false;
};

template <class V> void OtherPlayerScreen::Fields(V& v) {
    using C = OtherPlayerScreen;
    ScreenBase::Fields(v);
    v("coinsRewardContainer", &C::coinsRewardContainer);
    v("bigWinContainer", &C::bigWinContainer);
    v("coinsReward", &C::coinsReward);
    v("coinsRewardHighlight", &C::coinsRewardHighlight);
    v("noCoinsReward", &C::noCoinsReward);
    v("resultBand", &C::resultBand);
    v("resultText", &C::resultText);
    v("crosses", &C::crosses);
    v("splashes", &C::splashes);
    v("avatarPanel", &C::avatarPanel);
    v("tapToOpen", &C::tapToOpen);
}

} // namespace game

/*
 * Shows a bubble for 2.5 seconds or until a press, and fills it with rewards or a text. Show
 * remembers the parent, anchors and scale, then moves the panel under the screens' object; Hide
 * plays the fade and puts it back afterwards. Both cancel calls that are still waiting, so that an
 * older timer can't disturb a newer Show. While it is shown, each frame checks whether it must be
 * mirrored to stay on the screen.
 */
#include "meta/rewards/HintPanel.h"

#include "engine/input/Input.h"
#include "foundation/localization/LocalizationService.h"
#include "foundation/screens/Screens.h"
#include "meta/rewards/ChestRewardItem.h"
#include "playerdata/RewardsResources.h"

namespace game {

static const engine::Register<HintPanel, RewardsHintPanel, TextHintPanel> known;

// --- the bubble

static void SetShown(engine::Object& content, bool shown) {
    // Hiding leaves the object active, or the fading animation would not be seen.
    if (shown) content.SetActive(true);
    if (auto* animator = content.Get<engine::Animator>()) animator->SetBool("Show", shown);
}

void HintPanel::Show() {
    constexpr float Time = 2.5f;
    isShow = true;
    ComeForward();
    SetShown(Content(), true);
    CancelInvoke<&HintPanel::Hide>();
    Invoke<&HintPanel::Hide>(Time);
}

void HintPanel::Hide() {
    constexpr float FadeTime = 0.3f;
    CancelInvoke<&HintPanel::Hide>();
    isShow = false;
    SetShown(Content(), false);
    if (home) return Invoke<&HintPanel::GoHome>(FadeTime);
    // Its home is gone, so there is nowhere to return to.
    Owner().Destroy(FadeTime);
}

void HintPanel::ComeForward() {
    CancelInvoke<&HintPanel::GoHome>();
    engine::Object& front = Screens::Instance().Owner();
    // Shown again before it went home: storing the place now would make the front its home.
    if (home && Owner().Parent() == &front) return;
    home = Owner().Parent();
    homePlace = Owner().GetAnchors();
    homeScale = Owner().LocalScale();
    Owner().SetParent(&front);
}

// Its home may be shrinking away just now, so the place is remembered, not measured.
void HintPanel::GoHome() {
    if (!home) return Owner().Destroy();
    engine::Vec2 turned = Owner().LocalScale();
    Owner().SetParent(home.Get(), engine::KeepPlace::Local);
    Owner().SetAnchors(homePlace);
    // Takes the size from home and the direction from the bubble: a home scale of 1 and a turned
    // scale of -0.9 give -1.
    Owner().SetLocalScale({std::copysign(homeScale.x, turned.x), std::copysign(homeScale.y, turned.y)});
}

void HintPanel::Update() {
    if (!isShow) return;
    if (GetWorld().Get<engine::Input>().Primary().Button().pressed) return Hide();
    StayOnScreen();
}

void HintPanel::StayOnScreen() {
    auto content = Content().WorldCorners();
    auto screen = Screens::Instance().Owner().WorldCorners();
    engine::Vec2 scale = Owner().LocalScale();
    // Tests just the side to which the bubble now points. Once it is mirrored, corner 0 lies on
    // the right, so it is compared with the right edge of the screen.
    if (scale.x > 0 ? content[0].x < screen[0].x : content[0].x > screen[2].x) Mirror({-1, 1});
    if (scale.y > 0 ? content[1].y > screen[1].y : content[1].y < screen[3].y) Mirror({1, -1});
}

void HintPanel::Mirror(engine::Vec2 factor) {
    Owner().SetLocalScale(Owner().LocalScale() * factor);
    // Flipping the children a second time keeps texts and pictures readable: -1 times -1 is 1.
    for (const auto& child : Content().Children()) child->SetLocalScale(child->LocalScale() * factor);
}

// --- what it says

void RewardsHintPanel::Init(const std::vector<RewardData>& rewards, bool clear) {
    constexpr size_t OneLine = 4;
    constexpr float Scale = 0.6f;
    engine::Object& grid = rewardsContainer->Owner();
    if (clear) grid.DestroyChildrenNow();
    const size_t count = rewards.size();
    const bool twoLines = count > OneLine;
    rewardsContainer->constraint = engine::GridConstraint::Rows;
    rewardsContainer->count = twoLines ? 2 : 1;
    for (size_t i = 0; i < count; ++i) {
        auto look = RewardsResources::Instance().GetRewardTemplate(rewards[i].reward);
        ChestRewardItem::Make(look, grid, rewards[i], {Scale, Scale});
        if (i + 1 == count) break;
        // The index of the last reward in the first line: 2 for five rewards as well as for six,
        // so three stand there.
        bool lineEnds = twoLines && i == (count - 1) / 2;
        // Six rewards fill two lines of five cells, signs included, and need no cell at the break.
        // Five get one without its text, which makes nine cells instead of eight and keeps the
        // lines five wide.
        if (lineEnds && count % 2 == 0) continue;
        engine::Object* sign = plus.Make(GetWorld(), &grid);
        // The last cell of a shorter line stays empty.
        if (auto* text = lineEnds && sign ? sign->GetBelow<engine::Text>() : nullptr) DestroyNow(*text);
    }
}

void TextHintPanel::Show(std::string_view localizationKey, float minWidth) {
    Say(*text, localizationKey);
    layoutElement->minWidth = minWidth;
    HintPanel::Show();
}

} // namespace game

#pragma once

#include "engine/animation/Animator.h"
#include "engine/scenes/Templates.h"
#include "engine/text/Text.h"
#include "engine/ui/layout/GridLayout.h"
#include "engine/ui/layout/LayoutElement.h"
#include "playerdata/apicore/RewardData.h"

// Speech bubbles that say what a button holds.
namespace game {

// A bubble beside its object. It turns to the side where the screen has room for it, and goes at the next press
// anywhere, or by itself. While it is seen it hangs in front of all screens, so that no list cuts it off.
class HintPanel : public engine::Component {
public:
    void Show();
    void Hide();

    void Update();

    template <class V> static void Operations(V& v) {
        v("Show", &HintPanel::Show);
        v("Hide", &HintPanel::Hide);
    }

protected:
    // What is seen: the first child. It is mirrored with the panel; what is in it isn't.
    engine::Object& Content() const { return Owner().Child(0); }

private:
    void StayOnScreen();
    void Mirror(engine::Vec2 factor);
    void ComeForward();
    void GoHome();

    engine::Ref<engine::Object> home; // what it belongs to
    engine::Anchors homePlace;
    engine::Vec2 homeScale;
    bool isShow = false;
};

// Lists rewards, with plus signs between them.
//
//     hint.Init(chest.rewards, true);
//     hint.Show();
class RewardsHintPanel : public HintPanel {
public:
    void Init(const std::vector<RewardData>& rewards, bool clear);

    template <class V> static void Fields(V& v) {
        v("rewardsContainer", &RewardsHintPanel::rewardsContainer);
        v("plus", &RewardsHintPanel::plus);
    }

private:
    engine::Ref<engine::GridLayout> rewardsContainer;
    engine::Template plus;
};

// Says a text.
//
//     hint.Show("SeasonPassHint_Collect", 500);
class TextHintPanel : public HintPanel {
public:
    using HintPanel::Show;
    void Show(std::string_view localizationKey, float minWidth);

    template <class V> static void Fields(V& v) {
        v("text", &TextHintPanel::text);
        v("layoutElement", &TextHintPanel::layoutElement);
    }

private:
    engine::Ref<engine::Text> text;
    engine::Ref<engine::LayoutElement> layoutElement;
};

} // namespace game

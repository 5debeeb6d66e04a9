#pragma once

#include "engine/text/Text.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Image.h"

namespace game {

// One thing that the won level has brought: its picture and how many.
class LevelCompleteScreenRewardItem : public engine::Component {
public:
    void Fill(engine::Sprite picture, std::string amount);

    // Pops up.
    void Show(float delay);
    // Shrinks away.
    void Hide(float delay);

    // --- a place that opens for something on its way
    void ShowAsGap();
    void OpenGap(float part);
    void FillGap();

    engine::Vec2 IconPosition() const { return icon->Owner().Center(); }

    template <class V> static void Fields(V& v) {
        v("icon", &LevelCompleteScreenRewardItem::icon);
        v("text", &LevelCompleteScreenRewardItem::text);
    }

private:
    void Scale(float from, float to, float duration, float delay);

    engine::Ref<engine::Image> icon;
    engine::Ref<engine::Text> text;
};

} // namespace game

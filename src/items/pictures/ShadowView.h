#pragma once

#include "engine/graphics/SpriteRenderer.h"

namespace game {

// The picture of an item with a height that it only seems to have: lifted, it grows, and its shadow, a dark copy of the
// picture, slips away from under it.
class ShadowView : public engine::Component {
public:
    engine::Ref<engine::Object> sprite;
    engine::Ref<engine::Object> shadow;
    engine::Vec2 itemZPositionOffset{-0.4f, 0.4f};
    engine::Vec2 itemZScaleOffset{0.4f, 0.4f};

    float Z() const { return z; }
    void SetZ(float value);

    // A copy of the picture that does just what this one is doing, below another object or free.
    engine::Object& Copy(engine::Object* parent) const;

    // The shadow takes the picture's sprite, where it has none yet, or always.
    void InitSprite();
    void ForceInitSprite();

    void Start();

    template <class V> static void Fields(V& v) {
        v("sprite", &ShadowView::sprite);
        v("shadow", &ShadowView::shadow);
        v("itemZPositionOffset", &ShadowView::itemZPositionOffset);
        v("itemZScaleOffset", &ShadowView::itemZScaleOffset);
    }

private:
    float z = 0;
};

} // namespace game

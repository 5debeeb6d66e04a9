#pragma once

#include "engine/graphics/Drawable.h"
#include "engine/graphics/Shapes.h"
#include "engine/ui/layout/LayoutSource.h"
#include "engine/ui/pointer/PointerTarget.h"

namespace engine {

// A picture that fills the rectangle of its object. Without a sprite it is a plain area of its colour. Pictures made
// for the interface ask layouts for their own size; those from the board, which count in cells, are given one.
class Image : public Drawable, public LayoutSource, public PointerTarget {
public:
    Sprite sprite;
    bool sliced = false; // the edges keep their width
    bool tiled = false;
    bool preserveAspect = false;
    bool raycastTarget = true;
    float edgeScale = 1;

    // Shows a part only, as in a progress bar or a round countdown.
    FillMethod fill = FillMethod::None;
    float fillAmount = 1;
    float fillStart = 0; // of a radial one, in degrees clockwise from the top
    bool fillReverse = false;

    void Draw(Batch& batch) override;
    Rect WorldBounds() const override { return BoundsIn(Owner().ToWorld(), Area()); }
    Room AskedRoom(Axis axis) const override;
    bool TakesPointer() const override { return raycastTarget; }

    template <class V> static void Fields(V& v) {
        Drawable::Fields(v);
        v("sprite", &Image::sprite);
        v("sliced", &Image::sliced);
        v("tiled", &Image::tiled);
        v("preserveAspect", &Image::preserveAspect);
        v("raycastTarget", &Image::raycastTarget);
        v("edgeScale", &Image::edgeScale);
        v("fill", &Image::fill);
        v("fillAmount", &Image::fillAmount);
        v("fillStart", &Image::fillStart);
        v("fillReverse", &Image::fillReverse);
    }

private:
    Rect Area() const;
};

} // namespace engine

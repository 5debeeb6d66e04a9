#pragma once

#include "engine/ui/layout/Layouts.h"

namespace engine {

ENUM(ContentFit, None, Min, Preferred)

// Gives its object the size that its content asks for: a box as large as its text, a strip as long as its cells. Where
// a layout around it decides on that size, it stands back.
class ContentFitter : public LayoutController {
public:
    ContentFit width = ContentFit::None;
    ContentFit height = ContentFit::None;

    void Measure(Axis axis) override;

    template <class V> static void Fields(V& v) {
        v("width", &ContentFitter::width);
        v("height", &ContentFitter::height);
    }
};

} // namespace engine

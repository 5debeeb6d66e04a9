#pragma once

#include "engine/ui/layout/LayoutSource.h"

namespace engine {

// Overrules what an element asks of the layout around it. A negative number says nothing.
class LayoutElement : public Component {
public:
    bool ignore = false; // the layout passes it over
    float minWidth = -1;
    float minHeight = -1;
    float preferredWidth = -1;
    float preferredHeight = -1;
    float flexibleWidth = -1;
    float flexibleHeight = -1;

    void Overrule(Room& room, Axis axis) const;

    template <class V> static void Fields(V& v) {
        v("ignore", &LayoutElement::ignore);
        v("minWidth", &LayoutElement::minWidth);
        v("minHeight", &LayoutElement::minHeight);
        v("preferredWidth", &LayoutElement::preferredWidth);
        v("preferredHeight", &LayoutElement::preferredHeight);
        v("flexibleWidth", &LayoutElement::flexibleWidth);
        v("flexibleHeight", &LayoutElement::flexibleHeight);
    }
};

} // namespace engine

#pragma once

#include "engine/time/Tween.h"
#include "engine/ui/layout/LineLayout.h"
#include "engine/ui/widgets/ScrollView.h"

namespace game {

// The row in which the packs stand. It is centred as long as everything fits; in a narrow window the first pack stands
// in the middle, and the others are reached by dragging. The row of all packs begins at the left edge.
class BankRow : public engine::Component {
public:
    void Center();
    void SlideToEdge();

    void Update();

    template <class V> static void Fields(V& v) {
        v("packs", &BankRow::packs);
        v("edge", &BankRow::edge);
    }

private:
    void Place();

    engine::Ref<engine::RowLayout> packs;
    float edge = 30;
    float slid = 0; // on its way to the edge
    std::optional<float> slideStart;
    engine::Ref<engine::Tween> slide;
};

} // namespace game

#pragma once

#include "board/model/GameItem.h"
#include "engine/text/Text.h"

namespace game {

// What something on the board was worth: a number that rises from it and fades.
class ScoreCounterText : public engine::Component {
public:
    void Init(int amount, ItemColor itemColor);

    template <class V> static void Fields(V& v) {
        v("number", &ScoreCounterText::number);
        v("colors", &ScoreCounterText::colors);
    }

private:
    engine::Ref<engine::Text> number;
    std::vector<engine::Color> colors; // by chip colour
};

} // namespace game

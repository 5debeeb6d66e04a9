#include "level/score/ScoreCounterText.h"

namespace game {

static const engine::Register<ScoreCounterText> known;

void ScoreCounterText::Init(int amount, ItemColor itemColor) {
    constexpr float Life = 1.25f;
    // The more it is worth the larger it is, and the more of the others it covers.
    constexpr int OfABonus = 200;
    if (amount >= OfABonus) {
        number->Owner().SetLocalScale(amount == OfABonus ? 1.2f : 1.5f);
        Owner().SetLastSibling();
    } else {
        Owner().SetSiblingIndex(0);
    }
    number->text = std::to_string(amount);
    auto index = static_cast<size_t>(itemColor);
    if (index < colors.size()) number->color = colors[index];
    Owner().Destroy(Life);
}

} // namespace game

/*
 * Turns kinds, colours and rewards into sprite paths and looks them up in the catalogue. The paths
 * are built from enumerator names and colour words, so renaming an enumerator also changes which
 * picture is sought. None of these lookups reads the curves or templates of the configuration.
 */
#include "items/config/GameConfiguration.h"

#include <algorithm>

#include "engine/graphics/SpriteCatalogue.h"
#include "engine/platform/Log.h"

namespace game {

using engine::Sprite;
using engine::Sprites;

static const engine::Register<GameConfiguration> known;

std::string_view ColorWord(ItemColor color) {
    static constexpr std::string_view words[] = {"empty", "blue", "green", "red", "violet", "yellow", "orange"};
    // None is -1 and lands on "empty" at index 0. The words must stay in the order of the
    // enumerators, and a colour beyond the last word would read outside the array.
    return words[static_cast<int>(color) + 1];
}

Sprite GameConfiguration::GetSprite(GameItem gameItem, ItemColor itemColor) {
    if (gameItem == GameItem::None) return {};
    // A red chip leads to "goals/chip_red". A chip without a colour goes on to the path made from
    // its kind, like the other items.
    if (gameItem == GameItem::ColorChip && itemColor != ItemColor::None)
        return Sprites().Find("goals/chip_" + std::string(ColorWord(itemColor)));
    return Sprites().Find("goals/" + std::string(engine::EnumName(gameItem)));
}

// Takes no colour, so chips of every colour share one grey picture.
Sprite GameConfiguration::GetSpriteGray(GameItem gameItem) {
    if (gameItem == GameItem::None) return {};
    return Sprites().Find("goals/grey/" + std::string(engine::EnumName(gameItem)));
}

Sprite GameConfiguration::GetRewardItemSprite(RewardType rewardType) {
    if (rewardType == RewardType::None) return {};
    return Sprites().Find("rewards/" + std::string(engine::EnumName(rewardType)));
}

Sprite GameConfiguration::GetBankItemSprite(RewardType rewardType) {
    using enum RewardType;
    // The list decides alone what a pack may show: a reward missing here gets an empty sprite even
    // if it has a picture under "rewards/". None is not listed and so comes out empty too.
    constexpr RewardType sold[] = {Gold,
                                   BoosterHand,
                                   BoosterHammer,
                                   StartBonuses1,
                                   StartBonuses2,
                                   StartBonuses3,
                                   BoosterHorizontalLine,
                                   BoosterVerticalLine,
                                   StartBonuses1Endless,
                                   StartBonuses2Endless,
                                   StartBonuses3Endless,
                                   MultiplierX2};
    return std::ranges::find(sold, rewardType) == std::end(sold) ? Sprite() : GetRewardItemSprite(rewardType);
}

Sprite GameConfiguration::GetChipSprite(ItemColor color) {
    // None is caught before ColorWord, which would give "empty" and lead to "items/chip_empty" in
    // place of "items/chip_random".
    std::string name = color == ItemColor::None ? "random" : std::string(ColorWord(color));
    return Sprites().Find("items/chip_" + name);
}

} // namespace game

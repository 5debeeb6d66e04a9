#include "board/Tuning.h"

namespace game {

float GetRemoveItemDataDelay(GameItem kind) {
    const GameParameters& tuning = Tuning();
    switch (kind) {
    case GameItem::BlockerStatic: return tuning.boxDataRemoveDelay;
    case GameItem::BlockerDynamic:
    case GameItem::Coin: return tuning.cookieDataRemoveDelay;
    case GameItem::Chain: return tuning.chainDataRemoveDelay;
    case GameItem::Ice: return tuning.iceDataRemoveDelay;
    case GameItem::Ground: return tuning.groundDataRemoveDelay;
    case GameItem::Stone: return tuning.stoneDataRemoveDelay;
    case GameItem::Flower: return tuning.flowerDataRemoveDelay;
    case GameItem::Wall: return tuning.wallDataRemoveDelay;
    case GameItem::LogHorizontal:
    case GameItem::LogVertical: return tuning.logDataRemoveDelay;
    case GameItem::Shutter: return tuning.shutterDataRemoveDelay;
    case GameItem::Jelly: return tuning.jellyDataRemoveDelay;
    case GameItem::Bush: return tuning.bushDataRemoveDelay;
    case GameItem::Bulbs: return tuning.bulbsDataRemoveDelay;
    case GameItem::Column: return tuning.columnDataRemoveDelay;
    case GameItem::Cloud: return tuning.cloudDataRemoveDelay;
    case GameItem::Snail: return tuning.snailDataRemoveDelay;
    case GameItem::Compass: return tuning.compassDataRemoveDelay;
    default: return tuning.chipDataRemoveDelay;
    }
}

} // namespace game

#include "board/level/CellSaveData.h"

namespace game {

CellSaveData& CellSaveData::AddItem(GameItem item) {
    switch (item) {
    case GameItem::Genarator: generator = true; break;
    case GameItem::Artefact: artefact = item; break;
    case GameItem::ArtefactOut: artefactOut = true; break;
    case GameItem::Prill: prill = true; break;
    case GameItem::Flask: flask = item; break;
    case GameItem::Jelly: jelly = true; break;
    case GameItem::Polaroid: polaroid = item; break;
    case GameItem::Coin: coin = item; break;
    case GameItem::Carpet: carpet = true; break;
    case GameItem::BarrelOfHoney: barrelOfHoney = true; break;
    default: break;
    }
    return *this;
}

CellSaveData& CellSaveData::AddItemWithLives(GameItem item, int lives) {
    switch (item) {
    case GameItem::BlockerStatic: blockerStatic = lives; break;
    case GameItem::BlockerDynamic: blockerDynamic = lives; break;
    case GameItem::Plate: bubble = lives; break;
    case GameItem::Ice: ice = lives; break;
    case GameItem::Ground: ground = lives; break;
    case GameItem::Stone: stone = lives; break;
    case GameItem::Bush: bush = lives; break;
    case GameItem::Cloud: cloud = lives; break;
    case GameItem::Coconut: coconut = lives; break;
    default: break;
    }
    return *this;
}

CellSaveData& CellSaveData::AddIdol(GameItem item, int lives) {
    switch (item) {
    case GameItem::IdolBig: idolBig = lives; break;
    case GameItem::IdolVertical: idolVertical = lives; break;
    case GameItem::IdolHorizontal: idolHorizontal = lives; break;
    default: break;
    }
    return *this;
}

CellSaveData& CellSaveData::AddMushroom(int level, int group) {
    mushroom = level * 10 + group;
    return *this;
}

} // namespace game

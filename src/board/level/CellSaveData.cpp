#include "board/level/CellSaveData.h"

#include <span>

namespace game {

using enum GameItem;

namespace {

using Cell = CellSaveData;

template <class Value> struct Entry {
    GameItem kind;
    Value Cell::*field;
};

constexpr Entry<bool> Present[] = {
    {Genarator, &Cell::generator}, {ArtefactOut, &Cell::artefactOut}, {Prill, &Cell::prill},
    {Jelly, &Cell::jelly},         {Carpet, &Cell::carpet},           {BarrelOfHoney, &Cell::barrelOfHoney},
};
constexpr Entry<GameItem> Named[] = {
    {Artefact, &Cell::artefact},
    {Flask, &Cell::flask},
    {Polaroid, &Cell::polaroid},
    {Coin, &Cell::coin},
};
constexpr Entry<int> Lives[] = {
    {BlockerStatic, &Cell::blockerStatic},
    {BlockerDynamic, &Cell::blockerDynamic},
    {Plate, &Cell::bubble},
    {Ice, &Cell::ice},
    {Ground, &Cell::ground},
    {Stone, &Cell::stone},
    {Bush, &Cell::bush},
    {Cloud, &Cell::cloud},
    {Coconut, &Cell::coconut},
};
constexpr Entry<int> Idols[] = {
    {IdolBig, &Cell::idolBig},
    {IdolVertical, &Cell::idolVertical},
    {IdolHorizontal, &Cell::idolHorizontal},
};

template <class Value> void Set(Cell& cell, std::span<const Entry<Value>> entries, GameItem kind, Value value) {
    for (const auto& entry : entries)
        if (entry.kind == kind) cell.*entry.field = value;
}

} // namespace

CellSaveData& CellSaveData::AddItem(GameItem item) {
    Set<bool>(*this, Present, item, true);
    Set<GameItem>(*this, Named, item, item);
    return *this;
}

CellSaveData& CellSaveData::AddItemWithLives(GameItem item, int lives) {
    Set<int>(*this, Lives, item, lives);
    return *this;
}

CellSaveData& CellSaveData::AddIdol(GameItem item, int lives) {
    Set<int>(*this, Idols, item, lives);
    return *this;
}

CellSaveData& CellSaveData::AddMushroom(int level, int group) {
    mushroom = level * 10 + group;
    return *this;
}

} // namespace game

/*
 * Looks up how long a broken piece holds its cell, by its kind. The table keeps pointers to
 * members of GameParameters and not the numbers themselves, so a lookup reads the value that
 * Tuning() holds at that moment. Several kinds may share one parameter, as Coin does with
 * BlockerDynamic and the two logs with each other.
 */
#include "board/Tuning.h"

#include <algorithm>

namespace game {

using enum GameItem;

// Kinds that aren't listed leave like chips.
static constexpr std::pair<GameItem, float GameParameters::*> RemoveDelays[] = {
    {BlockerStatic, &GameParameters::boxDataRemoveDelay}, {BlockerDynamic, &GameParameters::cookieDataRemoveDelay},
    {Coin, &GameParameters::cookieDataRemoveDelay},       {Chain, &GameParameters::chainDataRemoveDelay},
    {Ice, &GameParameters::iceDataRemoveDelay},           {Ground, &GameParameters::groundDataRemoveDelay},
    {Stone, &GameParameters::stoneDataRemoveDelay},       {Flower, &GameParameters::flowerDataRemoveDelay},
    {Wall, &GameParameters::wallDataRemoveDelay},         {LogHorizontal, &GameParameters::logDataRemoveDelay},
    {LogVertical, &GameParameters::logDataRemoveDelay},   {Shutter, &GameParameters::shutterDataRemoveDelay},
    {Jelly, &GameParameters::jellyDataRemoveDelay},       {Bush, &GameParameters::bushDataRemoveDelay},
    {Bulbs, &GameParameters::bulbsDataRemoveDelay},       {Column, &GameParameters::columnDataRemoveDelay},
    {Cloud, &GameParameters::cloudDataRemoveDelay},       {Snail, &GameParameters::snailDataRemoveDelay},
    {Compass, &GameParameters::compassDataRemoveDelay},
};

// The search runs through the rows in order and ends at the first match; a miss picks
// chipDataRemoveDelay, so a new kind works without a row.
float GetRemoveItemDataDelay(GameItem kind) {
    auto found = std::ranges::find(RemoveDelays, kind, [](const auto& row) { return row.first; });
    return Tuning().*(found == std::end(RemoveDelays) ? &GameParameters::chipDataRemoveDelay : found->second);
}

} // namespace game

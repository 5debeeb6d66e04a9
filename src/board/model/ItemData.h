#pragma once

#include <array>
#include <vector>

#include "board/model/Kinds.h"
#include "engine/Math.h"
#include "engine/Ref.h"

namespace game {

struct CellData;
class ItemView;

enum class ItemState { Idle, FallWaiting, Calm, Fall };

// How one item falls: a small state machine that `Gravity` runs on every fixed step. Items that never fall have none.
struct GravityComponent {
    bool exists = false;
    bool enabled = true; // off while something else moves the item: a swap, a merge, its own activation
    ItemState currentItemState = ItemState::FallWaiting;
    bool rested = false; // idle for long enough to be touched and matched

    float movingSpeed = 0;
    float lastFlyZ = 0; // height above the board when it landed
    float fallWaitingTime = 0;
    float additionalWaitingTime = 0;
    float fallWaitingTimer = 0;
    float calmWaitingTimer = 0;
    float idleTimer = 0;
    float matchFindResetTimer = 0;
    float fallingDistance = 0; // cells fallen in one go; it sets the speed

    bool afterReshuffle = false;
    bool diagonalFall = false;
    bool diagonalFallRight = false;
    bool itemIsWaiting = false; // for a neighbour that still moves, before it looks for its match
    bool matchFinded = false;   // it has looked for its match since it came to rest

    bool isDependent = false;                 // ground carried by the ground below it
    std::vector<struct ItemData*> dependents; // the ground this one carries, from the bottom

    bool LongIdle() const { return !exists || (enabled && currentItemState == ItemState::Idle && rested); }
    bool IsCalm() const { return exists && enabled && currentItemState == ItemState::Calm; }
    bool IsFall() const { return exists && (currentItemState == ItemState::Fall || isDependent); }
};

// One thing on the board: a chip, a bonus, an obstacle, or a layer over or under them.
//
// The record holds all that the rules ask about it, also what a player only sees: where it is on its way, whether it
// was just hit, how many lives it shows. So the rules run the same with pictures and without; the item's `view` is told
// what happens and follows.
struct ItemData {
    ItemData() = default;
    ItemData(GameItem gameItem, CellData* cellData) : cellData(cellData), gameItem(gameItem) {}
    virtual ~ItemData() = default;

    CellData* cellData = nullptr; // its top left cell
    ItemColor itemColor = ItemColor::None;
    GameItem gameItem = GameItem::EmptyCell;
    int lives = 1;
    int groupId = 0;       // mushrooms of one group die together
    int spriteVariant = 0; // of a chain
    bool prill = false;    // hidden in this ground
    CompassArrowDirection arrowDirection = CompassArrowDirection::None;
    CellData* generatorCell = nullptr; // where it is coming in: a generator, or the exit of a portal

    bool colorBombTarget = false;
    bool activateOnMatchFind = false; // a bonus on its way to the cell where it goes off
    bool placeholder = false;         // nothing stands here, but nothing may fall in yet
    bool teleported = false;
    bool activateOnCarpet = false; // lays carpet when it goes off
    bool killed = false;           // out of the game, though it may still show
    bool activated = false;        // a bonus that went off, or is about to

    // How far a line lays carpet; its ends close when it meets some.
    static constexpr std::array<int, 2> NoCarpetMet{-20, 20}; // off every board
    std::array<int, 2> xCarpetIndexes = NoCarpetMet;
    std::array<int, 2> yCarpetIndexes = NoCarpetMet;

    // What shows of it.
    engine::Vec2 position; // in the space of its board part, one cell being 1
    float height = 0;      // lifted above the board
    engine::Vec2 scale{1, 1};
    float alpha = 1;
    int shownLives = 1; // follows `lives` when a hit lands
    bool damageReceived = false;
    float damageReceivedTimer = 0;
    bool willRemoved = false;
    bool flyToGoal = false;
    bool dieWithParticles = true; // a chip that something replaces breaks quietly
    bool noDeformationDie = false;
    bool hidden = false; // honey that has not burst out yet
    GravityComponent gravity;
    std::vector<ItemData*> moveDoneWaiters; // they look for their match again when this one has settled
    engine::Ref<ItemView> view;

    bool Is(GameItem kind) const { return gameItem == kind; }
    bool Is(KindSet kinds) const { return kinds.Has(gameItem); }
    bool IsBonus() const { return Is(kinds::Bonuses); }
    bool IsStaticBlocker() const { return Is(kinds::StaticBlockers); }
    bool Movable() const { return !Is(kinds::Immovable); }
    bool AllowAroundHit() const;

    bool IsLive() const { return !killed && !willRemoved && !placeholder; }
    bool LongIdle() const { return gravity.LongIdle(); }
    bool Interactable() const { return LongIdle() && !damageReceived && !willRemoved; }
};

inline CellSize SizeOf(const ItemData& item) { return SizeOf(item.gameItem, item.lives); }

// A box with a lamp in each quarter, clockwise from the top left. A lamp that is out has no colour.
struct BulbData : ItemData {
    std::array<ItemColor, 4> colors{ItemColor::None, ItemColor::None, ItemColor::None, ItemColor::None};
    int index = 0;

    bool HasColor(ItemColor color) const;
};

// A snail crawls along its path, a cell for each hit, to the drop at the end. The record is the item of that last cell.
struct SnailData : ItemData {
    std::vector<CellData*> cells;
    int pointer = 0; // the path cell under its body
    static constexpr int Nowhere = -1;
    int additivePointer = Nowhere; // the one it is stepping into
    int hitCounter = 0;            // steps it still owes
    float damageTimer = 0;
    bool moving = false;
    bool isWaitingForItem = false;
    bool nextCellBlocked = false; // it hides in its shell

    bool BlockedBySnail(const CellData* cell) const;
    CellData* PathCell(int index) const {
        return index >= 0 && index < static_cast<int>(cells.size()) ? cells[index] : nullptr;
    }
};

} // namespace game

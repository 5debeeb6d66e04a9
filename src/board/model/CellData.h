#pragma once

#include <optional>

#include "board/model/Generator.h"
#include "board/model/ItemData.h"

namespace game {

class CellView;
struct PlaidData;

// The other end of a portal, in board coordinates.
struct PortalData {
    int x = 0;
    int y = 0;
};

// One cell of the board: at most one item, with layers over and under it.
struct CellData {
    bool exist = false; // false for holes, and for the border around every board part
    int x = 0;
    int y = 0; // counted from the top
    int index = 0;
    engine::Vec2 position; // in the space of the board part; y points up

    ItemData* itemData = nullptr; // a large item stands in each of its cells
    ItemData* chain = nullptr;
    ItemData* ice = nullptr;
    ItemData* plate = nullptr;
    ItemData* carpet = nullptr;
    ItemData* cloud = nullptr;
    ItemData* jelly = nullptr;
    ItemData* shutter = nullptr; // in each cell that it covers
    SnailData* snail = nullptr;  // in each cell of its path
    PlaidData* plaid = nullptr;

    std::optional<Generator> generator;
    std::optional<PortalData> portalIn;  // what falls out of this cell comes back there
    std::optional<PortalData> portalOut; // the entrance that leads here
    bool artefactOut = false;
    bool randomColorChip = false;

    // Whose turn it is to slide out of this cell, and into it.
    bool diagonalOutFallWasStarted = false;
    bool lastDiagonalOutFallRight = false;
    bool diagonalInFallWasStarted = false;
    bool lastDiagonalInFallRight = false;

    engine::Ref<CellView> view;

    // The layer of that slot, or the item.
    ItemData* At(Slot slot) const;
    // The piece doesn't lie here any more, if it did.
    void Forget(const ItemData& piece);

    bool Holds(GameItem kind) const { return itemData && itemData->Is(kind); }
    bool Holds(KindSet kinds) const { return itemData && itemData->Is(kinds); }
    bool IsBonus() const { return Holds(kinds::Bonuses); }
    // The drop rules see it as a floor, and no hole either.
    bool IsClosed() const { return !exist || Holds(kinds::Closed); }

    bool IsCellBlockedBySnail() const { return snail && snail->BlockedBySnail(this); }
    // Its item is locked: it can't be swapped, and a hit takes the lock first.
    bool Blocked() const { return ice || cloud || UnderChain(); }
    // Its item can't fall either. Ice and clouds travel along or let it go.
    bool UnderChain() const { return chain || shutter || jelly || plaid || IsCellBlockedBySnail(); }

    BulbData* Bulbs() const { return Holds(GameItem::Bulbs) ? static_cast<BulbData*>(itemData) : nullptr; }
};

// What a reshuffle may move, and what it may move when the bonuses take part.
bool CellIsValidForShuffle(const CellData* cell);
bool CellIsValidForBonusShuffle(const CellData* cell);

// The side of `from` on which `to` lies; across a corner the column decides.
Side GetCellSide(const CellData& from, const CellData& to);

inline float Distance(const CellData& a, const CellData& b) { return engine::Distance(a.position, b.position); }

} // namespace game

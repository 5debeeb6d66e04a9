#pragma once

#include <memory>

#include "board/bonuses/Airplanes.h"
#include "board/bonuses/BonusMaker.h"
#include "board/bonuses/BonusesActivator.h"
#include "board/bonuses/ColorBombActivator.h"
#include "board/bonuses/ComboMaker.h"
#include "board/calm/Calm.h"
#include "board/generation/FieldGenerator.h"
#include "board/generation/StartBonuses.h"
#include "board/gravity/Gravity.h"
#include "board/hits/Hits.h"
#include "board/match/Hints.h"
#include "board/match/Matches.h"
#include "board/obstacles/Carpets.h"
#include "board/obstacles/Growth.h"
#include "board/obstacles/Obstacles.h"
#include "board/obstacles/Plaids.h"
#include "board/obstacles/Snails.h"
#include "board/shuffle/ShuffleController.h"
#include "board/swaps/PlayerMove.h"
#include "board/swaps/Swaps.h"
#include "engine/World.h"

namespace game {

// One part of a level's board in play. It owns the board and one object for each rule; the rules find each other here.
//
// The cycle of play: a swap makes a match, the match removes chips and makes bonuses, what was hit breaks, everything
// above falls, and what comes to rest looks for its match again. When nothing moves any more, `calm` decides what the
// rest means.
class GameField : public engine::Component {
public:
    // Builds the part and starts its life. The level must have passed `CheckLevel`.
    void GenerateField(const FieldPart& part, const AvailableColors& colors);
    // Shows a board that nobody plays, such as the level editor's.
    void Display(std::unique_ptr<FieldData> board);
    void Clear();

    bool IsGenerated() const { return fieldData != nullptr; }
    FieldData& Data() const { return *fieldData; }
    LevelContext& Level() const { return *level; }
    FieldViews& Views() const { return *views; }
    engine::Vec2 ToWorld(engine::Vec2 position) const { return Owner().ToWorld() * position; }

    // Puts an item into play where its record says, with its picture.
    void Show(ItemData& item);
    // A move of the player is over.
    void SpendMove();

    // Queries and switches for the level around the board.
    void CenterField();
    // In cells, of a screen in whose middle the centred board is seen whole, with the baskets below it.
    engine::Vec2 Extent() const;
    void FieldAppearance(bool momental) { Views().FieldAppearance(momental); }
    void FieldDisappear() { Views().FieldDisappear(); }
    // The final blast of a won level rains all colours.
    void SetAllAvailableColors();

    CombinationPatterns patterns;

    Gravity gravity{*this};
    Matches matches{*this};
    Hits hits{*this};
    Swaps swaps{*this};
    PlayerMove playerMove{*this};
    BonusMaker bonusMaker{*this};
    BonusesActivator bonuses{*this};
    ColorBombActivator colorBombs{*this};
    Airplanes airplanes{*this};
    ComboMaker combos{*this};
    Carpets carpets{*this};
    Snails snails{*this};
    Plaids plaids{*this};
    Growth growth{*this};
    Obstacles obstacles{*this};
    Hints hints{*this};
    ShuffleController shuffle{*this};
    StartBonuses startBonuses{*this};
    Calm calm{*this};

    void Update();
    void FixedUpdate();

private:
    void FindSurroundings();
    engine::Vec2 Middle() const;

    std::unique_ptr<FieldData> fieldData;
    LevelContext noLevel; // around a board that stands alone
    LevelContext* level = nullptr;
    FieldViews* views = nullptr;
};

} // namespace game

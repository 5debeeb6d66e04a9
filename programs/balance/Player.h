#pragma once

#include <optional>

#include "board/GameField.h"
#include "board/LevelContext.h"

namespace game {

// Plays as somebody who knows the rules but doesn't count ahead: likes moves that serve a goal, that break what is in
// the way or that make a bonus, keeps bonuses for places where they are worth it, and now and then misses all of that.
// A beginner misses it in every second move and takes any match that meets the eye.
class Player {
public:
    enum class Skill { Good, Beginner };

    Player(const LevelContext& level, GameField& field, uint64_t seed, Skill skill = Skill::Good)
        : level(level), field(field), random(seed), skill(skill) {}

    // None when there is nothing to do.
    std::optional<Move> Choose();
    bool Play();

private:
    float Judge(const Move& move);
    float JudgeMatch(const Move& move);
    float JudgeColorBomb(const CellData& partner);
    // What a bonus is worth that goes off in a cell.
    float Blast(GameItem kind, const CellData& center);
    // What a hit on a cell is worth, straight from above or from the cell beside it.
    float Hit(const CellData& cell);
    float HitFromBeside(const CellData& cell, const CellData& source, ItemColor color);
    float WorthOf(GameItem kind, ItemColor color = ItemColor::None);
    bool Wants(GameItem kind, ItemColor color = ItemColor::None) const {
        return level.progress.ContainsGoal(kind, color);
    }
    bool StandsUnderArtefact(const CellData& cell) const;

    const LevelContext& level;
    GameField& field;
    engine::Random random;
    Skill skill;
};

} // namespace game

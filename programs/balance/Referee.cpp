/*
 * Builds a GameField for each part of the level and leads from one to the next: a part without
 * goals left sets partIsDone, which reports a change in process until ChangeFieldPart makes the
 * next field active.
 */
#include "Referee.h"

#include "board/generation/FieldPart.h"

namespace game {

void Referee::Begin(GameFieldSaveData level, int moves) {
    level.levelGoals.movesCount = level.levelGoals.IsBonusLevel() ? moves : LevelProgress::Endless;
    progress.Begin(level);
    for (const FieldPart& part : SplitIntoParts(level)) {
        fields.push_back(&Owner().AddChild("GameField").Add<GameField>());
        fields.back()->GenerateField(part, level.availableColors);
    }
}

void Referee::CheckActiveFieldPartForGoals() {
    // The last part is never marked as done, so current stays within fields; partIsDone keeps a
    // second call from starting the same change again.
    if (partIsDone || current + 1 >= fields.size() || Active().calm.GoalsExist()) return;
    partIsDone = true;
    Active().calm.CheckWithDelay();
}

void Referee::ChangeFieldPart() {
    partIsDone = false;
    ++current;
    Active().calm.CheckWithDelay();
}

} // namespace game

/*
 * Builds the entries of a goals panel from a LevelProgress and keeps them up to date through its
 * signals. The signals name a goal by its number, which is used unchecked as an index into
 * `items`, so the entries must have been made by CopyGoals or SetupGoals before goals are
 * collected.
 */
#include "level/goals/GoalsList.h"

#include <algorithm>

#include "foundation/sound/SoundSheduler.h"

namespace game {

static const engine::Register<GoalsList> known;

// --- the level as it is played

void GoalsList::Follow(LevelProgress& progress) {
    progress.goalCollected.Connect(*this, [this](size_t goal, int count, float delay) {
        constexpr float Early = 0.07f;
        // Keeps a reference to the entry itself, not its number, as the entries may have been
        // replaced or destroyed when the delay is over.
        auto pick = [item = items[goal]] {
            if (item) item->Animate();
        };
        // A delay of 0.5 becomes 0.43; one of 0.05 would turn negative and becomes 0.
        if (count > 0) After(std::max(delay - Early, 0.f), pick);
    });
    progress.goalLanded.Connect(*this, [this, &progress](size_t goal, int count) {
        if (items[goal]) items[goal]->UpdateCountLeft(count, progress.Goals()[goal].animatedCountLeft);
    });
    progress.movesChanged.Connect(*this, [this, &progress] {
        constexpr int FewMoves = 5;
        ShowMoves(progress);
        bool warns = !progress.IsFinalBlast(); // its moves turn into bonuses
        // The sound belongs to exactly 5 moves, while the animator's flag holds from 5 downwards
        // and is taken back if moves are added above that.
        if (progress.MovesLeft() == FewMoves && warns) SoundSheduler::Play("r_m3_5_left_snd");
        if (movesTextAnimator) movesTextAnimator->SetBool("LowAmount", progress.MovesLeft() <= FewMoves && warns);
    });
}

void GoalsList::ShowMoves(const LevelProgress& progress) {
    if (movesText) movesText->text = std::to_string(progress.MovesLeft());
    if (movesDoneText) movesDoneText->text = std::to_string(progress.MovesDone());
}

// --- entries

void GoalsList::SetupGoals(const GameFieldSaveData& level) {
    // A temporary progress brings the fresh level into the form that CopyGoals reads; it isn't
    // needed afterwards.
    LevelProgress progress;
    progress.Begin(level);
    CopyGoals(progress);
}

void GoalsList::CopyGoals(const LevelProgress& progress) {
    ClearGoals();
    for (const GoalProgress& goal : progress.Goals()) {
        GoalsListItem* item = Make(itemPrefab, goal, hiddenOnStart);
        // There are no coins yet to count when the level opens.
        if (item) item->SetCountShown(showCount && (hiddenOnStart || !goal.IsCoins()));
    }
}

// Skips reached goals, so positions no longer match goal numbers: if goals 0 and 2 are missing,
// they stand at 0 and 1.
void GoalsList::CopyMissing(const LevelProgress& progress) {
    ClearGoals();
    for (const GoalProgress& goal : progress.Goals())
        if (goal.IsWanted()) Make(itemPrefab, goal, hiddenOnStart);
}

void GoalsList::ClearGoals() {
    for (const auto& item : items)
        if (item) item->Owner().DestroyNow();
    items.clear();
}

GoalsListItem* GoalsList::Make(const engine::Template& from, const GoalProgress& goal, bool hidden) {
    engine::Object* made = from.Make(GetWorld(), goalsContent.Get());
    auto* item = made ? made->Get<GoalsListItem>() : nullptr;
    // Added even when nothing could be made. The empty reference keeps later entries at the
    // numbers of their goals, which is why users of `items` test for it.
    items.emplace_back(item);
    if (!item) return nullptr;
    item->FillData(goal.goal, goal.picture, goal.currentCountLeft, hidden);
    item->Owner().SetLocalScale(goalsScale);
    return item;
}

// Writes `position` on success alone, so callers can put a fallback into it beforehand. Both sides
// are compared through GoalKey, so items that share a key find the same entry.
bool GoalsList::GetGoalPosition(GameItem gameItem, ItemColor itemColor, engine::Vec2& position) const {
    Goal key = GoalKey(gameItem, itemColor);
    auto found = std::ranges::find_if(
        items, [&](const auto& item) { return item && GoalKey(item->goal.gameItem, item->goal.itemColor) == key; });
    if (found == items.end()) return false;
    position = (*found)->IconPosition();
    return true;
}

// --- coins

void GoalsList::ShowCoin() {
    ClearGoals();
    // Not hidden, whatever `hiddenOnStart` says: no start goal flies to this entry.
    Make(coinsItemPrefab, {.goal = {GameItem::Coin, ItemColor::None}, .picture = {GameItem::Coin}}, false);
}

void GoalsList::AnimateCoins(int amount) {
    // Takes the first entry for the coin counter, as ShowCoin leaves it; without one nothing
    // happens.
    if (items.empty() || !items.front()) return;
    items.front()->AnimateCounter(amount);
    items.front()->Animate();
}

// Entries are matched by equal goals, and one without a counterpart doesn't fly. Unlike ClearGoals
// this drops the references without destroying the objects, which are still in flight.
void GoalsList::FlyGoals(engine::Object& mainGoalsContent) {
    auto targets = mainGoalsContent.GetAllBelow<GoalsListItem>(true);
    for (const auto& item : items) {
        auto target = std::ranges::find(targets, item->goal, &GoalsListItem::goal);
        if (target != targets.end()) item->FlyToGoal(**target);
    }
    items.clear(); // they belong to themselves now
}

} // namespace game

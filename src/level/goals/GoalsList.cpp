#include "level/goals/GoalsList.h"

#include <algorithm>

#include "foundation/sound/SoundSheduler.h"
#include "items/config/GameConfiguration.h"
#include "playerdata/UserDataManager.h"

namespace game {

static const engine::Register<GoalsList> known;

static constexpr int FewMoves = 5;

// --- entries

void GoalsList::SetupGoals(const GameFieldSaveData& level) {
    SetMovesLeft(level.levelGoals.movesCount);
    if (movesTextAnimator) movesTextAnimator->SetBool("LowAmount", false);
    ClearGoals();
    for (const LevelGoal& goal : level.levelGoals.goals) {
        bonusLevel |= goal.gameItem == GameItem::Coin;
        AddGoal({goal.gameItem, goal.color}, WantedPieces(level, goal));
    }
}

void GoalsList::ClearGoals() {
    for (const auto& item : items)
        if (item) item->Owner().DestroyNow();
    items.clear();
}

GoalsListItem* GoalsList::Make(const engine::Template& from, const Goal& goal, int count, bool hidden) {
    engine::Object* made = from.Make(GetWorld(), goalsContent.Get());
    auto* item = made ? made->Get<GoalsListItem>() : nullptr;
    if (!item) return nullptr;
    item->FillData(goal, GameConfiguration::GetSprite(goal.gameItem, goal.itemColor), count, hidden);
    item->Owner().SetLocalScale(goalsScale);
    items.emplace_back(item);
    return item;
}

GoalsListItem* GoalsList::AddGoal(const Goal& goal, int count) {
    GoalsListItem* item = Make(itemPrefab, goal, count, hiddenOnStart);
    // There are no coins yet to count when the level opens.
    if (item) item->SetCountShown(showCount && (hiddenOnStart || !item->bonusLevel));
    return item;
}

void GoalsList::CopyGoals(const GoalsList& originList) {
    ClearGoals();
    for (const auto& item : originList.items) AddGoal(item->goal, item->currentCountLeft);
}

// The level's file may name a goal by any kind of its group.
GoalsListItem* GoalsList::Find(GameItem gameItem, ItemColor itemColor) const {
    Goal key = GoalKey(gameItem, itemColor);
    auto found = std::ranges::find_if(
        items, [&](const auto& item) { return GoalKey(item->goal.gameItem, item->goal.itemColor) == key; });
    return found == items.end() ? nullptr : found->Get();
}

// --- goals

void GoalsList::UpdateGoal(GameItem gameItem, ItemColor itemColor, int removedCount, float delay) {
    GoalsListItem* item = Find(gameItem, itemColor);
    if (visualGoalsComplete || !item) return;
    if (!Owner().IsActive()) {
        // Behind another screen nobody sees it fly. `OnEnable` draws the conclusions.
        item->UpdateCurrentCountLeft(removedCount);
        item->UpdateCountLeft(removedCount);
        return;
    }
    Run(Count(item, removedCount, delay));
    if (removedCount > 0) Run(Pick(item, delay));
}

engine::Routine GoalsList::Count(engine::Ref<GoalsListItem> item, int removedCount, float delay) {
    item->UpdateCurrentCountLeft(removedCount);
    if (std::ranges::none_of(items, [](const auto& each) { return each->IsWanted(); })) currentGoalsComplete = true;
    if (delay > 0) {
        goalFlying = true;
        co_await engine::Seconds(delay);
    }
    goalFlying = false;
    if (visualGoalsComplete || !item) co_return;
    item->UpdateCountLeft(removedCount);
    if (std::ranges::none_of(items, [](const auto& each) { return each->IsSeenWanted(); })) visualGoalsComplete = true;
    if (visualGoalsComplete || MovesOut()) decided();
}

engine::Routine GoalsList::Pick(engine::Ref<GoalsListItem> item, float delay) {
    constexpr float Early = 0.07f;
    if (delay > Early) co_await engine::Seconds(delay - Early);
    if (item && !visualGoalsComplete) item->Animate();
}

// Whatever was on its way when another screen covered the list has been counted, but nobody has looked at the result.
void GoalsList::OnEnable() {
    if (items.empty() || visualGoalsComplete) return;
    goalFlying = false;
    bool wanted = std::ranges::any_of(items, [](const auto& item) { return item->IsWanted(); });
    currentGoalsComplete = visualGoalsComplete = !wanted;
    if (!wanted || MovesOut()) decided();
}

int GoalsList::CoinsCount() const {
    auto coins = std::ranges::find_if(items, [](const auto& item) { return item->goal.gameItem == GameItem::Coin; });
    return coins == items.end() ? 0 : (*coins)->currentCountLeft;
}

bool GoalsList::ContainsGoal(GameItem gameItem, ItemColor itemColor) const {
    const GoalsListItem* item = Find(gameItem, itemColor);
    return item && item->IsWanted();
}

std::vector<GameItem> GoalsList::GetCurrentGoals() const {
    std::vector<GameItem> goals;
    for (const auto& item : items)
        if (item->currentCountLeft > 0) goals.push_back(item->goal.gameItem);
    return goals;
}

std::vector<Goal> GoalsList::GetUnassembledGoals() const {
    std::vector<Goal> goals;
    for (const auto& item : items)
        if (item->IsWanted()) goals.push_back(item->goal);
    return goals;
}

bool GoalsList::GetGoalPosition(GameItem gameItem, ItemColor itemColor, engine::Vec2& position) const {
    const GoalsListItem* item = Find(gameItem, itemColor);
    if (item) position = item->IconPosition();
    return item;
}

bool GoalsList::AllGoalsAnimated() const {
    return std::ranges::all_of(items, [](const auto& item) { return item->IsCalm(); });
}

// --- moves

void GoalsList::SetMovesLeft(int moves) {
    movesLeft = moves;
    if (movesText) movesText->text = std::to_string(std::max(moves, 0));
}

void GoalsList::DecreaseMovesCount() {
    SetMovesLeft(std::max(movesLeft - 1, 0));
    auto& player = UserDataManager::Instance();
    player.SendDataUpdatedEvent();
    CheckMovesCountAnimation();
    ++player.gameCounters.step;
    if (movesDoneText) movesDoneText->text = std::to_string(player.gameCounters.step);
}

void GoalsList::IncreaseMovesCount(int movesCount) {
    SetMovesLeft(movesLeft + movesCount);
    CheckMovesCountAnimation();
}

void GoalsList::CheckMovesCountAnimation() {
    if (movesLeft == FewMoves && !finalBlast) SoundSheduler::Play("r_m3_5_left_snd");
    if (movesTextAnimator) movesTextAnimator->SetBool("LowAmount", movesLeft <= FewMoves && !finalBlast);
}

// --- coins

void GoalsList::ShowCoin() {
    ClearGoals();
    Make(coinsItemPrefab, {GameItem::Coin, ItemColor::None}, 0, false);
    currentGoalsComplete = visualGoalsComplete = false;
}

void GoalsList::AnimateCoins(int amount) {
    if (items.empty()) return;
    items.front()->AnimateCounter(amount);
    items.front()->Animate();
}

void GoalsList::FlyGoals(engine::Object& mainGoalsContent) {
    auto targets = mainGoalsContent.GetAllBelow<GoalsListItem>(true);
    for (const auto& item : items) {
        auto target = std::ranges::find(targets, item->goal, &GoalsListItem::goal);
        if (target != targets.end()) item->FlyToGoal(**target);
    }
    items.clear(); // they belong to themselves now
}

} // namespace game

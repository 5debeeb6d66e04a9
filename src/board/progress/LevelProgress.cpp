/*
 * Keeps the state of one level as it is played: goals, moves, score and outcome. Begin builds the
 * goal list, then UpdateGoal changes a goal's current count at once, while the animated count
 * follows when the piece lands, either directly or when Update finds its flight over. Flights name
 * goals by index, so they are good only for the list they were made with. Signals go out after the
 * number they tell of has changed.
 */
#include "board/progress/LevelProgress.h"

#include <algorithm>

namespace game {

void LevelProgress::Begin(const GameFieldSaveData& level) {
    goals.clear();
    flights.clear();
    movesDone = 0;
    bonusLevel = finalBlast = false;
    outcome = Outcome::Open;
    for (const LevelGoal& goal : level.levelGoals.goals)
        AddGoal({goal.gameItem, goal.color}, PictureOfGoal(level, goal.gameItem), WantedPieces(level, goal));
    score.SetCurrentScore(0);
    SetMovesLeft(level.levelGoals.movesCount);
}

// --- goals

void LevelProgress::AddGoal(const Goal& goal, GoalPicture picture, int count) {
    bool coins = goal.gameItem == GameItem::Coin;
    bonusLevel |= coins;
    int left = coins ? 0 : count; // there are none yet
    goals.push_back({goal, picture, count, left, left});
}

// The level's file may name a goal by any kind of its group.
size_t LevelProgress::IndexOf(GameItem gameItem, ItemColor itemColor) const {
    // Both sides go through GoalKey, so kinds that share a key find the same goal. Without a match
    // the result is goals.size(), which callers test before they use it.
    Goal key = GoalKey(gameItem, itemColor);
    auto found = std::ranges::find_if(
        goals, [&](const GoalProgress& each) { return GoalKey(each.goal.gameItem, each.goal.itemColor) == key; });
    return static_cast<size_t>(found - goals.begin());
}

const GoalProgress* LevelProgress::Find(GameItem gameItem, ItemColor itemColor) const {
    size_t goal = IndexOf(gameItem, itemColor);
    return goal < goals.size() ? &goals[goal] : nullptr;
}

void LevelProgress::UpdateGoal(GameItem gameItem, ItemColor itemColor, int removedCount, float delay) {
    size_t index = IndexOf(gameItem, itemColor);
    // Once all is collected and landed, further reports change nothing. A coin goal is wanted
    // without end, so with one in the list this second test never stops the count.
    if (index == goals.size() || VisualGoalsComplete()) return;
    GoalProgress& goal = goals[index];
    // No more than were wanted.
    int count = goal.IsCoins() ? removedCount : std::min(removedCount, goal.currentCountLeft);
    if (count == 0) return;
    // With 3 left and 5 removed, count is 3 and none are left; a count of -2 passes the min
    // unchanged and raises 3 to 5. Coins run the other way: 4 removed coins add 4.
    goal.currentCountLeft -= goal.IsCoins() ? -count : count;
    goalCollected(index, count, delay);
    if (delay > 0)
        flights.push_back({index, count, delay});
    else
        Land(index, count);
}

void LevelProgress::Update(float seconds) {
    for (Flight& flight : flights) flight.secondsLeft -= seconds;
    // Flights that are over move to the front in their old order; flying.begin() is where the
    // others start.
    auto flying = std::ranges::stable_partition(flights, [](const Flight& each) { return each.secondsLeft <= 0; });
    // Copied out and erased before Land, because Land sends a signal and a listener that reports
    // new pieces would change flights meanwhile.
    std::vector<Flight> landed(flights.begin(), flying.begin());
    flights.erase(flights.begin(), flying.begin());
    for (const Flight& flight : landed) Land(flight.goal, flight.count);
}

void LevelProgress::Land(size_t index, int count) {
    GoalProgress& goal = goals[index];
    goal.animatedCountLeft -= goal.IsCoins() ? -count : count;
    goalLanded(index, count);
}

bool LevelProgress::ContainsGoal(GameItem gameItem, ItemColor itemColor) const {
    const GoalProgress* goal = Find(gameItem, itemColor);
    return goal && goal->IsWanted();
}

std::vector<GameItem> LevelProgress::GetCurrentGoals() const {
    std::vector<GameItem> current;
    for (const GoalProgress& each : goals)
        if (each.currentCountLeft > 0) current.push_back(each.goal.gameItem);
    return current;
}

std::vector<Goal> LevelProgress::GetUnassembledGoals() const {
    std::vector<Goal> unassembled;
    for (const GoalProgress& each : goals)
        if (each.IsWanted()) unassembled.push_back(each.goal);
    return unassembled;
}

bool LevelProgress::CurrentGoalsComplete() const {
    // An empty list isn't complete, and a list with a coin goal never is.
    return !goals.empty() && std::ranges::none_of(goals, &GoalProgress::IsWanted);
}

bool LevelProgress::VisualGoalsComplete() const {
    return CurrentGoalsComplete() && std::ranges::none_of(goals, &GoalProgress::IsSeenWanted);
}

bool LevelProgress::AllGoalsAnimated() const {
    return std::ranges::all_of(
        goals, [](const GoalProgress& each) { return each.animatedCountLeft == each.currentCountLeft; });
}

int LevelProgress::CoinsCount() const {
    auto coins = std::ranges::find_if(goals, &GoalProgress::IsCoins);
    return coins == goals.end() ? 0 : coins->currentCountLeft;
}

void LevelProgress::SetCoinsCount(int amount) {
    auto coins = std::ranges::find_if(goals, &GoalProgress::IsCoins);
    if (coins != goals.end()) coins->currentCountLeft = coins->animatedCountLeft = amount;
}

// --- moves

void LevelProgress::SetMovesLeft(int moves) {
    movesLeft = std::max(moves, 0);
    movesChanged();
}

void LevelProgress::DecreaseMovesCount() {
    ++movesDone;
    SetMovesLeft(movesLeft - 1);
}

// --- the end

bool LevelProgress::End(Outcome with) {
    // The first outcome stands: a loss after a win changes nothing and returns false. Only a lost
    // level can be opened again by Continue.
    if (GameOver()) return false;
    outcome = with;
    return true;
}

void LevelProgress::Continue(int moves) {
    if (outcome != Outcome::Lost) return;
    outcome = Outcome::Open;
    IncreaseMovesCount(moves);
}

void LevelProgress::BeginFinalBlast() {
    finalBlast = true;
    // Flights hold places in the list that the next line may replace.
    flights.clear();
    if (!bonusLevel) goals = {{.goal = {GameItem::Coin, ItemColor::None}}};
}

} // namespace game

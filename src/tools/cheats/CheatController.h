#pragma once

#include "engine/World.h"

namespace game {

// What developers ask of the server beyond the rules: coins, levels, events that begin now. Each request is answered
// with the part of the player's record that it changed, which takes the place of the player's own.
//
// An event is named by its id, as "PirateRace". Mind the units: some durations are minutes, some are not.
class CheatController : public engine::Service {
public:
    static CheatController& Instance() { return engine::World::Current().Get<CheatController>(); }

    // --- what the player has; a failure changes nothing and says nothing
    void AddMoney(int amount);
    void SetMoney(int money);
    void AddCups(int amount);
    void SetStars(int stars);
    void AddSpins(int amount);
    // 0 to 3.
    void SetWinStack(int winStack);
    // Of start booster 0, 1 or 2.
    void GiveEndlessStartBooster(int boosterIndex, int minutes);
    void RemoveEndlessStartBooster(int boosterIndex);
    void GiveEndlessMultiplierX2(int minutes);
    void RemoveEndlessMultiplierX2();

    // --- how far the player is; the events follow
    void SetUserGameLevel(int levelNumber);

    // --- live events
    // Starts and ends what is due by the game's clock.
    void EventsUpdate();
    void StartEvent(const std::string& eventId, double minutes);
    void SetEventDuration(const std::string& eventId, double milliseconds);
    void AddEventPoints(const std::string& eventId, int amount);
    void AddEventAmount(const std::string& eventId, int amount);
    // The rivals get scores between the two, and the player one that is worth the place.
    void EventSetPlace(const std::string& eventId, int place, int minScore, int maxScore);
    void ResetEvents();

    // --- treasure events
    void StartMoneyEvent(const std::string& eventId, double minutes);
    void SetMoneyEventDuration(const std::string& eventId, double milliseconds);
    void SetMoneyEventRewardIndex(const std::string& eventId, int rewardIndex);
    void ResetMoneyEvents();

    // --- season pass
    // 0 milliseconds: until the month ends.
    void StartSeasonPass(double milliseconds);
    void ChangeSeasonPassEndTime(double seconds);
    void SeasonPassToggleGoldenPass();
    // With `skipProgress` the bar doesn't run through them.
    void AddSeasonPassSticks(int amount, bool skipProgress);
};

} // namespace game

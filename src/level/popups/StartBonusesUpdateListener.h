#pragma once

#include "engine/scenes/Templates.h"
#include "level/boosters/StockListener.h"

namespace game {

// Counts down the time for which a start bonus is free. At its end everything that shows the player redraws.
class EndlessStartBoosterTimer : public engine::Component {
public:
    void SetEndTime(int64_t endTime) { eventEndTime = endTime; }

    void Update();

    template <class V> static void Fields(V& v) { v("timerText", &EndlessStartBoosterTimer::timerText); }

private:
    engine::Ref<engine::Text> timerText;
    int64_t eventEndTime = 0; // as the player's clock counts
};

// Shows what the player has of the start bonus whose button stands on the same object.
class StartBonusesUpdateListener : public StockListener {
public:
    void UserDataUpdated(const UserData&) override { UpdateBoostersCount(); }
    void UpdateBoostersCount();
    void UpdateButton(int packAmount, bool bonusesUnlocked, bool endlessBonus);
    // Locked, but already in its colours: what it looks like while its lock is about to break.
    void ShowUnlocking();

    template <class V> static void Fields(V& v) {
        StockListener::Fields(v);
        v("endlessBadge", &StartBonusesUpdateListener::endlessBadge);
        v("endlessStartBoosterTimer", &StartBonusesUpdateListener::endlessStartBoosterTimer);
    }

private:
    engine::Ref<engine::Object> endlessBadge;
    engine::Ref<EndlessStartBoosterTimer> endlessStartBoosterTimer;
};

// Breaks the lock of a start bonus before the player's eyes.
class StartBonusesUnlockAnimationController : public engine::Component {
public:
    void AnimateUnlock(float delay);

    template <class V> static void Fields(V& v) {
        v("lockAnimationPrefab", &StartBonusesUnlockAnimationController::lockAnimationPrefab);
        v("originalLock", &StartBonusesUnlockAnimationController::originalLock);
    }

private:
    void BreakLock();

    engine::Template lockAnimationPrefab;
    engine::Ref<engine::Object> originalLock;
};

} // namespace game

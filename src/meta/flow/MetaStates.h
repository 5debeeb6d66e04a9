#pragma once

#include <map>

#include "engine/World.h"
#include "meta/flow/IState.h"
#include "playerdata/apicore/files/EventsData.h"

// The steps that the map has by itself, in the order in which they are shown.
namespace game {

// The present of the day opens by itself, once a day.
struct MetaShowDailyBonusState : IState {
    std::string Name() const override { return "MetaShowDailyBonusState"; }
    void Enter() override;
};

// Rewards fly to the counters while the hero flies to its new place; both have to come to an end.
class MetaAnimationAndRewardsFlyState : public IState {
public:
    std::string Name() const override { return "MetaAnimationAndRewardsFlyState"; }
    void Enter() override;

private:
    void CheckState();

    bool rewardsAnimationComplete = false;
    bool metaAnimationComplete = false;
};

// The clouds part over another land.
struct MetaChangeLocationState : IState {
    std::string Name() const override { return "MetaChangeLocationState"; }
    void Enter() override;
};

// Whatever wants to be seen once: a tutorial, the season pass, live events, treasure events. A tutorial takes all other
// turns away.
class MetaShowEventsState : public IState {
public:
    // Every event that waits for the player opens its window again.
    static void ClearInteractionEventsCache() { Cache::Instance().userEventsInteractionNeeded.clear(); }
    // An event that needs the server has nothing to show without it.
    static bool CanBeShown(const EventsData& events, const std::string& id);

    std::string Name() const override { return "MetaShowEventsState"; }
    void Enter() override;

private:
    // Which events waited for the player when they last came by. It lasts as long as the game.
    struct Cache : engine::Service {
        static Cache& Instance() { return engine::World::Current().Get<Cache>(); }
        std::map<std::string, bool> userEventsInteractionNeeded;
    };

    void ShowSeasonPass();
    void ShowEvents();
    void ShowMoneyEvents();
    void OfferToSignIn();
};

struct MetaShowOffersState : IState {
    std::string Name() const override { return "MetaShowOffersState"; }
    void Enter() override;
};

} // namespace game

#pragma once

#include "engine/Signal.h"
#include "engine/World.h"
#include "engine/fields/Values.h"

namespace game {

// What the player watches a film for.
ENUM(VideoAdPlacement, Meta, LevelComplete, GetContinue, General = 10)

// Films that the player may watch for a present. Until somebody who has films fills this in, there is none.
//
//     auto& ads = AdsPort::Instance();
//     if (ads.rewardedAvailable(VideoAdPlacement::Meta))
//         ads.showRewarded(VideoAdPlacement::Meta, [self = engine::Ref(*this)](bool watched) { ... });
//
// Only who asked for a film hears how it ended, so that nobody pays out for another one's.
struct AdsPort : engine::Service {
    static AdsPort& Instance() { return engine::World::Current().Get<AdsPort>(); }

    std::function<bool(VideoAdPlacement)> rewardedAvailable = [](VideoAdPlacement) { return false; };
    // `watched` is false when the film broke off or never began.
    std::function<void(VideoAdPlacement, std::function<void(bool watched)> done)> showRewarded =
        [](VideoAdPlacement, const auto& done) { done(false); };
    // A film is ready now, or no longer.
    engine::Signal<VideoAdPlacement> rewardedChanged;
};

} // namespace game

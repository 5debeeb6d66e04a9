#pragma once

#include "engine/animation/SkeletonAnimation.h"
#include "engine/text/Text.h"

namespace game {

// What follows a level: the player sees how it ended, and then plays the level that they have reached. A lost level is
// still the one they have reached. The screens between two levels will take the place of this.
class LevelOutcome : public engine::Component {
public:
    void Won();
    void Lost(bool shuffleLose);

    template <class V> static void Fields(V& v) {
        v("banner", &LevelOutcome::banner);
        v("title", &LevelOutcome::title);
        v("goose", &LevelOutcome::goose);
        v("rays", &LevelOutcome::rays);
    }

private:
    engine::Routine ShowAndGoOn(std::string text, std::string mood);

    engine::Ref<engine::Object> banner;
    engine::Ref<engine::Text> title;
    engine::Ref<engine::SkeletonAnimation> goose;
    engine::Ref<engine::Object> rays; // only behind a winner
};

} // namespace game

#pragma once

#include "engine/scenes/Templates.h"

namespace game {

struct RandomPosition {
    float minX = 0;
    float maxX = 0;
    float minY = 0;
    float maxY = 0;

    engine::Vec2 GetPosition(engine::Random& random) const {
        return {random.Range(minX, maxX), random.Range(minY, maxY)};
    }

    template <class V> static void Fields(V& v) {
        v("minX", &RandomPosition::minX);
        v("maxX", &RandomPosition::maxX);
        v("minY", &RandomPosition::minY);
        v("maxY", &RandomPosition::maxY);
    }
};

// Makes several things appear, one after the other, each somewhere else. Which comes where is left to chance.
class RandomObjectsCreator : public engine::Component {
public:
    virtual void Show();
    virtual void Hide();

    template <class V> static void Fields(V& v) {
        v("position", &RandomObjectsCreator::positions);
        v("objects", &RandomObjectsCreator::objects);
        v("delay", &RandomObjectsCreator::delay);
        v("loop", &RandomObjectsCreator::loop);
    }
    template <class V> static void Operations(V& v) {
        v("Show", &RandomObjectsCreator::Show);
        v("Hide", &RandomObjectsCreator::Hide);
    }

private:
    engine::Routine CreateAll();

    std::vector<RandomPosition> positions;
    std::vector<engine::Template> objects; // as many as there are positions
    float delay = 1;
    bool loop = false;
    engine::Ref<engine::Job> creating;
};

// With the crackle of fireworks for as long as they go on.
class RandomFireworks : public RandomObjectsCreator {
public:
    void Show() override;
    void Hide() override;
    void OnDisable() { StopSound(); }

private:
    void StopSound();

    bool soundPlay = false;
};

class RandomConfetti : public RandomObjectsCreator {};

} // namespace game

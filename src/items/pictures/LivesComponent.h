#pragma once

#include "engine/fields/WordList.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/scenes/Templates.h"
#include "items/pictures/ShadowView.h"

namespace game {

// Shows how many lives an obstacle has left, and breaks a piece off when it loses one. What each life looks like, what
// flies off and what is heard are lists in the template, one entry a life: the last entry of `sprites` is the whole
// obstacle.
class LivesComponent : public engine::Component {
public:
    int Lives() const { return lives; }
    // A count without a picture leaves everything as it looks.
    virtual void SetLives(int value);
    // The pieces and the sound of a hit that lands `delay` seconds from now. `Lives` is still the count before it.
    virtual void CreateBrokenEffect(float delay);

    template <class V> static void Fields(V& v) {
        v("sprites", &LivesComponent::sprites);
        v("spriteRenderer", &LivesComponent::spriteRenderer);
        v("shadowView", &LivesComponent::shadowView);
        v("effects", &LivesComponent::effects);
        v("breakSounds", &LivesComponent::breakSounds);
        v("idleEffects", &LivesComponent::idleEffects);
    }

protected:
    virtual void InitBrokenEffect(int effectIndex, float delay);

    engine::WordList<engine::Sprite> sprites;
    engine::Ref<engine::SpriteRenderer> spriteRenderer;
    engine::Ref<ShadowView> shadowView;
    engine::WordList<engine::Template> effects;
    // More lives than entries: the last one. A {0} stands for a digit from 1 to 3, "-" for silence.
    engine::WordList<std::string> breakSounds;
    engine::Ref<engine::Object> idleEffects; // its first child shows with one life, the second with two ...

private:
    int lives = 0;
};

} // namespace game

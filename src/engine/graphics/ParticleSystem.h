#pragma once

#include "engine/Signal.h"
#include "engine/fields/WordList.h"
#include "engine/graphics/Drawable.h"
#include "engine/graphics/Sprite.h"
#include "engine/time/Curve.h"

namespace engine {

// A number that chance picks between two others. As text "2" or "1.5 3".
struct Span {
    float from = 0;
    float to = 0;

    bool operator==(const Span&) const = default;
};

bool FromText(std::string_view text, Span& span);
void ToText(const Span& span, std::string& out);

// Many small pictures that fly, fade and vanish: sparks, confetti, dust. What they do is all in the fields, so a new
// effect is a few lines in a template. Angles are degrees, counter-clockwise from the right; curves run from 0 to 1
// over the life of each particle, and an empty one is 1 throughout.
class ParticleSystem final : public Drawable {
public:
    // --- when they come
    float delay = 0;
    float duration = 1; // of the stream, from the first particle on
    bool loop = false;
    int burst = 0;  // at once at the start, and of every loop
    float rate = 0; // a second
    int maxCount = 1000;
    bool playOnEnable = true;
    bool destroyWhenDone = false; // its object

    // --- where they start and fly to
    bool worldSpace = false; // left behind when the object moves
    float radius = 0;
    Vec2 area; // a box around the object, added to the radius
    Span speed{1, 1};
    float direction = 90;
    float spread = 360;
    Vec2 gravity;
    float drag = 0; // the part of the speed that is lost in a second

    // --- what they look like
    WordList<Sprite> sprites; // one of them each; none: a disc
    Span life{1, 1};
    Span size{0.2f, 0.2f};
    Curve sizeOverLife;
    Curve alphaOverLife;
    WordList<Color> colors; // one of them each, tinted by `color`
    Color endColor;         // what the colour is multiplied by at the end of the life
    Span rotation;
    Span spin;    // degrees a second
    Span flutter; // turns a second around its own axis, as falling paper does
    bool additive = false;

    // The last particle of a stream that ended is gone.
    Signal<> done;

    void Play();
    // No new ones; those that are out live to their end.
    void Stop() { playing = false; }
    void Clear();
    bool IsPlaying() const { return playing; }
    size_t Count() const { return particles.size(); }

    void OnEnable() {
        if (playOnEnable) Play();
    }
    void OnDisable() { Clear(); }
    void Update();

    Rect WorldBounds() const override;
    void Draw(Batch& batch) override;

    template <class V> static void Fields(V& v);
    template <class V> static void Operations(V& v) {
        v("Play", &ParticleSystem::Play);
        v("Stop", &ParticleSystem::Stop);
        v("Clear", &ParticleSystem::Clear);
    }

private:
    struct Particle {
        Vec2 place;
        Vec2 velocity;
        float age;
        float life;
        float size;
        float rotation;
        float spin;
        float flutter;
        Color color;
        Sprite sprite;
    };
    void Emit(float seconds);
    void Add();
    void Move(float seconds);

    std::vector<Particle> particles;
    bool playing = false;
    float time = 0; // since the stream began
    float owed = 0; // the part of a particle that the rate has not made whole yet
};

template <class V> void ParticleSystem::Fields(V& v) {
    Drawable::Fields(v);
    v("delay", &ParticleSystem::delay);
    v("duration", &ParticleSystem::duration);
    v("loop", &ParticleSystem::loop);
    v("burst", &ParticleSystem::burst);
    v("rate", &ParticleSystem::rate);
    v("maxCount", &ParticleSystem::maxCount);
    v("playOnEnable", &ParticleSystem::playOnEnable);
    v("destroyWhenDone", &ParticleSystem::destroyWhenDone);
    v("worldSpace", &ParticleSystem::worldSpace);
    v("radius", &ParticleSystem::radius);
    v("area", &ParticleSystem::area);
    v("speed", &ParticleSystem::speed);
    v("direction", &ParticleSystem::direction);
    v("spread", &ParticleSystem::spread);
    v("gravity", &ParticleSystem::gravity);
    v("drag", &ParticleSystem::drag);
    v("sprites", &ParticleSystem::sprites);
    v("life", &ParticleSystem::life);
    v("size", &ParticleSystem::size);
    v("sizeOverLife", &ParticleSystem::sizeOverLife);
    v("alphaOverLife", &ParticleSystem::alphaOverLife);
    v("colors", &ParticleSystem::colors);
    v("endColor", &ParticleSystem::endColor);
    v("rotation", &ParticleSystem::rotation);
    v("spin", &ParticleSystem::spin);
    v("flutter", &ParticleSystem::flutter);
    v("additive", &ParticleSystem::additive);
}

} // namespace engine

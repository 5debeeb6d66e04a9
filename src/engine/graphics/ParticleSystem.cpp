#include "engine/graphics/ParticleSystem.h"

#include "engine/graphics/Shapes.h"
#include "engine/graphics/SpriteCatalogue.h"

namespace engine {

static const Register<ParticleSystem> known;

// Runs an effect from its fields: `Update` moves the living particles, lets new ones out while the
// stream plays, and reports when the last is gone. `Play` sets the clock, `Emit` decides how many
// particles are due, and `Add` rolls the values of each one. `Draw` derives size, tint and flutter
// from a particle's age, so only its motion is stored from frame to frame.
bool FromText(std::string_view text, Span& span) {
    text = Trim(text);
    size_t blank = text.find(' ');
    // Without a blank this takes the whole text, and "2" becomes a span from 2 to 2.
    if (!ParseNumber(text.substr(0, blank), span.from)) return false;
    span.to = span.from;
    return blank == std::string_view::npos || ParseNumber(text.substr(blank), span.to);
}

void ToText(const Span& span, std::string& out) {
    PrintNumber(span.from, out);
    if (span.to == span.from) return;
    out += ' ';
    PrintNumber(span.to, out);
}

namespace {

// Chance for looks alone. Drawn from the world's own, an effect would change how a level plays out.
struct EffectChance : Service {
    Random random{1};
    float Pick(const Span& span) { return span.from == span.to ? span.from : random.Range(span.from, span.to); }
};

float AtLife(const Curve& curve, float t) { return curve.Keys().empty() ? 1 : curve.At(t); }

// The matrix moves a direction as if it were a point; taking its position away leaves only the
// turn and the scale.
Vec2 Turned(const Matrix& matrix, Vec2 way) { return matrix * way - matrix.Position(); }

} // namespace

void ParticleSystem::Play() {
    playing = true;
    // The delay is time below zero: with 0.5 the clock starts at -0.5. Particles still out from an
    // earlier run are kept.
    time = -delay;
    owed = 0;
}

void ParticleSystem::Clear() {
    playing = false;
    particles.clear();
}

void ParticleSystem::Update() {
    float seconds = GetWorld().clock.delta;
    if (seconds <= 0 || (!playing && particles.empty())) return; // while time stands still, a burst isn't repeated
    // Moving comes before emitting, so new particles are first seen where they start, at age 0.
    Move(seconds);
    if (playing) Emit(seconds);
    // Reached once for each stream that ends, because the next update already returns at the top.
    // After `Clear` it isn't reached, so `done` stays silent.
    if (playing || !particles.empty()) return;
    if (destroyWhenDone) Owner().Destroy();
    done();
}

void ParticleSystem::Emit(float seconds) {
    float before = time;
    time += seconds;
    if (time < 0) return;
    // A clock that stood at or below zero marks the start of a run. A loop sets it back to 0,
    // which brings the burst again.
    if (before <= 0) {
        for (int i = 0; i < burst; ++i) Add();
    }
    // In the frame that ends the delay only the part after it counts. A rate of 30 over 0.05
    // seconds owes 1.5: one particle comes now and 0.5 is carried on.
    owed += rate * std::min(seconds, time);
    for (; owed >= 1; --owed) Add();
    if (time < duration) return;
    if (loop)
        time = 0;
    else
        playing = false;
}

void ParticleSystem::Add() {
    // At the limit a particle is dropped, not postponed, since the caller counts it as made.
    if (particles.size() >= static_cast<size_t>(std::max(maxCount, 0))) return;
    auto& chance = GetWorld().Get<EffectChance>();
    auto around = [&](float width) { return chance.Pick({-width / 2, width / 2}); };

    Particle made{};
    // The root spreads them evenly over the disc: a chance of 0.25 gives half the radius, and that
    // inner circle holds a quarter of the area.
    if (radius > 0) made.place = Vec2{radius * std::sqrt(chance.random.Value()), 0}.Rotated(around(360));
    made.place += {around(area.x), around(area.y)};
    made.velocity = Vec2{chance.Pick(speed), 0}.Rotated(direction + around(spread));
    // Turned into world space once, at birth, so later moves of the object leave the particle
    // alone.
    if (worldSpace) {
        made.place = Owner().ToWorld() * made.place;
        made.velocity = Turned(Owner().ToWorld(), made.velocity);
    }
    // Never zero, because `Draw` divides the age by it.
    made.life = std::max(chance.Pick(life), 0.001f);
    made.size = chance.Pick(size);
    made.rotation = chance.Pick(rotation);
    made.spin = chance.Pick(spin);
    made.flutter = chance.Pick(flutter);
    if (!colors.empty()) made.color = chance.random.Pick(colors);
    made.sprite = sprites.empty() ? Sprites().Disc() : chance.random.Pick(sprites);
    particles.push_back(std::move(made));
}

void ParticleSystem::Move(float seconds) {
    // An exponential makes the drag independent of the frame rate: two steps of 0.1 seconds keep
    // as much speed as one of 0.2.
    float kept = std::exp(-drag * seconds);
    for (Particle& particle : particles) {
        particle.age += seconds;
        particle.velocity = (particle.velocity + gravity * seconds) * kept;
        particle.place += particle.velocity * seconds;
        particle.rotation += particle.spin * seconds;
    }
    std::erase_if(particles, [](const Particle& particle) { return particle.age >= particle.life; });
}

Rect ParticleSystem::WorldBounds() const {
    if (particles.empty()) return {Owner().Position(), Owner().Position()};
    Rect bounds{particles.front().place, particles.front().place};
    for (const Particle& particle : particles) {
        // From its middle to a corner a square measures about 0.71 of its side, so 0.75 holds it
        // at every angle.
        Vec2 half = Vec2{particle.size, particle.size} * 0.75f;
        bounds = bounds.With({particle.place - half, particle.place + half});
    }
    return worldSpace ? bounds : BoundsIn(Owner().ToWorld(), bounds);
}

void ParticleSystem::Draw(Batch& batch) {
    size_t mark = batch.Mark();
    for (const Particle& particle : particles) {
        float t = particle.age / particle.life;
        Color tint = particle.color * color * Lerp(Color{}, endColor, t);
        tint.a *= AtLife(alphaOverLife, t);
        if (tint.a <= 0) continue;
        Vec2 natural = particle.sprite->Size();
        // The longer side becomes the particle's size: a sprite of 2 by 1 at size 0.2 is scaled by
        // 0.1.
        float scale = particle.size * AtLife(sizeOverLife, t) / std::max(natural.x, natural.y);
        // The width swings through zero to a mirrored picture: with a flutter of 1 it is edge-on
        // at 0.25 seconds and reversed at 0.5.
        float width = particle.flutter == 0 ? 1 : std::cos(particle.flutter * particle.age * 2 * Pi);
        AddSpriteAt(batch, *particle.sprite, particle.sprite->Bounds(),
                    Matrix::Of(particle.place, particle.rotation, {scale * width, scale}), PackColor(tint, additive));
    }
    if (!worldSpace) batch.Transform(mark, Owner().ToWorld());
}

} // namespace engine

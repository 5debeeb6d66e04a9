/*
 * Spawns objects at random places, one after the other. Show starts a routine that pairs shuffled
 * copies of the two lists, and Hide stops it through the job kept in creating. The fireworks
 * variant adds a looping sound, with soundPlay telling whether it was already started.
 */
#include "foundation/effects/RandomObjectsCreator.h"

#include "foundation/random/ExtentionMethods.h"
#include "foundation/sound/SoundSheduler.h"

namespace game {

static const engine::Register<RandomObjectsCreator, RandomFireworks, RandomConfetti> known;

static constexpr const char* FireworkSound = "map_firework_snd";

void RandomObjectsCreator::Show() { creating = Run(CreateAll()); }

void RandomObjectsCreator::Hide() {
    if (creating) creating->Stop();
}

engine::Routine RandomObjectsCreator::CreateAll() {
    auto places = positions;
    auto things = objects;
    ExtentionMethods::Shuffle(places);
    ExtentionMethods::Shuffle(things);
    // The shorter list decides: five objects and three places give three objects, chosen anew in
    // each round.
    size_t count = std::min(places.size(), things.size());
    for (size_t i = 0; i < count; ++i) {
        co_await engine::Seconds(delay);
        if (engine::Object* made = things[i].Make(GetWorld(), &Owner()))
            made->SetPosition(places[i].GetPosition(GetWorld().random));
    }
    // Without anything to show it would start over for ever within one frame.
    if (loop && count > 0 && Owner().IsActive()) Show();
}

void RandomFireworks::Show() {
    RandomObjectsCreator::Show();
    // A looping CreateAll calls Show again after each round; this keeps the sound from being
    // started a second time.
    if (soundPlay) return;
    soundPlay = true;
    SoundSheduler::Instance().PlayLoopSound(FireworkSound);
}

void RandomFireworks::Hide() {
    StopSound();
    RandomObjectsCreator::Hide();
}

void RandomFireworks::StopSound() {
    soundPlay = false;
    SoundSheduler::Instance().StopSound(FireworkSound);
}

} // namespace game

/*
 * Looks sounds up by name, first among the clips held in memory, then in the content under
 * Sounds/, and keeps what it loads for the next request. An added clip displaces one of the same
 * name. Volumes are looked up separately and can be seeded into the tuning parameters.
 */
#include "foundation/sound/SoundsResources.h"

#include "engine/Platform.h"
#include "engine/scenes/Content.h"
#include "foundation/tuning/GameParameters.h"

namespace game {

static const engine::Register<SoundsResources> known;

static constexpr std::string_view SoundsAddress = "Sounds/";

SoundsResources::Clip SoundsResources::GetAudioClip(const std::string& soundName) {
    for (const Clip& clip : clips)
        if (clip->name == soundName) return clip;
    auto& world = GetWorld();
    const engine::Path* file = world.Get<engine::Content>().PathOf(std::string(SoundsAddress) + soundName);
    if (!file) return nullptr;
    return clips.emplace_back(world.Get<engine::Platform>().audio->Load(*file));
}

void SoundsResources::AddClip(Clip clip) {
    std::erase_if(clips, [&](const Clip& other) { return other->name == clip->name; });
    clips.push_back(std::move(clip));
}

float SoundsResources::GetSoundVolume(std::string_view soundName) const {
    auto found = std::ranges::find(soundsVolume, soundName, &SoundsVolumeData::audioClip);
    return found == soundsVolume.end() ? 1 : found->audioVolume;
}

void SoundsResources::SetParameters() {
    auto& parameters = GameParameters::Instance();
    // Factors already tuned are dropped here, before the known names start again at 1.
    parameters.soundsVolume.clear();
    for (const Clip& clip : clips) parameters.soundsVolume[clip->name] = 1;
    for (const std::string& address : GetWorld().Get<engine::Content>().List(SoundsAddress))
        parameters.soundsVolume[address.substr(SoundsAddress.size())] = 1;
    parameters.Save();
}

std::string SoundsResources::GetSoundNameFromPath(std::string_view filePath) {
    // Without a slash the search gives npos, and npos + 1 wraps to 0, so the whole name stays.
    std::string_view name = filePath.substr(filePath.find_last_of("/\\") + 1);
    return std::string(name.substr(0, name.find('.')));
}

} // namespace game

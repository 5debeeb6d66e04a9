#include "board/FieldRule.h"

#include "board/GameField.h"
#include "foundation/sound/SoundSheduler.h"

namespace game {

FieldData& FieldRule::Data() const { return field.Data(); }
LevelContext& FieldRule::Level() const { return field.Level(); }
FieldViews& FieldRule::Views() const { return field.Views(); }

void FieldRule::After(float delay, std::function<void()> call) const { field.After(delay, std::move(call)); }

void FieldRule::PlaySound(std::string_view name, float delay) const { SoundSheduler::Play(name, delay); }

void FieldRule::PlayAnySound(std::string_view name, int count, float delay) const {
    std::string sound(name);
    // Sounds are no part of the game: they throw dice of their own.
    sound.replace(sound.find("{0}"), 3, std::to_string(field.GetWorld().random.Range(1, count + 1)));
    PlaySound(sound, delay);
}

} // namespace game

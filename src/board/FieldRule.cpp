/*
 * Passes a rule's requests on to its field, and sounds to SoundSheduler. GameField.h includes
 * rules built on FieldRule, so calls needing the full GameField stand here.
 */
#include "board/FieldRule.h"

#include "board/GameField.h"
#include "foundation/sound/SoundSheduler.h"

namespace game {

FieldData& FieldRule::Data() const { return field.Data(); }
LevelContext& FieldRule::Level() const { return field.Level(); }
FieldViews& FieldRule::Views() const { return field.Views(); }

void FieldRule::After(float delay, std::function<void()> call) const { field.After(delay, std::move(call)); }

void FieldRule::PlaySound(std::string_view name, float delay) const { SoundSheduler::Play(name, delay); }

} // namespace game

/*
 * Looks at the state of saving at the end of a frame, now and then, and shows a message for each
 * trouble it finds. Look picks the text keys, and Tell drops those already shown.
 */
#include "server/local/SavingWatch.h"

#include "engine/Platform.h"
#include "foundation/dialogs/InfoWindow.h"
#include "foundation/localization/LocalizationService.h"

namespace game {

SavingWatch::SavingWatch(engine::World& world, UserDataStore& store) : world(world), store(store) {
    world.In(engine::Phase::FrameEnd).Connect(*this, [this] { Look(); });
}

void SavingWatch::Look() {
    using Saving = engine::Preferences::Saving;
    constexpr int Rest = 30; // frames; nothing here is urgent
    // Frames 0, 30, 60 and so on pass; the others cost only this check.
    if (world.clock.frame % Rest != 0) return;
    Saving saving = world.Get<engine::Platform>().preferences->HowSavingGoes();
    if (saving == Saving::LeftToAnother) Tell("Saving_OtherGame");
    if (saving == Saving::Fails) Tell("Saving_Failed");
    if (store.wasDamaged) Tell("Saving_Damaged");
}

void SavingWatch::Tell(const std::string& textKey) {
    if (std::ranges::find(told, textKey) != told.end()) return;
    auto* box = world.Find<InfoWindow>();
    // A missing or busy box returns before the key is noted, so a later look tries again.
    if (!box || box->IsShow()) return;
    told.push_back(textKey);
    box->Show(Localize("Saving_Header"), Localize(textKey));
}

} // namespace game

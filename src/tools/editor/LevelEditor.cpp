/*
 * Brings a level to the desk when the editor's scene starts, then tells the listeners about edits,
 * undo and redo. An edit only clears `told`, and the next Update sends `changed` and keeps the
 * unsaved work. Replacing the level sends `replaced` at once and `changed` by that same later
 * route.
 */
#include "tools/editor/LevelEditor.h"

#include "engine/fields/DataError.h"
#include "engine/platform/Log.h"
#include "foundation/sound/SoundSheduler.h"
#include "foundation/tuning/GameParameters.h"
#include "level/LevelHandover.h"
#include "playerdata/UserDataManager.h"
#include "server/startup/OfflineStart.h"
#include "tools/editor/EditorPlayMode.h"
#include "tools/editor/model/LevelConversion.h"
#include "tools/editor/model/LevelParts.h"

namespace game {

static const engine::Register<LevelEditor> known;

void LevelEditor::Start() {
    SoundSheduler::Instance().StopSound("FB_Music_Loop");
    GameParameters::Instance().timeScale = GetWorld().clock.scale = 1;
    if (!UserDataManager::Instance().HasUserData()) StartOffline(GetWorld()); // the program began with the editor
    // Fetched only for its effect: its constructor starts listening for loaded scenes.
    GetWorld().Get<WayBackToEditor>();
    // Kept work comes before an empty level, and both before TakeLevelOfTheGame, which looks at
    // the desk to decide.
    if (Desk().IsFresh() && !Desk().TakeUnsaved()) Desk().New();
    TakeLevelOfTheGame();
    LevelReplaced();
}

// The level that was played last, unless that would cost unsaved work.
void LevelEditor::TakeLevelOfTheGame() {
    const auto& played = LevelHandover::Instance().startFieldSaveData;
    if (!played || Desk().IsChanged() || ToSaveData(Level()) == *played) return;
    try {
        Desk().Show(*played, "the level that was played");
    } catch (const engine::DataError& error) {
        engine::LogError(error.what());
    }
}

// However much a frame changes, everything is shown anew once.
void LevelEditor::Changed() { told = false; }

void LevelEditor::Update() {
    // Set before the listeners run, so a change made by one of them is told in the next update.
    if (std::exchange(told, true)) return;
    changed();
    Desk().KeepUnsaved();
}

void LevelEditor::LevelReplaced() {
    replaced();
    // From part 3 to a level of two parts this gives part 1. Without parts, max keeps the upper
    // bound at 0, since clamp needs its bounds in order.
    GoToPart(std::clamp(Part(), 0, std::max(Level().PartCount() - 1, 0)));
}

void LevelEditor::Choose(const Piece& piece) {
    Desk().chosen = piece;
    Desk().placer.UnselectSnail();
    Changed();
}

void LevelEditor::Undo() {
    Desk().history.Undo();
    LevelReplaced();
}

void LevelEditor::Redo() {
    Desk().history.Redo();
    LevelReplaced();
}

void LevelEditor::GoToPart(int part) {
    Desk().placer.part = part;
    Changed();
}

void LevelEditor::AddPart(bool above) {
    Edit([above](EditorDocument& desk) { game::AddPart(desk.level, above); });
    // The new part lies first or last, and the count is taken after the edit.
    GoToPart(above ? 0 : Level().PartCount() - 1);
}

void LevelEditor::SwapParts() {
    Edit([this](EditorDocument& desk) { SwapPart(desk.level, Part()); });
    GoToPart(0);
}

} // namespace game

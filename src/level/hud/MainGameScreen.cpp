/*
 * Readies the surroundings of the board as the screen comes and goes, each time after the base
 * class has done its part.
 */
#include "level/hud/MainGameScreen.h"

#include "engine/ui/Canvas.h"
#include "foundation/events/Events.h"
#include "level/LevelHandover.h"
#include "level/hud/SettingsButton.h"

namespace game {

static const engine::Register<MainGameScreen> known;

static std::string FileName(std::string path) {
    // Outside Windows a backslash is an ordinary character in a path, so without this
    // "levels\12.xml" would give "levels\12" and not "12".
    std::ranges::replace(path, '\\', '/');
    return std::filesystem::path(path).stem().string();
}

void MainGameScreen::Awake() {
    ScreenBase::Awake();
    if (levelName) levelName->text = FileName(LevelHandover::Instance().levelPath);
}

void MainGameScreen::Show() {
    constexpr float Inset = 40;
    ScreenBase::Show();
    // However the player came back, nothing stays over the board.
    UniversalEventBus::EventBus().Post(M3CharacterEvent(M3CharacterEventType::Hide));
    auto* canvas = Owner().GetInParents<engine::Canvas>();
    if (!canvas || !frame) return;
    engine::Edges covered = canvas->SafeInsets();
    if (covered.left + covered.right <= 0) return;
    engine::Anchors anchors = frame->GetAnchors();
    // 40 for each side makes -80. The value is set, not subtracted, so showing the screen again
    // doesn't narrow the frame further.
    anchors.size.x = -2 * Inset;
    frame->SetAnchors(anchors);
}

void MainGameScreen::Hide() {
    ScreenBase::Hide();
    if (settings) settings->SetSettingsActive(false);
}

} // namespace game

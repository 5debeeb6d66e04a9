#pragma once

#include "engine/World.h"
#include "engine/text/Text.h"
#include "foundation/buttons/ButtonComponent.h"
#include "foundation/screens/ScreenBase.h"

namespace game {

// The switch for the test mode: the end of a level only shows how it went, and the player's progress stays as it is.
// Remembered from one start to the next.
class PlayModeToggle : public ButtonComponent {
public:
    static bool IsOn(engine::World& world);

    void OnClick() override;
    void Start();

private:
    void Show();
};

// Back to the editor from a level that is played.
class ToEditorButton : public ButtonComponent {
public:
    engine::Key HotKey() const override { return 'p'; }
    void OnClick() override;
};

// Puts that button into every level, once the editor was open.
class WayBackToEditor : public engine::Service {
public:
    explicit WayBackToEditor(engine::World& world);
};

// Ends a level that was played in the test mode, won or lost: what it was and how well it went.
class EditorPlayModeWinPopup : public ScreenBase {
public:
    using ScreenBase::Show;
    void Show() override;

    template <class V> static void Fields(V& v) {
        ScreenBase::Fields(v);
        v("outcome", &EditorPlayModeWinPopup::outcome);
        v("levelText", &EditorPlayModeWinPopup::levelText);
        v("movesText", &EditorPlayModeWinPopup::movesText);
        v("scoreText", &EditorPlayModeWinPopup::scoreText);
    }

private:
    engine::Ref<engine::Text> outcome;
    engine::Ref<engine::Text> levelText;
    engine::Ref<engine::Text> movesText;
    engine::Ref<engine::Text> scoreText;
};

} // namespace game

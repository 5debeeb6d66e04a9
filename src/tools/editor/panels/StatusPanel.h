#pragma once

#include "engine/text/Text.h"
#include "engine/ui/widgets/Button.h"
#include "tools/editor/LevelEditor.h"

namespace game {

// The bars above and below the board as far as they tell something: the level's name and whether it is saved, how much
// can be taken back, and which parts there are.
class StatusPanel : public engine::Component {
public:
    void Start();
    void Update();

    template <class V> static void Fields(V& v) {
        v("name", &StatusPanel::name);
        v("unsaved", &StatusPanel::unsaved);
        v("previous", &StatusPanel::previous);
        v("next", &StatusPanel::next);
        v("undo", &StatusPanel::undo);
        v("redo", &StatusPanel::redo);
        v("parts", &StatusPanel::parts);
        v("swap", &StatusPanel::swap);
        v("above", &StatusPanel::above);
        v("below", &StatusPanel::below);
    }

private:
    void Follow();
    void ShowCount(engine::Button& button, size_t count);

    engine::Ref<engine::Text> name;
    engine::Ref<engine::Object> unsaved;
    engine::Ref<engine::Button> previous;
    engine::Ref<engine::Button> next;
    engine::Ref<engine::Button> undo;
    engine::Ref<engine::Button> redo;
    engine::Ref<engine::Object> parts; // a button for each
    engine::Ref<engine::Button> swap;
    engine::Ref<engine::Button> above;
    engine::Ref<engine::Button> below;
    std::optional<engine::Path> shownFile;
};

} // namespace game

#pragma once

#include "engine/ui/widgets/ScrollView.h"
#include "engine/ui/widgets/TextField.h"
#include "foundation/base/Singleton.h"

namespace game {

// The window in which developers type commands and read the answers. F1 opens and closes it, Up and
// Down bring back earlier lines, "help" lists what there is.
class Console : public Singleton<Console> {
public:
    void Toggle();
    void Close();
    bool IsOpen() const { return window && window->IsActiveSelf(); }
    const std::string& WholeText() const { return text; }

    // As if typed.
    void Submit(const std::string& line);

    void Start();
    void Update();

    template <class V> static void Fields(V& v) {
        v("window", &Console::window);
        v("input", &Console::input);
        v("output", &Console::output);
        v("scroll", &Console::scroll);
    }
    template <class V> static void Operations(V& v) { v("Toggle", &Console::Toggle); }

private:
    void Print(const std::string& line);
    void Recall(int step);

    engine::Ref<engine::Object> window;
    engine::Ref<engine::TextField> input;
    engine::Ref<engine::Text> output;
    engine::Ref<engine::ScrollView> scroll;
    std::string text;
    std::vector<std::string> history;
    int recalled = 0; // of the history
};

} // namespace game

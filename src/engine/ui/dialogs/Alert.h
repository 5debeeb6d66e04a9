#pragma once

#include "engine/text/Text.h"
#include "engine/ui/widgets/Button.h"

namespace engine {

struct AlertText {
    std::string title;
    std::string message;
    std::vector<std::string> buttons; // from left to right, the last one is the main one
    bool cancelable = false;          // by Escape or a tap beside it
};

// A question that stands in front of everything until the player has answered it.
//
//     Alert::Show(GetWorld(), {"Quit", "Leave the level?", {"Stay", "Leave"}}, [](int button) { ... });
class Alert : public Component {
public:
    static constexpr int Canceled = -1;
    using Answer = std::function<void(int button)>;

    // Null, and no answer, where its template can't be read.
    static Alert* Show(World& world, const AlertText& text, Answer answer);

    void Press(int button);
    void Cancel();

    void Update();

    template <class V> static void Fields(V& v) {
        v("panel", &Alert::panel);
        v("title", &Alert::title);
        v("message", &Alert::message);
        v("button", &Alert::button);
    }
    template <class V> static void Operations(V& v) { v("Cancel", &Alert::Cancel); }

private:
    void Fill(const AlertText& text);
    void AddButton(Object& made, const std::string& text, int number, bool isMain);

    Ref<Object> panel;
    Ref<Text> title;
    Ref<Text> message;
    Ref<Object> button;
    int buttons = 0;
    bool cancelable = false;
    Answer answer;
};

} // namespace engine

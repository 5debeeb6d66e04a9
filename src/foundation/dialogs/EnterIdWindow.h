#pragma once

#include "engine/ui/widgets/Button.h"
#include "engine/ui/widgets/TextField.h"

namespace game {

// Asks for one line of text, and offers what was entered the last time.
class EnterIdWindow : public engine::Component {
public:
    using IdEntered = std::function<void(const std::string&)>;

    void Show(IdEntered idEnteredAction);
    void OkClick();

    std::string LastId() const;
    void SetLastId(const std::string& id);

    void Start();

    template <class V> static void Fields(V& v) {
        v("inputField", &EnterIdWindow::inputField);
        v("okButton", &EnterIdWindow::okButton);
    }

private:
    engine::Ref<engine::TextField> inputField;
    engine::Ref<engine::Button> okButton;
    IdEntered idEntered;
};

} // namespace game

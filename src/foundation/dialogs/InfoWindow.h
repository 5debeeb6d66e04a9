#pragma once

#include "engine/text/Text.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/widgets/Button.h"
#include "foundation/base/Singleton.h"

namespace game {

// The one message box of the game, above everything else: errors, payments, a lost connection. A new message takes the
// place of the one that is shown. The texts come localised.
class InfoWindow : public Singleton<InfoWindow> {
public:
    using Action = std::function<void()>;

    // Without an action the player can also close it at the corner.
    void Show(const std::string& header, const std::string& message, const std::string& buttonText = "",
              Action okAction = {});
    void Hide();
    void OkClick();
    void OnClose() { Hide(); }
    bool IsShow() const { return content && content->IsActiveSelf(); }

    void Start();

    template <class V> static void Fields(V& v) {
        v("okButton", &InfoWindow::okButton);
        v("closeButton", &InfoWindow::closeButton);
        v("headerText", &InfoWindow::headerText);
        v("messageText", &InfoWindow::messageText);
        v("content", &InfoWindow::content);
    }

private:
    void SetVisible(bool on);

    engine::Ref<engine::Button> okButton;
    engine::Ref<engine::Button> closeButton;
    engine::Ref<engine::Text> headerText;
    engine::Ref<engine::Text> messageText;
    engine::Ref<engine::Object> content;
    Action okAction;
};

} // namespace game

#pragma once

#include "engine/text/Text.h"
#include "events/live/Participants.h"
#include "foundation/widgets/UsernameThemeController.h"
#include "server/avatars/AvatarLoader.h"

namespace game {

// Who it is and where they stand, the same in all lists of an event: picture, name, and a medal or a number. The
// player's own line stands out in green.
class ParticipantView : public engine::Component {
public:
    // Only the first `medals` places have one.
    void Show(const Participant& participant, int medals = 3);

    template <class V> static void Fields(V& v) {
        v("userNameText", &ParticipantView::userNameText);
        v("usernameThemeController", &ParticipantView::usernameThemeController);
        v("avatarLoader", &ParticipantView::avatarLoader);
        v("defaultBg", &ParticipantView::defaultBg);
        v("selfBg", &ParticipantView::selfBg);
        v("medal", &ParticipantView::medal);
        v("placeText", &ParticipantView::placeText);
        v("defaultNameColor", &ParticipantView::defaultNameColor);
        v("selfNameColor", &ParticipantView::selfNameColor);
    }

private:
    engine::Ref<engine::Text> userNameText;
    engine::Ref<UsernameThemeController> usernameThemeController;
    engine::Ref<AvatarLoader> avatarLoader;
    engine::Ref<engine::Object> defaultBg;
    engine::Ref<engine::Object> selfBg;
    engine::Ref<engine::Image> medal;
    engine::Ref<engine::Text> placeText; // its parent is the badge around the number; none where only medals count
    engine::Color defaultNameColor{0.416f, 0.325f, 0.788f, 1};
    engine::Color selfNameColor;
};

} // namespace game

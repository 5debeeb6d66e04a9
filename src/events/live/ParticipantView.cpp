/*
 * Fills one line of a list from a Participant, with colours and background chosen by whether it is
 * the player's own.
 */
#include "events/live/ParticipantView.h"

#include "engine/graphics/SpriteCatalogue.h"
#include "foundation/localization/LocalizationService.h"

namespace game {

static const engine::Register<ParticipantView> known;

void ParticipantView::Show(const Participant& participant, int medals) {
    const UserDataEventLeaderBoard& row = participant.row;
    const bool self = participant.self;
    const char* style = self ? "green" : "white";
    engine::Color color = self ? selfNameColor : defaultNameColor;
    userNameText->rich = false; // anybody can choose any name
    // The name goes in as an argument and not as the key, so no name is looked up as a text. The
    // player's own empty name becomes You.
    Say(*userNameText, self && row.userName.empty() ? "You" : "{0}", row.userName);
    userNameText->color = color;
    userNameText->style = style;
    usernameThemeController->UpdateDefault(color, style);
    usernameThemeController->SetTheme(row.goldAvatar);
    avatarLoader->LoadAvatar(row.avatarUrl);
    avatarLoader->SetAvatarTheme(row.goldAvatar);
    defaultBg->SetActive(!self);
    selfBg->SetActive(self);

    const std::string place = std::to_string(participant.place);
    // With 3 medals, place 3 gets the picture medal_3 and place 4 its number.
    const bool hasMedal = participant.place <= medals;
    medal->Owner().SetActive(hasMedal);
    if (hasMedal) medal->sprite = engine::Sprites().Find("icons/medal_" + place);
    // Checked after the medal, which is set with or without a number.
    if (!placeText) return;
    placeText->Owner().Parent()->SetActive(!hasMedal);
    placeText->text = place;
}

} // namespace game

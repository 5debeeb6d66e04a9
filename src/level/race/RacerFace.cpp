/*
 * Fills in name and picture for one side of the race. The player's are requested on enabling, and
 * the picture comes through a callback. The opponent's name is also set on enabling, but the
 * picture is picked up in Update.
 */
#include "level/race/RacerFace.h"

#include "foundation/localization/LocalizationService.h"
#include "playerdata/UserDataManager.h"
#include "server/client/CompetitionDataLoader.h"
#include "server/client/NetworkHelper.h"

namespace game {

static const engine::Register<RacerFace> known;

void RacerFace::OnEnable() {
    if (!opponent) return ShowPlayer();
    const auto& data = CompetitionDataLoader::Instance().competitionData;
    if (nameText) nameText->text = data ? data->opponentName : "";
}

void RacerFace::ShowPlayer() {
    const UserData& player = UserDataManager::UserData();
    if (nameText) Say(*nameText, player.userName.empty() ? "You" : "{0}", player.userName);
    // Holds a Ref and tests it instead of capturing this, since the picture may arrive after the
    // face is gone.
    auto show = [self = engine::Ref(*this)](const std::string&, engine::Sprite picture) {
        if (self) self->Get<engine::Image>()->sprite = std::move(picture);
    };
    NetworkHelper::Instance().LoadAvatarFile(player.avatarUrl, show);
}

void RacerFace::Update() {
    const auto& faces = CompetitionDataLoader::Instance().Avatars();
    // The opponent's picture is the first avatar, the one on the cell where the scroller stops.
    if (opponent && !faces.empty() && faces.front()) Get<engine::Image>()->sprite = faces.front();
}

} // namespace game

/*
 * Fills the opponent's face and score from CompetitionDataLoader, at once if its data is there,
 * otherwise on its signal. Apply does the work in both cases; OnDisable stops the waiting.
 */
#include "server/avatars/OpponentAvatar.h"

#include "foundation/format/StringExtend.h"
#include "server/client/CompetitionDataLoader.h"

namespace game {

static const engine::Register<OpponentAvatar> known;

void OpponentAvatar::OnEnable() {
    auto& loader = CompetitionDataLoader::Instance();
    if (loader.dataLoaded) return Apply();
    loader.dataLoadingComplete.Connect(*this, [this] { Apply(); });
}

void OpponentAvatar::OnDisable() { CompetitionDataLoader::Instance().dataLoadingComplete.Disconnect(*this); }

void OpponentAvatar::Apply() {
    auto& loader = CompetitionDataLoader::Instance();
    // One showing is enough; later loads are picked up at the next OnEnable.
    loader.dataLoadingComplete.Disconnect(*this);
    if (!loader.competitionData) return;
    const APICompetitionData& opponent = *loader.competitionData;
    auto& face = *Get<AvatarLoader>();
    // Without a picture the empty address is still passed on, so that a face from before doesn't
    // stay.
    face.LoadAvatar(opponent.opponentsAvatars.empty() ? "" : opponent.opponentsAvatars.front());
    face.SetAvatarTheme(opponent.opponentGold);
    opponentScore->text = TextUtils::ScoreConverter(opponent.opponentTargetScore);
}

} // namespace game

#pragma once

#include <optional>

#include "engine/Signal.h"
#include "engine/World.h"
#include "engine/graphics/Sprite.h"
#include "playerdata/apicore/api/LevelReplies.h"

namespace game {

// Whom the player competes with in the next level: a name, a score to beat, faces. Whoever shows the opponent looks at
// `dataLoaded` first and otherwise waits for `dataLoadingComplete`.
class CompetitionDataLoader : public engine::Service {
public:
    static CompetitionDataLoader& Instance() { return engine::World::Current().Get<CompetitionDataLoader>(); }

    // Finds another opponent; does nothing while one is being found.
    void LoadOpponentsData();

    std::optional<APICompetitionData> competitionData; // none while loading
    bool dataLoaded = false;
    engine::Signal<> dataLoadingComplete;
    // One place for each face, filled as they arrive, in order.
    const std::vector<engine::Sprite>& Avatars() const { return avatars; }

private:
    void CompetitionDataResponse(const APILoadCompetitionDataMessage& reply);
    void CompetitionUsersResponse(const APILoadCompetitionDataMessage& reply);
    void Fail(const APIReply& reply);
    void Complete();
    void LoadAvatar();

    bool dataLoadingInProcess = false;
    std::vector<engine::Sprite> avatars;
    size_t currentAvatarIndex = 0;
    int load = 0; // faces of an earlier one that arrive late are nobody's
};

} // namespace game

/*
 * Loads the opponent of a level in steps: the competition first, then, with the matching
 * connection type, a real player from another door, and last the pictures. Complete ends the data
 * steps and signals listeners; the pictures follow one at a time. A failed request goes to Fail,
 * which allows a new attempt but sends no signal.
 */
#include "server/client/CompetitionDataLoader.h"

#include "playerdata/apicore/api/APIPaths.h"
#include "playerdata/requests/Ask.h"
#include "server/client/NetworkHelper.h"

namespace game {

void CompetitionDataLoader::LoadOpponentsData() {
    // Marks the loading as begun and, in the same step, turns away a call made while one is
    // running.
    if (std::exchange(dataLoadingInProcess, true)) return;
    // Pictures still on their way from an earlier load carry the old number and are dropped.
    ++load;
    competitionData.reset();
    avatars.clear();
    dataLoaded = false;
    Ask<APILoadCompetitionDataMessage>(
        {APIPaths::LOAD_COMPETITION_DATA}, *this, [this](const auto& reply) { CompetitionDataResponse(reply); },
        [this](const APIReply& reply) { Fail(reply); });
}

void CompetitionDataLoader::Fail(const APIReply& reply) {
    dataLoadingInProcess = false;
    ShowFailure(reply);
}

// A phone finds the opponent itself; only the far server knows real players.
void CompetitionDataLoader::CompetitionDataResponse(const APILoadCompetitionDataMessage& reply) {
    competitionData = reply.competitionData;
    if (NetworkHelper::Instance().InternetConnectionType() != InternetConnectionType::LOCAL_AND_INTERNET)
        return Complete();
    Request request(APIPaths::LOAD_COMPETITION_USER);
    request.door = "fb";
    Ask<APILoadCompetitionDataMessage>(
        request, *this, [this](const auto& user) { CompetitionUsersResponse(user); },
        [this](const APIReply& failure) { Fail(failure); });
}

void CompetitionDataLoader::CompetitionUsersResponse(const APILoadCompetitionDataMessage& reply) {
    if (reply.competitionData) {
        // The score to beat comes from the first reply: if that said 12000, it stays 12000
        // whatever the second one brings.
        int targetScore = competitionData ? competitionData->opponentTargetScore : 0;
        competitionData = reply.competitionData;
        competitionData->opponentTargetScore = targetScore;
    }
    Complete();
}

void CompetitionDataLoader::Complete() {
    // Set before the signal, because listeners read the data at once. If one of them starts a new
    // load, the list of pictures is empty again and LoadAvatar returns.
    dataLoaded = true;
    dataLoadingInProcess = false;
    avatars.resize(competitionData ? competitionData->opponentsAvatars.size() : 0);
    currentAvatarIndex = 0;
    dataLoadingComplete();
    LoadAvatar();
}

void CompetitionDataLoader::LoadAvatar() {
    if (currentAvatarIndex >= avatars.size()) return;
    auto take = [self = engine::Ref(*this), wanted = load](const std::string&, engine::Sprite picture) {
        if (!self || self->load != wanted) return;
        // The index moves on only when a picture arrives, so the pictures keep the order of their
        // addresses.
        self->avatars[self->currentAvatarIndex++] = std::move(picture);
        self->LoadAvatar();
    };
    NetworkHelper::Instance().LoadAvatarFile(competitionData->opponentsAvatars[currentAvatarIndex], take);
}

} // namespace game

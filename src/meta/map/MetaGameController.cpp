/*
 * Runs one visit to the map, from the player's data to the animation. Start either reports the
 * visit as seen or, with no lives left, asks for the downgrade first and reports after the reply.
 * The model is made before the report and handed to the views, which stand still until Update
 * finds the requests answered, the land loaded and nothing covering the map. Visit and ComeBack
 * reuse the same views with models of their own.
 */
#include "meta/map/MetaGameController.h"

#include "engine/platform/Log.h"
#include "foundation/dialogs/InfoWindow.h"
#include "foundation/localization/LocalizationService.h"
#include "playerdata/UserDataManager.h"
#include "playerdata/apicore/api/APIPaths.h"
#include "playerdata/apicore/api/LevelReplies.h"
#include "playerdata/requests/Ask.h"
#include "server/loading/LoadingPort.h"
#include "server/loading/SceneLoaderCanvas.h"
#include "server/startup/Launcher.h"

namespace game {

static const engine::Register<MetaGameController> known;

void MetaGameController::Awake() {
    SceneController::Awake();
    // The instance is looked up at each call, so the callback may outlive this controller. Without
    // a map there is nothing to wait for.
    LoadingPort::Instance().mapIsReady = [] { return !Instance() || Instance()->IsReady(); };
}

void MetaGameController::Start() { UpdateData(); }

void MetaGameController::UpdateData() {
    // No model exists until the reply to the downgrade comes, so Model() may be null for a while.
    if (UserDataManager::UserData().userMetaGameData->lives <= 0) return ResetUserProgress();
    UpdateMetaGameModel(false);
    MetaSeenUpdate();
}

void MetaGameController::ResetUserProgress() {
    auto onReply = [this](const APILevelDowngradeMessage& reply) {
        UserDataManager::UserData().gameLevel = std::max(reply.gameLevel, 1);
        // The new level is stored first, as the model is made from the user data.
        UpdateMetaGameModel(true);
        MetaSeenUpdate();
    };
    // The map shows what is known, and the player may come in once more.
    auto onFailure = [this](const APIReply& reply) {
        engine::LogError("Set user game level error: ", reply.ToString());
        UpdateMetaGameModel(false);
        // MetaSeenUpdate is not called on this path, so without this IsReady would stay false and
        // the map would never play.
        requestsCompleted = true;
        InfoWindow::Instance().Show(Localize("Error"), reply.ToString(), Localize("Repeat"),
                                    [] { SceneLoaderCanvas::Instance().LoadScene(SceneName::Map); });
    };
    Ask<APILevelDowngradeMessage>({APIPaths::LEVEL_DOWNGRADE}, *this, onReply, onFailure);
}

void MetaGameController::UpdateMetaGameModel(bool afterDowngrade) {
    model = MakeMetaGameModel(UserDataManager::UserData(), afterDowngrade);
    Show(*model);
}

// Leaves the member model alone: during Visit, Model() still describes the present. The tree goes
// before the character, which reads its positions from it.
void MetaGameController::Show(const MetaGameModel& shown) {
    background->SetModel(shown);
    tree->SetModel(shown);
    character->SetModel(shown, *tree);
}

// It is only a report: without an answer the next visit plays the same change once more.
void MetaGameController::MetaSeenUpdate() {
    auto onSeen = [this](const APIMetaSeenMessage&) { requestsCompleted = true; };
    auto onFailure = [this](const APIReply& reply) {
        engine::LogError("Error: ", reply.ToString());
        requestsCompleted = true;
    };
    Ask<APIMetaSeenMessage>({APIPaths::META_SEEN}, *this, onSeen, onFailure);
}

void MetaGameController::Visit(int location) {
    character->Owner().SetActive(false);
    const int present = UserDataManager::UserData().gameLevel;
    int level = 1;
    while (level < present && LocationOf(level) < location) ++level;
    UserData visitor;
    // Both are the same level, so the model has no level up and no fall to show.
    visitor.gameLevel = visitor.userMetaGameData->lastSeenPoint = level;
    Show(MakeMetaGameModel(visitor, false));
    tree->ShowWay(static_cast<float>(present));
}

void MetaGameController::ComeBack() {
    character->Owner().SetActive(true);
    UserData present = UserDataManager::UserData();
    // What was seen is set equal to the present, so the change already played is not shown again.
    present.userMetaGameData->lastSeenPoint = present.gameLevel;
    present.userMetaGameData->lastSeenLives = present.userMetaGameData->lives;
    Show(MakeMetaGameModel(present, false));
}

bool MetaGameController::IsReady() const { return requestsCompleted && background->IsLoaded(); }

// Nothing is played behind the curtain or the first screen.
void MetaGameController::Update() {
    bool covered = SceneLoaderCanvas::Instance().IsClosed() || Launcher::LaunchScreenIsActive();
    // The flag is never cleared here, so the change plays once for each controller.
    if (playing || !IsReady() || covered) return;
    playing = true;
    background->Play();
    tree->Play();
    character->Play();
}

} // namespace game

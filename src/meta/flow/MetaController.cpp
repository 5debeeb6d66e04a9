#include "meta/flow/MetaController.h"

#include "foundation/ports/MapPort.h"
#include "foundation/screens/Screens.h"
#include "foundation/sound/SoundSheduler.h"
#include "level/flow/LevelStartRequestManager.h"

namespace game {

static const engine::Register<MetaController> known;

static const std::string metaMusic = "meta_game_loop";

void MetaController::Awake() {
    SceneController::Awake();
    MapPort::Instance().exists = [] { return Instance() != nullptr; };
}

void MetaController::Start() {
    EnableMetaMusic();
    Screens::Instance().ShowScreen(ScreenType::MainMeta, true);
}

void MetaController::OnDestroy() { DisableMetaMusic(); }

void MetaController::EnableMetaMusic() {
    auto& sounds = SoundSheduler::Instance();
    if (!sounds.MusicIsPlaying(metaMusic)) sounds.PlayAmbientSound(metaMusic);
}

void MetaController::DisableMetaMusic() { SoundSheduler::Instance().StopSound(metaMusic); }

void MetaController::PlayMatch3Level() {
    DisableMetaMusic();
    GetWorld().Find<LevelStartRequestManager>()->LevelStartRequest();
}

} // namespace game

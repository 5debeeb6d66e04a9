/*
 * In developer builds, makes the lasting tools once, blocks the hot keys while the console or the
 * parameter panel is up, and from then on adds each loaded scene's own aids.
 */
#include "tools/panels/DeveloperAids.h"

#include "engine/scenes/Scenes.h"
#include "foundation/BuildConfiguration.h"
#include "foundation/ports/HotKeyPort.h"
#include "tools/cheats/Console.h"
#include "tools/panels/GamePrametersUI.h"

namespace game {

static const engine::Register<DeveloperAids> known;

void DeveloperAids::Start() {
    if (BuildConfiguration::Instance().buildMode != BuildMode::DEVELOPER) return;
    if (&Console::Instance() == GetWorld().Find<Console>()) return; // the first screen came back
    engine::Object* tools = everywhere.Make(GetWorld());
    if (!tools) return;
    GetWorld().Persist(*tools);
    HotKeyPort::Instance().isBlocked = [] { return Console::Instance().IsOpen() || GamePrametersUI::IsShown(); };

    // They outlive this scene, which tells of the next ones.
    Console& lasting = Console::Instance();
    // The list is copied into the handler because this component goes with its scene, while the
    // connection is tied to the console. Several entries may name the same scene; one whose place
    // is not found is skipped.
    GetWorld().Get<engine::Scenes>().loaded.Connect(lasting, [scenes = scenes](const std::string& name) {
        for (const SceneAids& scene : scenes) {
            if (scene.name != name) continue;
            auto& world = engine::World::Current();
            engine::Object* place = world.FindScene(name)->FindBelow(scene.under);
            if (!place) continue;
            if (auto* aids = scene.aids.Make(world, place)) aids->name = "DeveloperAids";
        }
    });
}

} // namespace game

/*
 * Repeats a round of lights while the component is enabled: wait, put all lights out, then switch
 * them on one by one. With the default delays, three lights make a round of 5 + 3 * 5 = 20
 * seconds.
 */
#include "meta/hud/MainMetaScreenIconsShineController.h"

#include "engine/World.h"

namespace game {

static const engine::Register<MainMetaScreenIconsShineController, IconShine> known;

void MainMetaScreenIconsShineController::OnEnable() { Run(Shine()); }

void MainMetaScreenIconsShineController::OnDisable() { StopRoutines(); }

engine::Routine MainMetaScreenIconsShineController::Shine() {
    while (true) {
        co_await engine::Seconds(shineDelay);
        std::vector<engine::Ref<engine::Object>> lights;
        // Gathered anew each round, as buttons come and go.
        for (auto* light : Owner().GetAllBelow<IconShine>(true)) lights.emplace_back(light->Owner());
        for (const auto& light : lights)
            if (light) light->SetActive(false);
        for (const auto& light : lights) {
            if (!light) continue;
            light->SetActive(true);
            co_await engine::Seconds(eachItemDelay);
        }
    }
}

} // namespace game

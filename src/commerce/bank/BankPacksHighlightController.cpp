/*
 * Loops while its routine runs: a rest, then every icon plays its own animation in turn.
 */
#include "commerce/bank/BankPacksHighlightController.h"

#include "engine/animation/Animator.h"

namespace game {

static const engine::Register<BankItemIconAnimation, BankPacksHighlightController> known;

void BankItemIconAnimation::Play() { Get<engine::Animator>()->Play(animationName); }

static std::vector<engine::Ref<BankItemIconAnimation>> FromLeftToRight(const engine::Object& packs) {
    auto icons = packs.GetAllBelow<BankItemIconAnimation>();
    // Stable, so icons with the same x keep the order in which they were found.
    std::ranges::stable_sort(icons, {}, [](const auto* icon) { return icon->Owner().Position().x; });
    return {icons.begin(), icons.end()};
}

engine::Routine BankPacksHighlightController::HighlightCycle() {
    constexpr float Rest = 3, Between = 0.4f;
    while (true) {
        co_await engine::Seconds(Rest);
        // Listed anew each round, so added packs join in. With five icons a round takes 3 + 5 ×
        // 0.4 = 5 seconds.
        for (const auto& icon : FromLeftToRight(Owner())) {
            if (!icon) continue; // sold out meanwhile
            icon->Play();
            co_await engine::Seconds(Between);
        }
    }
}

} // namespace game

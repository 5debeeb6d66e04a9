/*
 * Shows a box of lamps and sends each off when it is hit. Init switches on the lamps that have a
 * colour and starts Flicker, which replays one lit lamp at a time. A hit comes in through
 * ShowHitAnimationWithDelay and ends in FlyAway, where a separate picture flies and the lamp
 * itself is hidden.
 */
#include "items/obstacles/BulbsPicture.h"

#include "foundation/sound/AnySound.h"
#include "items/config/GameConfiguration.h"
#include "items/flights/GoalFlights.h"

namespace game {

static const engine::Register<BulbsPicture> known;

// The animation of each colour.
static const char* NameOf(ItemColor color) {
    // The order must follow the values of ItemColor. None has no name here, so callers sort it out
    // first.
    constexpr const char* idleNames[] = {"Darkblue", "Green", "Red", "Pink", "Yellow", "Blue"};
    return idleNames[static_cast<int>(color)];
}

engine::SkeletonAnimation& BulbsPicture::Bulb(int index) const {
    return *bulbs->Child(index).Get<engine::SkeletonAnimation>();
}

void BulbsPicture::Init(ItemData& item) {
    ItemPicture::Init(item);
    const auto& colors = static_cast<BulbData&>(item).colors;
    for (int i = 0; i < static_cast<int>(colors.size()); ++i) {
        Bulb(i).Owner().SetActive(colors[i] != ItemColor::None);
        if (colors[i] != ItemColor::None) Bulb(i).Set(NameOf(colors[i]));
    }
    Run(Flicker());
}

// One lamp after the other, never the same twice in a row while there is another.
engine::Routine BulbsPicture::Flicker() {
    constexpr float FirstWait = 4;
    // A reference, so that every round sees the colours as they are by then.
    const auto& colors = static_cast<BulbData&>(Data()).colors;
    co_await engine::Seconds(FirstWait);
    for (;;) {
        std::vector<int> lit;
        for (int i = 0; i < static_cast<int>(colors.size()); ++i)
            if (colors[i] != ItemColor::None) lit.push_back(i);
        if (lit.empty()) co_return;
        // A single lit lamp has to stay in the list, or there would be nothing to pick from. The
        // initial -1 matches no lamp.
        if (lit.size() > 1) std::erase(lit, lastIdleAnimationIndex);
        lastIdleAnimationIndex = GetWorld().random.Pick(lit);
        Bulb(lastIdleAnimationIndex).Set(NameOf(colors[lastIdleAnimationIndex]));
        co_await engine::Seconds(GetWorld().random.Range(3.f, 5.f));
    }
}

void BulbsPicture::ShowHitAnimationWithDelay(int index, ItemColor color, float delay) {
    After(delay, [this, index, color] { FlyAway(index, color); });
}

void BulbsPicture::FlyAway(int index, ItemColor color) {
    PlayAnySound("r_m3_obstacle_soda_0{0}_snd", 4);
    engine::Object& bulb = Bulb(index).Owner();
    engine::Template flying("effects/goals/bulb_" + std::string(ColorWord(color)));
    GoalFlights(*this).FlyAs(flying, bulb.Position(), 0);
    bulb.SetActive(false);
}

float BulbsPicture::PlayDeath() {
    float removeDelay = Tuning().bulbsDataRemoveDelay;
    After(removeDelay, [this] { ItemPicture::PlayDeath(); });
    // The wait plus a fixed 0.3 seconds: a delay of 0.5 gives 0.8. The time the base class returns
    // is not used.
    return removeDelay + 0.3f;
}

} // namespace game

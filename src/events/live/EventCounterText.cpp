/*
 * Shows an amount with its sprite and destroys its own object afterwards. Init is for a single
 * amount with a fixed life, while UpdateCounter starts one waiting routine per call, and these
 * share the running sum and the number of calls.
 */
#include "events/live/EventCounterText.h"

#include "engine/World.h"

namespace game {

static const engine::Register<EventCounterText> known;

void EventCounterText::Init(EventEntityType entityType, int amount) {
    constexpr float Life = 1.5f;
    animator->SetBool("EventCounterTextAnimation", true);
    InitCounter(entityType, amount);
    Owner().Destroy(Life);
}

void EventCounterText::InitCounter(EventEntityType entityType, int amount) {
    text->text = "<sprite name=\"" + std::string(engine::EnumName(entityType)) + "\">+" + std::to_string(amount);
}

void EventCounterText::UpdateCounter(EventEntityType entityType, int amount, float waitTime) {
    ++updateCounter;
    entitiesCounter += amount;
    // Each call waits longer than the one before: with waitTime 0.2 the first three wait 0.2, 0.4
    // and 0.6 seconds.
    Run(ShowTotal(entityType, waitTime * static_cast<float>(updateCounter)));
}

engine::Routine EventCounterText::ShowTotal(EventEntityType entityType, float wait) {
    constexpr float FirstStays = 1, LaterStay = 0.3f, FadeTime = 0.3f;
    // Kept before the wait, so amounts 1, 2 and 1 are shown as +1, +3 and +4.
    const int total = entitiesCounter;
    co_await engine::Seconds(wait);
    InitCounter(entityType, total);
    if (entitiesCounter != total) co_return; // more is on its way
    co_await engine::Seconds(updateCounter == 1 ? FirstStays : LaterStay);
    animator->SetBool("EventCounterTextAlternativeAnimation", true);
    Owner().Destroy(FadeTime);
}

} // namespace game

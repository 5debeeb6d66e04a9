/*
 * Shows an icon with an optional number, flies it by means of UIFLyItem and reports its landing to
 * the FlightTarget of its event id. Init has to come first, as the picture, the doubling and the
 * report draw on the id and amount it stores. At take-off the number parts from the icon and ends
 * its life on its own.
 */
#include "meta/rewards/EventEntityAnimated.h"

#include "engine/graphics/SpriteCatalogue.h"
#include "foundation/sound/CoinSounds.h"
#include "items/config/GameConfiguration.h"
#include "playerdata/rewards/FlightTarget.h"

namespace game {

static const engine::Register<EventEntityAnimated> known;

void EventEntityAnimated::Init(std::string id, engine::Object* target, engine::Vec2 start, int amount) {
    eventId = std::move(id);
    textAmount = amount;
    if (icon && !icon->sprite) icon->sprite = engine::Sprites().Find("events/entity/" + eventId);
    UIFLyItem::Init(target, start);
    SetText("+" + std::to_string(amount));
    if (text) text->Owner().SetActive(amount > 0);
    if (overrideCurve) offsetYCurve = Look().animatedEventRewardOffsetY;
}

void EventEntityAnimated::SetText(std::string to) {
    if (text) text->text = std::move(to);
}

void EventEntityAnimated::SetX2AmountText() {
    if (!text) return;
    // An amount of 10, shown as "+10", becomes "+20".
    SetText("+" + std::to_string(2 * textAmount));
    text->color = Look().eventRewardX2TextColor;
}

void EventEntityAnimated::FlyToGoal() {
    UIFLyItem::FlyToGoal();
    if (!text || !text->Owner().IsActive()) return;
    constexpr float Rise = 50;
    engine::Text& number = *text;
    engine::Object& object = number.Owner();
    // Hung beside the icon instead of in it, the number doesn't fly along. Its start is read
    // afterwards, since an anchored position depends on the parent.
    object.SetParent(Owner().Parent());
    engine::Vec2 start = object.AnchoredPosition();
    number.Animate(0.5f,
                   [&object, start](float t) {
                       object.SetAnchoredPosition(start + engine::Vec2{0, Rise * t});
                   })
        .Then([&object] { object.Destroy(); });
    // Fades in the second half of the rise, from 0.25 s to 0.5 s, so it is gone when the object is
    // destroyed.
    number.Animate(0.25f, [&number](float t) { number.color.a = 1 - t; }).Delay(0.25f).By(engine::Ease::QuadInOut);
}

void EventEntityAnimated::FlyDone() {
    FlightTarget::TellLanded(eventId, textAmount, 0);
    if (eventId == "X2") // has flown into an icon, not to a button
        CoinSounds::PlayNext();
    else
        ShowArrival();
    RemoveEffect();
}

} // namespace game

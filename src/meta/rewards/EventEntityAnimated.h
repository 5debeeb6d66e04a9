#pragma once

#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "meta/rewards/UIFLyItem.h"

namespace game {

// What was collected for a live event, for the cups or for the season pass, on its way to their button. Its "+7" stays
// behind and fades.
class EventEntityAnimated : public UIFLyItem {
public:
    // No number is shown for an amount of 0.
    void Init(std::string id, engine::Object* target, engine::Vec2 start, int amount);
    // The number doubles before the eyes of the player.
    void SetX2Amount(float delay) { Invoke<&EventEntityAnimated::SetX2AmountText>(delay); }
    void SetX2AmountText();
    void SetText(std::string to);

    void FlyToGoal() override;
    void FlyDone() override;

    template <class V> static void Fields(V& v) {
        UIFLyItem::Fields(v);
        v("text", &EventEntityAnimated::text);
        v("icon", &EventEntityAnimated::icon);
        v("overrideCurve", &EventEntityAnimated::overrideCurve);
    }

private:
    std::string eventId; // or "CupItem", "SeasonPass", "X2"
    engine::Ref<engine::Text> text;
    engine::Ref<engine::Image> icon; // gets the picture of the event, where it has none of its own
    bool overrideCurve = false;      // flies over the top instead of from below
    int textAmount = 0;
};

} // namespace game

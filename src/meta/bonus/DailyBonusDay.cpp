/*
 * Fills the tile of one day with its rewards and its state, and stamps it when the bonus is taken.
 * `Init` sets every part anew; `Stamp` only swaps the mark for taking against the check mark and
 * leaves `state` alone.
 */
#include "meta/bonus/DailyBonusDay.h"

#include "foundation/localization/LocalizationService.h"
#include "meta/rewards/ChestRewardItem.h"

namespace game {

static const engine::Register<DailyBonusDay> known;

// A tile may lack some of these parts; those are passed over.
static void Show(const engine::Ref<engine::Object>& object, bool shown) {
    if (object) object->SetActive(shown);
}

void DailyBonusDay::Init(int number, const std::vector<DailyBonusItemContent>& content, State to) {
    constexpr float PaleAlpha = 0.5f;
    state = to;
    // With three icons and two rewards the third icon is hidden; rewards beyond the last icon are
    // not shown.
    for (size_t i = 0; i < icons.size(); ++i) {
        bool exists = i < content.size();
        icons[i]->sprite = exists ? ChestRewardItem::PictureOf({content[i].type, content[i].amount}) : engine::Sprite();
        icons[i]->visible = exists;
        icons[i]->color.a = state.taken ? PaleAlpha : 1;
    }
    for (size_t i = 0; i < amounts.size(); ++i)
        amounts[i]->text = i < content.size() && !state.taken ? "x" + std::to_string(content[i].amount) : "";
    // The timer belongs to an active day whose bonus can't be taken yet.
    bool comes = state.active && !state.availableForTake;
    Show(active, comes);
    Show(timer, comes);
    Show(ready, state.availableForTake);
    Show(availableForTake, state.availableForTake);
    Show(taken, state.taken);
    Show(checkMark, state.taken);
    Say(*dayText, "Day", number);
}

void DailyBonusDay::Stamp() {
    constexpr float Time = 0.2f, Large = 2.5f;
    Show(availableForTake, false);
    Show(checkMark, true);
    if (!checkMark) return;
    // Falls from 2.5 times its size to 1, slowly at first: after half the time it is still at
    // about 2.3.
    auto press = [this](float t) { checkMark->SetLocalScale(engine::Lerp(Large, 1, t)); };
    Animate(Time, press).By(engine::Ease::CubicIn);
}

} // namespace game

/*
 * Goes through the available languages, fills each translated label with slightly longer values,
 * lets the world lay itself out and notes the labels that don't fit. The language that was set
 * before is put back at the end.
 */
#include "tools/TightTexts.h"

#include <algorithm>

#include "foundation/localization/LocalizationService.h"

namespace game {

static bool IsTranslated(const engine::Text& label) { return !label.key.empty() && label.Owner().HasRect(); }

// Values made only of digits become eights, one more than before: "42" turns into "888", while
// "1,200" stays. An empty value counts as digits too and becomes "8". The label's own values are
// left alone.
static void Lengthen(engine::Text& label) {
    std::vector<std::string> values = label.values;
    for (std::string& value : values)
        if (std::ranges::all_of(value, [](char letter) { return letter >= '0' && letter <= '9'; }))
            value.assign(value.size() + 1, '8');
    label.text = FilledIn(LocalizationService::Instance().Localize(label.key), values);
}

static bool Fits(const engine::Text& label) {
    // The text may stick out by 4 each way, and may shrink to 0.6 of its largest size: with a
    // maxSize of 50, down to 30. Without a maxSize the plain size is the measure.
    constexpr float Tolerance = 4, SmallestPart = 0.6f;
    const engine::TextLayout& shown = label.Layout();
    const engine::Vec2 text = shown.bounds.Size(), place = label.Owner().Size();
    const float largest = label.maxSize > 0 ? label.maxSize : label.size;
    return text.x <= place.x + Tolerance && text.y <= place.y + Tolerance && shown.size >= largest * SmallestPart;
}

std::set<std::string> FindTightTexts(engine::World& world) {
    auto& service = LocalizationService::Instance();
    const std::string before = service.CurrentLanguage();
    std::set<std::string> tight;
    for (std::string_view language : LocalizationService::availableLanguages) {
        service.SetCurrentLanguage(std::string(language));
        for (auto* label : world.FindAll<engine::Text>())
            if (IsTranslated(*label)) Lengthen(*label);
        // All labels are lengthened before this step and measured after it, because places may
        // depend on their texts.
        world.Step(0); // what grows with its text does so now
        for (const auto* label : world.FindAll<engine::Text>())
            if (IsTranslated(*label) && !Fits(*label))
                tight.insert(label->key + " in " + std::string(language) + ": " + label->text);
    }
    service.SetCurrentLanguage(before);
    return tight;
}

} // namespace game

/*
 * Turns progress reports into a bar with a label. The first report after `Hide` is only counted,
 * and the second one makes the bar visible, so work that ends after a single report never flashes
 * it up.
 */
#include "server/loading/BundlesLoadingSlider.h"

#include "engine/Object.h"
#include "foundation/format/StringExtend.h"
#include "foundation/localization/LocalizationService.h"

namespace game {

static const engine::Register<BundlesLoadingSlider> known;

static std::string Label(uint64_t contentLength, float progress, const std::string& name) {
    if (contentLength == 0) return name + " " + std::to_string(static_cast<int>(progress * 100)) + "%";
    // A length of 25,000,000 bytes gives 25; at a progress of 0.5 the label tells 12.5 of 25, as
    // `FormatDecimals` writes them.
    double all = static_cast<double>(contentLength) / 1'000'000;
    return name + " " + StringExtend::FormatDecimals(all * progress) + "/" + StringExtend::FormatDecimals(all) + " MB";
}

void BundlesLoadingSlider::ShowProgress(uint64_t contentLength, float progress, const std::string& textValue) {
    if (++showCallCounter < 2) return;
    Owner().SetActive(true);
    slider->SetValue(progress);
    std::string label = Label(contentLength, progress, textValue);
    // Reports can come each frame, so the text and its font are touched only when the label reads
    // differently.
    if (label == text->text) return;
    text->text = label;
    LocalizationService::Instance().SetFont(*text);
}

void BundlesLoadingSlider::Hide() {
    showCallCounter = 0;
    Owner().SetActive(false);
}

} // namespace game

/*
 * Fits labels, images and font sizes to the current language and lets test buttons switch it. The
 * language is asked from LocalizationService on each run and not kept, so calling Localize again
 * after a change is enough. Step is the one place here that changes the language, by way of
 * SetCurrentLanguage.
 */
#include "foundation/localization/Localizers.h"

#include "foundation/localization/LocalizationService.h"
#include "foundation/ports/PlayerPort.h"

namespace game {

static const engine::Register<TextLocalizer, ImageLocalizer, FontSizeLocalizer, LocalizationTestButtons> known;

static std::string CurrentLanguage() { return LocalizationService::Instance().CurrentLanguage(); }

void TextLocalizer::Localize() {
    if (auto* label = Get<engine::Text>()) LocalizationService::Instance().Localize(key, label);
}

void TextLocalizer::Localize(const std::string& textValue, std::string_view) { Get<engine::Text>()->text = textValue; }

void ImageLocalizer::Localize() {
    if (!image) image = Get<engine::Image>();
    // Sprites come in two languages only, so "TR" or "FR" gets the "EN" one. Without a fitting
    // element the image keeps its sprite.
    std::string language = CurrentLanguage() == "RU" ? "RU" : "EN";
    auto found = std::ranges::find(elements, language, &ImageLocalizerElement::language);
    if (image && found != elements.end()) image->sprite = found->sprite;
}

float FontSizeLocalizer::GetCurrentLanguageFontSize() const {
    auto found = std::ranges::find(elements, CurrentLanguage(), &FontSizeLocalizaerElement::language);
    return found == elements.end() ? 0 : found->fontSize;
}

void FontSizeLocalizer::Localize() {
    auto& label = *Get<engine::Text>();
    float size = GetCurrentLanguageFontSize();
    // 0 stands for a language without an element: the label then sizes itself, and its size field
    // isn't touched.
    label.autoSize = size <= 0;
    if (size > 0) label.size = size;
}

void LocalizationTestButtons::Localize() {
    auto& service = LocalizationService::Instance();
    if (languageNameText) languageNameText->text = service.GetLanguageName(service.CurrentLanguage());
}

void LocalizationTestButtons::Step(int by) {
    auto& service = LocalizationService::Instance();
    const auto& languages = LocalizationService::availableLanguages;
    int count = static_cast<int>(languages.size());
    int current = static_cast<int>(std::ranges::find(languages, service.CurrentLanguage()) - languages.begin());
    if (current == count) current = by > 0 ? count - 1 : 0; // unknown: on to the first, back to the last
    // Adding count keeps the sum from going negative: a step back from the first gives 0 - 1 + 16
    // = 15, the last.
    service.SetCurrentLanguage(std::string(languages[(current + by + count) % count]));
    PlayerPort::Instance().sendSettings();
    Localize();
}

} // namespace game

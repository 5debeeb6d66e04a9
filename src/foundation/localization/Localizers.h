#pragma once

#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "engine/ui/widgets/Button.h"
#include "foundation/localization/ILocalizer.h"

namespace game {

// Shows a text by its key. A label that only ever has one key says it itself: <Text key="PlayLabel"/>.
class TextLocalizer : public engine::Component, public ILocalizer {
public:
    const std::string& Key() const { return key; }
    // Shows this until the language changes.
    void Localize(const std::string& textValue, std::string_view language);
    void Localize() override;
    void OnEnable() { Localize(); }

    template <class V> static void Fields(V& v) { v("key", &TextLocalizer::key); }

private:
    std::string key;
};

// A picture with writing on it: one for Russian players, one for all others.
class ImageLocalizer : public engine::Component, public ILocalizer {
public:
    void Localize() override;
    void OnEnable() { Localize(); }

    template <class V> static void Fields(V& v) {
        v("elements", &ImageLocalizer::elements);
        v("image", &ImageLocalizer::image);
    }

private:
    struct ImageLocalizerElement {
        std::string language = "EN";
        engine::Sprite sprite;

        template <class V> static void Fields(V& v) {
            v("Language", &ImageLocalizerElement::language);
            v("Sprite", &ImageLocalizerElement::sprite);
        }
    };
    std::vector<ImageLocalizerElement> elements;
    engine::Ref<engine::Image> image; // by default that of the same object
};

// A text of one size in some languages, and as large as it fits in all others.
class FontSizeLocalizer : public engine::Component, public ILocalizer {
public:
    // 0 where none is given.
    float GetCurrentLanguageFontSize() const;
    void Localize() override;
    void OnEnable() { Localize(); }

    template <class V> static void Fields(V& v) { v("elements", &FontSizeLocalizer::elements); }

private:
    struct FontSizeLocalizaerElement {
        std::string language = "EN";
        float fontSize = 40;

        template <class V> static void Fields(V& v) {
            v("language", &FontSizeLocalizaerElement::language);
            v("fontSize", &FontSizeLocalizaerElement::fontSize);
        }
    };
    std::vector<FontSizeLocalizaerElement> elements;
};

// Two arrows with which developers step through the languages.
class LocalizationTestButtons : public engine::Component, public ILocalizer {
public:
    void Localize() override;
    void NextLanguage() { Step(1); }
    void PrevLanguage() { Step(-1); }
    void Start() { Localize(); }

    template <class V> static void Fields(V& v) { v("languageNameText", &LocalizationTestButtons::languageNameText); }
    template <class V> static void Operations(V& v) {
        v("NextLanguage", &LocalizationTestButtons::NextLanguage);
        v("PrevLanguage", &LocalizationTestButtons::PrevLanguage);
    }

private:
    void Step(int by);

    engine::Ref<engine::Text> languageNameText;
};

} // namespace game

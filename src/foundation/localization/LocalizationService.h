#pragma once

#include <array>

#include "engine/text/Text.h"
#include "foundation/base/Singleton.h"
#include "foundation/localization/LocalizationTable.h"

namespace game {

// A font for a language whose letters the usual one lacks.
struct LocalizationFontElement {
    std::string language;
    std::string font;

    template <class V> static void Fields(V& v) {
        v("language", &LocalizationFontElement::language);
        v("font", &LocalizationFontElement::font);
    }
};

// Gives every text of the game by its key, in the player's language, else in English, else the key itself.
//
//     Localize("GoalsLabel")             // "Goals"
//     Localize("LevelLabel", level)      // "Level {0}": "Level 24"
//     Say(*label, "LevelLabel", level)   // on a label, which follows the language from then on
//     <Text key="GoalsLabel"/>           // the same in a scene file
//
// The choice is remembered on the device and travels to the server with the player's settings.
class LocalizationService : public Singleton<LocalizationService> {
public:
    static constexpr std::array<std::string_view, 16> availableLanguages = {
        "EN", "RU", "FR", "DE", "ES", "AR", "NL", "ID", "IT", "PL", "PT-BR", "RO", "SV", "TH", "TR", "VI"};

    // With a label, shows it there too, with the label's values and in the right font.
    std::string Localize(std::string_view key, engine::Text* text = nullptr) const;
    // The form that fits the number; empty where the language has none.
    std::string Pluralize(std::string_view key, int value) const;
    bool CurrentLanguageContainsValue(std::string_view key) const;

    // --- language
    std::string CurrentLanguage() const;
    // One that isn't available becomes the device's.
    void SetCurrentLanguage(std::string language);
    // By the device's tag for it: "pt-BR".
    static std::string GetAvailableLanguage(std::string_view systemLanguage);
    // As its speakers call it; empty for an unknown one.
    std::string GetLanguageName(std::string_view language) const;

    // --- font
    void SetFont(engine::Text& text) const { SetFont(text, CurrentLanguage()); }
    void SetFont(engine::Text& text, std::string_view language) const;

    // Reads the table that is edited in the data folder, or the one that the game came with.
    LocalizationTableData GetLocalizationData(bool loadFromResources) const;
    void UpdateStrings();
    void UpdateLocalizers();

    void Awake();

    template <class V> static void Fields(V& v) {
        v("defaultLanguage", &LocalizationService::defaultLanguage);
        v("localizationFile", &LocalizationService::localizationFile);
        v("defaultFont", &LocalizationService::defaultFont);
        v("fonts", &LocalizationService::fonts);
    }

private:
    using Strings = std::map<std::string, std::string, std::less<>>;
    Strings StringsOf(std::string_view language) const;
    std::string FirstLanguage() const;

    std::string defaultLanguage; // of the very first start
    std::string localizationFile = "Resources/localization";
    std::string defaultFont;
    std::vector<LocalizationFontElement> fonts;

    LocalizationTableData tableData;
    Strings englishLanguageStrings; // empty while English is the current language
    Strings currentLanguageStrings;
};

// Puts values in the places {0}, {1} ... of a text.
std::string FilledIn(std::string text, const std::vector<std::string>& values);

inline std::string TextOf(std::string value) { return value; }
inline std::string TextOf(int value) { return std::to_string(value); }

// A text by its key, wherever it is needed; the key itself in a world without languages.
template <class... Values> std::string Localize(std::string_view key, const Values&... values) {
    return FilledIn(LocalizationService::Instance().Localize(key), {TextOf(values)...});
}

// Shows a text by its key on a label. What is no text of the game, like a name or a time, has the key "{0}".
template <class... Values> void Say(engine::Text& label, std::string_view key, const Values&... values) {
    label.key = key;
    label.values = {TextOf(values)...};
    LocalizationService::Instance().Localize(key, &label);
}

} // namespace game

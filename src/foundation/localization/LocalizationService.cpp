/*
 * Keeps the language table in memory and answers lookups from two maps, one for the current
 * language and one for English as the fallback. Awake loads the table, fills the maps and hooks
 * into the engine's Translator; from then on Localize serves single texts and UpdateLocalizers
 * refreshes what already exists. The language itself lives in the device's preferences and not in
 * a field. A change must therefore be stored there before UpdateStrings rebuilds the maps, and the
 * maps must be rebuilt before UpdateLocalizers reads them.
 */
#include "foundation/localization/LocalizationService.h"

#include "engine/Platform.h"
#include "engine/fields/Text.h"
#include "engine/platform/Log.h"
#include "engine/scenes/Content.h"
#include "engine/text/Translator.h"
#include "foundation/BuildConfiguration.h"
#include "foundation/localization/ILocalizer.h"
#include "foundation/localization/PluralizeService.h"
#include "foundation/ports/PlayerPort.h"

namespace game {

static const engine::Register<LocalizationService> known;

static constexpr const char* langKey = "currentLanguage";

static std::string Upper(std::string_view text) {
    std::string upper(text);
    for (char& letter : upper)
        if (letter >= 'a' && letter <= 'z') letter -= 32;
    return upper;
}

void LocalizationService::Awake() {
    Singleton::Awake();
    // A second service must not load a table and connect to the Translator as well.
    if (&Instance() != this) return;
    tableData = GetLocalizationData(false);
    UpdateStrings();
    auto& translator = GetWorld().Get<engine::Translator>();
    translator.translated.Connect(*this, [this](engine::Text& text) { Localize(text.key, &text); });
    // self is tested because the Translator may call after this service is gone; without it or
    // without a translation the given English is used.
    translator.word = [self = engine::Ref(*this)](const std::string& key, const std::string& english) {
        return self && self->CurrentLanguageContainsValue(key) ? self->Localize(key) : english;
    };
    UpdateLocalizers();
}

// --- the table

// Editors of tables leave blanks at the ends of lines.
static std::string WithoutBlanksAtLineEnds(std::string_view table) {
    // In a line of nothing but blanks the search gives npos, and npos + 1 is 0, so an empty line
    // is kept.
    std::string kept;
    for (std::string_view line : engine::Split(table, '\n'))
        kept.append(line.substr(0, line.find_last_not_of(" \t\r") + 1)) += '\n';
    return kept;
}

LocalizationTableData LocalizationService::GetLocalizationData(bool loadFromResources) const {
    auto& world = GetWorld();
    const engine::Path* shipped = world.Get<engine::Content>().PathOf(localizationFile);
    engine::Path file = shipped ? *shipped : engine::Path();
    if (loadFromResources) file = world.Get<engine::Platform>().folders.data / "Resources/localization.csv";
    auto text = engine::ReadTextFile(file);
    // The game goes on with an empty table, and Localize then gives back the keys.
    if (!text) engine::LogError("There is no language table ", loadFromResources ? file.string() : localizationFile);
    return LocalizationTableData(loadFromResources ? WithoutBlanksAtLineEnds(text.value_or("")) : text.value_or(""));
}

LocalizationService::Strings LocalizationService::StringsOf(std::string_view language) const {
    Strings all;
    if (auto* strings = tableData.GetLanguageStrings(language))
        for (const auto& [key, value] : *strings) all[key] = value;
    return all;
}

void LocalizationService::UpdateStrings() {
    std::string language = CurrentLanguage();
    currentLanguageStrings = StringsOf(language);
    englishLanguageStrings = language == "EN" ? Strings() : StringsOf("EN");
}

void LocalizationService::UpdateLocalizers() {
    // Labels come first, so a localizer that works on the same label has the last say.
    for (auto* text : GetWorld().FindAll<engine::Text>())
        if (!text->key.empty()) Localize(text->key, text);
    for (auto* localizer : GetWorld().FindAll<ILocalizer>()) localizer->Localize();
}

// --- texts

// Translators' tables hold full-width marks that our fonts space too widely.
static std::string Prepared(std::string text) {
    static constexpr std::pair<const char*, const char*> changes[] = {
        {"\\n", "\n"}, {"，", ", "}, {"、", ", "}, {"！", "!"}, {"？", "?"}};
    for (auto [what, with] : changes) text = Replaced(std::move(text), what, with);
    return text;
}

std::string LocalizationService::Localize(std::string_view key, engine::Text* text) const {
    auto current = currentLanguageStrings.find(key);
    // An empty cell counts as not translated and falls through to English.
    if (current != currentLanguageStrings.end() && !current->second.empty()) {
        std::string value = Prepared(current->second);
        if (text) {
            // The label gets its values filled in, while the returned text still holds places such
            // as {0}; the free Localize fills those.
            text->text = FilledIn(value, text->values);
            SetFont(*text);
        }
        return value;
    }
    auto english = englishLanguageStrings.find(key);
    std::string value =
        english == englishLanguageStrings.end() ? std::string(key) : Replaced(english->second, "\\n", "\n");
    if (text) {
        text->text = FilledIn(value, text->values);
        // The text is English or a bare key here, so the current language's own font isn't used.
        text->font = defaultFont;
    }
    return value;
}

std::string LocalizationService::Pluralize(std::string_view key, int value) const {
    auto type = PluralizeService::GetPluralizeType(CurrentLanguage(), value);
    std::string pluralKey = std::string(key) + "_" + std::string(engine::EnumName(type));
    // Asked beforehand because Localize would otherwise answer with English or the key, though the
    // form was chosen for the current language.
    return CurrentLanguageContainsValue(pluralKey) ? Localize(pluralKey) : "";
}

bool LocalizationService::CurrentLanguageContainsValue(std::string_view key) const {
    auto found = currentLanguageStrings.find(key);
    return found != currentLanguageStrings.end() && !found->second.empty();
}

std::string FilledIn(std::string text, const std::vector<std::string>& values) {
    // A place may occur several times; one without a value stays as it is.
    for (size_t i = 0; i < values.size(); ++i)
        text = Replaced(std::move(text), "{" + std::to_string(i) + "}", values[i]);
    return text;
}

// --- language

std::string LocalizationService::CurrentLanguage() const {
    auto& preferences = *GetWorld().Get<engine::Platform>().preferences;
    // The first call settles the language and stores it, so a later change of the device's
    // language has no effect.
    if (!preferences.Has(langKey)) {
        preferences.SetText(langKey, FirstLanguage());
        preferences.Save();
    }
    return Upper(preferences.GetText(langKey));
}

std::string LocalizationService::FirstLanguage() const {
    // A configured language goes before the platform's, and that before the device's.
    if (!defaultLanguage.empty()) return defaultLanguage;
    if (BuildConfiguration::Instance().platformMode == PlatformMode::OK) return "RU";
    return GetAvailableLanguage(GetWorld().Get<engine::Platform>().device->Language());
}

std::string LocalizationService::GetAvailableLanguage(std::string_view systemLanguage) {
    std::string code = Upper(systemLanguage.substr(0, systemLanguage.find_first_of("-_")));
    // The region was cut off above, but the list names Portuguese with one: "pt-PT" and "pt-BR"
    // both end as "PT-BR", while "de_AT" gives "DE" and "ja" gives "EN".
    if (code == "PT") code = "PT-BR";
    return std::ranges::find(availableLanguages, code) == availableLanguages.end() ? "EN" : code;
}

void LocalizationService::SetCurrentLanguage(std::string language) {
    auto& platform = GetWorld().Get<engine::Platform>();
    if (std::ranges::find(availableLanguages, language) == availableLanguages.end())
        language = GetAvailableLanguage(platform.device->Language());
    platform.preferences->SetText(langKey, Upper(language));
    platform.preferences->Save();
    UpdateStrings();
    UpdateLocalizers();
    PlayerPort::Instance().sendSettings();
}

std::string LocalizationService::GetLanguageName(std::string_view language) const {
    // The names come from the table's line with the key "Language".
    auto found = tableData.languagesNames.find(language);
    return found == tableData.languagesNames.end() ? "" : found->second;
}

// A style is worn by every font, so it stays as it is.
void LocalizationService::SetFont(engine::Text& text, std::string_view language) const {
    auto own = std::ranges::find(fonts, language, &LocalizationFontElement::language);
    text.font = own == fonts.end() ? defaultFont : own->font;
}

} // namespace game

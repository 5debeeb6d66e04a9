#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

namespace game {

struct LocalizationString {
    std::string localizationKey;
    std::string localizationValue;
};

// One column of the table.
struct LanguageData {
    std::string language;
    std::vector<LocalizationString> strings;
};

// Every text of the game in every language. Translators work on it as a table of comma-separated cells:
//
//     KEY,EN,RU
//     Language,English,Русский
//     ,buttons: a line that starts with a comma is a note
//     PlayLabel,Play,Играть
//     Welcome,"Hello, ""friend""!\nLet's play",Привет!
class LocalizationTableData {
public:
    LocalizationTableData() = default;
    explicit LocalizationTableData(std::string_view table);

    std::vector<LanguageData> data;
    std::map<std::string, std::string, std::less<>> languagesNames;

    // Null for a language without a column.
    const std::vector<LocalizationString>* GetLanguageStrings(std::string_view languageKey) const;
    void AddData(std::string_view language, std::string key, std::string value);
    void AddLanguageName(const std::string& language, std::string value) {
        languagesNames[language] = std::move(value);
    }

    // The cells of one line, unwrapped.
    static std::vector<std::string> SplitLine(std::string_view line);
};

// Every occurrence.
std::string Replaced(std::string text, std::string_view what, std::string_view with);

} // namespace game

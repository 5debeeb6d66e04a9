#include <ranges>
#include <set>

#include "engine/Platform.h"
#include "engine/scenes/Scenes.h"
#include "engine/text/TextTools.h"
#include "foundation/localization/LocalizationService.h"
#include "foundation/localization/PluralizeService.h"
#include "meta/MetaGame.h"
#include "tools/TightTexts.h"

namespace game {
namespace {

using testing::AllOf;
using testing::HasSubstr;

using Strings = std::map<std::string, std::string>;

// What a text leaves open for numbers and names, and how it dresses them.
std::multiset<std::string> PlacesIn(const std::string& text) {
    std::multiset<std::string> places;
    for (size_t i = 0; i < text.size(); ++i) {
        if (text[i] != '{' && text[i] != '<') continue;
        size_t end = text.find(text[i] == '{' ? '}' : '>', i);
        places.insert(text.substr(i, end - i + 1));
    }
    return places;
}

// Designers work in English or Russian.
bool IsOfEditor(const std::string& key) {
    static const std::set<std::string> asFilesKnowThem = {
        "Сохранено",
        "Да",
        "Нет",
        "Сохранить текущие изменения?",
        "Создать новый уровень? Несохраненные изменения будут потеряны",
        "По указанной директории отсутствуют фалы XML",
        "Создание скриншотов завершено",
        "Создание скриншотов отменено",
    };
    return key.starts_with("Editor_") || asFilesKnowThem.contains(key);
}

// Of the forms of a word beside a number, each language has those that it tells apart.
bool IsNeeded(const std::string& key, std::string_view language) {
    if (IsOfEditor(key)) return language == "RU" || language == "EN";
    auto form = engine::EnumFromName<PluralizeType>(key.substr(key.rfind('_') + 1));
    auto takesIt = [&](int number) { return PluralizeService::GetPluralizeType(language, number) == form; };
    return !form || form == PluralizeType::other || std::ranges::any_of(std::views::iota(0, 200), takesIt);
}

struct Languages : MetaGame {
    Languages() {
        auto& content = world.Get<engine::Content>();
        content.AddFolder(world.Get<engine::Platform>().folders.shipped); // the fonts lie there
        world.Provide<engine::TextTools>(world);
        for (const std::string& address : content.List("rules/"))
            XMLUtil::AddToCache(address.substr(sizeof "rules"), content.ReadText(address));
    }
    LocalizationTableData table = LocalizationService::Instance().GetLocalizationData(false);

    Strings TextsIn(std::string_view language) const {
        Strings all;
        for (const auto& [key, text] : *table.GetLanguageStrings(language)) all[key] = text;
        return all;
    }
};

TEST_F(Languages, EveryTextExistsInAllOfThem) {
    Strings english = TextsIn("EN");
    for (std::string_view language : LocalizationService::availableLanguages) {
        Strings texts = TextsIn(language);
        for (const auto& [key, text] : english) {
            if (!IsNeeded(key, language)) continue;
            EXPECT_NE(texts[key], "") << key << " is missing in " << language;
            EXPECT_EQ(PlacesIn(texts[key]), PlacesIn(text)) << key << " in " << language;
        }
        // The safe paints these two.
        EXPECT_THAT(texts["SeasonPassSafeDesc"], AllOf(HasSubstr(" 10 "), HasSubstr(" 100 "))) << language;
    }
}

// What stands on the screens, in boxes that shrink their letters to some degree.
TEST_F(Languages, EveryTextFitsItsPlace) {
    std::set<std::string> tight;
    auto& content = world.Get<engine::Content>();
    for (const char* folder : {"scenes/Screens/", "scenes/Events/"}) {
        for (const std::string& scene : content.List(folder)) {
            auto type = engine::EnumFromName<ScreenType>(scene.substr(scene.rfind('/') + 1));
            if (!type) continue; // several screens in one
            if (!Screens::Instance().GetScreen(*type))
                world.Get<engine::Scenes>().LoadBeside(scene.substr(sizeof "scenes"));
            Run(0.05f);
            engine::Object& screen = Screens::Instance().GetScreen(*type)->Owner();
            screen.SetActive(true); // without the level or the event that it belongs to
            Run(0.05f);
            tight.merge(FindTightTexts(world));
            screen.SetActive(false);
        }
    }
    for (const std::string& text : tight) ADD_FAILURE() << text << " is too long";
}

} // namespace
} // namespace game

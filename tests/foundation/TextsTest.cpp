#include <gtest/gtest.h>
#include <set>

#include "engine/Platform.h"
#include "engine/platform/FakeDevice.h"
#include "engine/scenes/Content.h"
#include "engine/storage/Files.h"
#include "foundation/format/StringExtend.h"
#include "foundation/localization/LocalizationService.h"
#include "foundation/localization/Localizers.h"
#include "foundation/localization/PluralizeService.h"
#include "foundation/ports/PlayerPort.h"

namespace {

using namespace game;
using S = StringExtend;

// A world with a small language table of its own.
struct TextsTest : testing::Test {
    engine::World world{engine::Headless, 1};
    engine::Platform& platform = world.Get<engine::Platform>();
    LocalizationService* service = nullptr;

    void Begin(const std::string& table) {
        engine::WriteFile(platform.folders.persistent / "Resources/localization.csv", table);
        world.Get<engine::Content>().AddFolder(platform.folders.persistent);
        service = &world.Create("Languages").Add<LocalizationService>();
    }
    void Speak(const char* language) { static_cast<engine::FakeDevice&>(*platform.device).language = language; }
};

TEST(LocalizationTable, UnwrapsCells) {
    using Cells = std::vector<std::string>;
    struct {
        const char* line;
        Cells cells;
    } cases[] = {
        {"a,b,", {"a", "b", ""}},
        {R"(k,"x, ""y""",z)", {"k", R"(x, "y")", "z"}},
        {R"(k,one\ntwo)", {"k", "one\ntwo"}},
        {R"(k,"a"lost,b)", {"k", "a", "b"}},
        {R"(k,say "hi",b)", {"k", R"(say "hi")", "b"}},
        {R"(k,"open,b)", {"k", "\"open", "b"}},
        {R"(k,"a""open,b)", {"k", "a", "b"}},
        {"", {""}},
    };
    for (auto& each : cases) EXPECT_EQ(LocalizationTableData::SplitLine(each.line), each.cells) << each.line;
    // A quote that is never closed takes no longer than any other line.
    std::string endless = "k,\"" + std::string(1 << 20, 'a');
    EXPECT_EQ(LocalizationTableData::SplitLine(endless).size(), 2u);
}

TEST_F(TextsTest, FallsBackFromTheLanguageToEnglishToTheKey) {
    Speak("ru");
    Begin(
        "\xEF\xBB\xBFKEY,EN,RU,FR\r\nLanguage,English,Русский,Français\r\n,a note,x,y\r\n"
        "Play,Play,Играть！\r\nOnly,English only,,\r\nLevel,Level {0},Уровень {0},\r\n");
    EXPECT_EQ(service->CurrentLanguage(), "RU");
    EXPECT_EQ(Localize("Play"), "Играть!");
    EXPECT_EQ(Localize("Only"), "English only");
    EXPECT_EQ(Localize("Level", 24), "Уровень 24");
    EXPECT_EQ(Localize("Nothing"), "Nothing");
    EXPECT_EQ(service->GetLanguageName("FR"), "Français");

    // French has no cell for it: English, not the Russian of before.
    service->SetCurrentLanguage("FR");
    EXPECT_EQ(Localize("Play"), "Play");
    service->SetCurrentLanguage("EN");
    EXPECT_EQ(Localize("Only"), "English only");
}

TEST_F(TextsTest, LabelsFollowTheLanguage) {
    int sent = 0;
    PlayerPort::Instance().sendSettings = [&] { ++sent; };
    auto& early = world.Create("early").Add<engine::Text>();
    early.key = "Play";
    Begin("KEY,EN,RU\nLanguage,English,Русский\nPlay,Play,Играть\nLevel,Level {0},Уровень {0}\n");
    EXPECT_EQ(early.text, "Play");
    auto& counted = world.Create("counted").Add<engine::Text>();
    Say(counted, "Level", 24);
    EXPECT_EQ(counted.text, "Level 24");
    auto& object = world.Create("label");
    object.SetActive(false);
    auto& label = object.Add<engine::Text>();
    label.key = "Play";
    object.SetActive(true);
    EXPECT_EQ(label.text, "Play");

    service->SetCurrentLanguage("RU");
    EXPECT_EQ(label.text, "Играть");
    EXPECT_EQ(counted.text, "Уровень 24");
    EXPECT_EQ(sent, 1);
    service->SetCurrentLanguage("XX");
    EXPECT_EQ(service->CurrentLanguage(), "EN");

    auto& steps = world.Create("steps").Add<LocalizationTestButtons>();
    steps.PrevLanguage();
    EXPECT_EQ(service->CurrentLanguage(), "VI");
    steps.NextLanguage();
    EXPECT_EQ(service->CurrentLanguage(), "EN");
}

TEST_F(TextsTest, WordsBendWithTheirNumber) {
    using enum PluralizeType;
    struct Case {
        const char* language;
        std::vector<std::pair<PluralizeType, std::vector<int>>> forms;
    };
    const Case cases[] = {
        {"EN", {{one, {1}}, {other, {0, 2, 21}}}},
        {"DE", {{one, {1}}, {other, {0, 2, 21}}}},
        {"FR", {{one, {0, 1}}, {other, {2, 21}}}},
        {"PT-BR", {{one, {0, 1}}, {other, {2, 21}}}},
        {"RU", {{one, {1, 21}}, {few, {2, 4, 22}}, {many, {0, 5, 11, 12, 14, 20, 111}}, {other, {-1}}}},
        {"PL", {{one, {1}}, {few, {2, 4, 22}}, {many, {0, 5, 11, 12, 14, 21, 101, 112}}}},
        {"RO", {{one, {1}}, {few, {0, 2, 19, 101, 119}}, {other, {20, 21, 100, 120}}}},
        {"AR", {{one, {1}}, {few, {3, 10, 103}}, {many, {11, 99, 111}}, {other, {0, 2, 100, 102}}}},
        {"TR", {{other, {0, 1, 2}}}},
        {"TH", {{other, {0, 1, 2}}}},
    };
    for (const auto& [language, forms] : cases)
        for (const auto& [form, values] : forms)
            for (int value : values)
                EXPECT_EQ(PluralizeService::GetPluralizeType(language, value), form) << language << " " << value;

    Begin("KEY,EN\nMoves_one,move\n");
    EXPECT_EQ(service->Pluralize("Moves", 1), "move");
    EXPECT_EQ(service->Pluralize("Moves", 2), "");
}

TEST_F(TextsTest, TimesAreShort) {
    Begin("KEY,EN\ndaysString,D\nhoursString,H\nminutesString,M\n");
    std::pair<int, const char*> timers[] = {{-5, "00:00"},    {0, "00:00"},     {9, "0:09"},
                                            {3599, "59:59"},  {3600, "1H 01M"}, {7325, "2H 02M"},
                                            {86400, "1D 1H"}, {90000, "1D 1H"}, {200000, "2D 7H"}};
    for (auto [seconds, text] : timers) EXPECT_EQ(S::GetTimerString(seconds), text) << seconds;
    EXPECT_EQ(S::GetTimeString(0, false, false), "1M");
    EXPECT_EQ(S::GetTimeString(60, false, false), "1H ");
    EXPECT_EQ(S::GetTimeString(1500, false, false), "1D 1H ");
    EXPECT_EQ(S::GetTimeString(61, true, false), "1H");
    EXPECT_EQ(S::GetTimeString(3000, true, true), "50H");
}

// Every key that a scene or template names has a text, in English and in Russian.
TEST(LanguageTable, HasWhatTheScreensAskFor) {
    engine::World world{engine::Headless, 1};
    auto& content = world.Get<engine::Content>();
    content.AddFolder("content");
    LocalizationTableData table(content.ReadText("Resources/localization"));
    ASSERT_EQ(table.data.size(), LocalizationService::availableLanguages.size());
    for (size_t i = 0; i < table.data.size(); ++i) {
        EXPECT_EQ(table.data[i].language, LocalizationService::availableLanguages[i]);
        EXPECT_TRUE(table.languagesNames.contains(table.data[i].language));
    }
    std::set<std::string> english, russian;
    for (const auto& text : *table.GetLanguageStrings("EN")) EXPECT_TRUE(english.insert(text.localizationKey).second);
    for (const auto& text : *table.GetLanguageStrings("RU"))
        if (!text.localizationValue.empty()) russian.insert(text.localizationKey);
    EXPECT_EQ(english, russian);

    constexpr std::string_view start = " key=\"";
    for (const char* folder : {"scenes/", "templates/"}) {
        for (const std::string& address : content.List(folder)) {
            std::string file = content.ReadText(address);
            for (size_t at = file.find(start); at != std::string::npos; at = file.find(start, at + 1)) {
                if (std::string_view(file).substr(0, at).ends_with("<FlightTarget")) continue; // a reward, not a text
                std::string key = file.substr(at + start.size());
                key.resize(key.find('"'));
                EXPECT_TRUE(english.contains(key)) << address << ": " << key;
            }
        }
    }
}

TEST(Numbers, AreWrittenForTheEye) {
    std::pair<int, const char*> thousands[] = {
        {0, "0"}, {999, "999"}, {-999, "-999"}, {-1234, "-1 234"}, {1234567, "1 234 567"}};
    for (auto [value, text] : thousands) EXPECT_EQ(S::FormatThousands(value), text);
    std::pair<double, const char*> decimals[] = {{0.5, "0.50"}, {-999.999, "-1,000.00"}, {1234567.891, "1,234,567.89"}};
    for (auto [value, text] : decimals) EXPECT_EQ(S::FormatDecimals(value), text);
    EXPECT_EQ(S::ToLower("УДАЛИТЬ, LÖSCHEN, XÓA, DELETE"), "удалить, löschen, xóa, delete");
    std::pair<int, const char*> scores[] = {{1000, "1000"}, {1099, "1.0k"}, {12345, "12.3k"}, {1234567, "1234.5k"}};
    for (auto [value, text] : scores) EXPECT_EQ(TextUtils::ScoreConverter(value), text);
    EXPECT_EQ(S::CountWords("Привет, big\r\n world 5 !"), 3);
    EXPECT_EQ(S::CountCharacters("Да 5 ok"), 4);
}

TEST(Numbers, PricesAreReadInAnyCountry) {
    std::pair<const char*, float> prices[] = {{"", 0},
                                              {"abc", 0},
                                              {",5", 5},
                                              {"$4.99", 4.99f},
                                              {"4,99 €", 4.99f},
                                              {"1 746,38 p.", 1746.38f},
                                              {"1\u00A0746,38\u00A0p.", 1746.38f},
                                              {"1,234.56", 1234.56f},
                                              {"1.234,56 €", 1234.56f},
                                              {"Rs. 100.50", 100.5f},
                                              {"1,234,567", 1234567},
                                              {"¥1,200", 1200},
                                              {"0,990 KD", 0.99f}};
    for (auto [text, value] : prices) EXPECT_FLOAT_EQ(S::PriceToFloat(text), value) << text;
}

} // namespace

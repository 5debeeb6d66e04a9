/*
 * Describes a few record types by Fields tables and runs them through JSON and XML in both
 * directions. One table serves reading and writing in both formats, with options for where the
 * formats differ. The tests pin down the exact text that is written, what input is forgiven or
 * refused, and what an error may say. Refused input ends in a DataError. The last test is about
 * the text encodings underneath.
 */
#include <gmock/gmock.h>
#include <nlohmann/json.hpp>

#include "engine/fields/JsonFields.h"
#include "engine/fields/Xml.h"

// Plum is 0 and Fig follows Pear as 6, the number that the JSON test expects.
ENUM(Fruit, None = -1, Plum, Pear = 5, Fig)

namespace {

using namespace engine;
using testing::HasSubstr;

struct Seed {
    // Not zero, so that a seed read from an empty object can be told from one filled with zeros.
    int size = 3;
    template <class V> static void Fields(V& v) { v("size", &Seed::size); }
};

struct Rule {
    virtual ~Rule() = default;
    template <class V> static void Fields(V&) {}
    // Defined below the derived types, because it needs them complete.
    template <class V> static void Kinds(V& v);
};
struct AtLeast : Rule {
    int count = 0;
    template <class V> static void Fields(V& v) { v("Count", &AtLeast::count); }
};
struct AnyOf : Rule {
    std::vector<std::shared_ptr<Rule>> rules;
    template <class V> static void Fields(V& v) { v("rules", &AnyOf::rules); }
};
struct Not : Rule {
    std::shared_ptr<Rule> rule;
    template <class V> static void Fields(V& v) { v("rule", &Not::rule); }
};
// Lists the types that can stand behind a pointer to Rule. In XML the element's name picks one of
// them.
template <class V> void Rule::Kinds(V& v) {
    v.template Kind<Not>("Not");
    v.template Kind<AtLeast>("AtLeast");
    v.template Kind<AnyOf>("AnyOf");
}

// Has a field of each sort that the tables handle, including two kinds of optional, a map with
// enum keys and raw JSON.
struct Basket {
    std::string name;
    Fruit fruit = Fruit::None;
    float weight = 1;
    long long born = 0;
    bool ripe = false;
    std::optional<Seed> seed;
    std::optional<std::string> hash;
    std::vector<Seed> seeds;
    std::map<Fruit, int> counts;
    std::vector<std::shared_ptr<Rule>> rules;
    JsonText any;

    template <class V> static void Fields(V& v) {
        v("name", &Basket::name);
        // In XML this is a child element called Fruit instead of an attribute; JSON keeps "fruit".
        v("fruit", &Basket::fruit).Xml("Fruit").AsElement();
        v("weight", &Basket::weight);
        v("born", &Basket::born);
        v("ripe", &Basket::ripe);
        v("seed", &Basket::seed);
        v("hash", &Basket::hash);
        // The seeds stand directly in the basket as Seed elements, with no element around the
        // list.
        v("seeds", &Basket::seeds).Xml("Seed");
        v("counts", &Basket::counts);
        v("rules", &Basket::rules);
        v("any", &Basket::any);
    }
};

TEST(Json, KeepsOrderNullsAndShortFloats) {
    Basket basket;
    basket.name = "Ж\"\n";
    basket.fruit = Fruit::Fig;
    basket.weight = 1.99f;
    basket.seeds = {{1}, {2}};
    basket.counts = {{Fruit::Pear, 2}};
    // The raw text must come out as it went in, with z still before a.
    basket.any.text = R"({"z":1,"a":[null]})";
    std::string text = WriteJson(basket);
    // The fruit is written as a number but a map key by its name. The weight is written as 1.99,
    // without the digits that the float would show as a double.
    EXPECT_EQ(text, R"({"name":"Ж\"\n","fruit":6,"weight":1.99,"born":0,"ripe":false,"seed":null,"hash":null,)"
                    R"("seeds":[{"size":1},{"size":2}],"counts":{"Pear":2},"rules":[],"any":{"z":1,"a":[null]}})");
    EXPECT_EQ(WriteJson(ReadJson<Basket>(text, "basket")), text);
    // A whole float keeps its point, so it still reads as a fraction.
    EXPECT_EQ(WriteJson(2.f), "2.0");
    EXPECT_EQ(WriteJson(Fruit::Fig, EnumsAs::Names), "\"Fig\"");
}

struct Letter {
    std::string text;
    std::vector<int> pages;
    template <class V> static void Fields(V& v) {
        // Compare the basket above, whose empty list is written as [].
        v("text", &Letter::text).NullWhenEmpty();
        v("pages", &Letter::pages).NullWhenEmpty();
    }
};

TEST(Json, WritesEmptyAsNullWhereTheTableSaysSo) {
    EXPECT_EQ(WriteJson(Letter{}), R"({"text":null,"pages":null})");
    EXPECT_EQ(WriteJson(Letter{"a", {1}}), R"({"text":"a","pages":[1]})");
    EXPECT_EQ(ReadJson<Letter>(R"({"text":null,"pages":null})", "letter").text, "");
}

TEST(Json, ErrorsKeepSecrets) {
    // A wrong type, a wrong type inside a list, a string cut off and plain rubbish: the error must
    // name the source but not quote even a piece of the content.
    for (const char* broken : {R"({"seed":"secret"})", R"({"seed":["secret"]})", R"({"name":"secret)", R"(secret)"}) {
        try {
            ReadJson<Basket>(broken, "reply");
            ADD_FAILURE() << broken;
        } catch (const DataError& error) {
            // testing::Not is written out because Not alone is the rule above.
            EXPECT_THAT(error.what(), testing::AllOf(HasSubstr("reply"), testing::Not(HasSubstr("sec"))));
        }
    }
}

TEST(Json, ReadsWhatServersSend) {
    // An unknown field is skipped, an enum may come by name, a number is taken for a string, and a
    // null is no error. What isn't mentioned, such as the weight, keeps its default.
    auto basket = ReadJson<Basket>(R"({"unknown":[{}],"fruit":"Pear","seed":{},"name":12,"ripe":null})", "reply");
    EXPECT_EQ(basket.fruit, Fruit::Pear);
    EXPECT_EQ(basket.name, "12");
    EXPECT_EQ(basket.seed->size, 3);
    EXPECT_EQ(basket.weight, 1);
    // 5e9 is whole but too large for an int, and 1e300 for any integer type; both must be refused
    // rather than cut down.
    for (const char* broken : {R"({"seed":{"size":"x"}})", R"({"seed":{"size":1.5}})", R"({"seed":{"size":5e9}})",
                               R"({"seed":{"size":1e300}})", R"({"seeds":{}})", "{", ""})
        EXPECT_THROW(ReadJson<Basket>(broken, "reply"), DataError) << broken;
}

TEST(Xml, RoundTripsRecordsListsAndKinds) {
    std::string text = R"(<Basket name="a&amp;b" ripe="true" extra="skipped">
  <Fruit>Pear</Fruit>
  <Seed size="7"/><Seed/>
  <AnyOf><AtLeast Count="2"/><AnyOf/></AnyOf>
  <AtLeast Count="-4"/>
  <Not><AtLeast Count="1"/></Not>
</Basket>)";
    auto basket = ReadXml<Basket>(text, "basket.xml", "Basket");
    EXPECT_EQ(basket.name, "a&b");
    EXPECT_TRUE(basket.ripe);
    EXPECT_EQ(basket.fruit, Fruit::Pear);
    ASSERT_EQ(basket.seeds.size(), 2u);
    EXPECT_EQ(basket.seeds[0].size, 7);
    // The Seed elements belong to seeds; the optional field is called "seed" and stays empty.
    EXPECT_FALSE(basket.seed);
    ASSERT_EQ(basket.rules.size(), 3u);
    EXPECT_EQ(dynamic_cast<AnyOf&>(*basket.rules[0]).rules.size(), 2u);
    EXPECT_EQ(dynamic_cast<AtLeast&>(*basket.rules[1]).count, -4);
    // With defaults skipped, the text comes back without the unknown attribute and the line
    // breaks. The second seed has the default size, so it shrinks to an empty element.
    EXPECT_EQ(
        WriteXml(basket, "Basket", {.skipDefaults = true, .indent = false}),
        R"(<Basket name="a&amp;b" ripe="true"><Fruit>Pear</Fruit><Seed size="7"/><Seed/>)"
        R"(<AnyOf><AtLeast Count="2"/><AnyOf/></AnyOf><AtLeast Count="-4"/><Not><AtLeast Count="1"/></Not></Basket>)");
    EXPECT_EQ(ReadJson<Basket>(WriteJson(basket), "basket").rules.size(), 3u) << "JSON leaves the kinds out";
}

TEST(Xml, ErrorsNameFileLineAndTrouble) {
    // The place counts the line breaks before the element, so two of them give b.xml:3. For the
    // unclosed Seed just the place is checked, as the wording is left to the parser.
    struct {
        const char* text;
        const char* message;
        UnknownNames unknown;
    } cases[] = {
        {"<Basket>\n<Fruit>Kiwi</Fruit></Basket>", "b.xml:2: Fruit can't be \"Kiwi\"", UnknownNames::Skip},
        {"<Basket>\n\n<Seed size='1x'/></Basket>", "b.xml:3: size can't be \"1x\"", UnknownNames::Skip},
        {"<Basket ripe='yes'/>", "b.xml:1: ripe can't be \"yes\"", UnknownNames::Skip},
        {"<Bucket/>", "the root is \"Bucket\"", UnknownNames::Skip},
        {"<Basket>\n<Seed></Basket>", "b.xml:2: ", UnknownNames::Skip},
        {"<Basket>\n<Seed colour='1'/></Basket>", "b.xml:2: Seed has no field \"colour\"", UnknownNames::Refuse},
    };
    for (const auto& [text, message, unknown] : cases) {
        try {
            // The default is to skip unknown names, as with "extra" above; Refuse makes the same
            // thing an error.
            ReadXml<Basket>(text, "b.xml", "Basket", unknown);
            ADD_FAILURE() << text;
        } catch (const DataError& error) {
            EXPECT_THAT(error.what(), HasSubstr(message));
        }
    }
}

struct Nest {
    // A vector may hold the type that is still being defined, which makes nesting of any depth
    // possible.
    std::vector<Nest> inner;
    template <class V> static void Fields(V& v) { v("inner", &Nest::inner).Xml("Nest"); }
};

// Reading goes deeper with each level, so a hostile depth must end in a DataError and not in a
// crash. 50 levels have to pass and 100,000 have to fail; the limit lies somewhere between.
TEST(Nesting, IsRefusedWhereItWouldTakeTheWholeStack) {
    auto repeat = [](std::string_view part, int times) {
        std::string all;
        while (times-- > 0) all += part;
        return all;
    };
    std::string json = R"({"inner":[)", xml = "<Nest>";
    EXPECT_EQ(ReadJson<Nest>(repeat(json, 50) + repeat("]}", 50), "a.json").inner.size(), 1u);
    EXPECT_EQ(ReadXml<Nest>(repeat(xml, 50) + repeat("</Nest>", 50), "a.xml", "Nest").inner.size(), 1u);
    EXPECT_THROW(ReadJson<Nest>(repeat(json, 100'000) + repeat("]}", 100'000), "a.json"), DataError);
    EXPECT_THROW(ReadXml<Nest>(repeat(xml, 100'000) + repeat("</Nest>", 100'000), "a.xml", "Nest"), DataError);
}

TEST(Text, KnowsItsEncodingByTheMark) {
    std::string text = "Жук 🎈";
    // The balloon lies beyond 16 bits and so takes two units in UTF-16.
    EXPECT_EQ(DecodeText(EncodeUtf16(text)), text);
    EXPECT_EQ(DecodeText("\xEF\xBB\xBF" + text), text);
    // FE FF says that the high byte comes first, so 04 16 is U+0416.
    EXPECT_EQ(DecodeText(std::string("\xFE\xFF\x04\x16", 4)), "Ж");
    // E0 opens a sequence of three bytes, but 41 can't continue it. Just the E0 is used up and
    // replaced, so the A after it is not lost.
    std::string_view broken = "\xE0\x41";
    EXPECT_EQ(NextUtf8(broken), 0xFFFDu);
    EXPECT_EQ(NextUtf8(broken), U'A');
}

} // namespace

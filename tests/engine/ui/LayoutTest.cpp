/*
 * Checks where layout components put the children of a group and how large fitted boxes become.
 * Most cases are rows of a table: each is turned into scene text, read, stepped once and compared
 * as text with the expected places. The other tests change sizes, activity and enabled state
 * afterwards, to see when a layout runs again and when it leaves its children alone.
 */
#include <gmock/gmock.h>

#include "engine/scenes/SceneFile.h"
#include "engine/ui/layout/Layouts.h"
#include "engine/ui/layout/LineLayout.h"

namespace {

using namespace engine;

// In the row that gives width, 200 less the preferred 50 and the minimum 10 leaves 140, shared 1
// to 2: 10 + 46.67 and 93.33. In the row that is too narrow, the minimum of 100 is met first, and
// the remaining 100 is split evenly because both children want 100 more.
struct Case {
    const char* name;
    const char* group;    // the component and its fields
    const char* children; // sizes "30 20", more of the child after a slash
    const char* places;   // left top width height of each child
};

void PrintTo(const Case& item, std::ostream* out) { *out << item.name; }

// The tests written with TEST_F share this fixture but have no parameter, so they must not call
// GetParam.
struct LayoutTest : testing::TestWithParam<Case> {
    World world{Headless, 1};

    Object& Read(const std::string& body) {
        SceneFile::Read("<Scene>" + body + "</Scene>", "test", world.ActiveScene());
        return *world.ActiveScene().Children().back();
    }
    // Positions count upwards from the parent's pivot, while the table counts down from the top
    // left corner. A 30 by 20 child in the middle of the 200 by 100 group has its left at 0 - 15 +
    // 100 = 85 and its top at 50 - 0 - 10 = 40.
    static std::string PlaceOf(const Object& child) {
        Rect around = child.Parent()->LocalRect();
        Rect rect = child.LocalRect();
        Vec2 at = child.LocalPosition();
        std::string text;
        // Each number is rounded by itself, so a left edge at 106.67 reads 107 beside a width of
        // 93.33 that reads 93.
        for (float number :
             {at.x + rect.min.x - around.min.x, around.max.y - at.y - rect.max.y, rect.Size().x, rect.Size().y})
            text += (text.empty() ? "" : " ") + std::to_string(std::lround(number));
        return text;
    }
    static std::string PlacesIn(const Object& group) {
        std::string text;
        for (const auto& child : group.Children()) text += (text.empty() ? "" : ", ") + PlaceOf(*child);
        return text;
    }
};

// The group is 200 by 100.
const Case cases[] = {
    {"row", "<RowLayout spacing='5' padding='10 4 0 0'/>", "30 20, 40 10", "10 4 30 20, 45 4 40 10"},
    {"centred row that overlaps", "<RowLayout spacing='-10' align='Center'/>", "60 20, 60 40",
     "45 40 60 20, 95 30 60 40"},
    {"reversed column", "<ColumnLayout reverse='true' align='Bottom'/>", "20 20, 20 30", "90 80 20 20, 90 50 20 30"},
    {"row that gives width", "<RowLayout giveWidth='true'/>",
     "1 20/preferredWidth='50', 1 20/minWidth='10' flexibleWidth='1', 1 20/flexibleWidth='2'",
     "0 0 50 20, 50 0 57 20, 107 0 93 20"},
    {"row too narrow for its wishes", "<RowLayout giveWidth='true'/>",
     "1 20/minWidth='100' preferredWidth='200', 1 20/preferredWidth='100'", "0 0 150 20, 150 0 50 20"},
    {"expanded column", "<ColumnLayout giveWidth='true' giveHeight='true' expand='true' spacing='10'/>", "5 5, 5 5",
     "0 0 200 45, 0 55 200 45"},
    {"what is ignored", "<RowLayout/>", "30 20, 30 20/ignore='true', 30 20", "0 0 30 20, 85 40 30 20, 30 0 30 20"},
    {"flexible grid", "<GridLayout cellSize='60 20' spacing='10 -5'/>", "1 1, 1 1, 1 1, 1 1",
     "0 0 60 20, 70 0 60 20, 140 0 60 20, 0 15 60 20"},
    {"grid from the bottom right",
     "<GridLayout cellSize='50 20' constraint='Columns' count='2' startCorner='BottomRight'/>", "1 1, 1 1, 1 1",
     "50 20 50 20, 0 20 50 20, 50 0 50 20"},
    {"grid by columns", "<GridLayout cellSize='50 20' constraint='Rows' count='2' byColumns='true'/>", "1 1, 1 1, 1 1",
     "0 0 50 20, 0 20 50 20, 50 0 50 20"},
    {"grid with a centred last line",
     "<GridLayout cellSize='50 20' constraint='Columns' count='3' align='Top' alignLastLine='true'/>",
     "1 1, 1 1, 1 1, 1 1", "25 0 50 20, 75 0 50 20, 125 0 50 20, 75 20 50 20"},
};

TEST_P(LayoutTest, PutsChildrenInPlace) {
    std::string body = std::string("<Object size='200 100'>") + GetParam().group;
    // A comma separates children, so the fields after a slash cannot contain one.
    for (std::string_view child : Split(GetParam().children, ',')) {
        size_t slash = child.find('/');
        // Without a slash, find gives npos and substr takes the whole piece as the size.
        body += "<Object size='" + std::string(Trim(child.substr(0, slash))) + "'>";
        if (slash != std::string_view::npos) body += "<LayoutElement " + std::string(child.substr(slash + 1)) + "/>";
        body += "</Object>";
    }
    Object& group = Read(body + "</Object>");
    // One step is enough for the layout to run on what was just read.
    world.Step(0.01f);
    EXPECT_EQ(PlacesIn(group), GetParam().places);
}

INSTANTIATE_TEST_SUITE_P(Layouts, LayoutTest, testing::ValuesIn(cases));

TEST_F(LayoutTest, NestedBoxesGrowWithTheirContentAtOnce) {
    Object& outer = Read(
        "<Object size='10 10'><RowLayout spacing='10'/><ContentFitter width='Preferred' height='Min'/>"
        "  <Object size='1 30'><ContentFitter width='Preferred'/><RowLayout padding='5'/>"
        "    <Object size='40 20'/><Object size='40 20' active='false'/></Object>"
        "  <Object size='20 20'/></Object>");
    RebuildNow(outer);
    // The inner box is 5 + 40 + 5 = 50 wide, as its inactive child does not count; with the
    // spacing of 10 and the last 20 that makes 80. No frame has passed, so the inner width must be
    // settled before the outer one within this call.
    EXPECT_EQ(outer.Size(), (Vec2{80, 30}));
    outer.Child(0).Child(1).SetActive(true);
    world.Step(0.01f);
    // The second 40 widens the inner box to 90 and the outer one to 120.
    EXPECT_EQ(outer.Size(), (Vec2{120, 30}));
    EXPECT_EQ(PlacesIn(outer), "0 0 90 30, 100 0 20 20");
}

TEST_F(LayoutTest, MovesOnlyWhenSomethingChangedAndNeverWhileSwitchedOff) {
    Object& row = Read("<Object size='200 20'><RowLayout/><Object size='50 20'/><Object size='50 20'/></Object>");
    world.Step(0.01f);
    Object& second = row.Child(1);
    // Moving a child by hand does not make the row arrange itself again, so the 150 survives a
    // step. A new size of a child does, and then the hand-set place is lost.
    second.SetAnchoredPosition({150, -10});
    world.Step(0.01f);
    EXPECT_EQ(second.AnchoredPosition().x, 150);
    row.Child(0).SetSize({60, 20});
    world.Step(0.01f);
    EXPECT_EQ(PlacesIn(row), "0 0 60 20, 60 0 50 20");

    row.Get<RowLayout>()->SetEnabled(false);
    // Changes made while the layout is off move nothing yet, but they count once it is switched on
    // again: the second child goes from 60 to 10.
    row.Child(0).SetSize({10, 20});
    row.SetSize({500, 20});
    world.Step(0.01f);
    EXPECT_EQ(PlaceOf(second), "60 0 50 20");
    row.Get<RowLayout>()->SetEnabled(true);
    world.Step(0.01f);
    EXPECT_EQ(PlaceOf(second), "10 0 50 20");
}

} // namespace

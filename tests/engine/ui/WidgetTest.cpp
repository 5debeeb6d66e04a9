/*
 * Uses toggles, sliders, scroll views, text fields and lists by pointer, by keys and by code, and
 * records what their signals report. Most tests collect these reports in one string or list, so a
 * missing, doubled or misplaced report shows at once. The list test has its own cell type and a
 * source that hands out cells on request. Many checks depend on the state left by the steps before
 * them, so their order matters.
 */
#include "engine/ui/Interface.h"
#include "engine/ui/widgets/Button.h"
#include "engine/ui/widgets/ListView.h"
#include "engine/ui/widgets/Slider.h"
#include "engine/ui/widgets/TextField.h"
#include "engine/ui/widgets/Toggle.h"

namespace {

using namespace engine;
using testing::ElementsAre;

struct WidgetTest : Interface {};

TEST_F(WidgetTest, OneToggleOfAGroupIsOn) {
    Read(
        "<Object size='10 10'><ToggleGroup/>"
        "  <Object name='A' size='50 50' position='-100 0'><Image/><Toggle on='true'/><Object name='Mark'/></Object>"
        "  <Object name='B' size='50 50' position='100 0'><Image/><Toggle/><Object name='Mark'/></Object></Object>");
    auto& a = Get<Toggle>("A");
    auto& b = Get<Toggle>("B");
    std::string changes;
    a.changed.Connect(a, [&](bool on) { changes += on ? "A" : "a"; });
    b.changed.Connect(b, [&](bool on) { changes += on ? "B" : "b"; });
    Click("B");
    Click("B");
    // The second click on B changes nothing, as a group does not let its last toggle go off by a
    // click. A is told that it is off before B is told that it is on.
    EXPECT_EQ(changes, "aB");
    EXPECT_FALSE(Find("A").Child(0).IsActive());
    EXPECT_TRUE(Find("B").Child(0).IsActive());
    a.Set(true);
    EXPECT_EQ(changes, "aBbA");
}

TEST_F(WidgetTest, SlidersTellOfChangesByHandAndByCode) {
    Read(
        "<Object name='Bar' size='200 20'><Image/><Slider max='10' whole='true'/>"
        "  <Object name='Fill' stretch='true'/></Object>");
    auto& slider = Get<Slider>("Bar");
    std::vector<float> values;
    slider.changed.Connect(slider, [&](float value) { values.push_back(value); });
    slider.SetValue(5);
    // Rounds to 5, the value it already has, so nobody is told.
    slider.SetValue(5.2f);
    EXPECT_EQ(Find("Fill").Size().x, 100);
    // The press lies 140 along the 200 wide bar, which is 7 of 10. The first move goes past the
    // end and gives 10; the second gives 10 again and stays silent. The vertical part has no
    // effect.
    Drag(On("Bar") + Vec2{40, 0}, {200, 300}, 2);
    input.ReleasePointer();
    slider.interactable = false;
    // No steps, just a press in the middle, which would give 5 if the slider were not locked.
    Drag(On("Bar"), {}, 0);
    EXPECT_THAT(values, ElementsAre(5, 7, 10));
}

TEST_F(WidgetTest, AScrollViewIsDraggedGlidesAndSpringsBack) {
    Read(
        "<Object name='View' size='200 200'><ScrollView horizontal='false'/>"
        "  <Object name='Content' anchor='top' pivot='top' size='200 1000'>"
        "    <Object name='Inside' anchor='top' pivot='top' size='200 100'><Image/><Button/></Object>"
        "    <Object name='Hidden' anchor='bottom' pivot='bottom' size='200 100'><Image/><Button/></Object>"
        "  </Object></Object>");
    auto& view = Get<ScrollView>("View");
    int clicks = 0;
    Get<Button>("Inside").clicked.Connect(view, [&] { ++clicks; });
    Get<Button>("Hidden").clicked.Connect(view, [&] { ++clicks; });
    auto& content = Find("Content");
    EXPECT_EQ(view.NormalizedPosition().y, 1);

    Drag(On("Inside"), {50, 80}, 8);
    EXPECT_NEAR(content.AnchoredPosition().y, 70, 0.1f); // the first 10 might have been a tap
    EXPECT_NEAR(content.AnchoredPosition().x, 0, 0.1f);
    input.ReleasePointer();
    Step(60);
    // The content keeps gliding after the release, beyond the 70 it was dragged.
    EXPECT_GT(content.AnchoredPosition().y, 100);

    view.SetNormalizedPosition({0, 1});
    Drag(On("View"), {0, -300});
    // At the upper end the content follows with resistance, less than 200 for a pull of 300, and
    // returns to 0 once released.
    EXPECT_LT(content.AnchoredPosition().y, -30);
    EXPECT_GT(content.AnchoredPosition().y, -200);
    input.ReleasePointer();
    Step(90);
    EXPECT_NEAR(content.AnchoredPosition().y, 0, 0.01f);

    Click("Hidden"); // it lies below the window
    EXPECT_EQ(clicks, 0);
    // The last click left the pointer outside the view, and the wheel acts on what is under the
    // pointer.
    input.MovePointer(On("View"));
    input.TurnWheel(-100);
    Play();
    EXPECT_NEAR(view.NormalizedPosition().y, 0, 1e-4);
    Click("Hidden");
    EXPECT_EQ(clicks, 1);
    view.SetEnabled(false);
    // This drag would lead away from the lower end if the view were still enabled.
    Drag(On("View"), {0, -100});
    EXPECT_NEAR(view.NormalizedPosition().y, 0, 1e-4);
}

TEST_F(WidgetTest, ATextFieldIsTypedInto) {
    Read(
        "<Object name='Field' size='200 40'><Image/><TextField text='old'/>"
        "  <Object name='Text' stretch='true'><Text/></Object>"
        "  <Object name='Placeholder' stretch='true'><Text text='...'/></Object></Object>"
        "<Object name='Number' size='200 40' position='0 100'><Image/><TextField decimal='true' longest='6'/>"
        "  <Object name='Text' stretch='true'><Text/></Object></Object>"
        "<Object name='Go' size='40 40' position='0 -100'><Image/><Button hotKey='x'/></Object>");
    auto& field = Get<TextField>("Field");
    auto& number = Get<TextField>("Number");
    std::vector<std::string> heard;
    int clicks = 0;
    field.changed.Connect(field, [&](const std::string& text) { heard.push_back(text); });
    field.ended.Connect(field, [&](const std::string& text) { heard.push_back("end " + text); });
    number.ended.Connect(field, [&](const std::string& text) { heard.push_back("number " + text); });
    Get<Button>("Go").clicked.Connect(field, [&] { ++clicks; });

    Click("Field");
    // This key is the hot key of Go, which must stay quiet while a field is typed into. As a key
    // press it adds no letter; Type does that.
    input.PressKey('x');
    input.Type("Привет, мир");
    input.PressKey(Key::Left, {.control = true});
    input.PressKey(Key::Backspace);
    Play();
    // The typed text replaced the old one. Control and Left went to the start of the last word, so
    // Backspace took the space before it.
    EXPECT_EQ(field.Text(), "Привет,мир");
    input.PressKey(Key::Left, {.control = true, .shift = true});
    // Cuts the first word with its comma, which stays on the clipboard for the paste further down.
    // Delete then takes the first of the four letters that are left.
    input.PressKey('x', {.control = true});
    input.PressKey(Key::Delete);
    Play();
    EXPECT_EQ(field.Text(), "ир");
    EXPECT_EQ(clicks, 0);
    heard.clear();

    Click("Number");
    input.Type("-1,5.7e9");
    input.PressKey(Key::Enter);
    Play();
    // Going to another field ends the first. In the number the comma becomes a point, the second
    // point and the e are dropped, and what remains has just the 6 characters allowed.
    EXPECT_THAT(heard, ElementsAre("end ир", "number -1.579"));
    heard.clear();

    Click("Field");
    input.PressKey(Key::End);
    input.PressKey('v', {.control = true});
    Play();
    EXPECT_EQ(field.Text(), "ирПривет,");
    input.PressKey(Key::Escape);
    Play();
    field.SetText("ир");
    field.SetText("");
    // Escape brings back the text from before the paste and reports it, then the end. Setting the
    // same text again reports nothing.
    EXPECT_THAT(heard, ElementsAre("ирПривет,", "ир", "end ир", ""));
    EXPECT_TRUE(Get<Text>("Placeholder").visible);
}

struct Row : ListCell {
    LayoutElement* element = nullptr;
    // The scene text gives a row no LayoutElement, so the cell notes the one it receives later;
    // the test widens the cell through it.
    void OnLayoutElementComponentAdd(LayoutElement& given) override { element = &given; }
};
const Register<Row> known;

struct Source : Component, ListSource {
    int count = 1000;
    int made = 0;
    int CellCount(ListView&) override { return count; }
    float CellSize(ListView&, int index) override { return index == 0 ? 180 : 100; }
    ListCell& MakeCell(ListView& list, int index) override {
        // Counts requests, not new objects, as a cell may be one that was used before.
        ++made;
        // Two kinds of cells are mixed, so reuse has to keep them apart: 999 is a Prize, 998 a
        // Row.
        const char* kind = index % 3 == 0 ? "Prize" : "Row";
        auto& row = list.TakeCell<Row>(*GetWorld().FindByName("Canvas")->Find(kind));
        row.Owner().name = std::to_string(index);
        return row;
    }
};

TEST_F(WidgetTest, AListKeepsOnlyTheCellsInSight) {
    Read(
        "<Object name='Row' size='100 50' active='false'><Image/><Row/></Object>"
        "<Object name='Prize' size='100 50' active='false'><Row/><Object name='Chest'/></Object>"
        "<Object name='List' size='400 50'><ListView spacing='10'/></Object>");
    auto& list = Get<ListView>("List");
    auto& source = Find("Canvas").Add<Source>();
    list.SetSource(source);
    list.Reload();
    auto& scroll = Get<ScrollView>("List");
    // The first cell takes 180, each of the other 999 takes 100 and a gap of 10.
    EXPECT_EQ(scroll.ContentSize().x, 180 + 999 * 110);
    // Cell 3 begins at 410, just past the 400 in sight, and is already there.
    ASSERT_TRUE(list.CellAt(3));
    EXPECT_FALSE(list.CellAt(10));

    list.Reload(1);
    EXPECT_TRUE(list.CellAt(999));
    EXPECT_FALSE(list.CellAt(0));
    for (int i = 0; i <= 100; ++i) {
        // Each stop is about 1097 further on, more than the window shows, so the cells have to be
        // exchanged.
        scroll.SetNormalizedPosition({static_cast<float>(i) / 100, 0});
        Step();
    }
    EXPECT_TRUE(list.CellAt(999));
    EXPECT_TRUE(list.CellAt(999)->Owner().Find("Chest"));
    EXPECT_FALSE(list.CellAt(998)->Owner().Find("Chest"));
    EXPECT_GT(source.made, 500);
    // Over 500 requests leave fewer than 15 objects, which shows that cells are reused.
    EXPECT_LT(scroll.content->ChildCount(), 15u);

    // A cell that grows pushes the others on.
    list.Reload();
    // The cast holds because the source makes nothing but Row cells.
    auto* row = static_cast<Row*>(list.CellAt(1));
    float before = list.CellAt(2)->Owner().AnchoredPosition().x;
    row->element->minWidth += 55;
    Step();
    EXPECT_EQ(list.CellAt(2)->Owner().AnchoredPosition().x, before + 55);
    source.count = 0;
    list.Reload();
    Step();
    EXPECT_FALSE(list.CellAt(0));
}

// After a screen has filled its list anew it asks at once where it stands.
TEST_F(WidgetTest, AScrollViewKnowsItsPlaceAsSoonAsItsLayoutIsRebuilt) {
    Read(
        "<Object name='View' size='200 100'><ScrollView vertical='false'/>"
        "  <Object name='Content' anchor='left' pivot='left' size='10 100'><RowLayout/><ContentFitter "
        "width='Preferred'/>"
        "  </Object></Object>");
    auto& view = Get<ScrollView>("View");
    for (int i = 0; i < 6; ++i) Find("Content").AddChild("Cell").SetSize({100, 100});
    RebuildNow(Find("Content"));
    EXPECT_EQ(view.ContentSize().x, 600);
    view.SetNormalizedPosition({0.5f, 0});
    EXPECT_FLOAT_EQ(view.NormalizedPosition().x, 0.5f);
    // The content is 600 wide in a view of 200, so it can move by 400, and half of that is 200 to
    // the left.
    EXPECT_FLOAT_EQ(Find("Content").AnchoredPosition().x, -200);
}

} // namespace

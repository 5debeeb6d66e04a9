/*
 * Presses, moves and releases a simulated pointer and checks which element hears of it, in which
 * order and with which button. A listening component records the events as short words, and each
 * check empties its record so that the next one starts afresh. Other tests look at which element
 * lies foremost, at buttons under locks and at the size of the canvas in its camera. Queued input
 * takes effect when the world steps, so every group of gestures is played out before it is
 * checked.
 */
#include "engine/graphics/Display.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Interface.h"
#include "engine/ui/pointer/PointerEvents.h"
#include "engine/ui/widgets/Button.h"

namespace {

using namespace engine;
using testing::ElementsAre;

// Writes down what it is told.
struct Listener : Component,
                  PointerDownHandler,
                  PointerUpHandler,
                  PointerClickHandler,
                  PointerOverHandler,
                  DragHandler {
    std::vector<std::string> heard;

    void Hear(const char* what, const PointerEvent& event) { heard.push_back(what + std::to_string(event.button)); }
    void OnPointerDown(const PointerEvent& event) override { Hear("down", event); }
    void OnPointerUp(const PointerEvent& event) override { Hear("up", event); }
    void OnPointerClick(const PointerEvent& event) override { Hear("click", event); }
    void OnPointerEnter(const PointerEvent&) override { heard.push_back("enter"); }
    void OnPointerExit(const PointerEvent&) override { heard.push_back("exit"); }
    void OnBeginDrag(const PointerEvent& event) override { Hear("begin", event); }
    void OnDrag(const PointerEvent&) override {
        // Repeated drags become one entry, so the number of frames does not matter. The record
        // must not be empty here; the begin entry that comes before sees to that, as long as
        // nobody calls Heard in the middle of a drag.
        if (heard.back() != "drag") heard.push_back("drag");
    }
    void OnEndDrag(const PointerEvent& event) override { Hear("end", event); }
    // Hands over the record and leaves an empty one behind.
    std::vector<std::string> Heard() { return std::exchange(heard, {}); }
};
// Makes the type known by name, so that scene text can contain a Listener element.
const Register<Listener> known;

struct PointerTest : Interface {};

TEST_F(PointerTest, EventsReachTheNearestHandlerWithTheirButton) {
    Read(
        "<Object name='Panel' size='400 400'><Image/><Listener/>"
        "  <Object name='Label' size='100 20'><Image/></Object>"
        "  <Object name='Inner' size='100 100' position='0 100'><Image/><Listener/></Object></Object>");
    auto& panel = Get<Listener>("Panel");
    auto& inner = Get<Listener>("Inner");
    Click("Label", 1);
    // Label has no handler of its own, so its parent hears the click.
    EXPECT_THAT(panel.Heard(), ElementsAre("enter", "down1", "up1", "click1"));
    Click("Inner");
    EXPECT_THAT(inner.Heard(), ElementsAre("enter", "down0", "up0", "click0"));
    // Inner lies within Panel in the tree, so going from Label to Inner is no exit for Panel.
    EXPECT_THAT(panel.Heard(), ElementsAre());

    Drag(On("Label"), {0, -100});
    EXPECT_THAT(inner.Heard(), ElementsAre("exit"));
    // Drag leaves the button down. This point is outside the panel, which spans 440 to 840 across,
    // yet the panel keeps hearing the drag until the release. No click follows.
    input.MovePointer({5, 5});
    input.ReleasePointer();
    Play();
    EXPECT_THAT(panel.Heard(), ElementsAre("down0", "begin0", "drag", "exit", "drag", "up0", "end0"));
    EXPECT_FALSE(world.Get<PointerEvents>().IsOverInterface());
}

// One finger presses, another one has no part in it.
TEST_F(PointerTest, FingersAreToldApartAndCanceledOnesDoNotClick) {
    Read(
        "<Object name='A' size='100 100' position='-200 0'><Image/><Listener/></Object>"
        "<Object name='B' size='100 100' position='200 0'><Image/><Listener/></Object>");
    auto& a = Get<Listener>("A");
    auto& b = Get<Listener>("B");
    input.PressPointer(On("A"), 0, 1);
    input.PressPointer(On("B"), 0, 2);
    Play();
    EXPECT_EQ(input.Touches().size(), 2u);
    EXPECT_EQ(input.Primary().Phase(), TouchPhase::Began);
    // Canceling the first finger gives A an up and an exit without a click, while the second
    // finger still clicks on B.
    input.Post({.kind = InputEvent::Kind::Cancel, .pointer = 1});
    input.ReleasePointer(0, 2);
    Play();
    EXPECT_THAT(a.Heard(), ElementsAre("enter", "down0", "up0", "exit"));
    EXPECT_THAT(b.Heard(), ElementsAre("enter", "down0", "up0", "click0", "exit"));
    Step();
    EXPECT_TRUE(input.Touches().empty());
}

// Three elements lie on one spot; what is named is hit.
TEST_F(PointerTest, TheForemostElementThatMayBeHitIsHit) {
    Read(
        "<Object name='Low' size='100 100'><Image/></Object>"
        "<Object name='Lifted' size='100 100'><Image/><Canvas sorting='UI 5'/></Object>"
        "<Object name='Group'><CanvasGroup/><Object name='High' size='100 100'><Image/></Object></Object>");
    auto hit = [&] {
        Object* found = world.Get<PointerEvents>().ElementAt({640, 360});
        // No element at the point reads as an empty name.
        return found ? found->name : "";
    };
    // The canvas of Lifted does not override the sorting yet, so the order in the tree decides and
    // the last element wins.
    EXPECT_EQ(hit(), "High");
    Get<Canvas>("Lifted").SetOverrideSorting(true);
    EXPECT_EQ(hit(), "Lifted");
    Get<Canvas>("Lifted").SetOverrideSorting(false);
    // High now lets the pointer through, and the next one below it in the tree is Lifted.
    Get<CanvasGroup>("Group").blocksRaycasts = false;
    EXPECT_EQ(hit(), "Lifted");
    Find("Lifted").SetActive(false);
    EXPECT_EQ(hit(), "Low");

    // What a tutorial does with a button that is to stand out, and takes back afterwards.
    auto& raised = Find("Low").Add<Canvas>();
    raised.SetOverrideSorting(true);
    raised.SetSorting({SortingLayer::UI, 21});
    auto& raycaster = Find("Low").Add<PointerRaycaster>();
    Find("Lifted").SetActive(true);
    EXPECT_EQ(hit(), "Low");
    // Low has a raycaster of its own, so it can still be hit when the one of the whole canvas is
    // off.
    Get<PointerRaycaster>("Canvas").SetEnabled(false);
    EXPECT_EQ(hit(), "Low");
    Destroy(raycaster);
    Destroy(raised);
    Step();
    // Low has lost its own raycaster and the canvas still has none at work, so nothing is hit.
    EXPECT_EQ(hit(), "");
    Get<PointerRaycaster>("Canvas").SetEnabled(true);
    EXPECT_EQ(hit(), "Lifted");
}

TEST_F(PointerTest, ButtonsObeyTheirLocksAndCallListenersInOrder) {
    Read(
        "<Object name='Group' size='10 10'><CanvasGroup/><Object name='Go' size='100 50'><Image/>"
        "<Button hotKey='g'/></Object></Object>");
    auto& button = Get<Button>("Go");
    std::string order;
    // The two listeners have different owners, the button and its object, so that one can be
    // disconnected without the other.
    button.clicked.Connect(button, [&] { order += "a"; });
    button.clicked.Connect(button.Owner(), [&] { order += "b"; });
    int pressed = 0;
    world.Get<PointerEvents>().controlPressed.Connect(button, [&](Control&) { ++pressed; });

    Click("Go");
    EXPECT_EQ(order, "ab");
    Click("Go", 1);
    Get<CanvasGroup>("Group").interactable = false;
    Click("Go");
    Get<CanvasGroup>("Group").interactable = true;
    button.interactable = false;
    input.PressKey('g');
    Click("Go");
    EXPECT_EQ(order, "ab");
    // The other mouse button, the locked group and the locked button, by key as well as by click,
    // all came to nothing. One press has counted so far.
    EXPECT_EQ(pressed, 1);
    // A click by code goes through even while the button is not interactable, which adds ab. The
    // key then adds a alone, since the listener of the object is gone.
    button.Click();
    button.interactable = true;
    button.clicked.Disconnect(button.Owner());
    input.PressKey('g');
    Play();
    EXPECT_EQ(order, "ababa");
}

TEST_F(PointerTest, ThePressedButtonGivesWayAndReturnsToItsSize) {
    Read("<Object name='Go' size='100 50' scale='2'><Image/><Button/></Object>");
    input.PressPointer(On("Go"));
    Step(10);
    // The button shrinks in proportion to its own scale: 2 * 0.93 = 1.86. It has to return to 2,
    // not to 1.
    EXPECT_NEAR(Find("Go").LocalScale().x, 1.86f, 1e-4);
    input.ReleasePointer();
    Step(30);
    EXPECT_NEAR(Find("Go").LocalScale().x, 2, 1e-4);
}

TEST_F(PointerTest, TheCanvasCoversItsCameraInBoardUnits) {
    Object& eye = world.Create("Camera");
    auto& camera = eye.Add<Camera>();
    // Size is half the height in view, so 20 units cover 720 pixels. The helper On counts 72
    // pixels to a unit around the origin and would give wrong points with this camera.
    camera.size = 10;
    eye.SetPosition({100, 0});
    Read(
        "<Object name='Corner' anchor='top right' pivot='top right' size='50 50'><Image/></Object>"
        "<Object name='Safe' stretch='true'><SafeArea/></Object>");
    auto corner = [&] { return Find("Corner").WorldCorners()[2]; };
    EXPECT_NEAR(corner().x, 100 + 10 * 1280 / 720.f, 1e-3);
    EXPECT_NEAR(corner().y, 10, 1e-3);
    auto& canvas = Get<Canvas>("Canvas");
    EXPECT_NEAR(canvas.Scale(), 20 / 720.f, 1e-5);

    auto& display = world.Get<Display>();
    display.SetSize({2560, 720});
    display.SetCovered({128, 0}, {0, 72});
    Step();
    EXPECT_EQ(Find("Canvas").Size(), (Vec2{2560, 720}));
    // The covered strips are taken off each direction: 2560 - 128 and 720 - 72.
    EXPECT_EQ(Find("Safe").Size(), (Vec2{2432, 648}));
    canvas.match = 0;
    Step();
    // Matching the width makes 2560 pixels count as 1280, so the height halves to 360. In the
    // world the corner depends on the camera and the display alone.
    EXPECT_EQ(Find("Canvas").Size(), (Vec2{1280, 360}));
    EXPECT_NEAR(corner().x, 100 + 10 * 2560 / 720.f, 1e-3);
}

} // namespace

/*
 * Tests the Animator on small XML files written on the spot, from states and transitions to
 * events, blends and error messages. Animate writes the file and puts an Animator on the house;
 * the events in it call the Door on that same object, which notes words or switches the house off.
 * Play moves the world in hundredths of a second, so the times in a file can be compared with
 * counted frames.
 */
#include "AnimationFiles.h"
#include "engine/animation/Animator.h"
#include "engine/graphics/SpriteCatalogue.h"
#include "engine/platform/LogCapture.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Image.h"

namespace {

using namespace engine;
using testing::ElementsAre;
using testing::FloatNear;

struct Door : Component {
    std::vector<std::string> heard;
    void Note(std::string word) { heard.push_back(word); }
    void Close() { Owner().SetActive(false); }
    // Lists the methods a file may name in an event, as in "Door.Note(in)".
    template <class V> static void Operations(V& v) {
        v("Note", &Door::Note);
        v("Close", &Door::Close);
    }
};
// Never read: making it is what registers Door, before any test runs.
const Register<Door> known;

struct AnimatorTest : AnimationFiles {
    // Built from the world in the base class, which exists by then; door in turn needs house, so
    // these two must stay in this order.
    Object& house = world.Create("House");
    Door& door = house.Add<Door>();

    Animator& Animate(const std::string& file) {
        Write("Test", file);
        Animator& animator = house.Add<Animator>();
        animator.SetFile("Test");
        return animator;
    }
};

TEST_F(AnimatorTest, ShowsHidesAndStartsOverWhenSwitchedOn) {
    // Hiding borrows the clip of Shown and plays it backwards. An event without a time comes at
    // the end of its state, so the house closes only once it has shrunk.
    Animator& animator = Animate(R"xml(<Animator bools="Show">
        <State name="Hidden"> <Animate scale="0:0"/> <Transition to="Shown" when="Show"/> </State>
        <State name="Shown">
          <Animate scale="0:0 0.2:1.1 0.3:1"/> <Event time="0" do="Door.Note(in)"/> <Transition to="Hiding" when="!Show"/>
        </State>
        <State name="Hiding" clip="Shown" reverse="true"> <Event do="Door.Close"/> </State>
    </Animator>)xml");
    house.SetLocalScale(2);
    // Set again after the scale was changed, so that the Animator takes 2 as the laid-out scale to
    // multiply.
    animator.SetFile("Test");
    EXPECT_EQ(house.LocalScale(), (Vec2{0, 0})) << "before the first frame";

    animator.SetBool("Show", true);
    Play(0.21f);
    // 1.1 from the file times 2.
    EXPECT_THAT(house.LocalScale().x, FloatNear(2.2f, 0.001f)) << "times what it was laid out with";
    Play(0.2f);
    EXPECT_TRUE(animator.IsDone());
    EXPECT_EQ(house.LocalScale(), (Vec2{2, 2}));

    animator.SetBool("Show", false);
    Play(0.1f);
    EXPECT_TRUE(house.IsActive());
    Play(0.25f);
    EXPECT_FALSE(house.IsActive()) << "the event at the end";

    animator.SetBool("Show", true);
    house.SetActive(true);
    // Switching on begins again at the first state, not at Hiding where it stopped. The parameter
    // set while the house was off is kept, and leads on to Shown.
    EXPECT_EQ(animator.State(), "Hidden");
    Play(0.4f);
    EXPECT_EQ(house.LocalScale(), (Vec2{2, 2}));
    // Once for each time Shown was entered. Hiding uses the same clip but not the events of Shown,
    // or there would be a third.
    EXPECT_THAT(door.heard, ElementsAre("in", "in"));
}

TEST_F(AnimatorTest, MovesEveryKindOfThingAndGivesItBack) {
    Sprite open = Sprites().Find("open"), closed = Sprites().Find("closed");
    house.SetAnchors({});
    Object& window = house.AddChild("Window");
    Image& image = window.Add<Image>();
    image.sprite = closed;
    image.color = {0, 0, 1, 0.5f};
    window.SetAnchoredPosition({10, 5});
    Object& sign = house.AddChild("Sign");
    CanvasGroup& group = sign.Add<CanvasGroup>();
    Object& light = house.AddChild("Light");

    // The two transitions outside the states can be taken from whichever state is current. With
    // mix="1" the way back is blended over a second.
    Animator& animator = Animate(R"xml(<Animator triggers="Go, Back">
        <State name="Still"/>
        <State name="Moving">
          <Animate object="Window" x="0:0 1:100" rotation="0:90" width="0:30" alpha="0:1" fill="0:0.25" sprite="0:closed 0.5:open"
                   color="0:#000000 1:#FF0000"/>
          <Animate object="Sign" alpha="0:0.5"/> <Animate object="Light" active="0.5:false"/>
        </State>
        <Transition to="Moving" when="Go"/> <Transition to="Still" when="Back" mix="1"/>
    </Animator>)xml");
    Play(0.1f);
    animator.SetTrigger("Go");
    Play(0.01f);
    EXPECT_EQ(image.sprite, closed);
    // The only key for active is at 0.5, so the light isn't touched before that.
    EXPECT_TRUE(light.IsActive());
    Play(0.25f);
    // The frame that took the trigger left the clip at 0, so 25 more bring it to 0.25.
    EXPECT_THAT(image.color.r, FloatNear(0.25f, 0.001f)) << "straight from colour to colour";
    Play(1);
    // Movement is added to the laid-out place: 10 + 100, with y left alone. Colour and alpha,
    // below, replace what was there.
    EXPECT_EQ(window.AnchoredPosition(), (Vec2{110, 5}));
    EXPECT_EQ(window.LocalRotation(), 90);
    EXPECT_EQ(window.Size().x, 30);
    EXPECT_EQ(image.color, (Color{1, 0, 0, 1}));
    EXPECT_EQ(image.fillAmount, 0.25f);
    EXPECT_EQ(image.sprite, open);
    EXPECT_EQ(group.alpha, 0.5f);
    EXPECT_FALSE(light.IsActive());

    window.SetAnchoredPosition({0, 0}); // by a layout, say
    Play(0.01f);
    // Someone else moved the window, and the Animator takes that as the new base: 0 + 100. Writing
    // back the old 110 would undo the work of a layout.
    EXPECT_EQ(window.AnchoredPosition(), (Vec2{100, 0}));

    animator.SetTrigger("Back");
    Play(0.51f);
    // One frame to take the trigger and 50 of the blend's 100, so x is midway between 100 and 0.
    EXPECT_THAT(window.AnchoredPosition().x, FloatNear(50, 0.1f)) << "half way between two states";
    Play(1);
    // Given back to the base set last, not to the (10, 5) from the beginning.
    EXPECT_EQ(window.AnchoredPosition(), (Vec2{0, 0}));
    EXPECT_EQ(image.color, (Color{0, 0, 1, 0.5f}));
    EXPECT_EQ(image.sprite, closed);
    EXPECT_TRUE(light.IsActive());
}

TEST_F(AnimatorTest, FollowsItsConditions) {
    // Conditions separated by a comma must all hold, while several transitions in a state are
    // alternatives. Tapped can be reached from any state, itself included.
    Animator& animator = Animate(R"xml(<Animator bools="Glow" ints="Mode" floats="Heat" triggers="Tap">
        <State name="Calm">
          <Transition to="Two" when="Mode = 2, !Glow"/> <Transition to="Hot" when="Heat >= 0.5"/>
        </State>
        <State name="Two"> <Transition to="Calm" when="Mode != 2"/> </State>
        <State name="Hot" duration="0.1"> <Transition to="Calm" when="Heat &lt; 0.5" exitTime="1"/> </State>
        <State name="Tapped" duration="0.1"> <Event time="0" do="Door.Note(tap)"/> <Transition to="Calm"/> </State>
        <Transition to="Tapped" when="Tap"/>
    </Animator>)xml");
    // The comma makes Play run first, so the state is read after the time has passed.
    auto after = [&](float seconds) { return Play(seconds), animator.State(); };
    animator.SetBool("Glow", true);
    animator.SetInt("Mode", 2);
    EXPECT_EQ(after(0.05f), "Calm") << "only one of the two holds";
    animator.SetBool("Glow", false);
    EXPECT_EQ(after(0.01f), "Two");
    animator.SetInt("Mode", 0);
    animator.SetFloat("Heat", 0.5f);
    // From Two to Calm and on to Hot, without a frame spent in between.
    EXPECT_EQ(after(0.01f), "Hot") << "two steps in one frame";
    animator.SetFloat("Heat", 0);
    // The heat is gone, but exitTime="1" holds the state until its 0.1 s are played: not yet at
    // 0.05, done at 0.11.
    EXPECT_EQ(after(0.05f), "Hot");
    EXPECT_EQ(after(0.06f), "Calm");
    animator.SetTrigger("Tap");
    Play(0.05f);
    animator.SetTrigger("Tap"); // starts it over
    // Without the new start, 0.05 + 0.07 would be past the duration of 0.1 and the state would be
    // Calm.
    EXPECT_EQ(after(0.07f), "Tapped");
    EXPECT_EQ(after(0.05f), "Calm");
    EXPECT_THAT(door.heard, ElementsAre("tap", "tap"));
}

TEST_F(AnimatorTest, KeepsTimeOverManyShortClips) {
    Animator& animator = Animate(R"xml(<Animator>
        <State name="A" duration="0.025" speed="0.5"> <Event time="0" do="Door.Note(a)"/> <Transition to="B"/> </State>
        <State name="B" duration="0.05"> <Event do="Door.Note(b)"/> <Transition to="A"/> </State>
    </Animator>)xml");
    // Twice the speed and half the clock cancel out. A takes 0.025 / 0.5 = 0.05 s and B another
    // 0.05.
    animator.speed = 2;
    world.clock.scale = 0.5f;
    Play(1.005f);
    // One round is 0.1 s, so ten fit into the second. Time dropped at each change of state would
    // add up over twenty changes and cost a round.
    EXPECT_EQ(std::ranges::count(door.heard, "b"), 10);

    std::vector<std::string> done;
    animator.completed.Connect(animator, [&](const std::string& state) { done.push_back(state); });
    animator.SetEnabled(false);
    Play(1);
    // A second would hold ten more rounds, but a disabled Animator completes nothing.
    EXPECT_THAT(done, ElementsAre());
}

TEST_F(AnimatorTest, TellsOfWrongNamesOnceAndGoesOn) {
    LogCapture log;
    Animator& animator =
        Animate(R"xml(<Animator><State name="A"><Animate object="Gone" x="0:1"/></State></Animator>)xml");
    for (int i = 0; i < 3; ++i) animator.SetBool("Shwo", true);
    animator.Play("B");
    Play(0.1f);
    // One line for each mistake: the parameter, though set three times, the missing object and the
    // unknown state.
    EXPECT_EQ(log.Lines().size(), 3u);
    EXPECT_TRUE(log.Has("no parameter Shwo"));
    EXPECT_TRUE(log.Has("\"Gone\""));
    EXPECT_TRUE(log.Has("no state B"));
    EXPECT_EQ(animator.State(), "A");
}

TEST_F(AnimatorTest, RefusesBrokenFiles) {
    // Each file goes with a piece of the message it must cause. In the one with ":2: ", a line
    // break puts the misspelt attribute on the second line, so the message has to name that line.
    const std::pair<const char*, const char*> cases[] = {
        {"<Animator/>", "needs a state"},
        {"<Animator><State name='A'><Transition to='B'/></State></Animator>", "unknown state \"B\""},
        {"<Animator><State name='A'><Transition to='A' when='On'/></State></Animator>", "unknown \"On\""},
        {"<Animator><State name='A' clip='C'/></Animator>", "unknown state C"},
        {"<Animator><State name='A'>\n<Animate sclae='0:1'/></State></Animator>", ":2: "},
        {"<Animator><State name='A'><Event do='Door.Opne'/></State></Animator>", "Door.Opne"},
    };
    int count = 0;
    for (const auto& [text, trouble] : cases) {
        LogCapture log;
        // A new name for each case, so that no file read earlier can be taken for this one.
        std::string name = "Broken" + std::to_string(count++);
        Write(name, text);
        Animator& animator = house.Add<Animator>();
        animator.SetFile(name);
        Play(0.01f);
        EXPECT_TRUE(log.Has(trouble)) << text;
        // The Animators of earlier cases are still on the house and step along, so this also
        // checks that they don't complain again.
        EXPECT_EQ(log.Lines().size(), 1u) << text;
    }
}

} // namespace

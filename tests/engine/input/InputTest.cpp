/*
 * Feeds made-up SDL events and scripted presses to a headless world's Input and checks what each
 * frame then shows. Events only wait when fed; a step of the world turns them into the state that
 * the tests read. Several tests therefore feed a whole burst first and then step frame by frame.
 */
#include <SDL.h>
#include <gmock/gmock.h>

#include "engine/input/Input.h"

namespace {

using namespace engine;
using testing::ElementsAre;

struct InputTest : testing::Test {
    World world{Headless, 1};
    Input& input = world.Get<Input>();

    void Finger(uint32_t type, SDL_FingerID id, float x, float y) {
        SDL_Event event{};
        event.type = type;
        event.tfinger.fingerId = id;
        event.tfinger.x = x;
        event.tfinger.y = y;
        input.Feed(event);
    }
    void Key(uint32_t type, SDL_Keycode code, bool repeat = false) {
        SDL_Event event{};
        event.type = type;
        event.key.keysym.sym = code;
        event.key.repeat = repeat;
        input.Feed(event);
    }
    std::vector<int> Down() {
        std::vector<int> ids;
        // Goes by what is held, in the order of Touches(), which the ElementsAre checks rely on.
        for (const Pointer& touch : input.Touches())
            if (touch.Button().held) ids.push_back(touch.id);
        return ids;
    }
    void Step() { world.Step(0.01f); }
};

TEST_F(InputTest, FingersKeepTheirNumbersWhileTheyAreDown) {
    Finger(SDL_FINGERDOWN, 77, 0.25f, 0.25f);
    Finger(SDL_FINGERDOWN, 78, 0.5f, 0.5f);
    SDL_Event mouse{};
    mouse.type = SDL_MOUSEBUTTONDOWN;
    // SDL also sends touches as mouse events under this id. They must not press the mouse, or a
    // finger would count twice.
    mouse.button.which = SDL_TOUCH_MOUSEID;
    mouse.button.button = SDL_BUTTON_LEFT;
    input.Feed(mouse);
    Step();
    EXPECT_THAT(Down(), ElementsAre(1, 2));
    EXPECT_EQ(input.Primary().position, (Vec2{0.25f, 0.75f}));
    EXPECT_FALSE(input.Mouse().Button().held);

    Finger(SDL_FINGERUP, 77, 0.25f, 0.25f);
    Finger(SDL_FINGERDOWN, 79, 0, 0);
    // Number 1 is still being released in this frame, so the new finger waits for the next one,
    // takes the free number and goes to the end of the list.
    Step();
    EXPECT_THAT(Down(), ElementsAre(2));
    Step();
    EXPECT_THAT(Down(), ElementsAre(2, 1));
}

TEST_F(InputTest, NothingStaysHeldWhenTheWindowLosesTheFocus) {
    input.PressPointer({5, 5});
    SDL_Event event{};
    event.type = SDL_WINDOWEVENT;
    event.window.event = SDL_WINDOWEVENT_FOCUS_LOST;
    input.Feed(event);
    Step();
    EXPECT_TRUE(input.Mouse().Button().pressed);
    Step();
    EXPECT_TRUE(input.Mouse().Button().released);
    EXPECT_TRUE(input.Mouse().canceled);
}

// Also when they come within one frame.
TEST_F(InputTest, PressAndReleaseAreSeenInFramesOfTheirOwn) {
    Key(SDL_KEYDOWN, SDLK_p);
    Key(SDL_KEYDOWN, SDLK_p, true);
    Key(SDL_KEYUP, SDLK_p);
    Key(SDL_KEYDOWN, SDLK_p);
    input.ClickAt({3, 4});
    std::string seen;
    for (int i = 0; i < 5; ++i) {
        Step();
        // The fixture's own Key hides the type, hence engine::Key. 112 is the code of 'p', and
        // KeyHeld('P') below must mean the same key.
        seen += input.KeyPressed(engine::Key(112)) ? "P" : input.KeyReleased('p') ? "p" : "-";
        seen += input.Mouse().Button().pressed ? "M" : input.Mouse().Button().released ? "m" : "-";
        seen += input.KeyHeld('P') ? "+ " : " ";
    }
    // The repeat adds no press. The click was fed after the second press of the key, so it waits
    // behind it and shows in the third frame, not the first.
    EXPECT_EQ(seen, "P-+ p- PM+ -m+ --+ ");
}

// Their release would go to another window.
TEST_F(InputTest, ButtonsAreLetGoWithTheFocus) {
    input.PressPointer({3, 4}, 0);
    input.PressPointer({3, 4}, 1);
    Step();
    Step();
    SDL_Event event{};
    event.type = SDL_WINDOWEVENT;
    event.window.event = SDL_WINDOWEVENT_FOCUS_LOST;
    input.Feed(event);
    Step();
    EXPECT_EQ(input.Mouse().Phase(), TouchPhase::Canceled);
    Step();
    // Asked a frame after the cancelling, so both buttons needn't be let go in the same frame.
    EXPECT_FALSE(input.Mouse().Button(0).held || input.Mouse().Button(1).held);
}

} // namespace

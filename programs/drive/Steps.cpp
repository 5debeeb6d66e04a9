/*
 * Holds the general steps of a script: going to scenes, waiting, clicking, dragging, typing,
 * checking texts and taking pictures. Most of them find an object by its name, work out where it
 * is on the screen and act there through the driver. Whatever goes wrong is thrown as a Failure
 * with a short reason. Several steps end with a brief wait, which gives the game time to react
 * before the next one.
 */
#include <cstdio>

#include "Driver.h"
#include "engine/input/Input.h"
#include "engine/scenes/Scenes.h"
#include "engine/text/Text.h"

// The steps that work on every screen.
namespace drive {

using namespace engine;
using Words = Driver::Words;

// Seconds that `until` and `gone` wait: the second word if there is one, otherwise 10.
static float Patience(const Words& words) { return words.size() > 1 ? Number(words[1]) : 10; }

static const Command scene("scene", "NAME: goes to a scene at once", 1, [](Driver& driver, const Words& words) {
    if (!driver.GetWorld().Get<Scenes>().Load(words[0])) throw Failure("it can't be loaded");
    driver.Wait(0.05f);
});

// The first screen goes by itself, but for the question to a new player.
static const Command start("start", "opens the game and waits for the map", 0, [](Driver& driver, const Words&) {
    // Gives the first screen a moment to put up its question, which is looked for just once below.
    driver.Wait(0.1f);
    // A player who isn't asked has no such button, so its absence is no failure.
    if (driver.GetWorld().FindByName("Accept")) driver.Click(driver.OnScreen(driver.Find("Accept")));
    // The sign that the map is open is that the Launcher scene has gone, for which there are 30
    // seconds.
    driver.WaitUntil([&] { return !driver.GetWorld().FindScene("Launcher"); }, 30, "the map didn't open");
    driver.Wait(1); // the clouds part
});

static const Command wait("wait", "SECONDS", 1,
                          [](Driver& driver, const Words& words) { driver.Wait(Number(words[0])); });

static const Command until("until", "NAME [SECONDS]: waits for an object", 1, [](Driver& driver, const Words& words) {
    driver.WaitUntil([&] { return driver.GetWorld().FindByName(words[0]); }, Patience(words), "it didn't come");
});

static const Command gone("gone", "NAME [SECONDS]: waits until it is away", 1, [](Driver& driver, const Words& words) {
    driver.WaitUntil([&] { return !driver.GetWorld().FindByName(words[0]); }, Patience(words), "it stayed");
});

static const Command press("press", "NAME: clicks an object", 1, [](Driver& driver, const Words& words) {
    driver.Click(driver.OnScreen(driver.Find(words[0])));
});

// The distance is added to the object's place on the screen, so `drag Box 100 0` goes from the box
// to a point 100 further along x.
static const Command drag("drag", "NAME X Y: by this many pixels", 3, [](Driver& driver, const Words& words) {
    Vec2 from = driver.OnScreen(driver.Find(words[0]));
    driver.Drag(from, from + Vec2{Number(words[1]), Number(words[2])}, 0.3f);
});

static const Command key("key", "KEY: presses a key", 1, [](Driver& driver, const Words& words) {
    Key key;
    // The key has no value until FromText sets it, so an unknown name must stop the step here.
    if (!FromText(words[0], key)) throw Failure("there is no such key");
    driver.GetWorld().Get<Input>().PressKey(key);
    driver.Wait(0.05f);
});

static const Command type("type", "TEXT", 1, [](Driver& driver, const Words& words) {
    driver.GetWorld().Get<Input>().Type(words[0]);
    driver.Wait(0.05f);
});

// The text must be equal in full, not just contain the words. If it differs, the message quotes
// what is there.
static const Command expect("expect", "NAME TEXT: on an object or below it", 2, [](Driver& driver, const Words& words) {
    auto* text = driver.Find(words[0]).GetBelow<Text>();
    if (!text) throw Failure("it has no text");
    if (text->text != words[1]) throw Failure("it says \"" + text->text + "\"");
});

static const Command size("size", "WIDTH HEIGHT: of the window", 2, [](Driver& driver, const Words& words) {
    driver.Game().GetWindow().SetSize(static_cast<int>(Number(words[0])), static_cast<int>(Number(words[1])));
    driver.Wait(0.05f);
});

static const Command picture("picture", "FILE", 1,
                             [](Driver& driver, const Words& words) { driver.Game().SavePicture(words[0]); });

// How a movement looks.
static const Command strip("strip", "NAME COUNT SECONDS: NAME_0.png, NAME_1.png ... with equal time between them", 3,
                           [](Driver& driver, const Words& words) {
                               // Each picture is taken before its share of the time passes. With 4
                               // pictures in 2 seconds they come at 0, 0.5, 1 and 1.5, and the
                               // step ends at 2. A count of 0 takes none and never reaches the
                               // division.
                               int count = static_cast<int>(Number(words[1]));
                               for (int i = 0; i < count; ++i) {
                                   driver.Game().SavePicture(words[0] + "_" + std::to_string(i) + ".png");
                                   driver.Wait(Number(words[2]) / static_cast<float>(count));
                               }
                           });

static const Command longest("longest",
                             "says how much work the longest frame was since the last time; drawing is not in it", 0,
                             [](Driver& driver, const Words&) {
                                 // The driver keeps seconds, so 0.025 is printed as 25.0 ms.
                                 std::printf("The longest frame took %.1f ms\n", driver.longestFrame * 1000);
                                 // Starting again from zero makes the next call speak only of the
                                 // frames after this one.
                                 driver.longestFrame = 0;
                             });

} // namespace drive

/*
 * Carries the game from its options to its last frame. The constructor reads the options, then
 * makes the window and the world, and opens the sprites before the graphics are shown in the
 * window. `Run` repeats `Frame` until `leaving` is set, by a request to quit or by the time
 * running out, and then saves the picture if one was asked for.
 */
#include "engine/Program.h"

#include "engine/Platform.h"
#include "engine/graphics/GpuSheet.h"
#include "engine/graphics/Graphics.h"
#include "engine/graphics/PictureFile.h"
#include "engine/graphics/SpriteCatalogue.h"
#include "engine/input/Input.h"
#include "engine/platform/Log.h"

namespace engine {

// The help text is also the list of what is allowed: a word with a dash must stand in it after a
// line break and two spaces, with a space behind it. A line in `ownOptions` needs that same
// layout, or its option is refused.
std::string Program::HelpAskedFor(const std::string& ownOptions) {
    const std::string help = R"(Options, with one dash or two:
  -size 1280x720            the window, in pixels
  -offscreen                draw, but show it nowhere
  -seconds 5                leave after that time
  -picture last.png         keep what was seen in the end
  -seed 1                   the same chance each time
  -contentFolder PATH       the scenes, pictures and sounds
  -dataFolder PATH          rules and texts that are being worked on
  -persistentFolder PATH    what is kept of the player
)" + ownOptions;
    Arguments arguments = Arguments::OfProgram();
    if (arguments.Has("-help") || arguments.Has("-h")) return help;
    for (const std::string& word : arguments.Words())
        if (word.starts_with('-') && help.find("\n  " + word + " ") == std::string::npos)
            throw std::runtime_error("There is no option " + word + "; -help lists them");
    return "";
}

void Program::ShowFailure(const std::string& title, const std::string& reason) {
    LogError(reason);
    // A message box would wait for a click that nobody can give offscreen.
    if (Arguments::OfProgram().Has("-offscreen")) return;
    SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_ERROR, title.c_str(), reason.c_str(), nullptr);
}

static Vec2 WindowSize(const Arguments& arguments) {
    std::string size = arguments.GetArg("-size").value_or("1280x720");
    // "1280x720" becomes "1280 720", which reads as two numbers; a side under 100 is refused.
    std::ranges::replace(size, 'x', ' ');
    Vec2 pixels;
    if (!FromText(size, pixels) || pixels.x < 100 || pixels.y < 100) throw std::runtime_error("-size needs 1280x720");
    return pixels;
}

Program::Program(const std::string& title, Seen seen) {
    Arguments arguments = Arguments::OfProgram();
    offscreen = seen == Unseen || arguments.Has("-offscreen");
    if (offscreen) {
        // SDL chooses its drivers when its subsystems start, so this has to come before the
        // window.
        SDL_setenv("SDL_VIDEODRIVER", "offscreen", 1);
        SDL_setenv("SDL_AUDIODRIVER", "dummy", 1);
        SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1"); // nobody reads its events, so Ctrl+C has to end it by itself
    }
    Vec2 size = WindowSize(arguments);
    window.emplace(title, static_cast<int>(size.x), static_cast<int>(size.y));

    // Without the option this stays empty, and `Frame` never counts down.
    if (auto seconds = arguments.GetArg("-seconds")) ParseNumber(*seconds, secondsLeft.emplace());
    lastPicture = arguments.GetArg("-picture").value_or("");
    uint64_t seed = std::random_device{}();
    if (auto given = arguments.GetArg("-seed")) ParseNumber(*given, seed);

    world.emplace(Mode::Windowed, seed);
    auto& platform = world->Get<Platform>();
    Sprites().Open(platform.folders.shipped / "atlas/atlas.json", std::make_shared<GpuSheet>());
    world->Get<Graphics>().Show(*window);
    platform.quitAsked.Connect(platform, [this] { leaving = true; });
}

Program::~Program() {
    // The world goes first, while the sprites and the window that its services draw with still
    // exist.
    world.reset();
    Sprites().Reset(); // the sheet goes before the window that it is drawn in
}

void Program::TakeEvents() {
    auto& platform = world->Get<Platform>();
    auto setFocus = [&](bool focus) {
        // Only a real change is signalled; a repeated event does nothing.
        if (platform.hasFocus == focus) return;
        platform.hasFocus = focus;
        platform.focusChanged(focus);
    };
    for (SDL_Event event; SDL_PollEvent(&event);) {
        if (event.type == SDL_QUIT) platform.quitAsked();
        if (event.type == SDL_WINDOWEVENT && event.window.event == SDL_WINDOWEVENT_FOCUS_GAINED) setFocus(true);
        if (event.type == SDL_WINDOWEVENT && event.window.event == SDL_WINDOWEVENT_FOCUS_LOST) setFocus(false);
        // Input gets every event, those handled above included.
        world->Get<Input>().Feed(event);
    }
}

static float SecondsSince(uint64_t moment) {
    // The counters are subtracted as integers, since a float would lose the low digits of a large
    // count.
    return static_cast<float>(SDL_GetPerformanceCounter() - moment) / static_cast<float>(SDL_GetPerformanceFrequency());
}

// The screen sets the pace, but for a window that is out of sight: then the game must not keep the machine busy.
static void RestAfter(uint64_t frameStart) {
    constexpr float ShortestFrame = 0.004f;
    float rest = ShortestFrame - SecondsSince(frameStart);
    // After 1.5 ms, 2.5 ms are left and rounded up to 3. An event ends the wait early, and with a
    // null pointer it stays in the queue for `TakeEvents`.
    if (rest > 0) SDL_WaitEventTimeout(nullptr, static_cast<int>(std::ceil(rest * 1000)));
}

void Program::Frame() {
    float seconds = 1 / 60.f;
    if (!offscreen) {
        // The first frame has none before it to measure and takes a sixtieth.
        if (lastFrame) seconds = SecondsSince(lastFrame);
        lastFrame = SDL_GetPerformanceCounter();
        TakeEvents();
    }
    world->Step(seconds);
    if (!offscreen) RestAfter(lastFrame);
    // Counts the same seconds that the step was given, so offscreen `-seconds 5` means about 300
    // frames however long they really take.
    if (secondsLeft && (*secondsLeft -= seconds) <= 0) leaving = true;
}

void Program::Run() {
    while (!leaving) Frame();
    // `leaving` is looked at between frames, so the last one is complete before its picture is
    // taken.
    if (!lastPicture.empty()) SavePicture(lastPicture);
}

void Program::SavePicture(const std::string& file) {
    Picture picture = world->Get<Graphics>().TakePicture(window->PixelWidth(), window->PixelHeight());
    WritePng(picture, file);
}

} // namespace engine

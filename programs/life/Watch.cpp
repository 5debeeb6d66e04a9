/*
 * Collects what goes wrong while games are played and sums it up at the end. Hooks on the log, the
 * driver's frames and the analytics port bring in warnings, slow frames and popups that return;
 * others report through Found. Faults and counts last from one Open to the next, until Report
 * prints them.
 */
#include "Watch.h"

#include <algorithm>
#include <cstdio>

#include "foundation/ports/AnalyticsPort.h"
#include "foundation/ports/MapPort.h"
#include "foundation/screens/Screens.h"
#include "level/GameController.h"
#include "server/loading/SceneLoaderCanvas.h"

namespace life {

Watch::Watch() {
    // Other threads may call this, so it only stores the line; Frame makes it a fault.
    usualLog = engine::SetLogHook([this](engine::LogLevel level, const std::string& message) {
        std::lock_guard lock(mutex);
        if (level != engine::LogLevel::Info) logged.push_back(message);
    });
}

Watch::~Watch() { engine::SetLogHook(std::move(usualLog)); }

void Watch::Open(drive::Driver& opened) {
    game = &opened;
    game->frameDone = [this](float seconds) { Frame(seconds); };
    auto& shown = game::AnalyticsPort::Instance().screenShown;
    shown = [this, tell = shown](int player, std::string_view screen) {
        // The former handler is still called, and first, so whoever listened before goes on
        // hearing of each screen.
        tell(player, screen);
        Shown(std::string(screen));
    };
    PlayerMovedOn();
}

void Watch::Close() {
    TakePicture();
    game = nullptr;
}

void Watch::Found(const std::string& what) {
    auto known = std::ranges::find(faults, what, &Fault::what);
    if (known != faults.end()) {
        ++known->times;
        return;
    }
    faults.push_back({what, day, 1});
    std::fprintf(stderr, "Fault %zu on day %d: %s\n", faults.size(), day, what.c_str());
}

static std::string Place() {
    if (!game::MapPort::Instance().exists() && !game::GameController::Instance()) return "the first screen";
    std::string screen(engine::EnumName(game::Screens::Instance().CurrentScreen()));
    return game::SceneLoaderCanvas::Instance().IsClosed() ? "the curtain over " + screen : screen;
}

void Watch::Frame(float seconds) {
    constexpr float Longest = 0.033f;
    if (seconds > Longest) {
        SlowFrames& here = slowFrames[Place()];
        ++here.count;
        here.longest = std::max(here.longest, seconds);
    }
    std::vector<std::string> lines;
    {
        // The lock covers the swap alone, so that whatever logs later in this frame can take it.
        std::lock_guard lock(mutex);
        lines.swap(logged);
    }
    for (const std::string& line : lines) Found("The log says: " + line);
    TakePicture();
}

// Not in the middle of a frame.
void Watch::TakePicture() {
    // Names follow the numbers printed by Found: fault 3 there is fault_3.png here. A repeated
    // fault gets no second picture.
    for (; pictures < faults.size(); ++pictures)
        game->Game().SavePicture("fault_" + std::to_string(pictures + 1) + ".png");
}

void Watch::Shown(const std::string& popup) {
    // MainMeta isn't remembered, so a popup that shows both before and after it can still count as
    // coming twice.
    if (!game::MapPort::Instance().exists() || popup == "MainMeta") return;
    if (popup == lastPopup) Found(popup + " comes twice");
    lastPopup = popup;
}

void Watch::Pressed(const std::string& button, bool changed) {
    Presses& presses = buttons[button];
    ++presses.all;
    presses.changed += changed;
}

bool Watch::Report() const {
    constexpr int Doubt = 3; // presses; one may have come at a bad moment
    bool sound = faults.empty();
    for (const Fault& fault : faults)
        std::printf("%4dx since day %2d: %s\n", fault.times, fault.day, fault.what.c_str());
    for (const auto& [place, slow] : slowFrames) {
        std::printf("%4dx over 33 ms, up to %.0f: %s\n", slow.count, slow.longest * 1000, place.c_str());
        sound = false;
    }
    for (const auto& [button, presses] : buttons) {
        // Two presses without effect are let pass, three are listed; a single change ever seen
        // clears the button.
        if (presses.changed > 0 || presses.all < Doubt) continue;
        std::printf("%4dx pressed for nothing: %s\n", presses.all, button.c_str());
        sound = false;
    }
    if (sound) std::puts("Nothing was wrong.");
    // Buttons that were seen but never pressed are only named; they don't make the result false.
    std::string unknown;
    for (const auto& [button, presses] : buttons)
        if (presses.all == 0) unknown += " " + button;
    if (!unknown.empty()) std::printf("Never pressed:%s\n", unknown.c_str());
    return sound;
}

} // namespace life

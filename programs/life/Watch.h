#pragma once

#include <map>
#include <mutex>

#include "../drive/Driver.h"
#include "engine/platform/Log.h"

namespace life {

// Notices what no player should ever meet, and keeps a picture of each kind of fault.
class Watch {
public:
    Watch();
    ~Watch();
    Watch(const Watch&) = delete;
    Watch& operator=(const Watch&) = delete;

    // Of the game that has just been opened.
    void Open(drive::Driver& game);
    void Close();

    // Listed once, with the day on which it was seen first.
    void Found(const std::string& what);
    void Saw(const std::string& button) { buttons[button]; }
    bool WasPressed(const std::string& button) { return buttons[button].all > 0; }
    // `changed`: something came of it that can be seen.
    void Pressed(const std::string& button, bool changed);
    // What opened before may open again.
    void PlayerMovedOn() { lastPopup.clear(); }

    // False when something was found.
    bool Report() const;

    int day = 0;

private:
    struct Fault {
        std::string what;
        int day;
        int times;
    };
    struct Presses {
        int all = 0;
        int changed = 0;
    };
    struct SlowFrames {
        int count = 0;
        float longest = 0;
    };
    void Frame(float seconds);
    void TakePicture();
    void Shown(const std::string& popup);

    drive::Driver* game = nullptr;
    std::vector<Fault> faults;
    size_t pictures = 0; // of as many of them
    std::map<std::string, Presses> buttons;
    std::map<std::string, SlowFrames> slowFrames; // by the screen that stood still
    std::string lastPopup;

    std::mutex mutex; // others than the game write into the log, too
    std::vector<std::string> logged;
    engine::LogHook usualLog;
};

} // namespace life

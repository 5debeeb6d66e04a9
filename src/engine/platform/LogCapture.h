/*
 * Puts its own hook in place of the present one and collects the lines under a mutex, as they may
 * come from several threads. Captures may be nested, but must end in the reverse order of their
 * start, since each puts back the hook it found.
 */
#pragma once

#include <mutex>
#include <vector>

#include "engine/platform/Log.h"

namespace engine {

// Keeps what is logged while it lives, for tests: LogCapture log; ...; EXPECT_TRUE(log.Has("Can't find")).
class LogCapture {
public:
    struct Line {
        LogLevel level;
        std::string message;
    };

    LogCapture() {
        // The hook holds `this`, which is why a capture can't be copied.
        previous = SetLogHook([this](LogLevel level, const std::string& message) {
            std::lock_guard lock(mutex);
            lines.push_back({level, message});
        });
    }
    ~LogCapture() { SetLogHook(std::move(previous)); }
    LogCapture(const LogCapture&) = delete;
    LogCapture& operator=(const LogCapture&) = delete;

    std::vector<Line> Lines() const {
        std::lock_guard lock(mutex);
        return lines;
    }
    bool Has(std::string_view part) const {
        // Searches a copy of the lines, so the mutex is free meanwhile.
        for (const Line& line : Lines()) {
            if (line.message.find(part) != std::string::npos) return true;
        }
        return false;
    }

private:
    mutable std::mutex mutex;
    std::vector<Line> lines;
    LogHook previous;
};

} // namespace engine

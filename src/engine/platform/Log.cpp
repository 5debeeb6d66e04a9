/*
 * Hands each message to the hook or, where none is set, to the error stream, under the same lock
 * that guards the change of hooks.
 */
#include "engine/platform/Log.h"

#include <cstdio>
#include <mutex>

namespace engine {

namespace {

struct LogOutput {
    std::recursive_mutex mutex; // a hook may log, too
    LogHook hook;
};

LogOutput& Output() {
    // Made at first use, so that constructors of other statics can log already.
    static LogOutput output;
    return output;
}

} // namespace

void WriteLog(LogLevel level, const std::string& message) {
    // In the order of LogLevel, whose value is the index here.
    static constexpr const char* prefixes[] = {"", "Warning: ", "Error: "};
    LogOutput& output = Output();
    std::lock_guard lock(output.mutex);
    if (output.hook) return output.hook(level, message);
    std::fprintf(stderr, "%s%s\n", prefixes[static_cast<int>(level)], message.c_str());
}

LogHook SetLogHook(LogHook hook) {
    LogOutput& output = Output();
    std::lock_guard lock(output.mutex);
    std::swap(output.hook, hook);
    return hook;
}

} // namespace engine

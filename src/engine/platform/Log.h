#pragma once

#include <filesystem>
#include <functional>
#include <string>
#include <string_view>

#include "engine/fields/Text.h"

// What the program tells the people who run it, one line on the error stream each: Log("Clip loaded: ", name).
// May be called from any thread.
namespace engine {

enum class LogLevel { Info, Warning, Error };

void WriteLog(LogLevel level, const std::string& message);

template <class Part> void AppendLogPart(std::string& out, const Part& part) {
    if constexpr (std::is_same_v<Part, bool>)
        out += part ? "true" : "false";
    else if constexpr (std::is_same_v<Part, std::filesystem::path>)
        out += part.string();
    else if constexpr (std::is_same_v<Part, char>)
        out += part;
    else if constexpr (std::is_arithmetic_v<Part>)
        PrintNumber(part, out);
    else
        out += std::string_view(part);
}

template <class... Parts> std::string JoinLogParts(const Parts&... parts) {
    std::string message;
    (AppendLogPart(message, parts), ...);
    return message;
}

template <class... Parts> void Log(const Parts&... parts) { WriteLog(LogLevel::Info, JoinLogParts(parts...)); }
template <class... Parts> void LogWarning(const Parts&... parts) {
    WriteLog(LogLevel::Warning, JoinLogParts(parts...));
}
template <class... Parts> void LogError(const Parts&... parts) { WriteLog(LogLevel::Error, JoinLogParts(parts...)); }

// Receives every line instead of the error stream; an empty function brings the stream back.
using LogHook = std::function<void(LogLevel level, const std::string& message)>;
// Returns the hook that was set before.
LogHook SetLogHook(LogHook hook);

} // namespace engine

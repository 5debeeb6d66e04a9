#pragma once

#include <condition_variable>
#include <mutex>
#include <thread>

#include "engine/storage/Files.h"

namespace engine {

// Writes one file again and again on a thread of its own: waiting for the disk can take longer than a frame.
// When new content comes before the last was begun, only the newest is written.
class FileWriter {
public:
    FileWriter(Path file, FileAccess access);
    // Finishes what is left to write.
    ~FileWriter();

    void Write(std::string bytes);
    // Waits until all is written. False when the last writing failed.
    bool Finish();
    bool Failed() const;

private:
    void Run();

    const Path file;
    const FileAccess access;
    mutable std::mutex mutex;
    std::condition_variable changed;
    std::optional<std::string> next;
    bool writing = false;
    bool failed = false;
    bool closing = false;
    std::thread thread;
};

} // namespace engine

/*
 * `Write` leaves the newest content in `next`, and the thread in `Run` takes it out and writes it
 * with the mutex released. One condition variable serves both directions: it wakes the thread for
 * work and `Finish` for its end.
 */
#include "engine/storage/FileWriter.h"

namespace engine {

FileWriter::FileWriter(Path file, FileAccess access)
    : file(std::move(file)), access(access), thread([this] { Run(); }) {}

FileWriter::~FileWriter() {
    {
        std::lock_guard lock(mutex);
        closing = true;
    }
    changed.notify_all();
    thread.join();
}

void FileWriter::Write(std::string bytes) {
    {
        std::lock_guard lock(mutex);
        next = std::move(bytes);
    }
    changed.notify_all();
}

bool FileWriter::Finish() {
    std::unique_lock lock(mutex);
    // `next` alone isn't enough: it is already empty while the disk is still busy.
    changed.wait(lock, [this] { return !next && !writing; });
    return !failed;
}

bool FileWriter::Failed() const {
    std::lock_guard lock(mutex);
    return failed;
}

void FileWriter::Run() {
    std::unique_lock lock(mutex);
    for (;;) {
        changed.wait(lock, [this] { return next || closing; });
        // Content is looked at before `closing`, so what was left at destruction is still written.
        if (!next) return;
        std::string bytes = std::move(*next);
        next.reset();
        writing = true;
        lock.unlock();
        bool written = WriteFile(file, bytes, access);
        lock.lock();
        writing = false;
        failed = !written;
        changed.notify_all();
    }
}

} // namespace engine

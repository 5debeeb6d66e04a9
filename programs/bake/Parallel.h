#pragma once

#include <atomic>
#include <exception>
#include <mutex>
#include <thread>
#include <vector>

namespace bake {

// Calls `work(i)` for every i below `count`, on all cores. The first exception is thrown again once all have stopped.
template <class Work> void ForEachInParallel(size_t count, Work work) {
    std::atomic<size_t> next = 0;
    std::exception_ptr trouble;
    std::mutex mutex;
    auto worker = [&] {
        for (size_t i; (i = next++) < count;) {
            try {
                work(i);
            } catch (...) {
                std::lock_guard lock(mutex);
                if (!trouble) trouble = std::current_exception();
                next = count;
            }
        }
    };
    {
        std::vector<std::jthread> workers(std::min<size_t>(std::max(1u, std::thread::hardware_concurrency()), count));
        for (auto& thread : workers) thread = std::jthread(worker);
    }
    if (trouble) std::rethrow_exception(trouble);
}

} // namespace bake

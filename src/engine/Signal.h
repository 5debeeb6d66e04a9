#pragma once

#include <functional>
#include <vector>

#include "engine/Ref.h"

namespace engine {

// Callbacks in the order in which they were added. A listener ends with its owner, and may add or remove listeners,
// itself among them, while it is being called.
template <class... Args> class Signal {
public:
    using Callback = std::function<void(Args...)>;

    void Connect(Living& owner, Callback callback) {
        listeners.push_back(std::make_shared<Listener>(Listener{Ref<Living>(owner), std::move(callback)}));
    }
    // Removes everything that `owner` added.
    void Disconnect(const Living& owner) {
        for (auto& listener : listeners)
            if (listener->owner == &owner) listener->owner = nullptr;
        std::erase_if(listeners, [](const auto& listener) { return !listener->owner; });
    }
    void Clear() {
        for (auto& listener : listeners) listener->owner = nullptr;
        listeners.clear();
    }
    bool IsEmpty() const { return listeners.empty(); }

    void operator()(Args... args) const {
        auto called = listeners;
        for (const auto& listener : called)
            if (listener->owner) listener->callback(args...);
    }

private:
    struct Listener {
        Ref<Living> owner;
        Callback callback;
    };

    std::vector<std::shared_ptr<Listener>> listeners;
};

} // namespace engine

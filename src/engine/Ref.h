#pragma once

#include <memory>
#include <type_traits>

namespace engine {

struct Job;

// What can end while others still know of it: objects and their components.
class Living {
public:
    Living() = default;
    Living(const Living&) = delete;
    Living& operator=(const Living&) = delete;

    // False from the moment it is destroyed, though its memory stays until the end of the frame.
    bool IsAlive() const { return alive; }

protected:
    virtual ~Living() { EndLife(); }

    void EndLife() {
        alive = false;
        if (life) *life = false;
    }
    // For memory that is used again.
    void Revive() {
        alive = true;
        life = nullptr;
    }

private:
    template <class T> friend class Ref;
    friend struct Job;
    friend class Scheduler;
    friend class Cloner;
    friend class RefType;

    const std::shared_ptr<bool>& Life() {
        if (!life) life = std::make_shared<bool>(alive);
        return life;
    }

    std::shared_ptr<bool> life; // made by the first Ref
    Job* firstJob = nullptr;    // the calls, routines and tweens that end with it
    Living* copy = nullptr;     // its counterpart while it is being copied
    bool alive = true;
};

// The only way to keep an object or a component across frames: it reads as empty once its target is destroyed.
template <class T> class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* target) { Set(target); }
    Ref(T& target) { Set(&target); }
    template <class U>
    requires std::is_convertible_v<U*, T*> Ref(const Ref<U>& other) : Ref(other.Get()) {}

    T* Get() const { return life && *life ? target : nullptr; }
    T* operator->() const { return Get(); }
    T& operator*() const { return *Get(); }
    explicit operator bool() const { return Get(); }
    bool operator==(const Ref& other) const { return Get() == other.Get(); }
    bool operator==(const T* other) const { return Get() == other; }

private:
    void Set(T* to) {
        if (!to) return;
        target = to;
        if constexpr (std::is_base_of_v<Living, std::remove_const_t<T>>) {
            life = const_cast<std::remove_const_t<T>*>(to)->Living::Life();
        } else if (auto* living = dynamic_cast<Living*>(to)) { // an interface that a component implements
            life = living->Life();
        }
    }

    T* target = nullptr;
    std::shared_ptr<const bool> life;
};

} // namespace engine

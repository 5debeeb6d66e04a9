#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/TypeName.h"
#include "engine/fields/Values.h"

namespace engine {

class Component;

template <class T> class OperationTable;

// What the world knows of one class of components: its name in scene files, its fields, the operations that buttons
// and animations may call, and which of the hooks it has. Found at compile time, so an absent hook costs nothing.
class ComponentType {
public:
    using Hook = void (*)(Component&);
    struct Operation {
        std::string name;
        // False where the argument can't be read.
        std::function<bool(Component&, std::string_view argument)> call;
    };

    std::string name;
    std::unique_ptr<Component> (*make)() = nullptr;
    const RecordType* fields = nullptr;    // none for a class without a table
    void* (*record)(Component&) = nullptr; // where `fields` lie
    std::vector<Operation> operations;
    bool (*matches)(Component&) = nullptr; // of this class or derived from it

    Hook awake = nullptr;
    Hook onEnable = nullptr;
    Hook start = nullptr;
    Hook update = nullptr;
    Hook fixedUpdate = nullptr;
    Hook onDisable = nullptr;
    Hook onDestroy = nullptr;

    const Operation* FindOperation(std::string_view operation) const;
    // The class a scene file means by `name`, or null.
    static const ComponentType* Named(std::string_view name);
    static const std::vector<const ComponentType*>& All();

private:
    friend class Component;
    template <class... T> friend struct Register;
    static void Add(const ComponentType& type);

    // Where the part of type T lies in a component of this class, once asked; T by its number.
    mutable std::vector<ptrdiff_t> casts;
};

// A hook that exists but is not public would silently never be called; this finds it by the clash of two names.
#define ENGINE_HOOK(Name)                                                                                  \
    struct Clash##Name {                                                                                   \
        void Name() {}                                                                                     \
    };                                                                                                     \
    template <class T> struct Both##Name : T, Clash##Name {};                                              \
    template <class T>                                                                                     \
    concept Mentions##Name = !requires {                                                                   \
        &Both##Name<T>::Name;                                                                              \
    };                                                                                                     \
    template <class T> constexpr ComponentType::Hook Hook##Name() {                                        \
        if constexpr (requires(T & t) { t.Name(); }) {                                                     \
            return [](Component& component) { static_cast<T&>(component).Name(); };                        \
        } else {                                                                                           \
            if constexpr (!std::is_final_v<T>) static_assert(!Mentions##Name<T>, #Name " must be public"); \
            return nullptr;                                                                                \
        }                                                                                                  \
    }

ENGINE_HOOK(Awake)
ENGINE_HOOK(OnEnable)
ENGINE_HOOK(Start)
ENGINE_HOOK(Update)
ENGINE_HOOK(FixedUpdate)
ENGINE_HOOK(OnDisable)
ENGINE_HOOK(OnDestroy)
#undef ENGINE_HOOK

// What a component's `Operations` is called with: v("CloseScreen", &GameOverScreen::CloseScreen). An operation may take
// one argument that can be written as a word.
template <class T> class OperationTable {
public:
    explicit OperationTable(std::vector<ComponentType::Operation>& operations) : operations(operations) {}

    template <class Result, class Class> void operator()(std::string_view name, Result (Class::*method)()) {
        Add(name, [method](Component& component, std::string_view) {
            (static_cast<T&>(component).*method)();
            return true;
        });
    }
    template <class Result, class Class, class Argument>
    void operator()(std::string_view name, Result (Class::*method)(Argument)) {
        Add(name, [method](Component& component, std::string_view text) {
            std::remove_cvref_t<Argument> argument{};
            const auto& type = TextTypeOf<std::remove_cvref_t<Argument>>();
            if (!type.FromText(&argument, text)) return false;
            (static_cast<T&>(component).*method)(argument);
            return true;
        });
    }

private:
    void Add(std::string_view name, std::function<bool(Component&, std::string_view)> call) {
        std::erase_if(operations, [&](const auto& operation) { return operation.name == name; });
        operations.push_back({std::string(name), std::move(call)});
    }

    std::vector<ComponentType::Operation>& operations;
};

template <class T> bool IsA(Component& component);

template <class T> const ComponentType& ComponentTypeOf() {
    static const ComponentType type = [] {
        ComponentType made;
        made.name = TypeName<T>();
        if constexpr (!std::is_abstract_v<T>)
            made.make = []() -> std::unique_ptr<Component> { return std::make_unique<T>(); };
        if constexpr (HasFields<T>) made.fields = &RecordOf<T>();
        made.record = [](Component& component) -> void* { return static_cast<T*>(&component); };
        made.matches = &IsA<T>;
        if constexpr (requires(OperationTable<T> & table) { T::Operations(table); }) {
            OperationTable<T> table(made.operations);
            T::Operations(table);
        }
        made.awake = HookAwake<T>();
        made.onEnable = HookOnEnable<T>();
        made.start = HookStart<T>();
        made.update = HookUpdate<T>();
        made.fixedUpdate = HookFixedUpdate<T>();
        made.onDisable = HookOnDisable<T>();
        made.onDestroy = HookOnDestroy<T>();
        return made;
    }();
    return type;
}

// Makes classes known to scene files by their names. One line in the .cpp file of each:
//     static const engine::Register<PlayMetaScreenButton> known;
template <class... T> struct Register {
    Register() { (ComponentType::Add(ComponentTypeOf<T>()), ...); }
};

} // namespace engine

#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// The members of one enumeration by name and number, read once from the text of its own declaration.
class EnumNames {
public:
    struct Member {
        std::string name;
        int value;
    };

    explicit EnumNames(std::string_view declaration);

    const std::vector<Member>& Members() const { return members; }
    // Empty for a number that is no member.
    std::string_view NameOf(int value) const;
    std::optional<int> ValueOf(std::string_view name) const;

private:
    std::vector<Member> members;
};

template <class E>
concept NamedEnum = std::is_enum_v<E> && requires(E e) {
    NamesOf(e);
};

template <NamedEnum E> std::string_view EnumName(E value) { return NamesOf(value).NameOf(static_cast<int>(value)); }

template <NamedEnum E> std::optional<E> EnumFromName(std::string_view name) {
    auto value = NamesOf(E{}).ValueOf(name);
    if (!value) return std::nullopt;
    return static_cast<E>(*value);
}

// Every member, in declared order.
template <NamedEnum E> const std::vector<E>& EnumValues() {
    static const std::vector<E> values = [] {
        std::vector<E> all;
        for (const auto& member : NamesOf(E{}).Members()) all.push_back(static_cast<E>(member.value));
        return all;
    }();
    return values;
}

} // namespace engine

// Declares an enumeration whose members travel by name: ENUM(BoosterType, None = -1, Hammer, Hand)
// Stands at namespace scope; a member may be given a number, not an expression.
#define ENUM(Name, ...)                                     \
    enum class Name : int { __VA_ARGS__ };                  \
    inline const engine::EnumNames& NamesOf(Name) {         \
        static const engine::EnumNames names(#__VA_ARGS__); \
        return names;                                       \
    }

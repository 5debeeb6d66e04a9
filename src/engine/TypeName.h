#pragma once

#include <string_view>

namespace engine {

// The name of a type as its declaration has it, without namespaces.
template <class T> constexpr std::string_view TypeName() {
    std::string_view name = __PRETTY_FUNCTION__;
    size_t start = name.find("T = ") + 4;
    name = name.substr(start, name.find_first_of(";]", start) - start);
    if (size_t scope = name.rfind("::"); scope != std::string_view::npos) name.remove_prefix(scope + 2);
    return name;
}

} // namespace engine

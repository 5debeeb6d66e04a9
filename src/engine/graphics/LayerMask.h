#pragma once

#include "engine/Object.h"

namespace engine {

// A choice of object layers, as text "Board Effects"; "All" and "" are every layer and none.
class LayerMask {
public:
    static constexpr LayerMask All() { return LayerMask(~0u); }

    constexpr LayerMask() = default;
    constexpr LayerMask(std::initializer_list<ObjectLayer> layers) {
        for (ObjectLayer layer : layers) Set(layer, true);
    }

    constexpr bool Has(ObjectLayer layer) const { return bits & Bit(layer); }
    constexpr void Set(ObjectLayer layer, bool on) { bits = on ? bits | Bit(layer) : bits & ~Bit(layer); }
    bool operator==(const LayerMask&) const = default;

private:
    explicit constexpr LayerMask(uint32_t bits) : bits(bits) {}
    static constexpr uint32_t Bit(ObjectLayer layer) { return 1u << static_cast<int>(layer); }

    uint32_t bits = 0;
};

bool FromText(std::string_view text, LayerMask& mask);
void ToText(const LayerMask& mask, std::string& out);

} // namespace engine

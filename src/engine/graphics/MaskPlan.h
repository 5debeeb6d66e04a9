#pragma once

#include <array>
#include <vector>

#include "engine/graphics/SpriteMask.h"

namespace engine {

// Decides how the masks of a view share the stencil buffer. Each of its eight bits can hold the shapes of many masks,
// as long as nobody who looks at the bit would meet a shape that doesn't act on him; a board full of masked idols
// mostly needs a single one. Only when all eight are taken is the buffer cleared and used anew.
//
// First everything that is masked is added in the order of drawing, then `Next` gives the states in the same order.
class MaskPlan {
public:
    explicit MaskPlan(const std::vector<const SpriteMask*>& masks);

    void Add(const Drawable& drawable, Sorting sorting);

    struct Step {
        bool hidden = false;
        DrawState state;
        int round = -1;
    };
    // Marks the shapes in the stencil buffer when they are needed.
    const Step& Next(Batch& batch);

private:
    using MaskIds = std::vector<int>;
    struct Mask {
        const SpriteMask* mask;
        Rect bounds;
    };
    struct User {
        Rect bounds;
        MaskIds masks;
    };
    struct Bit {
        MaskIds masks;
        std::vector<User> users;
    };
    using Round = std::array<Bit, 8>;

    bool Fits(const Bit& bit, const User& user) const;
    int TakeBit(const User& user);
    void DrawShapes(Batch& batch, const Round& round) const;

    std::vector<Mask> masks;
    std::vector<Round> rounds;
    std::vector<Step> steps;
    size_t next = 0;
    int drawnRound = -1;
};

} // namespace engine

#pragma once

#include <cmath>

namespace engine {

// Decides for which size the letters of a text are drawn. While it grows or shrinks, in an animation, it makes do with
// a few sizes, each twice the other; once it rests it gets the very size in which it appears, and is sharp.
class LetterScale {
public:
    // Called once for every time the text is drawn.
    float Choose(float wanted) {
        bool rests = std::abs(wanted - last) <= wanted * 0.001f;
        still = rests ? still + 1 : 0;
        last = wanted;
        if (chosen == 0 || still >= RestingFrames)
            chosen = wanted;
        else if (!rests && (wanted > chosen || wanted < chosen / 4))
            chosen = std::exp2(std::ceil(std::log2(wanted)));
        return chosen;
    }

private:
    static constexpr int RestingFrames = 3;

    float chosen = 0;
    float last = 0;
    int still = 0;
};

} // namespace engine

#pragma once

#include "engine/ui/widgets/Button.h"
#include "engine/ui/widgets/TextField.h"

namespace game {

// A whole number with a minus and a plus; it can also be typed. What is no number is not taken.
class Stepper : public engine::Component {
public:
    int step = 1;
    engine::Signal<int> changed; // by the designer

    int Value() const { return value; }
    void Show(int to);

    void Awake();

    template <class V> static void Fields(V& v) {
        v("step", &Stepper::step);
        v("field", &Stepper::field);
        v("minus", &Stepper::minus);
        v("plus", &Stepper::plus);
    }

private:
    void Take(int to);

    engine::Ref<engine::TextField> field;
    engine::Ref<engine::Button> minus;
    engine::Ref<engine::Button> plus;
    int value = 0;
};

} // namespace game

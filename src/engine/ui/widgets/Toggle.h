#pragma once

#include "engine/scenes/Action.h"
#include "engine/ui/widgets/Control.h"

namespace engine {

class ToggleGroup;

// A switch. Its mark is shown while it is on.
class Toggle : public Control, public PointerClickHandler {
public:
    Ref<Object> mark;       // by default the child "Mark"
    Ref<ToggleGroup> group; // by default the nearest one around it
    Signal<bool> changed;
    Action onChange;

    void Awake();

    bool IsOn() const { return on; }
    // Tells the listeners if it changes, like a click.
    void Set(bool to);
    void Flip();

    void OnPointerClick(const PointerEvent& event) override;

    template <class V> static void Fields(V& v) {
        Control::Fields(v);
        v("on", &Toggle::on);
        v("mark", &Toggle::mark);
        v("group", &Toggle::group);
        v("onChange", &Toggle::onChange);
    }
    template <class V> static void Operations(V& v) {
        v("Set", &Toggle::Set);
        v("Flip", &Toggle::Flip);
    }

private:
    friend class ToggleGroup;
    void ShowMark();

    bool on = false;
};

// Of its toggles one is on: switching one on switches the others off.
class ToggleGroup : public Component {
public:
    bool allowNone = false; // the one that is on can be switched off again

    Toggle* Chosen() const;

    template <class V> static void Fields(V& v) { v("allowNone", &ToggleGroup::allowNone); }

private:
    friend class Toggle;
    void SwitchOffOthers(const Toggle& chosen);

    std::vector<Ref<Toggle>> toggles;
};

} // namespace engine

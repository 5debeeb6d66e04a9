#pragma once

#include "engine/Signal.h"
#include "engine/animation/AnimatorFile.h"

namespace engine {

// Moves its object and what is below it as its file says (see AnimatorFile), led by parameters that game code sets:
//
//     <Object name="Hint"> <Animator file="ui/Popup"/> ... </Object>
//     hint.Get<Animator>()->SetBool("Show", true);
//
// Whenever it is switched on it starts from the first state; the parameters keep what they were set to, but for the
// triggers. What other code does to a moved object stays: it becomes the place that the motion starts from.
class Animator final : public Component {
public:
    float speed = 1;
    // The clip of a state that doesn't loop has come to its end; with the state's name.
    Signal<const std::string&> completed;

    // A name that the file doesn't have is reported once and does nothing.
    void SetBool(std::string_view name, bool on) { SetParameter(name, on); }
    void SetInt(std::string_view name, int value) { SetParameter(name, static_cast<float>(value)); }
    void SetFloat(std::string_view name, float value) { SetParameter(name, value); }
    void SetTrigger(std::string_view name) { SetParameter(name, 1); }
    // 0 for what the file doesn't have.
    float Parameter(std::string_view name);

    // Goes to a state without waiting for a transition, from its beginning.
    void Play(std::string_view state, float mix = 0);
    // Empty before it was ever switched on.
    std::string_view State() const { return file ? std::string_view(file->states[state].name) : ""; }
    // The clip of the state has come to its end; one that loops never does.
    bool IsDone() const;

    void SetFile(std::string name);

    void OnEnable();
    void Update();
    void OnDisable();

    template <class V> static void Fields(V& v) {
        v("file", &Animator::fileName);
        v("speed", &Animator::speed);
    }
    template <class V> static void Operations(V& v) {
        v("SetTrigger", &Animator::Trigger);
        v("Play", &Animator::PlayNow);
    }

private:
    template <class Value> struct Held {
        Ref<Object> object;
        Value rest{};    // as it was laid out
        Value written{}; // by us; whatever else it holds later came from others
        bool isWritten = false;
        float value = 0; // of the clip
        float from = 0;  // the same when the state began
    };

    bool Open();
    template <class Tracks, class Value> void FindObjects(const Tracks& tracks, std::vector<Held<Value>>& held);
    void SetParameter(std::string_view name, float value);
    void Trigger(std::string name) { SetTrigger(name); }
    void PlayNow(std::string name) { Play(name); }

    void Enter(size_t state, float mix, float time = 0);
    // False when an event or listener led it elsewhere.
    bool Advance(float seconds);
    bool TakeTransition();
    bool IsOpen(const AnimatorTransition& transition) const;
    void Take(const AnimatorTransition& transition);
    void Show();
    void ShowSprites(float time);

    std::string fileName;
    const AnimatorFile* file = nullptr;
    std::vector<float> parameters;
    std::vector<Held<float>> values;
    std::vector<Held<Sprite>> sprites;

    size_t state = 0;
    float time = 0; // in the state, at its speed
    bool begun = false;
    float mixLeft = 0;
    float mix = 0;
    uint64_t entries = 0;      // how many states it has entered
    uint64_t enteredFrame = 0; // the time of this frame was over before
};

} // namespace engine

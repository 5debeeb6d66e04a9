#pragma once

#include "engine/animation/Animator.h"
#include "engine/animation/SkeletonAnimation.h"
#include "playerdata/UserDataUpdateListener.h"

// What belongs to the fortune wheel and moves by itself.
namespace game {

// Stays down while the wheel turns; grey without spins.
class FortuneWheelStartButton : public engine::Component {
public:
    void SetPressed(bool to);
    bool IsPressed() const { return pressed; }
    void SetActive(bool to);
    // There is nothing to play with.
    void Refuse() { animator->SetTrigger("Shake"); }

    template <class V> static void Fields(V& v) {
        v("animator", &FortuneWheelStartButton::animator);
        v("buttonActive", &FortuneWheelStartButton::buttonActive);
        v("buttonInactive", &FortuneWheelStartButton::buttonInactive);
    }

private:
    engine::Ref<engine::Animator> animator;
    engine::Ref<engine::Object> buttonActive;
    engine::Ref<engine::Object> buttonInactive;
    bool pressed = false;
};

// Carry the wheel in and away.
class FortuneWheelPopupWings : public engine::Component {
public:
    void Show() { PlayThenIdle("Start"); }
    void Fly() { PlayThenIdle("Tap"); }
    void Hide() { wings->Set("End"); }

    template <class V> static void Fields(V& v) { v("wings", &FortuneWheelPopupWings::wings); }

private:
    void PlayThenIdle(std::string_view animation);

    engine::Ref<engine::SkeletonAnimation> wings;
};

// The bulbs on the rim, of which every second one is lit. The light jumps on from bulb to bulb.
class FortuneWheelLights : public engine::Component {
public:
    float speed = 20; // degrees a second

    void Update();

private:
    float angle = 0;
};

// The wheel's button on the map turns now and then while there are spins.
class FortuneWheelMetaButton : public UserDataUpdateListener {
public:
    void UserDataUpdated(const UserData& userData) override;

    template <class V> static void Fields(V& v) {
        v("animator", &FortuneWheelMetaButton::animator);
        v("animationDelay", &FortuneWheelMetaButton::animationDelay);
    }

private:
    void Animate();

    engine::Ref<engine::Animator> animator;
    float animationDelay = 8;
    bool animationInProcess = false;
};

} // namespace game

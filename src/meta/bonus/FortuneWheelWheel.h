#pragma once

#include "engine/World.h"
#include "meta/bonus/FortuneWheelParts.h"
#include "playerdata/apicore/RewardData.h"

namespace game {

// Beside the picture in a sector: "300", "30M".
std::string WheelAmountText(const RewardData& reward);

// The disc with eight sectors, counted counter-clockwise from the top. It turns some rounds and stops with the given
// one below the arrow.
class FortuneWheelWheel : public engine::Component {
public:
    void StartRotation(int rewardIndex, std::function<void()> wheelStoppedAction);
    bool WaitForResult() const { return waitForResult; }
    void StopMusic();

    void Start();

    template <class V> static void Fields(V& v) {
        v("ratationsCount", &FortuneWheelWheel::ratationsCount);
        v("rotationCurve", &FortuneWheelWheel::rotationCurve);
        v("lights", &FortuneWheelWheel::lights);
    }

private:
    // Anywhere inside the sector, so that no two turns end alike.
    float GetRewardAngle(int rewardIndex);
    void StartLoopSound();
    void EndLoopSound();

    int ratationsCount = 6;
    engine::Curve rotationCurve;
    engine::Ref<FortuneWheelLights> lights;
    bool waitForResult = false;
};

} // namespace game

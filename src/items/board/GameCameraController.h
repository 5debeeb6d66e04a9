#pragma once

#include "engine/graphics/Camera.h"
#include "engine/graphics/SpriteRenderer.h"

namespace game {

// Looks at the board. Fits it to the shape of the screen, whenever that changes, steps back for the great moments and
// darkens the board for the greatest.
class GameCameraController : public engine::Component {
public:
    void Start() { SetupCanvasScale(); }
    void Update();

    // Every active camera below it.
    void SetCamerasSize(float size);
    // The size that shows a whole board on a screen of this shape, width to height.
    float SizeFor(float aspect) const;
    // Steps back for a board that is larger than usual.
    void MakeRoomFor(engine::Vec2 extent);

    void StartFinalBlastEffect();
    // Daylight for the celebration.
    void EndFinalBlastEffect();
    // The column booster comes into play, and with `backPlay` is done.
    void PlayVerticalBoosterEffect(bool backPlay);
    void ShowGameOverlay() { FadeOverlay(true); }
    void HideGameOverlay() { FadeOverlay(false); }

    template <class V> static void Fields(V& v) {
        v("maxAspect", &GameCameraController::maxAspect);
        v("limitAspectCameraSize", &GameCameraController::limitAspectCameraSize);
        v("finalBlastBack", &GameCameraController::finalBlastBack);
        v("gameFieldOverlay", &GameCameraController::gameFieldOverlay);
    }

private:
    static constexpr float UsualExtent = 9; // in cells

    void SetupCanvasScale();
    std::vector<engine::Camera*> Cameras() const { return Owner().GetAllBelow<engine::Camera>(); }
    float Size() const;
    void Zoom(float size, float time, bool darken);
    void FadeOverlay(bool in);

    float maxAspect = 1.65f;
    float limitAspectCameraSize = 10;
    engine::Ref<engine::SpriteRenderer> finalBlastBack;
    engine::Ref<engine::SpriteRenderer> gameFieldOverlay;
    engine::Vec2 board{UsualExtent, UsualExtent};
    float lastAspect = 0;
    engine::Ref<engine::Tween> zooming;
};

} // namespace game

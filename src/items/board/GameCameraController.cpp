/*
 * Sets the orthographic size of the cameras below it from the shape of the screen and the extent
 * of the board, and animates that size for effects. SizeFor holds the whole calculation; Start,
 * MakeRoomFor and a changed aspect in Update apply it at once, while Zoom moves to a size over
 * time and darkens or lightens the back along the way. The last aspect is kept both to notice a
 * change and to find the way back after the final blast.
 */
#include "items/board/GameCameraController.h"

#include "board/Tuning.h"

namespace game {

using engine::Camera;

static const engine::Register<GameCameraController> known;

// The size is half the visible height. With the default fields and a 9 x 9 board, an aspect of
// 1.65 gives 4.85. At 0.5 the blend gives 10 and the width needs 9.8 / 2 / 0.5 = 9.8, so it is 10;
// at 0.45 the width needs 10.9 and wins.
float GameCameraController::SizeFor(float aspect) const {
    constexpr float Wide = 4.85f;
    constexpr float Close = 4.35f;
    constexpr float Rim = 0.8f;
    const float width = board.x + Rim;
    // The panels at both sides leave so much of a wide screen.
    constexpr float BetweenPanels = 0.68f;
    // Only a larger board sets this lower bound. One 11 wide at aspect 1.5 needs 11.8 / 2 / 1.5 /
    // 0.68, about 5.8; one 11 high needs 11.2 / 2 = 5.6. The larger of the two counts.
    float least = board.x > UsualExtent && aspect >= 1 ? width / 2 / aspect / BetweenPanels : 0;
    if (board.y > UsualExtent) least = std::max(least, (board.y + Rim / 4) / 2);
    if (aspect > maxAspect) return std::max(Tuning().secondFieldSize ? Wide : Close, least);
    float narrow = engine::Clamp01(1 - (aspect - 1) / (maxAspect - 1));
    return std::max({engine::Lerp(Wide, limitAspectCameraSize, narrow), width / 2 / aspect, least});
}

void GameCameraController::MakeRoomFor(engine::Vec2 extent) {
    // A smaller board is treated as 9 x 9, so the cameras don't come closer for it.
    board = {std::max(extent.x, UsualExtent), std::max(extent.y, UsualExtent)};
    SetupCanvasScale();
}

void GameCameraController::SetupCanvasScale() {
    auto cameras = Cameras();
    if (cameras.empty()) return;
    lastAspect = cameras.front()->Aspect();
    SetCamerasSize(SizeFor(lastAspect));
}

void GameCameraController::SetCamerasSize(float size) {
    for (Camera* camera : Cameras()) camera->size = size;
}

void GameCameraController::Update() {
    auto* camera = Owner().GetBelow<Camera>();
    if (camera && camera->Aspect() != lastAspect) SetupCanvasScale();
}

void GameCameraController::StartFinalBlastEffect() {
    constexpr float Factor = 1.2f;
    Zoom(Size() * Factor, 2, true);
}

// Goes to the fitted size instead of dividing by the factor, so it ends right even when the zoom
// out was cut short.
void GameCameraController::EndFinalBlastEffect() { Zoom(SizeFor(lastAspect), 1, false); }

void GameCameraController::PlayVerticalBoosterEffect(bool backPlay) {
    constexpr float Factor = 1.25f;
    // The way out multiplies and the way back divides: 4.8 goes to 6, and 6 / 1.25 is 4.8 again.
    Zoom(backPlay ? Size() / Factor : Size() * Factor, Tuning().lineVerticalBoosterFieldScaleTime, !backPlay);
}

float GameCameraController::Size() const {
    auto* camera = Owner().GetBelow<Camera>();
    return camera ? camera->size : 0;
}

void GameCameraController::Zoom(float size, float time, bool darken) {
    constexpr float Darkness = 0.65f; // the land can still be seen
    auto cameras = Cameras();
    if (cameras.empty()) return;
    // Cameras with other tags keep their size during a zoom.
    std::erase_if(cameras, [](const Camera* camera) {
        return camera->Owner().tag != "MainCamera" && camera->Owner().tag != "EffectsCamera";
    });
    // References, because a camera may go away before the animation ends; each step checks them.
    std::vector<engine::Ref<Camera>> zoomed(cameras.begin(), cameras.end());
    // Starts from the present darkness, so a zoom that replaces another doesn't make the back
    // jump.
    float darkness = finalBlastBack ? finalBlastBack->color.a : 0;
    if (zooming) zooming->Stop(); // a tap may end the final blast as it begins
    zooming = Animate(time, [=, this, start = Size()](float t) {
        for (const auto& camera : zoomed)
            if (camera) camera->size = engine::Lerp(start, size, t);
        if (finalBlastBack) finalBlastBack->color = {0, 0, 0, engine::Lerp(darkness, darken ? Darkness : 0, t)};
    }).By(engine::Ease::CubicInOut);
}

void GameCameraController::FadeOverlay(bool in) {
    constexpr float Time = 0.25f;
    constexpr float Darkness = 100 / 255.f;
    if (!gameFieldOverlay) return;
    // It has to be active before the fade to be seen, and is switched off only when the fade out
    // has ended.
    gameFieldOverlay->Owner().SetActive(true);
    Animate(Time,
            [this, in](float t) {
                gameFieldOverlay->color = {0, 0, 0, (in ? t : 1 - t) * Darkness};
            })
        .By(engine::Ease::QuadInOut)
        .Then([this, in] {
            if (!in) gameFieldOverlay->Owner().SetActive(false);
        });
}

} // namespace game

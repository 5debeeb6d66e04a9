#pragma once

#include "engine/graphics/Camera.h"
#include "engine/graphics/SpriteRenderer.h"

// Backgrounds that follow the size of the window.
namespace game {

// The one that shows the scene itself, where others show effects or the interface; null in a world without cameras.
engine::Camera* MainCamera(engine::World& world);

// Stretches its sprite to exactly what the camera sees.
class FitSpriteForCamera : public engine::Component {
public:
    void Update();
};

// Makes its sprite as wide as what the camera sees, and never smaller than it is.
class ResizeSpriteForCamera : public engine::Component {
public:
    // Takes the sprite that the renderer shows now.
    void ForceUpdateSprite();
    void Awake();
    void Update();

    template <class V> static void Fields(V& v) { v("widthOffset", &ResizeSpriteForCamera::widthOffset); }

private:
    float widthOffset = 0; // what may lie outside of the view
    engine::Sprite sprite;
};

// Stands above the sprites of a map's background that glide as it is scrolled; they need some room at the sides.
class BackgroundParallaxController : public engine::Component {};

} // namespace game

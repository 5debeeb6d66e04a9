#pragma once

#include "engine/graphics/Camera.h"
#include "engine/graphics/Enclosure.h"
#include "engine/ui/layout/LayoutGroup.h"

namespace engine {

// The sheet that an interface is drawn on. It covers the view of a camera and is laid out in reference pixels: however
// large the window is, `referenceSize` fits its width (match 0), its height (match 1) or something in between.
//
// A canvas is part of the world: it is scaled so that its elements have places in board units, and a reward can fly
// from a cell to a counter.
//
// A canvas inside another one only serves to lift its elements above or below the rest: with `overrideSorting` it has a
// place of its own in the drawing order.
class Canvas : public Enclosure {
public:
    Vec2 referenceSize{1280, 720};
    float match = 1;
    bool whole = false; // the whole reference size is always in sight, whatever `match` says
    Ref<Camera> camera; // none given: the foremost one that shows the layer of the canvas

    void Awake();

    bool IsNested() const { return Outer(); }
    // What its elements are drawn with.
    Sorting GetSorting() const;
    void SetSorting(Sorting to);
    void SetOverrideSorting(bool on);
    bool OverridesSorting() const { return overrideSorting; }

    // Null in a world without a camera for it; then the canvas covers what a camera at the origin would see.
    Camera* GetCamera() const;
    Vec2 ScreenToWorld(Vec2 pixel) const;
    // Of the world, for each reference pixel.
    float Scale() const { return Owner().ToWorld().Scale().y; }
    // How far the holes and round corners of the screen reach into the canvas.
    Edges SafeInsets() const;

    std::optional<Sorting> InnerSorting() const override;

    template <class V> static void Fields(V& v) {
        v("referenceSize", &Canvas::referenceSize);
        v("match", &Canvas::match);
        v("whole", &Canvas::whole);
        v("camera", &Canvas::camera);
        v("sorting", &Canvas::sorting);
        v("overrideSorting", &Canvas::overrideSorting);
    }

private:
    Canvas* Outer() const;
    void Fit();
    Camera* FindCamera() const;

    Sorting sorting{SortingLayer::UI, 0};
    bool overrideSorting = false;
    mutable Ref<Camera> found;
};

// Without one on it or around it, a canvas is only looked at; a pointer goes through.
class PointerRaycaster : public Component {
public:
    void OnEnable();
};

// Keeps its object, stretched over a canvas, clear of holes and round corners of the screen.
class SafeArea : public LayoutController {
public:
    void Measure(Axis axis) override;
};

} // namespace engine

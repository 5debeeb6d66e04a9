/*
 * Links each curve of a motion to the number on an object that it moves, in one table of getters,
 * setters and the way the values combine. The functions above the table handle one number at a
 * time, so that the animator can treat places, sizes, colours and switches alike. Where an object
 * lacks the component or rect, the getter gives a fixed value and the setter does nothing. Sprites
 * aren't numbers and have their own pair of functions at the end.
 */
#include "engine/animation/AnimatedProperty.h"

#include "engine/graphics/SpriteRenderer.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Image.h"

namespace engine {

template <float Vec2::*axis> static float Place(const Object& object) { return object.AnchoredPosition().*axis; }
// Reads both axes and writes both back, so that x and y, which are separate rows of the table,
// don't overwrite each other.
template <float Vec2::*axis> static void SetPlaceAlong(Object& object, float value) {
    Vec2 place = object.AnchoredPosition();
    place.*axis = value;
    object.SetAnchoredPosition(place);
}

template <float Vec2::*axis> static float Scale(const Object& object) { return object.LocalScale().*axis; }
template <float Vec2::*axis> static void SetScale(Object& object, float value) {
    Vec2 scale = object.LocalScale();
    scale.*axis = value;
    object.SetLocalScale(scale);
}

// What the element has beyond its anchors, which is all there is where they are one point.
template <float Vec2::*axis> static float Size(const Object& object) {
    return object.HasRect() ? object.GetAnchors().size.*axis : 0;
}
// Without a rect nothing is stored, which agrees with the 0 that Size gives for such an object.
template <float Vec2::*axis> static void SetSize(Object& object, float value) {
    if (!object.HasRect()) return;
    Anchors anchors = object.GetAnchors();
    anchors.size.*axis = value;
    object.SetAnchors(anchors);
}

static float Alpha(const Object& object) {
    if (auto* group = object.Get<CanvasGroup>()) return group->alpha;
    auto* drawable = object.Get<Drawable>();
    return drawable ? drawable->color.a : 1;
}

template <float Color::*part> static float ColorPart(const Object& object) {
    auto* drawable = object.Get<Drawable>();
    return drawable ? drawable->color.*part : 1;
}
// Writes to all drawables of the object, while ColorPart reads a single one, so they share the
// value afterwards.
template <float Color::*part> static void SetColorPart(Object& object, float value) {
    for (const auto& component : object.Components())
        if (auto* drawable = component->As<Drawable>()) drawable->color.*part = value;
}

// Chooses in the same order as Alpha, so that the value read back is the one written. With a group
// the drawables keep their own alpha.
static void SetAlpha(Object& object, float value) {
    if (auto* group = object.Get<CanvasGroup>())
        group->alpha = value;
    else
        SetColorPart<&Color::a>(object, value);
}

static float FillOf(const Object& object) {
    auto* image = object.Get<Image>();
    return image ? image->fillAmount : 1;
}
static void SetFill(Object& object, float value) {
    if (auto* image = object.Get<Image>()) image->fillAmount = value;
}

std::span<const AnimatedProperty> AnimatedProperties() {
    using enum AnimatedProperty::Effect;
    // Tracks keep pointers to these rows and are told apart by them, so it has to be the same
    // array on every call.
    static const AnimatedProperty properties[] = {
        {&Motion::x, Adds, Place<&Vec2::x>, SetPlaceAlong<&Vec2::x>},
        {&Motion::y, Adds, Place<&Vec2::y>, SetPlaceAlong<&Vec2::y>},
        {&Motion::rotation, Adds, [](const Object& object) { return object.LocalRotation(); },
         [](Object& object, float value) { object.SetLocalRotation(value); }},
        {&Motion::scaleX, Multiplies, Scale<&Vec2::x>, SetScale<&Vec2::x>},
        {&Motion::scaleY, Multiplies, Scale<&Vec2::y>, SetScale<&Vec2::y>},
        {&Motion::width, Adds, Size<&Vec2::x>, SetSize<&Vec2::x>},
        {&Motion::height, Adds, Size<&Vec2::y>, SetSize<&Vec2::y>},
        {&Motion::alpha, Replaces, Alpha, SetAlpha},
        {&Motion::fill, Replaces, FillOf, SetFill},
        {&Motion::red, Replaces, ColorPart<&Color::r>, SetColorPart<&Color::r>},
        {&Motion::green, Replaces, ColorPart<&Color::g>, SetColorPart<&Color::g>},
        {&Motion::blue, Replaces, ColorPart<&Color::b>, SetColorPart<&Color::b>},
        {&Motion::activity, Replaces, [](const Object& object) { return object.IsActiveSelf() ? 1.f : 0.f; },
         [](Object& object, float value) { object.SetActive(value > 0.5f); }},
    };
    return properties;
}

Sprite SpriteOf(const Object& object) {
    if (auto* image = object.Get<Image>()) return image->sprite;
    auto* renderer = object.Get<SpriteRenderer>();
    return renderer ? renderer->sprite : Sprite();
}

// Asks for the image first, as SpriteOf does. An object with neither component is left alone.
void SetSpriteOf(Object& object, const Sprite& sprite) {
    if (auto* image = object.Get<Image>())
        image->sprite = sprite;
    else if (auto* renderer = object.Get<SpriteRenderer>())
        renderer->sprite = sprite;
}

} // namespace engine

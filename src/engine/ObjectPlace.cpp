/*
 * Keeps places lazy: setters store the new value and flag the object with its subtree, and getters
 * call `Resolve`, which works out position, size and matrix once for the next reads. With anchors,
 * position and size follow from the parent's rectangle, so setters change the offsets instead.
 */
#include "engine/Object.h"

namespace engine {

// What has moved has told everything below; what below is asked for brings itself up to date from above.
void Object::MarkMoved() const {
    // `Resolve` clears a parent before its child, so below a flagged object everything is flagged
    // already.
    if (moved) return;
    moved = true;
    for (const auto& child : children) child->MarkMoved();
}

void Object::Resolve() const {
    if (!moved) return;
    // The parent comes first, as its `toWorld` is read directly below.
    if (parent) parent->Resolve();
    localPosition = position;
    if (anchors) {
        Rect around = parent && parent->anchors ? parent->LocalRect() : Rect{};
        Vec2 from = around.min + around.Size() * anchors->min;
        Vec2 to = around.min + around.Size() * anchors->max;
        // Stretched anchors (0 0 to 1 1) in a 200 by 100 parent with an added size of -20 -20 give
        // 180 by 80.
        size = to - from + anchors->size;
        localPosition = from + (to - from) * anchors->pivot + anchors->position;
    }
    Matrix local = Matrix::Of(localPosition, rotation, scale);
    toWorld = parent ? parent->toWorld * local : local;
    moved = false;
}

Vec2 Object::LocalPosition() const {
    Resolve();
    return localPosition;
}

void Object::SetLocalPosition(Vec2 to) {
    // An anchored position is derived, so the difference goes into the offset: from 10 to 25 adds
    // 15.
    if (anchors)
        anchors->position += to - LocalPosition();
    else
        position = to;
    MarkMoved();
}

void Object::SetLocalRotation(float degrees) {
    rotation = degrees;
    MarkMoved();
}

void Object::SetLocalScale(Vec2 to) {
    scale = to;
    MarkMoved();
}

const Matrix& Object::ToWorld() const {
    Resolve();
    return toWorld;
}

void Object::SetPosition(Vec2 to) { SetLocalPosition(parent ? parent->ToLocal(to) : to); }

void Object::SetRotation(float degrees) { SetLocalRotation(degrees - (parent ? parent->Rotation() : 0)); }

const Anchors& Object::GetAnchors() const {
    static const Anchors none;
    return anchors ? *anchors : none;
}

void Object::SetAnchors(const Anchors& to) {
    anchors = to;
    MarkMoved();
}

void Object::SetAnchoredPosition(Vec2 to) {
    if (!anchors) return SetLocalPosition(to);
    anchors->position = to;
    MarkMoved();
}

Vec2 Object::Size() const {
    Resolve();
    return size;
}

void Object::SetSize(Vec2 to) {
    if (!anchors) anchors = Anchors{.position = position};
    Vec2 now = Size();
    if (now == to) return;
    // Going from 180 to 200 wide turns an added -20 into 0.
    anchors->size += to - now;
    MarkMoved();
}

Rect Object::LocalRect() const {
    Vec2 extent = Size();
    // The pivot is the origin: at 0.5 0.5, a 200 by 100 element starts at -100 -50.
    Vec2 min = -(GetAnchors().pivot * extent);
    return {min, min + extent};
}

std::array<Vec2, 4> Object::WorldCorners() const {
    Rect rect = LocalRect();
    const Matrix& matrix = ToWorld();
    return {matrix * rect.min, matrix * Vec2{rect.min.x, rect.max.y}, matrix * rect.max,
            matrix * Vec2{rect.max.x, rect.min.y}};
}

} // namespace engine

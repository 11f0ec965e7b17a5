/*
 * Works out an element's size and position from its anchors, pivot and size delta. Setters of
 * anchors, pivot and size delta store the value and call Follow, which measures against the
 * parent's rectangle. When the size differs, Changed counts up the version, tells Layout and lets
 * the child rectangles follow, so a change runs down the tree until sizes stay the same. The
 * position is kept only in the object; _anchorPoint converts between the two.
 */
#include "engine/ui/RectTransform.h"

#include "engine/animation/AnimatedProperty.h"
#include "engine/scene/Register.h"
#include "engine/ui/ElementTree.h"
#include "engine/ui/Layout.h"

namespace Engine {

void RectTransform::SetAnchors(Vector2 min, Vector2 max) {
    if (min == _anchorMin && max == _anchorMax) return;
    _anchorMin = min;
    _anchorMax = max;
    Follow();
}

void RectTransform::SetPivot(Vector2 pivot) {
    if (pivot == _pivot) return;
    _pivot = pivot;
    Follow();
    // The size doesn't depend on the pivot, so Follow alone would not report this. Rect() does
    // move around the pivot, and the children measure against it.
    Changed();
}

Vector2 RectTransform::AnchoredPosition() const {
    const Vector3 position = GetObject().LocalPosition();
    return Vector2{position.X, position.Y} - _anchorPoint;
}

void RectTransform::SetAnchoredPosition(Vector2 position) {
    const Vector2 place = _anchorPoint + position;
    GetObject().SetLocalPosition({place.X, place.Y, GetObject().LocalPosition().Z});
}

void RectTransform::SetSizeDelta(Vector2 delta) {
    if (delta == _sizeDelta) return;
    _sizeDelta = delta;
    Follow();
}

Vector2 RectTransform::OffsetMin() const {
    return AnchoredPosition() - _sizeDelta * _pivot;
}
Vector2 RectTransform::OffsetMax() const {
    return AnchoredPosition() + _sizeDelta * (Vector2{1, 1} - _pivot);
}

void RectTransform::SetOffsets(Vector2 min, Vector2 max) {
    SetSizeDelta(max - min);
    // Uses the size delta set just above, so the two calls can't change places.
    SetAnchoredPosition(min + _sizeDelta * _pivot);
}

void RectTransform::SetSize(Vector2 size) {
    // The room between the anchors stays, so the delta takes up the whole difference: at a size of
    // 280 and a delta of -20, asking for 200 gives a delta of -100.
    SetSizeDelta(_sizeDelta + size - _size);
}

void RectTransform::StretchToFill() {
    SetAnchors({0, 0}, {1, 1});
    SetOffsets({}, {});
}

std::array<Vector3, 4> RectTransform::WorldCorners() const {
    const Engine::Rect rect = Rect();
    const Object& object = GetObject();
    return {
        object.ToWorld({rect.Min.X, rect.Min.Y, 0}), object.ToWorld({rect.Min.X, rect.Max.Y, 0}),
        object.ToWorld({rect.Max.X, rect.Max.Y, 0}), object.ToWorld({rect.Max.X, rect.Min.Y, 0})};
}

RectTransform* RectTransform::ParentRect() const {
    const Object* parent = GetObject().Parent();
    return parent ? parent->Get<RectTransform>() : nullptr;
}

void RectTransform::Follow() {
    const RectTransform* parent = ParentRect();
    // Without a parent rectangle the outer one is empty, and the size is just the size delta.
    const Engine::Rect outer = parent ? parent->Rect() : Engine::Rect{};
    const Vector2 room = _anchorMax - _anchorMin;

    // Read before _anchorPoint changes, because it is measured from it; then the object is put at
    // the same distance from the new point.
    const Vector2 anchoredPosition = AnchoredPosition();
    _anchorPoint = outer.At(_anchorMin + room * _pivot);
    SetAnchoredPosition(anchoredPosition);

    const Vector2 size = outer.Size() * room + _sizeDelta;
    if (size == _size) return;
    _size = size;
    Changed();
}

void RectTransform::Changed() {
    ++_version;
    Layout::SizeChanged(*this);
    for (const Share<Object>& child : GetObject().Children())
        if (auto* rect = child->Get<RectTransform>()) rect->Follow();
}

void RectTransform::OnEnabled() {
    ElementTree::PartsChanged();
}
void RectTransform::OnDisabled() {
    ElementTree::PartsChanged();
}

namespace {

REGISTER_COMPONENT(RectTransform);

[[maybe_unused]] const bool areAnimated =
    AnimatedProperty::Register<RectTransform, &RectTransform::AnchoredPosition,
                               &RectTransform::SetAnchoredPosition>(
        "RectTransform.AnchoredPosition") &&
    AnimatedProperty::Register<RectTransform, &RectTransform::Size, &RectTransform::SetSize>(
        "RectTransform.Size");

}  // namespace

}  // namespace Engine

/*
 * Places, sizes and turns scene objects and interface rectangles. Sizes go through the rectangle
 * component where there is one, and rotations are composed on the world's or the object's own
 * side. Most of the care goes into laying one rectangle over another, where world corners are
 * rounded and then converted back by scale.
 */
#include "game/core/utils/TransformExtensions.h"

#include <fmt/format.h>

#include <cmath>

#include "engine/base/Log.h"
#include "engine/ui/Layout.h"
#include "game/core/utils/MathExtensions.h"

namespace Orvane::Utils {

using Engine::Object;
using Engine::Quaternion;
using Engine::RectTransform;
using Engine::Vector2;
using Engine::Vector3;

bool IsVisibleOnScreen(const Object& object, const Engine::Camera* camera) {
    if (!camera) return false;
    const Vector3 place = camera->WorldToViewport(object.Position());
    // Only the centre point counts, not the object's extent, and the edges are included. Depth
    // isn't looked at.
    return place.X >= 0 && place.X <= 1 && place.Y >= 0 && place.Y <= 1;
}

void SetSliderPercentageSize(Object& object, float value, float maxValue) {
    const Vector3 scale = object.LocalScale();
    // Only the X scale changes. ShareOf holds it between 0 and 1, also when the greatest value is
    // 0.
    object.SetLocalScale({ShareOf(value, maxValue), scale.Y, scale.Z});
}

void Resize(Object& object, float width, float height) {
    if (auto* rect = object.Get<RectTransform>()) return rect->SetSize({width, height});
    Engine::Log::Error(fmt::format("[Resize] {} has no rectangle", object.Path()));
}

void Rebuild(const Object* object) {
    auto* rect = object ? object->Get<RectTransform>() : nullptr;
    if (rect) Engine::Layout::Rebuild(*rect);
}

void Rebuild(const std::vector<Engine::Ref<Object>>& objects) {
    for (const Engine::Ref<Object>& object : objects)
        Rebuild(object.Get());
}

void PositionOverElement(RectTransform& rect, const RectTransform& target) {
    // What adjoins it would show a seam between pixels.
    const auto toPixel = [](Vector3 place) {
        return Vector3{std::round(place.X), std::round(place.Y), place.Z};
    };
    const auto corners = target.WorldCorners();
    const Vector3 start = toPixel(corners[0]);
    // The opposite corners are rounded, not the size: edges at 10.4 and 20.6 become 10 and 21, a
    // width of 11, where rounding the width of 10.2 would give 10.
    const Vector3 diagonal = toPixel(corners[2]) - start;
    const Vector3 scale = rect.GetObject().Scale();
    rect.GetObject().SetPosition(start + diagonal * 0.5f);
    // The diagonal is in world units, so the scale is divided out: 200 across at a scale of 2
    // needs a size of 100. A scale of 0 gives 0 instead of a division by it.
    rect.SetSizeDelta(
        {scale.X != 0 ? diagonal.X / scale.X : 0, scale.Y != 0 ? diagonal.Y / scale.Y : 0});
}

void DeltaXRotate(Object& object, Vector2 delta) {
    // Multiplied from the left, the turn is about the world's axis, however the object is tilted.
    object.SetRotation(Quaternion::AngleAxis(-delta.X, Vector3::Up) * object.Rotation());
}

void DeltaYRotate(Object& object, Vector2 delta) {
    // Multiplied from the right, the turn is about the object's own axis, which follows the
    // sideways turn.
    object.SetLocalRotation(object.LocalRotation() *
                            Quaternion::AngleAxis(-delta.Y, Vector3::Forward));
}

void DeltaRotate(Object& object, Vector2 delta) {
    DeltaXRotate(object, delta);
    DeltaYRotate(object, delta);
}

}  // namespace Orvane::Utils

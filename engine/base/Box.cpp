/*
 * Finds the box around a moved box from its centre and half its size, which spares moving eight
 * corners.
 */
#include "engine/base/Box.h"

#include <cmath>

namespace Engine {

Box Box::In(const Matrix4& place) const {
    // An empty box has centre and size zero, so without this it would become a point.
    if (IsEmpty()) return {};
    const Vector3 center = place.TransformPoint(Center());
    const Vector3 half = Size() * 0.5f;
    const auto reach = [&](int row) {
        // Absolute values make each side count outwards: a cube with half sides of 1, turned 45
        // degrees about an axis, reaches 0.71 + 0.71, about 1.41, along the other two.
        return std::abs(place.M[row]) * half.X + std::abs(place.M[4 + row]) * half.Y +
               std::abs(place.M[8 + row]) * half.Z;
    };
    const Vector3 reaches{reach(0), reach(1), reach(2)};
    Box box;
    box.Min = center - reaches;
    box.Max = center + reaches;
    return box;
}

}  // namespace Engine

#pragma once

#include <array>

#include "engine/base/Quaternion.h"
#include "engine/base/Vector3.h"

namespace Engine {

/// A 4 × 4 matrix of columns: element (row, column) is M[column * 4 + row].
struct Matrix4 {
    std::array<float, 16> M = {1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1};

    static Matrix4 Pose(Vector3 position, Quaternion rotation, Vector3 scale);

    constexpr Vector3 Column(int column) const {
        return {M[column * 4], M[column * 4 + 1], M[column * 4 + 2]};
    }
    constexpr Vector3 Position() const { return Column(3); }
    constexpr Vector3 TransformPoint(Vector3 p) const { return TransformVector(p) + Position(); }
    constexpr Vector3 TransformVector(Vector3 v) const {
        return Column(0) * v.X + Column(1) * v.Y + Column(2) * v.Z;
    }
    /// Of a matrix that places things (last row 0, 0, 0, 1). A flattened axis inverts to zero.
    Matrix4 InversePose() const;

    friend Matrix4 operator*(const Matrix4& a, const Matrix4& b);
    friend bool operator==(const Matrix4& a, const Matrix4& b) = default;
};

}  // namespace Engine

/*
 * Builds, inverts and multiplies matrices that are stored column after column.
 */
#include "engine/base/Matrix4.h"

namespace Engine {

// The first three columns are the turned and scaled axes, the last is the position: a point is
// scaled first, then turned, then moved.
Matrix4 Matrix4::Pose(Vector3 position, Quaternion rotation, Vector3 scale) {
    const Vector3 x = rotation * Vector3::Right * scale.X;
    const Vector3 y = rotation * Vector3::Up * scale.Y;
    const Vector3 z = rotation * Vector3::Forward * scale.Z;
    return {{x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, position.X, position.Y,
             position.Z, 1}};
}

Matrix4 Matrix4::InversePose() const {
    const Vector3 x = Column(0);
    const Vector3 y = Column(1);
    const Vector3 z = Column(2);
    const float determinant = Dot(x, Cross(y, z));
    // Zero in place of a division by zero keeps infinities and NaN out of the result.
    const float factor = determinant == 0 ? 0 : 1 / determinant;
    // Cross products of two columns over the determinant are the rows of the inverse: rowX gives 1
    // with x and 0 with y and z. This also holds for scaled or skewed axes, where a mere transpose
    // would not.
    const Vector3 rowX = Cross(y, z) * factor;
    const Vector3 rowY = Cross(z, x) * factor;
    const Vector3 rowZ = Cross(x, y) * factor;
    const Vector3 p = Position();
    return {{rowX.X, rowY.X, rowZ.X, 0, rowX.Y, rowY.Y, rowZ.Y, 0, rowX.Z, rowY.Z, rowZ.Z, 0,
             -Dot(rowX, p), -Dot(rowY, p), -Dot(rowZ, p), 1}};
}

// Applied to a point, the product does b first and then a.
Matrix4 operator*(const Matrix4& a, const Matrix4& b) {
    Matrix4 product;
    for (int column = 0; column < 4; ++column) {
        for (int row = 0; row < 4; ++row) {
            float sum = 0;
            for (int k = 0; k < 4; ++k)
                sum += a.M[k * 4 + row] * b.M[column * 4 + k];
            product.M[column * 4 + row] = sum;
        }
    }
    return product;
}

}  // namespace Engine

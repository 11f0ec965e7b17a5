/*
 * Fixes the conventions of rotations and poses: which way each angle turns, in what order the
 * angles act, and that reading back or inverting returns to the start. Most checks turn a vector
 * and compare where it lands, within a small tolerance.
 */
#include <gtest/gtest.h>

#include "engine/base/Angle.h"
#include "engine/base/Matrix4.h"

namespace Engine {
namespace {

void ExpectClose(Vector3 a, Vector3 b, float tolerance = 1e-4f) {
    EXPECT_LT(Distance(a, b), tolerance) << "(" << a.X << ", " << a.Y << ", " << a.Z << ") and ("
                                         << b.X << ", " << b.Y << ", " << b.Z << ")";
}

TEST(Rotation, EachAngleTurnsItsOwnWay) {
    const struct {
        const char* Name;
        Vector3 Degrees;
        Vector3 Before;
        Vector3 After;
    } cases[] = {
        {"yaw turns right", {0, 90, 0}, Vector3::Forward, Vector3::Right},
        {"pitch lowers the nose", {90, 0, 0}, Vector3::Forward, -Vector3::Up},
        {"roll lifts the right side", {0, 0, 90}, Vector3::Right, Vector3::Up},
        {"roll acts first", {0, 90, 90}, Vector3::Right, Vector3::Up},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.Name);
        // The last case tells the orders apart. Roll first takes right to up, and yaw about the up
        // axis leaves it there; yaw first would take right to backward, where roll could not lift
        // it.
        ExpectClose(Quaternion::Euler(c.Degrees) * c.Before, c.After);
    }
}

TEST(Rotation, AnglesReadBack) {
    for (const Vector3 degrees : {Vector3{10, 200, 300}, Vector3{350, 1, 45}, Vector3{90, 30, 0}}) {
        const Quaternion rotation = Quaternion::Euler(degrees);
        // Rotations are compared instead of angles, because different angles can mean the same
        // rotation. At a pitch of 90 yaw and roll turn about the same line.
        EXPECT_LT(AngleBetween(rotation, Quaternion::Euler(rotation.EulerAngles())), 0.1f);
    }
    ExpectClose(Quaternion::Euler(10, 200, 300).EulerAngles(), {10, 200, 300}, 0.01f);
}

TEST(Rotation, LooksWhereItIsTold) {
    for (const Vector3 forward :
         {Vector3{1, 2, 3}, Vector3{0, 0, -1}, Vector3{-5, 0.1f, 0}, Vector3{0, -1, 0}}) {
        const Quaternion look = Quaternion::LookRotation(forward);
        ExpectClose(look * Vector3::Forward, forward.Normalized());
        // Looking straight down puts the up vector level, at a height of about 0, so rounding may
        // take it slightly below.
        EXPECT_GE((look * Vector3::Up).Y, -1e-4f);
    }
}

TEST(Matrix4, InverseUndoesThePose) {
    // Unequal scales do not commute with the rotation, so an inverse that undoes the steps in the
    // wrong order misses the point.
    const Matrix4 pose = Matrix4::Pose({1, 2, 3}, Quaternion::Euler(20, 30, 40), {1, 2, 0.5f});
    const Vector3 point{4, -5, 6};
    ExpectClose(pose.InversePose().TransformPoint(pose.TransformPoint(point)), point);
    ExpectClose((pose * pose.InversePose()).TransformPoint(point), point);
}

}  // namespace
}  // namespace Engine

/*
 * Solves a two-bone arm directly from its triangle, without iterating. Advance runs in the Reach
 * turn, after the components of the Movement turn, so it works on the positions they have just
 * written. It opens the elbow first, swings the upper arm second and sets the hand's rotation
 * last, because each turn carries along the bones below it.
 */
#include "engine/animation/HandReach.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Angle.h"
#include "engine/scene/Register.h"

namespace Engine {
namespace {

REGISTER_COMPONENT(HandReach);

// The turn stands on the left, so its axis is one of the world, not of the bone.
void TurnInWorld(Object& bone, Quaternion turn) {
    bone.SetRotation((turn * bone.Rotation()).Normalized());
}

// Rounding can push the dot product just past 1, where acos gives NaN; the clamp prevents that.
float AngleAt(Vector3 a, Vector3 b) {
    return std::acos(std::clamp(Dot(a.Normalized(), b.Normalized()), -1.0f, 1.0f)) *
           DegreesPerRadian;
}

}  // namespace

void HandReach::Bind(Object& figure, char side) {
    const auto bone = [&](const char* name) {
        return figure.FindDeep(std::string(name) + "_" + side);
    };
    UpperArm = bone("UpperArm");
    LowerArm = bone("LowerArm");
    Hand = bone("Hand");
}

void HandReach::Advance() {
    if (!UpperArm || !LowerArm || !Hand || !Target) return;
    // Taken before any bone turns, since turning the arm also turns the hand.
    const Quaternion handTurn = Slerp(Hand->Rotation(), Target->Rotation(), RotationWeight);
    if (PositionWeight > 0) {
        const Vector3 shoulder = UpperArm->Position();
        const Vector3 elbow = LowerArm->Position();
        const Vector3 hand = Hand->Position();
        const Vector3 goal = Lerp(hand, Target->Position(), PositionWeight);

        // First the elbow opens until the hand is as far from the shoulder as the goal is.
        const float upper = Distance(shoulder, elbow);
        const float lower = Distance(elbow, hand);
        // Keeps to lengths that a triangle can have: bones of 3 and 2 reach from 1 to 5, so a goal
        // at 7 gives 5, a straight arm.
        const float reach =
            std::clamp(Distance(shoulder, goal), std::abs(upper - lower), upper + lower);
        // Law of cosines: bones of 3 and 4 with a reach of 5 give 0, an elbow of 90 degrees. A
        // bone without length would divide by zero.
        const float cosine =
            upper > 0 && lower > 0
                ? (upper * upper + lower * lower - reach * reach) / (2 * upper * lower)
                : 1;
        const float opening = std::acos(std::clamp(cosine, -1.0f, 1.0f)) * DegreesPerRadian;
        // A straight arm spans no plane and leaves the cross product zero, so the upper arm's own
        // right axis takes over.
        Vector3 hinge = Cross(shoulder - elbow, hand - elbow).Normalized();
        if (hinge == Vector3::Zero) hinge = UpperArm->Right();
        TurnInWorld(*LowerArm, Quaternion::AngleAxis(
                                   opening - AngleAt(shoulder - elbow, hand - elbow), hinge));

        // Then the whole arm swings to it.
        TurnInWorld(*UpperArm, Quaternion::FromTo(Hand->Position() - shoulder, goal - shoulder));
    }
    Hand->SetRotation(handTurn);
}

}  // namespace Engine

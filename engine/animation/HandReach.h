#pragma once

#include "engine/animation/Played.h"
#include "engine/base/Ref.h"

namespace Engine {

/// Puts a figure's hand on something after its animators have moved it, by bending elbow and
/// shoulder. An arm that is too short stretches out toward its target.
class HandReach final : public Played {
public:
    Ref<Object> UpperArm;
    Ref<Object> LowerArm;
    Ref<Object> Hand;

    Ref<Object> Target;
    /// From 0, as animated, to 1, on the target.
    float PositionWeight = 1;
    float RotationWeight = 1;

    /// Finds the bones below `figure` by their names: "UpperArm_L", "LowerArm_L" and "Hand_L", or
    /// with an R.
    void Bind(Object& figure, char side);

private:
    PlayedOrder Turn() const override { return PlayedOrder::Reach; }
    void Advance() override;

    BOOST_DESCRIBE_CLASS(HandReach, (Played),
                         (UpperArm, LowerArm, Hand, Target, PositionWeight, RotationWeight), (), ())
};

}  // namespace Engine

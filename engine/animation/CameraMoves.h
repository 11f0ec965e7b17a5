#pragma once

#include <boost/describe/enum.hpp>

#include "engine/animation/VirtualCamera.h"

namespace Engine {

/// What a camera's offset turns with.
enum class CameraFrame {
    World,
    Heading,  // the target's direction over the ground
    Target,
};
BOOST_DESCRIBE_ENUM(CameraFrame, World, Heading, Target)

Quaternion TurnOf(CameraFrame frame, const Object& target);

/// Keeps a virtual camera at an offset from its target. A new target is taken up at once.
class CameraFollow final : public Component, public ICameraMove {
public:
    Vector3 Offset{0, 2, -5};
    CameraFrame Frame = CameraFrame::Heading;
    // Seconds in which most of the way is made; 0 is stiff.
    float Lag = 0;      // to a new place
    float TurnLag = 0;  // to a new direction of the frame

    void Move(const VirtualCamera& camera, CameraStage stage, CameraShot& shot,
              bool jumps) override;

private:
    Ref<Object> _followed;
    Quaternion _turn;    // of the frame, softened
    Vector3 _following;  // what it took for the target's place

    BOOST_DESCRIBE_CLASS(CameraFollow, (Component), (Offset, Frame, Lag, TurnLag), (), ())
};

/// Circles around the target of a virtual camera, and looks at it.
class CameraOrbit final : public Component, public ICameraMove {
public:
    float Radius = 5;  // metres
    float RadialScale = 1;
    float Horizontal = 0;  // degrees; 0 stands behind the target
    float Vertical = 15;   // degrees above it
    Vector3 Center;        // from the target's place
    CameraFrame CenterFrame = CameraFrame::World;
    CameraFrame Frame = CameraFrame::World;

    void Move(const VirtualCamera& camera, CameraStage stage, CameraShot& shot,
              bool jumps) override;

private:
    BOOST_DESCRIBE_CLASS(CameraOrbit, (Component),
                         (Radius, RadialScale, Horizontal, Vertical, Center, CenterFrame, Frame),
                         (), ())
};

/// Turns a virtual camera toward what it looks at.
class CameraAim final : public Component, public ICameraMove {
public:
    Vector3 Offset;  // from the target's place
    CameraFrame Frame = CameraFrame::World;

    void Move(const VirtualCamera& camera, CameraStage stage, CameraShot& shot,
              bool jumps) override;

private:
    BOOST_DESCRIBE_CLASS(CameraAim, (Component), (Offset, Frame), (), ())
};

}  // namespace Engine

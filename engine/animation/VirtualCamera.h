#pragma once

#include "engine/animation/RigCamera.h"
#include "engine/scene/Object.h"

namespace Engine {

/// A point of view that a CameraDirector can show through its engine camera. It stands where its
/// object stands; CameraFollow, CameraOrbit and CameraAim on the same object move it, and only
/// while it is shown.
class VirtualCamera : public RigCamera {
public:
    static constexpr std::string_view Optional[] = {"Target", "LookAt"};

    float FieldOfView = 60;  // degrees from top to bottom
    Ref<Object> Target;      // what it follows
    Ref<Object> LookAt;      // none: the target

    Object* LookTarget() const { return LookAt ? LookAt.Get() : Target.Get(); }

    CameraShot Shoot(bool jumps) override;

private:
    BOOST_DESCRIBE_CLASS(VirtualCamera, (RigCamera), (FieldOfView, Target, LookAt), (), ())
};

}  // namespace Engine

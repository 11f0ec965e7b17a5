#pragma once

#include "engine/base/Quaternion.h"
#include "engine/base/Vector3.h"

namespace Engine {

/// What a camera shows at one moment.
struct CameraShot {
    Vector3 Position;
    Quaternion Rotation;
    float FieldOfView = 60;  // degrees from top to bottom
    float Focus = 0;         // metres ahead, where the one stands that it looks at
    float Quality = 1;       // a best-shot group shows its best camera

    Vector3 FocusPoint() const { return Position + Rotation * Vector3::Forward * Focus; }
};

/// The steps in which a virtual camera finds its shot.
enum class CameraStage { Follow, Aim, Final };

class VirtualCamera;

/// A component on a virtual camera that moves it: it follows, orbits or looks at something.
class ICameraMove {
public:
    virtual ~ICameraMove() = default;
    /// `jumps` is true when nobody has seen this camera in the last frame.
    virtual void Move(const VirtualCamera& camera, CameraStage stage, CameraShot& shot,
                      bool jumps) = 0;
};

/// A component on a virtual camera that may change its shot after each stage, without moving the
/// camera itself.
class ICameraExtension {
public:
    virtual ~ICameraExtension() = default;
    virtual void Adjust(const VirtualCamera& camera, CameraStage stage, CameraShot& shot) = 0;
};

}  // namespace Engine

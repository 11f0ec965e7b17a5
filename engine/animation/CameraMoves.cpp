/*
 * Moves that place and turn a virtual camera's shot by its target, and leave the shot alone when
 * there is none. Following acts in the Follow stage and aiming in the Aim stage, while orbiting
 * takes part in both, with the same turn. Aiming starts from the position already in the shot, so
 * the place must be found first.
 */
#include "engine/animation/CameraMoves.h"

#include <cmath>

#include "engine/base/Time.h"
#include "engine/scene/Register.h"

namespace Engine {
namespace {

REGISTER_COMPONENT(CameraFollow);
REGISTER_COMPONENT(CameraOrbit);
REGISTER_COMPONENT(CameraAim);

/// That is made in this frame.
float ShareOfWay(float lag) {
    // The share depends on time and not on the frame rate: with a lag of 0.5, one frame of 0.1
    // seconds makes 18 percent of the way, as do two of 0.05.
    return lag <= 0 ? 1 : 1 - std::exp(-Time::FrameTime() / lag);
}

}  // namespace

Quaternion TurnOf(CameraFrame frame, const Object& target) {
    switch (frame) {
        case CameraFrame::World:
            return {};
        case CameraFrame::Heading: {
            const Vector3 forward = target.Forward();
            // Leaving out the height keeps the frame level when the target pitches up or down.
            return Quaternion::LookRotation({forward.X, 0, forward.Z});
        }
        case CameraFrame::Target:
            return target.Rotation();
    }
    return {};
}

void CameraFollow::Move(const VirtualCamera& camera, CameraStage stage, CameraShot& shot,
                        bool jumps) {
    Object* target = camera.Target.Get();
    if (stage != CameraStage::Follow || !target) return;
    const bool isNew = jumps || _followed != target;
    _followed = target;
    _turn = Slerp(_turn, TurnOf(Frame, *target), isNew ? 1 : ShareOfWay(TurnLag));
    _following = Lerp(_following, target->Position(), isNew ? 1 : ShareOfWay(Lag));
    shot.Position = _following + _turn * Offset;
}

void CameraOrbit::Move(const VirtualCamera& camera, CameraStage stage, CameraShot& shot, bool) {
    const Object* target = camera.Target.Get();
    if (stage == CameraStage::Final || !target) return;
    const Quaternion turn = TurnOf(Frame, *target) * Quaternion::Euler(Vertical, Horizontal, 0);
    if (stage == CameraStage::Aim) {
        shot.Rotation = turn;
    } else {
        const Vector3 center = target->Position() + TurnOf(CenterFrame, *target) * Center;
        // Going back along the turn's forward puts the center straight ahead, so the Aim stage
        // needs nothing but the turn.
        shot.Position = center - turn * Vector3::Forward * (Radius * RadialScale);
    }
}

void CameraAim::Move(const VirtualCamera& camera, CameraStage stage, CameraShot& shot, bool) {
    const Object* target = camera.LookTarget();
    if (stage != CameraStage::Aim || !target) return;
    const Vector3 way = target->Position() + TurnOf(Frame, *target) * Offset - shot.Position;
    // Closer than 0.1 millimetres there is no usable direction, so the rotation stays as it was.
    if (way.SquaredLength() > 1e-8f) shot.Rotation = Quaternion::LookRotation(way);
}

}  // namespace Engine

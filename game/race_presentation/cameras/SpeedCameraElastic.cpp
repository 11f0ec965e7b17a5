/*
 * Sets the third-person camera behind its target bike in each late update, with a distance and a
 * lens that depend on the speed. The offset is kept in the bike's own space and damped, while the
 * lens follows the speed directly. SetTarget must have given a body, and the camera must be live;
 * otherwise the offset stays as it was and goes on from there.
 */
#include "game/race_presentation/cameras/SpeedCameraElastic.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Time.h"
#include "engine/scene/Register.h"
#include "game/race_presentation/cameras/CameraRig.h"

using Engine::Vector3;

namespace Orvane::Race {

REGISTER_COMPONENT(SpeedCameraElastic);

namespace {

constexpr float Height = 1.2f;  // m, of the camera and of what it looks at

/// Critically damped: as fast as it goes without swinging past the goal.
Vector3 SmoothDamp(Vector3 from, Vector3 goal, Vector3& velocity, float smoothTime, float time) {
    // The floor keeps the rate finite for a smoothTime of 0.
    const float rate = 2 / std::max(smoothTime, 1e-4f);
    const float decay = std::exp(-rate * time);
    const Vector3 way = from - goal;
    const Vector3 push = (velocity + way * rate) * time;
    velocity = (velocity - push * rate) * decay;
    return goal + (way + push) * decay;
}

}  // namespace

void SpeedCameraElastic::SetTarget(Engine::RigidBody& body) {
    _targetRb = &body;
    CameraRig::SetCameraTarget(_vcam.Get(), &body.GetObject());
}

void SpeedCameraElastic::OnLate() {
    if (!_targetRb || !_vcam || _vcam->Priority() < CameraRig::LivePriority) return;
    const float speed = _targetRb->Velocity().Length();
    const float range = _maxSpeed - _minSpeed;
    // Equal speed limits would divide by zero, so they count as the lower end.
    const float share = range == 0 ? 0 : std::clamp((speed - _minSpeed) / range, 0.0f, 1.0f);
    // Levels off at both ends: a share of 0.25 becomes 0.156, while 0.5 stays 0.5.
    const float eased = share * share * (3 - 2 * share);
    const Vector3 goal{0, Height, -(_minDistance + (_maxDistance - _minDistance) * eased)};
    _currentOffset =
        SmoothDamp(_currentOffset, goal, _velocity, _smoothTime, Engine::Time::FrameTime());

    const Engine::Object& bike = _targetRb->GetObject();
    const Vector3 place = bike.Position() + bike.Rotation() * _currentOffset;
    const Vector3 way = bike.Position() + Vector3::Up * Height - place;
    Engine::Object& camera = _vcam->GetObject();
    camera.SetPosition(place);
    // A way of almost no length has no direction, so the last rotation stays.
    if (way.SquaredLength() > 1e-8f) camera.SetRotation(Engine::Quaternion::LookRotation(way));
    _vcam->FieldOfView = _minFov + eased * (_maxFov - _minFov);
}

}  // namespace Orvane::Race

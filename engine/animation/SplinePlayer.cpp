/*
 * Turns elapsed time into a distance along a SmoothPath and places the target there. Advance adds
 * the frame's time and goes through SetElapsed, so playing and jumping to a time share one way.
 */
#include "engine/animation/SplinePlayer.h"

#include <algorithm>

#include "engine/base/Time.h"
#include "engine/scene/Register.h"

namespace Engine {
namespace {

REGISTER_COMPONENT(SplinePlayer);

}  // namespace

void SplinePlayer::SetElapsed(float seconds) {
    // The inner max keeps the upper limit from falling below the lower one, which clamp doesn't
    // allow.
    _elapsed = std::clamp(seconds, 0.0f, std::max(Duration, 0.0f));
    if (!Target || _points.empty()) return;
    if (!_path) _path.emplace(_points, IsClosed);
    // A length of 10 and a Duration of 4 give 2.5 after one second. Without a Duration the target
    // goes straight to the end.
    const float distance = _path->Length() * (Duration > 0 ? _elapsed / Duration : 1);
    const Object& space = GetObject();
    Target->SetPosition(space.ToWorld(_path->At(distance)));
    if (!Turns) return;
    const Vector3 forward = space.Rotation() * _path->DirectionAt(distance);
    // A zero direction has no rotation to look along, so the target keeps its own.
    if (forward != Vector3::Zero)
        Target->SetRotation(Quaternion::LookRotation(forward, space.Up()));
}

void SplinePlayer::Advance() {
    if (!_isPlaying) return;
    SetElapsed(_elapsed + Time::FrameTime());
    if (_elapsed >= Duration) _isPlaying = false;
}

}  // namespace Engine

/*
 * Adds a finger's way to the Euler angles of the objects while grabbed, and otherwise turns them a
 * share of the way back to the identity rotation on each frame. GetSensitivity weighs each axis by
 * how far it has turned already.
 */
#include "game/cards/packs/TouchScreenRotator.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Time.h"
#include "engine/scene/Register.h"

namespace Orvane::Boosters {

REGISTER_COMPONENT(TouchScreenRotator);

void TouchScreenRotator::Rotate(Engine::Vector2 delta) {
    if (!_grabbed) return;
    for (const auto& object : _rotatableObjects) {
        const Engine::Vector3 turn = object->Rotation().EulerAngles();
        object->SetRotation(
            Engine::Quaternion::Euler(turn.X + delta.Y * GetSensitivity(turn.X, XRotationLimit),
                                      turn.Y - delta.X * GetSensitivity(turn.Y, YRotationLimit),
                                      turn.Z - delta.X * GetSensitivity(turn.Z, ZRotationLimit)));
    }
}

void TouchScreenRotator::OnFrame() {
    if (_grabbed || !_magnetizeToCenter) return;
    // Uncapped, a long frame would overshoot: 0.3 s at a speed of 5 gives 1.5, cut to 1, which
    // lands exactly on the front.
    const float share = std::min(Engine::Time::FrameTime() * _magnetizeSpeed, 1.0f);
    for (const auto& object : _rotatableObjects)
        object->SetRotation(Engine::Slerp(object->Rotation(), Engine::Quaternion(), share));
}

float TouchScreenRotator::GetSensitivity(float angle, float maxAngle) const {
    if (maxAngle <= 0) return 0;
    if (maxAngle >= 360) return _rotationSensitivity;
    // With a limit of 60, an axis at 45 has used 0.75 of it, so a sensitivity of 0.2 drops to 0.05
    // degrees a pixel.
    const float turned = std::abs(NormalizeAngle(angle)) / maxAngle;
    return _rotationSensitivity * (1 - std::min(turned, 1.0f));
}

float TouchScreenRotator::NormalizeAngle(float angle) {
    // 350 becomes -10, so a small turn to the other side counts as 10 degrees, not as nearly a
    // full circle.
    return std::remainder(angle, 360.0f);
}

}  // namespace Orvane::Boosters

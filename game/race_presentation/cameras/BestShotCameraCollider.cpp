/*
 * Passes gate entries on as the camera's sibling index, and rates the camera's shot by its switch.
 */
#include "game/race_presentation/cameras/BestShotCameraCollider.h"

#include "engine/scene/Register.h"

namespace Orvane::CustomCamera {

REGISTER_COMPONENT(BestShotCameraCollider);

void BestShotCameraCollider::OnChildTriggerEnter(const Engine::Collider& other) const {
    // Until Init sets a layer, nothing counts as an entry.
    if (_layer == -1 || other.GetObject().Layer() != _layer) return;
    OnRoadCameraTriggerEnter.Raise(GetObject().SiblingIndex());
}

void BestShotCameraCollider::Adjust(const Engine::VirtualCamera&, Engine::CameraStage,
                                    Engine::CameraShot& shot) {
    // Overwrites whatever quality the shot had before.
    shot.Quality = _isOn ? 1.0f : 0.0f;
}

}  // namespace Orvane::CustomCamera

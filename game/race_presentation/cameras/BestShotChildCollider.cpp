/*
 * Forwards trigger entries to the trackside camera found above it on creation.
 */
#include "game/race_presentation/cameras/BestShotChildCollider.h"

#include "engine/base/Log.h"
#include "engine/scene/Register.h"

namespace Orvane::CustomCamera {

REGISTER_COMPONENT(BestShotChildCollider);

void BestShotChildCollider::OnCreated() {
    _camera = GetObject().GetAbove<BestShotCameraCollider>();
    if (_camera) return;
    Engine::Log::Error("BestShotChildCollider must be below a BestShotCameraCollider.");
    // Without a camera there is nobody to tell, so the whole object is switched off, not just this
    // component.
    GetObject().SetActive(false);
}

void BestShotChildCollider::OnTriggerEntered(Engine::Collider& other) {
    if (_camera) _camera->OnChildTriggerEnter(other);
}

}  // namespace Orvane::CustomCamera

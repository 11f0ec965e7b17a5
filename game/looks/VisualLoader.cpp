/*
 * Swaps the body on show: the old one is destroyed, then the new one is hung under the parent with
 * the configured offset and rotation.
 */
#include "game/looks/VisualLoader.h"

#include "engine/scene/Register.h"

namespace Orvane::Vehicle {

REGISTER_COMPONENT(VisualLoader);

void VisualLoader::LoadVisual(Engine::Object& body) {
    if (_vehicleInstance) _vehicleInstance->Destroy();
    _vehicleInstance = &body;
    body.SetParent(_bodyParent ? _bodyParent.Get() : &GetObject(), Engine::KeepPose::Local);
    body.SetLocalPosition(_positionOffset);
    body.SetLocalRotation(Engine::Quaternion::Euler(_rotationOffset));
}

}  // namespace Orvane::Vehicle

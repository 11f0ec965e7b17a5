/*
 * Notes a part's local position when it is initialised, adds each push to the current one, so that
 * pushes add up, and returns to the noted position on repair.
 */
#include "game/driving/damage/MoveableDO.h"

#include "engine/scene/Register.h"

namespace Zelvic {

REGISTER_COMPONENT(MoveableDO);

void MoveableDO::InitDamageObject() {
    DamageableObject::InitDamageObject();
    _initialPos = GetObject().LocalPosition();
}

void MoveableDO::MoveObject(Engine::Vector3 offset) {
    GetObject().SetLocalPosition(GetObject().LocalPosition() + offset);
}

void MoveableDO::RestoreObject() {
    DamageableObject::RestoreObject();
    GetObject().SetLocalPosition(_initialPos);
}

}  // namespace Zelvic

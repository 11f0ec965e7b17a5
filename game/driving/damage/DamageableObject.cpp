/*
 * Keeps the health of one part and tells listeners of its changes and its end. SetDamage and Kill
 * both stop at a part that is already dead, so neither brings a second death before RestoreObject
 * has filled the health again.
 */
#include "game/driving/damage/DamageableObject.h"

#include <algorithm>
#include <utility>

#include "engine/render/MeshRenderer.h"
#include "engine/scene/Register.h"

namespace Zelvic {

REGISTER_COMPONENT(DamageableObject);

namespace {

// The mean of the vertices, so densely meshed areas pull it toward them; without a mesh or
// vertices it is the origin.
Engine::Vector3 MiddleOfMesh(const Engine::Object& object) {
    const Engine::MeshRenderer* renderer = object.Get<Engine::MeshRenderer>();
    const Engine::Mesh* mesh = renderer ? renderer->Mesh().Get() : nullptr;
    if (!mesh || mesh->Positions.empty()) return {};
    Engine::Vector3 sum;
    for (const Engine::Vector3 position : mesh->Positions)
        sum += position;
    return sum / static_cast<float>(mesh->Positions.size());
}

}  // namespace

void DamageableObject::OnCreated() {
    Component::OnCreated();
    InitDamageObject();
}

void DamageableObject::InitDamageObject() {
    // A second run could take health that is already reduced for the full amount.
    if (_isInited) return;
    _isInited = true;
    _initHealth = Health;
    _healthPercent = 1;
    _localCenterPoint = MiddleOfMesh(GetObject());
}

float DamageableObject::GetClampedDamage(float damage) const {
    return std::clamp(damage, 0.0f, MaxDamage);
}

void DamageableObject::SetDamage(float damage) {
    if (IsDead()) return;
    const float taken = GetClampedDamage(damage);
    Health -= taken;
    _healthPercent = std::clamp(Health / _initHealth, 0.0f, 1.0f);
    OnChangeHealthAction.Raise(-taken);
    if (IsDead()) Death();
}

void DamageableObject::Kill() {
    if (IsDead()) return;
    const float lost = std::exchange(Health, 0.0f);
    _healthPercent = 0;
    OnChangeHealthAction.Raise(-lost);
    Death();
}

void DamageableObject::Death() {
    OnDeathAction.Raise();
    DoDeath();
}

void DamageableObject::RestoreObject() {
    // Health may have sunk below zero: from 100 at first to -20 now, listeners are told +120.
    const float missing = _initHealth - Health;
    if (missing == 0) return;
    Health = _initHealth;
    _healthPercent = 1;
    OnChangeHealthAction.Raise(missing);
}

}  // namespace Zelvic

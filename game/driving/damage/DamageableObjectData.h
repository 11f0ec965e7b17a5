#pragma once

#include <algorithm>

#include "game/driving/damage/DamageableObject.h"

namespace Zelvic {

/// What several blows of one physics step do to an object: only the hardest counts.
struct DamageableObjectData {
    Engine::Ref<Zelvic::DamageableObject> DamageableObject;
    float Damage = 0;

    void TrySetMaxDamage(float damage) { Damage = std::max(Damage, damage); }
    void ApplyDamage() {
        if (Damage > 0 && DamageableObject) DamageableObject->SetDamage(Damage);
        Damage = 0;
    }
};

}  // namespace Zelvic

#pragma once

#include <limits>

#include "engine/base/Signal.h"
#include "engine/base/Vector3.h"
#include "engine/scene/Component.h"

namespace Zelvic {

/// A part of a vehicle that can take harm.
class DamageableObject : public Engine::Component {
public:
    float Health = 100;
    float MaxDamage = std::numeric_limits<float>::infinity();  // at once

    bool IsDead() const { return Health <= 0; }
    float HealthPercent() const { return _healthPercent; }  // 0 to 1
    float InitHealth() const { return _initHealth; }
    /// The middle of its mesh, in its own space.
    Engine::Vector3 LocalCenterPoint() const { return _localCenterPoint; }
    float GetClampedDamage(float damage) const;

    /// Once; later calls do nothing.
    virtual void InitDamageObject();
    virtual void SetDamage(float damage);
    /// Takes all its health.
    void Kill();
    /// As if it had none left.
    void Death();
    virtual void RestoreObject();

    Engine::Signal<float> OnChangeHealthAction;  // with the change, negative for harm
    Engine::Signal<> OnDeathAction;

    void OnCreated() override;

protected:
    virtual void DoDeath() {}

private:
    float _initHealth = 0;
    float _healthPercent = 1;
    Engine::Vector3 _localCenterPoint;
    bool _isInited = false;

    BOOST_DESCRIBE_CLASS(DamageableObject, (Component),
                         (Health, MaxDamage, SetDamage, Kill, RestoreObject), (), ())
};

}  // namespace Zelvic

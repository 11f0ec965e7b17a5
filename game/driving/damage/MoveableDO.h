#pragma once

#include "game/driving/damage/DamageableObject.h"

namespace Zelvic {

/// A part that a blow pushes out of its place.
class MoveableDO : public DamageableObject {
public:
    virtual void MoveObject(Engine::Vector3 offset);
    void InitDamageObject() override;
    void RestoreObject() override;

private:
    Engine::Vector3 _initialPos;

    BOOST_DESCRIBE_CLASS(MoveableDO, (DamageableObject), (), (), ())
};

}  // namespace Zelvic

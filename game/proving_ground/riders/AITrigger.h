#pragma once

#include "engine/physics/Contact.h"
#include "engine/scene/Component.h"

namespace Zelvic {

/// Beside a trigger: a zone that fills the boost of whoever drives in. A driver of the computer may
/// use it there.
class AITrigger : public Engine::Component, public Engine::ITriggerListener {
public:
    float BoostProbability = 0;  // 0 to 1

    bool Boost() const { return BoostProbability > 0; }

    void OnTriggerEntered(Engine::Collider& other) override;

private:
    BOOST_DESCRIBE_CLASS(AITrigger, (Component), (BoostProbability), (), ())
};

}  // namespace Zelvic

#pragma once

#include "engine/physics/Contact.h"
#include "engine/render/IDrawsLines.h"
#include "engine/scene/Component.h"
#include "game/bike/riders/RiderStance.h"

namespace Orvane::Vehicle {

/// A zone of the track in which riders keep their balance in another way.
class AnimatorLayerTrigger : public Engine::Component,
                             public Engine::ITriggerListener,
                             public Engine::IDrawsLines {
public:
    void SetRiderStance(RiderStance stance) { _riderStance = stance; }
    void OnCreated() override;
    void OnTriggerEntered(Engine::Collider& other) override;
    void DrawLines(Engine::WorldLines& lines) const override;

private:
    RiderStance _riderStance = RiderStance::Lean;

    BOOST_DESCRIBE_CLASS(AnimatorLayerTrigger, (Component), (), (), (_riderStance))
};

}  // namespace Orvane::Vehicle

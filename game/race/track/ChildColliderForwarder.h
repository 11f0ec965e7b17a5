#pragma once

#include "engine/physics/Contact.h"
#include "engine/scene/Component.h"
#include "game/race/track/Checkpoint.h"

namespace Orvane::Race {

/// Beside a trigger below a checkpoint: tells the checkpoint who comes through.
class ChildColliderForwarder : public Engine::Component, public Engine::ITriggerListener {
public:
    void OnCreated() override;
    void OnTriggerEntered(Engine::Collider& other) override;

private:
    Engine::Ref<Checkpoint> _checkpoint;

    BOOST_DESCRIBE_CLASS(ChildColliderForwarder, (Component), (), (), ())
};

}  // namespace Orvane::Race

#pragma once

#include "engine/assets/Event.h"
#include "engine/physics/Collider.h"

namespace Orvane::Race {

class CheckpointController;

/// A place that every lap passes. Its colliders stand on objects below it, with a
/// ChildColliderForwarder each.
class Checkpoint : public Engine::Component {
public:
    // For what is to be seen of it.
    Engine::Event<bool> OnEnableVisualForPlayer;
    Engine::Event<int, bool>
        OnEnableFinishLine;  // the lap that begins, and whether it is the player's
    Engine::Event<> OnPlayerEntered;

    void OnChildTriggerEnter(const Engine::Collider& collider);
    void EnableVisualForPlayer(bool isEnabled) { OnEnableVisualForPlayer.Raise(isEnabled); }
    void DisableVisual() { EnableVisualForPlayer(false); }

    void OnCreated() override;

private:
    Engine::Ref<CheckpointController> _controller;

    BOOST_DESCRIBE_CLASS(Checkpoint, (Component),
                         (OnEnableVisualForPlayer, OnEnableFinishLine, OnPlayerEntered,
                          DisableVisual),
                         (), ())
};

}  // namespace Orvane::Race

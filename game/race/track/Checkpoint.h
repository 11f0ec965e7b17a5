#pragma once

#include "engine/assets/Event.h"
#include "engine/base/Pose.h"
#include "engine/physics/Collider.h"
#include "engine/render/IDrawsLines.h"

namespace Orvane::Race {

class CheckpointController;

/// A place that every lap passes. Its colliders stand on objects below it, with a
/// ChildColliderForwarder each.
class Checkpoint : public Engine::Component, public Engine::IDrawsLines {
public:
    static constexpr std::string_view Optional[] = {"SpawnPoint"};

    // For what is to be seen of it.
    Engine::Event<bool> OnEnableVisualForPlayer;
    Engine::Event<int, bool>
        OnEnableFinishLine;  // the lap that begins, and whether it is the player's
    Engine::Event<> OnPlayerEntered;

    void OnChildTriggerEnter(const Engine::Collider& collider);
    void EnableVisualForPlayer(bool isEnabled) { OnEnableVisualForPlayer.Raise(isEnabled); }
    void DisableVisual() { EnableVisualForPlayer(false); }

    /// Where a bike can be put down here.
    Engine::Pose SpawnPoint() const;
    /// How far it is from there to the nearest of its gates, in m; the largest float without any.
    float GetClosestCheckpoint(Engine::Vector3 position) const;

    void OnCreated() override;
    void DrawLines(Engine::WorldLines& lines) const override;

private:
    Engine::Ref<CheckpointController> _controller;
    Engine::Ref<Engine::Object> _spawnPoint;  // none: its own place

    BOOST_DESCRIBE_CLASS(Checkpoint, (Component),
                         (OnEnableVisualForPlayer, OnEnableFinishLine, OnPlayerEntered,
                          DisableVisual),
                         (), (_spawnPoint))
};

}  // namespace Orvane::Race

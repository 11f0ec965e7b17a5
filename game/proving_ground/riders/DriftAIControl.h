#pragma once

#include "game/proving_ground/riders/DriftAIConfigAsset.h"
#include "game/proving_ground/riders/PositioningAIControl.h"

namespace Zelvic {

/// Follows the line like a racing driver, but slides through its bends: he pulls the handbrake to
/// begin.
class DriftAIControl : public PositioningAIControl {
protected:
    void DriveOn() override;
    void DrawView(Engine::WorldLines& lines) const override;

private:
    const DriftAIConfig& DriftConfig() const {
        return ConfigOf(&DriftAIConfigAsset::DriftAIConfig);
    }
    void LookAhead();
    /// Between where the car points and where it slides.
    Engine::Ray View() const;

    Engine::Ref<Engine::RigidBody> _aheadRB;
    float _distanceToAhead = 0;  // m
    double _lastHitTime = 0;     // s

    BOOST_DESCRIBE_CLASS(DriftAIControl, (PositioningAIControl), (), (), ())
};

}  // namespace Zelvic

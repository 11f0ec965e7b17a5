#pragma once

#include <array>
#include <optional>

#include "game/proving_ground/riders/PositioningAIControl.h"

namespace Zelvic {

/// Drives a lap after the other along the line, and beside it where somebody is in his way.
class RaceAIControl : public PositioningAIControl {
public:
    /// m from the line, positive to the right.
    float CurrentHorizontalOffset() const { return _currentHorizontalOffset; }

protected:
    void DriveOn() override;
    void DrawView(Engine::WorldLines& lines) const override;

private:
    const RaceAIConfig& RaceConfig() const { return ConfigOf(&RaceAIConfigAsset::RaceAIConfig); }
    void UpdateSpeed();
    void UpdateOffset();
    float WantedOffset() const;
    /// With the present offset.
    Engine::Vector3 SteeringTarget() const;
    /// From the left and the right front corner and from the middle.
    std::array<Engine::Ray, 3> FrontViews() const;
    /// From the left and the right rear corner.
    std::array<Engine::Ray, 2> RearViews() const;
    void LookAhead();
    void LookFromRear();

    RoutePoint _targetPoint;
    float _currentHorizontalOffset = 0;

    std::array<std::optional<float>, 3> _seenAhead;  // m to the vehicle in each front view
    std::array<bool, 2> _isRearFree{true, true};
    Engine::Ref<Engine::RigidBody> _aheadRB;
    float _distanceToAhead = 0;
    double _lastFrontTime = 0;  // s
    double _lastRearTime = 0;

    BOOST_DESCRIBE_CLASS(RaceAIControl, (PositioningAIControl), (), (), ())
};

}  // namespace Zelvic

#pragma once

#include <string_view>

#include "game/driving/line/AIPath.h"
#include "game/proving_ground/riders/BaseAIControl.h"

namespace Zelvic {

/// A driver who knows how far along a line he is.
class PositioningAIControl : public BaseAIControl {
public:
    static constexpr std::string_view Optional[] = {"AIPath"};

    Engine::Ref<Zelvic::AIPath> AIPath;  // without one, the track's racing line

    float ProgressDistance() const { return _progressDistance; }  // m, growing from lap to lap
    const RoutePoint& ProgressPoint() const { return _progressPoint; }
    /// The way's own, where he is, in m/s.
    float SpeedLimit() const { return _progressPoint.SpeedLimit; }
    /// At the end of an open line.
    bool Finished() const;

protected:
    void Prepare() override;
    /// Waits at the end of an open line.
    void Drive() override;
    virtual void DriveOn() = 0;

    // Both lie the further ahead the faster he is.
    RoutePoint TargetPoint() const;
    RoutePoint TurnPredictionPoint() const;  // by which he judges the bend

private:
    RoutePoint PointAhead(float offset, float speedFactor) const;
    void FindProgress();
    void UpdateProgress();

    float _progressDistance = 0;
    RoutePoint _progressPoint;

    BOOST_DESCRIBE_CLASS(PositioningAIControl, (BaseAIControl), (AIPath), (), ())
};

}  // namespace Zelvic

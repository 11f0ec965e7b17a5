/*
 * Finds the two points where a bike's wheels, as drawn, meet the road, and gives nothing unless
 * both are grounded and the bike has its views and is active.
 */
#include "game/race_presentation/environment/WheelMarks.h"

#include "engine/render/MeshRenderer.h"
#include "game/bike/vehicle/BikeControllerComponent.h"
#include "game/driving/wheels/Wheel.h"

namespace Orvane::Race {

using Engine::Vector3;

std::optional<WheelMarks> WheelMarks::Of(const Vehicle::RacingVehicle& vehicle) {
    const auto& bike = static_cast<const Zelvic::BikeController&>(vehicle.Controller());
    const bool stands = bike.FrontWheel().IsGrounded() && bike.RearWheel().IsGrounded();
    // The views are read further down, and front() needs at least one base view.
    const bool isDressed =
        bike.FrontWheel().WheelView && bike.RearWheel().WheelView && !bike.BaseViews.empty();
    if (!stands || !isDressed || !bike.GetObject().IsActiveInScene()) return std::nullopt;
    // Where the wheels are seen, which between two steps is ahead of where they last felt the
    // ground.
    const auto foot = [&](const Zelvic::Wheel& wheel) {
        // One radius down along the bike's own up, so the point leans with it.
        return wheel.WheelView->Position() -
               bike.GetObject().Rotation() * Vector3::Up * wheel.Radius();
    };
    return WheelMarks{foot(bike.FrontWheel()), foot(bike.RearWheel()),
                      bike.RearWheel().Hit().Normal, bike.BaseViews.front()->Opacity};
}

}  // namespace Orvane::Race

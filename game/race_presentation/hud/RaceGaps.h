#pragma once

#include "engine/scene/Component.h"
#include "game/bike/vehicle/RacingVehicle.h"
#include "game/race_presentation/hud/RaceTrail.h"

namespace Orvane::Race {

/// Knows the seconds between any two riders: since the one in front was where the other is now.
class RaceGaps final : public Engine::Component {
public:
    /// Of the current party, from its start on.
    void Load();
    void OnFrame() override;

    /// Whoever lies a place in front; nobody for the leader.
    Vehicle::RacingVehicle* Ahead(const Vehicle::RacingVehicle& vehicle) const;
    Vehicle::RacingVehicle* Leader() const { return At(1); }
    /// Seconds of the real circuit, as lap times have them; none before the start line and after
    /// the finish.
    std::optional<float> Between(const Vehicle::RacingVehicle& ahead,
                                 const Vehicle::RacingVehicle& behind) const;

private:
    struct Rider {
        Engine::Ref<Vehicle::RacingVehicle> Vehicle;
        RaceTrail Trail;
    };
    Vehicle::RacingVehicle* At(int position) const;
    const RaceTrail* TrailOf(const Vehicle::RacingVehicle& vehicle) const;

    std::vector<Rider> _riders;
    float _now = 0;  // s, as the newest marks have it

    BOOST_DESCRIBE_CLASS(RaceGaps, (Component), (), (), ())
};

}  // namespace Orvane::Race

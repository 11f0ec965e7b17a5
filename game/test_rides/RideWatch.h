#pragma once

#include <array>
#include <vector>

#include "engine/scene/Component.h"
#include "game/bike/vehicle/BikeControllerComponent.h"
#include "game/race/parties/SerieParty.h"
#include "game/test_rides/RideReport.h"

namespace Orvane::Race {

/// Looks on while bikes race, and counts.
class RideWatch : public Engine::Component {
public:
    /// After all bikes, which have then made their step.
    static constexpr int Order = 1000;

    /// From their start on.
    void Begin(const std::vector<Engine::Ref<Vehicle::BikeControllerComponent>>& bikes);
    /// The riders in the order of their positions.
    RideReport Report(const Parties::SerieParty& party) const;
    double Seconds() const { return _seconds; }
    /// Everybody has finished or fallen out.
    bool IsOver() const;

    void OnPhysics() override;

private:
    struct Watched {
        Engine::Ref<Vehicle::BikeControllerComponent> Bike;
        RideLine Line;
        float GridDistance = 0;  // m along the line
        double LapStart = 0;     // s
        double OffTrackTime = 0;
        double TimeAtLimit = 0;
        double BendTime = 0;
        double BendWay = 0;  // m
        double RaceTime = 0;
        double BesideTime = 0;               // that somebody rode beside him in the first lap
        double InsideTime = 0;               // that two bikes were in one place
        std::array<double, 4> TimeAtPace{};  // in eco, fast, push and attack
        float SidewaysG = 0;
    };
    /// Two riders: who counts as ahead, and since when it is the other one.
    struct Pair {
        bool IsFirstAhead = true;
        int StepsSwapped = 0;
    };

    std::vector<RideLine> Lines(const Parties::Party& party) const;
    void Look(Watched& watched);
    void CountOvertakes();
    void FindNeighbours();
    void NotePlaces();
    void FindSunk();
    void OnLapCompleted(Watched& watched);
    float GapAhead(const Vehicle::RacingVehicle& rider) const;

    std::vector<Watched> _watched;
    std::vector<Pair> _pairs;
    double _seconds = 0;
    int _steps = 0;

    BOOST_DESCRIBE_CLASS(RideWatch, (Component), (), (), ())
};

}  // namespace Orvane::Race

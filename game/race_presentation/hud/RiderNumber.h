#pragma once

#include "engine/ui/Label.h"
#include "engine/ui/Shape.h"
#include "game/bike/vehicle/RacingVehicle.h"
#include "game/records/teams/Pilot.h"

namespace Orvane::Race::UI {

/// Black or white, whichever can be read on it.
Engine::Color GetReadableTextColor(Engine::Color background);
/// Of the bike he rides, by which one finds him on the track.
Engine::Color BikeColorOf(const Pilot& pilot);
/// In the race; a dash for who is out.
std::string PlaceOf(const Vehicle::RacingVehicle& vehicle);

/// A rider's number on his bike's colour. Its object has a shape and a label.
class RiderNumber : public Engine::Component {
public:
    void Show(const Pilot& pilot);

private:
    BOOST_DESCRIBE_CLASS(RiderNumber, (Component), (), (), ())
};

}  // namespace Orvane::Race::UI

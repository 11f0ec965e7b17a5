#pragma once

#include "engine/ui/Label.h"
#include "engine/ui/Shape.h"
#include "game/race/vehicle/RacingVehicle.h"
#include "game/records/cards/PilotData.h"

namespace Orvane::Race::UI {

/// Black or white, whichever can be read on it.
Engine::Color GetReadableTextColor(Engine::Color background);
/// Of the team on his card, whomever he rides for.
Engine::Color TeamColorOf(const PilotData& pilot);
/// In the race; a dash for who is out.
std::string PlaceOf(const Vehicle::RacingVehicle& vehicle);

/// A rider's number on his team's colour. Its object has a shape and a label.
class RiderNumber : public Engine::Component {
public:
    void Show(const PilotData& pilot);

private:
    BOOST_DESCRIBE_CLASS(RiderNumber, (Component), (), (), ())
};

}  // namespace Orvane::Race::UI

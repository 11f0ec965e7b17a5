/*
 * Fills the row of one duel rider. Place and points come from the result, name and number from the
 * pilot, and retirement and best lap from his bike.
 */
#include "game/race_presentation/results/DuelRiderDisplayer.h"

#include <fmt/format.h>

#include "engine/scene/Register.h"
#include "game/bike/vehicle/BikeControllerComponent.h"
#include "game/core/time/TimeExtensions.h"

namespace Orvane::Race::DuelResults {

REGISTER_COMPONENT(DuelRiderDisplayer);

void DuelRiderDisplayer::Show(const PilotRaceResult& result, float bestLap) {
    const Pilot& pilot = *result.Pilot;
    const Vehicle::BikeControllerComponent* const bike = pilot.BikeController();
    // A pilot without a bike counts as out, and a dash takes the place of his position.
    const bool isOut = !bike || bike->RacingVehicle().IsDNF();
    _position->Text = isOut ? "–" : std::to_string(result.Position);
    _number->Show(pilot);
    _name->Text = pilot.Data->ShortName;
    _points->Text = fmt::format("+{}", result.Score);
    const float lapTime = bike ? bike->RacingVehicle().BestLapTime() : 0;
    _lapTime->Text = lapTime > 0 ? TimeExtensions::ToRaceTimeString(lapTime) : "–";
    // The comparison is exact, so `bestLap` must be the very value that a bike reports, not a
    // rounded one.
    if (lapTime > 0 && lapTime == bestLap) _lapTime->Color = _bestLapColor;
}

}  // namespace Orvane::Race::DuelResults

/*
 * Writes one row of the best laps: the lap's number with a time or gap, or a dash for a rider
 * without a lap. The texts are set at once; the returned task is that of the rider's picture and
 * name.
 */
#include "game/race_presentation/results/DuelResultsPilotBestLapTimeDisplayer.h"

#include <fmt/format.h>

#include "engine/assets/Localisation.h"
#include "engine/scene/Register.h"
#include "game/bike/vehicle/BikeControllerComponent.h"
#include "game/core/time/TimeExtensions.h"
#include "game/race_presentation/Keys.h"

namespace Orvane::Race::DuelResults {

REGISTER_COMPONENT(DuelResultsPilotBestLapTimeDisplayer);

Engine::Task<> DuelResultsPilotBestLapTimeDisplayer::Load(Engine::Share<Pilot> pilot, int lapIndex,
                                                          std::optional<float> bestLapTime,
                                                          std::optional<float> referenceTime) {
    if (bestLapTime) {
        // Lap index 0 is shown as 1. The index is read only here, so its value doesn't matter
        // without a time.
        _lapIndexText->SetText(
            fmt::format("{0} {1}", Engine::Localisation::TextOf(Keys::LOCA_LAP), lapIndex + 1));
        // Against a reference of 61.0, a lap of 62.5 is shown as a gap of 1.5; without a reference
        // it is shown as a race time.
        _timeText->SetText(
            referenceTime
                ? TimeExtensions::ToGapString(*bestLapTime - *referenceTime)
                : TimeExtensions::ToRaceTimeString(Engine::TimeSpan::FromSeconds(*bestLapTime)));
    } else {
        // A race that ends early leaves riders who are still in it without a lap.
        const Vehicle::BikeControllerComponent* const bike = pilot->BikeController();
        // A rider without a bike counts as out, too. One who is still in the race gets an empty
        // lap text.
        const bool isOut = !bike || bike->RacingVehicle().IsDNF();
        _lapIndexText->SetText(isOut ? "DNF" : "");
        _timeText->SetText("–");
    }
    // The rider is moved away last, since the branch above still needs him.
    return _pilotDisplayer->LoadWithShortName(std::move(pilot));
}

}  // namespace Orvane::Race::DuelResults

/*
 * Sets a rider's place and points at once, then waits for his picture.
 */
#include "game/race_presentation/results/PilotRaceResultDisplayer.h"

#include <fmt/format.h>

#include "engine/scene/Register.h"
#include "game/bike/vehicle/BikeControllerComponent.h"
#include "game/records/teams/Pilot.h"

namespace Orvane::Race {

REGISTER_COMPONENT(PilotRaceResultDisplayer);

Engine::Task<> PilotRaceResultDisplayer::Load(PilotRaceResult result) {
    const Vehicle::BikeControllerComponent* const bike = result.Pilot->BikeController();
    // A place of 0 or less is no place, and gets the same dash as a rider who is out.
    const bool isOut = !bike || bike->RacingVehicle().IsDNF() || result.Position <= 0;
    _placeText->SetText(isOut ? "–" : std::to_string(result.Position));
    _scoreText->SetText(fmt::format("+{0}", result.Score));
    const auto run = _loading.Begin();
    const Engine::Share<Engine::Picture> picture =
        co_await result.Pilot->Data->GetDefaultSpriteAsync();
    // A later Load outdates this run, so a slow picture can't replace a newer one.
    if (!run.IsOutdated()) _pictureImage->SetSprite(picture);
}

}  // namespace Orvane::Race

/*
 * Sets how many water particles a bike throws up, by its speed and the wetness of the track.
 * OnCreated keeps the authored rate as the most.
 */
#include "game/race_presentation/environment/WheelSpray.h"

#include <algorithm>

#include "engine/scene/Register.h"
#include "game/race/RaceManager.h"

namespace Orvane::Race {

REGISTER_COMPONENT(WheelSpray);

void WheelSpray::OnCreated() {
    _water = GetObject().Get<Engine::ParticleSystem>();
    _bike = GetObject().GetAbove<Vehicle::BikeControllerComponent>();
    _mostRate = std::exchange(_water->Rate, 0);
}

void WheelSpray::OnFrame() {
    if (!_bike) return;
    const RaceManager* const race = RaceManager::Instance();
    const float wetness =
        race && race->WeatherController() ? race->WeatherController()->TrackWetness01() : 1;
    const float speed = _bike->InCrash() ? 0 : _bike->RB().Velocity().Length();
    // Half wet at 22.5 of 45 m/s gives a quarter of the authored rate.
    _water->Rate = _mostRate * wetness * std::clamp(speed / _mostSpeed, 0.0f, 1.0f);
}

}  // namespace Orvane::Race

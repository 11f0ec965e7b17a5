/*
 * Shows the lap, the laps in all, and the weather with the track's temperature. Laps arrive by
 * signal from the player's riders, weather by event, while the temperature is read each frame.
 * Show draws from _lap and _lapCount alone, so both are set before it is called.
 */
#include "game/race_presentation/hud/RaceHUDHeader.h"

#include "engine/input/Haptics.h"
#include "engine/scene/Register.h"
#include "game/bike/vehicle/BikeControllerComponent.h"
#include "game/core/events/EventBus.h"
#include "game/race/RaceManager.h"
#include "game/race/events/OnWeatherChangedEvent.h"
#include "game/race/events/OnWeatherDeterminedEvent.h"
#include "game/race/parties/IPartyService.h"

namespace Orvane::Race::UI {

REGISTER_COMPONENT(RaceHUDHeader);

void RaceHUDHeader::Load() {
    const Engine::Share<Parties::Party> party = Parties::CurrentParty();
    _race->SetActive(!party->IsTimedQualifying());
    _qualification->SetActive(party->IsTimedQualifying());
    _lapCount = party->GetLapCount();
    _laps->InitializeProgressBar(_lapCount);
    for (const Engine::Share<Pilot>& pilot : party->Player()->Team.Riders())
        if (pilot->BikeController())
            pilot->BikeController()->RacingVehicle().OnLapCompleted.Add(
                *this, &RaceHUDHeader::UpdateLapCount);
    // The party's weather stands until an event brings another.
    ShowWeather(party->WeatherType);
    EventBus<OnWeatherDeterminedEvent>::Register(
        *this, [this](const OnWeatherDeterminedEvent& event) { ShowWeather(event.WeatherType); });
    EventBus<OnWeatherChangedEvent>::Register(
        *this, [this](const OnWeatherChangedEvent& event) { ShowWeather(event.NewWeatherType); });
    Show();
}

void RaceHUDHeader::ShowWeather(WeatherType weather) {
    _weather->SetWeatherType(weather);
}

void RaceHUDHeader::OnFrame() {
    const RaceManager* const race = RaceManager::Instance();
    const WeatherController* const weather = race ? race->WeatherController() : nullptr;
    if (weather) _weather->SetTemperature(weather->TrackTemp());
}

void RaceHUDHeader::UpdateLapCount(Vehicle::RacingVehicle& vehicle) {
    // Whoever of the two gets there first moves the count: once one is in lap 3, the other's
    // arrival in it is ignored. A finisher is ignored too, so that the count doesn't run past the
    // last lap.
    if (vehicle.IsFinished() || vehicle.CurrentLap() <= _lap) return;
    _lap = vehicle.CurrentLap();
    Show();
    Engine::Haptics::Play(Engine::HapticPreset::Success);
}

void RaceHUDHeader::Show() {
    _currentLap->Text = std::to_string(_lap);
    _totalLaps->Text = fmt::format("/{}", _lapCount);
    _laps->UpdateValue(_lap - 1);
    // Counted from zero, the lap ridden last: in lap 3 two are done and the newest is segment 1.
    // In lap 1 the two values are 0 and -1, as none is done.
    _laps->ValidateSegment(_lap - 2);
    _othersLap->SetActive(_lap < _lapCount);
    _lastLap->SetActive(_lap >= _lapCount);
}

}  // namespace Orvane::Race::UI

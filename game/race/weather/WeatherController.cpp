/*
 * Moves the weather along with the leader's progress and turns it into two multipliers, one for
 * tyre wear and one for crashes. The constructor takes wetness and temperature from the first
 * weather, and Start hands the bikes providers bound to this controller. Each UpdateWeather while
 * running then picks the weather and carries both values on from where they stood, so a change of
 * weather bends them gradually instead of making them jump.
 */
#include "game/race/weather/WeatherController.h"

#include <algorithm>

#include "engine/base/Error.h"
#include "engine/base/Reflection.h"
#include "engine/base/Time.h"
#include "game/bike/model/RaceCrashVehicle.h"
#include "game/bike/model/RaceTires.h"
#include "game/bike/vehicle/BikeControllerComponent.h"
#include "game/core/events/EventBus.h"
#include "game/race/events/OnWeatherChangedEvent.h"
#include "game/race/events/OnWeatherDeterminedEvent.h"
#include "game/race/weather/WeatherUtils.h"
#include "game/tables/economy/BalancingData.h"

namespace Orvane::Race {

using Zelvic::FloatProvider;

namespace {

constexpr float SecondsPerMinute = 60;

}  // namespace

// The order of the members matters: CurrentData reads _track and CurrentWeatherType, so both must
// be set before _trackTemp. An empty list throws in at(0), and a first weather that the circuit
// lacks throws in CurrentData.
WeatherController::WeatherController(std::vector<WeatherType> weathers,
                                     Engine::Share<Parties::Party> party)
    : Weathers(std::move(weathers)),
      CurrentWeatherType(Weathers.at(0)),
      _party(std::move(party)),
      _track(_party->GetTrack()),
      _trackWetness01(WeatherUtils::GetTrackStartWetness(CurrentWeatherType)),
      _trackTemp(static_cast<float>(CurrentData().StartTemp)) {
    EventBus<OnWeatherDeterminedEvent>::Raise({.WeatherType = CurrentWeatherType});
}

void WeatherController::Start() {
    _isRunning = true;
    // Stop leaves _isFelt set, so a Start after it resumes the updates without adding the
    // multipliers to the bikes a second time.
    if (std::exchange(_isFelt, true)) return;
    for (const std::shared_ptr<Parties::Participant>& participant : _party->Participants()) {
        for (const auto& pilot : participant->Team.Riders()) {
            Vehicle::BikeControllerComponent* const bike = pilot->BikeController();
            if (!bike) continue;
            bike->RaceTires().AddTireDegradationMultiplier(
                FloatProvider::Of<&WeatherController::GetTireDegradationMultiplier>(*this));
            bike->RaceCrashVehicle().CrashChanceMultipliers.Add(
                FloatProvider::Of<&WeatherController::GetCrashChanceMultiplier>(*this));
        }
    }
}

void WeatherController::UpdateWeather(float normalizedTrackProgress) {
    if (!_isRunning) return;
    const int last = static_cast<int>(Weathers.size()) - 1;
    // Splits the race into equal shares. With three weathers, progress 0.5 gives 1.5 and so index
    // 1, while progress 1 gives 3, which the clamp brings back to 2.
    const int index = static_cast<int>(static_cast<float>(last + 1) * normalizedTrackProgress);
    const WeatherType weather = Weathers[static_cast<std::size_t>(std::clamp(index, 0, last))];
    // The new weather is stored before the event goes out, so listeners already find it in
    // CurrentWeatherType.
    if (std::exchange(CurrentWeatherType, weather) != weather)
        EventBus<OnWeatherChangedEvent>::Raise({.NewWeatherType = weather});

    const float passed = Engine::Time::FrameTime();
    // The rate is already per second, whatever its name says. A negative one wets the track.
    _trackWetness01 = std::clamp(
        _trackWetness01 - passed * WeatherUtils::WetnessDecayRatePerMinute(weather), 0.0f, 1.0f);
    // TempVariation counts degrees a minute: 3 warms the track by 0.05 in a second.
    const float warming = passed * CurrentData().TempVariation / SecondsPerMinute;
    _trackTemp = std::max(std::min(_trackTemp + warming, _track->MaxTemp), _track->MinTemp);
}

// Looks onward from the current weather, wrapping at the end, and passes over kinds that the
// circuit has no data for, as CurrentData would throw on them. The search ends at the current kind
// at the latest if that has data. With a single entry left, the next running update picks it at
// any progress.
void WeatherController::Turn() {
    const auto kinds = static_cast<int>(Engine::EnumEntries<WeatherType>().size());
    auto next = CurrentWeatherType;
    do {
        // Needs the enum's values to run from 0 without gaps.
        next = static_cast<WeatherType>((static_cast<int>(next) + 1) % kinds);
    } while (!_track->WeatherDatas.Find(next));
    Weathers = {next};
}

float WeatherController::TrackTemp01() const {
    // A circuit with a single temperature would divide by zero below.
    if (_track->MaxTemp == _track->MinTemp) return 0;
    return std::clamp((_trackTemp - _track->MinTemp) / (_track->MaxTemp - _track->MinTemp), 0.0f,
                      1.0f);
}

float WeatherController::GetTireDegradationMultiplier() const {
    return std::lerp(_track->MinTempTireDegradationMult, _track->MaxTempTireDegradationMult,
                     TrackTemp01());
}

float WeatherController::GetCrashChanceMultiplier() const {
    const BalancingData& balancing = BalancingData::Get();
    return std::lerp(balancing.dryTrackCrashChanceMultiplier,
                     balancing.wetTrackCrashChanceMultiplier, _trackWetness01);
}

// Throws instead of falling back on neutral values, so each weather that comes up needs an entry
// on the circuit.
const WeatherData& WeatherController::CurrentData() const {
    if (const WeatherData* data = _track->WeatherDatas.Find(CurrentWeatherType)) return *data;
    throw Engine::Error(fmt::format("the circuit {} has no weather {}", _track->NameKey,
                                    Engine::EnumName(CurrentWeatherType)));
}

}  // namespace Orvane::Race

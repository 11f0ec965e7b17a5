/*
 * Turns the figures of a rider's card into his behaviour in a race. SetStat passes each figure on
 * to the place that uses it: a multiplier kept here, the rider's steering, or a total in the
 * session that all riders share. Once that total is complete, SetRaceStartPaceMode compares the
 * rider with the average and picks his start. BeginStart then sets that pace, and EndStart gives
 * it up when the timer stops.
 */
#include "game/bike/model/PilotRaceProperties.h"

#include <algorithm>

#include "game/bike/ai/AIFollowSpline.h"
#include "game/bike/model/RacePaceVehicle.h"
#include "game/bike/model/StatsConfig.h"
#include "game/bike/vehicle/BikeControllerComponent.h"
#include "game/bike/vehicle/RaceSession.h"
#include "game/core/constants/UIColors.h"
#include "game/tables/economy/BalancingData.h"

namespace Orvane::Race {

using StatsSystem::StatsType;
using Zelvic::FloatProvider;

namespace {

constexpr float RaceStartDuration = 4;  // s
// Points that differences in starting are measured against. Among newcomers, who have a third of
// them, one or two points would otherwise decide the first lap.
constexpr float LeastReference = 36;

}  // namespace

std::string_view PilotRaceProperties::GetTextKeyForRaceStart(RaceStartType type) {
    // Indexed by the value of the enum, as are the colours below, so both arrays must keep the
    // order Poor, Good, Perfect.
    constexpr std::string_view Keys[] = {"Start.Poor", "Start.Good", "Start.Perfect"};
    return Keys[static_cast<std::size_t>(type)];
}

Engine::Color PilotRaceProperties::GetColorForRaceStart(RaceStartType type) {
    constexpr Engine::Color Colors[] = {UIColors::PoorStartColor, UIColors::GoodStartColor,
                                        UIColors::PerfectStartColor};
    return Colors[static_cast<std::size_t>(type)];
}

PilotRaceProperties::PilotRaceProperties(Vehicle::BikeControllerComponent& bike) : _bike(bike) {
    // The providers are bound to this object, and both parts of the bike they are added to must
    // exist before it is constructed.
    _bike.RacePaceVehicle().Strategy.StaminaMultipliers.Add(
        FloatProvider::Of<&PilotRaceProperties::StaminaMultiplier>(*this));
    _bike.FollowSpline().OvertakeLimitOffsets.Add(
        FloatProvider::Of<&PilotRaceProperties::OvertakeSpeedLimitOffset>(*this));
}

PilotRaceProperties::~PilotRaceProperties() = default;

void PilotRaceProperties::SetStat(StatsType type, float value, std::uint32_t inventoryValue) {
    // Read before Set overwrites it. The session's total takes only the difference: if 30 is
    // followed by 50, it grows by 20 and the rider is not counted twice.
    const std::uint32_t* const earlier = _stats.Find(type);
    const std::uint32_t before = earlier ? *earlier : 0;
    _stats.Set(type, inventoryValue);

    const BalancingData& balancing = BalancingData::Get();
    // Where the card's figure lies in the pilots' range. A share of 0 gives the base sensitivity
    // below, 1 the largest, and 0.25 a quarter of the way between them.
    const float share = StatsConfigs::Get().Pilots.ShareOfRange(inventoryValue);
    // A new figure doesn't compile until it says here what it does.
#pragma clang diagnostic push
#pragma clang diagnostic error "-Wswitch"
    switch (type) {
        case StatsType::QUALIFICATION:
            _qualifyingMultiplier = value;
            break;
        case StatsType::STAMINA:
            _staminaMultiplier = value;
            break;
        case StatsType::RACE_START:
            _bike.RacingVehicle().Session().TotalRaceStartStat += inventoryValue - before;
            break;
        case StatsType::OVERTAKING:
            _bike.FollowSpline().AccelSensitivity =
                std::lerp(balancing.baseAccelSensitivity, balancing.maxAccelSensitivity, share);
            break;
        case StatsType::DEFENDING:
            _bike.FollowSpline().BrakeSensitivity =
                std::lerp(balancing.baseBreakSensitivity, balancing.maxBreakSensitivity, share);
            break;
        // His bike's.
        case StatsType::SPEED:
        case StatsType::CORNERING:
        case StatsType::STABILITY:
        case StatsType::TIRE_DEGRADATION:
        case StatsType::BRAKING:
            break;
    }
#pragma clang diagnostic pop
}

void PilotRaceProperties::DisablePilotStats(bool disable) {
    // The multiplier getters look at this flag on each call and give 1 while it is set. The stored
    // values stay untouched, so clearing it brings them back.
    _isDisabled = disable;
}

void PilotRaceProperties::SetRaceStartPaceMode(int pilotCount) {
    const std::uint32_t total = _bike.RacingVehicle().Session().TotalRaceStartStat;
    // Leaves the start as it was, which is Good with the pace Fast unless an earlier call chose
    // another. It also keeps the division below from a count of zero.
    if (total == 0 || pilotCount <= 0) return;
    const float average = static_cast<float>(total) / static_cast<float>(pilotCount);
    const std::uint32_t* const own = _stats.Find(StatsType::RACE_START);
    // With an average of 100, a rider with 130 gets 0.3 and one without the stat gets -1. With an
    // average of 12, a rider with 14 gets 2 / 36, about 0.06, where dividing by the average would
    // give 0.17.
    const float relative = std::clamp(
        (static_cast<float>(own ? *own : 0) - average) / std::max(average, LeastReference), -1.0f,
        1.0f);

    const BalancingData& balancing = BalancingData::Get();
    // Each threshold belongs to the better start: a rider exactly at poorStartThreshold still
    // starts well.
    if (relative < balancing.poorStartThreshold) {
        _startType = RaceStartType::Poor;
        _raceStartPaceMode = PaceMode::PoorStart;
    } else if (relative < balancing.excellentStartThreshold) {
        _startType = RaceStartType::Good;
        _raceStartPaceMode = PaceMode::NormalStart;
    } else {
        _startType = RaceStartType::Perfect;
        _raceStartPaceMode = PaceMode::PerfectStart;
    }
}

void PilotRaceProperties::BeginStart() {
    // Not forced, so it has no effect while a yellow flag is out.
    _bike.RacePaceVehicle().Strategy.SetMode(_raceStartPaceMode);
    _startTimer = Engine::MakeShare<Timer::CountdownTimer>(*this, RaceStartDuration);
    _startTimer->OnTimerStop.Add(*this, &PilotRaceProperties::EndStart);
    _startTimer->Start();
}

// A pace that was chosen meanwhile stays.
void PilotRaceProperties::EndStart() {
    // Whatever stamina the start has cost him is given back before the race proper.
    _bike.RacePaceVehicle().RefillStamina();
    _bike.RacePaceVehicle().Strategy.Leave(_raceStartPaceMode);
    _startTimer = nullptr;
}

}  // namespace Orvane::Race

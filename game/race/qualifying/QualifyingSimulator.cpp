/*
 * Works out a lap time for each rider with a bike and writes it, with a verdict on the lap, into
 * the result that his vehicle holds. A time starts from the circuit's reference time and adds a
 * penalty for what bike and skill lack, plus the luck drawn. The stats of riders outside the
 * player's team first pass through limiters that compare them with the player's own riders.
 * Ranking the times is left to others.
 */
#include "game/race/qualifying/QualifyingSimulator.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/base/Error.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "game/bike/vehicle/BikeControllerComponent.h"

namespace Orvane::Race {

using Parties::ParticipantType;
using StatsSystem::StatsType;

namespace {

// A lap's luck, in s.
constexpr float MostLuck = -0.05f;
constexpr float LeastLuck = 0.15f;

/// What is worth a word. Errors are told of more rarely, because they hurt.
LapQuality QualityOf(float luck) {
    // The range is 0.2 s, so a lap is Great below about 0 s of luck and Faulty above about 0.117
    // s.
    constexpr float Range = LeastLuck - MostLuck;
    if (luck < MostLuck + Range / 4) return LapQuality::Great;
    return luck > LeastLuck - Range / 6 ? LapQuality::Faulty : LapQuality::Usual;
}

std::uint32_t StatOf(const Pilot& pilot, StatsType type) {
    // A negative stat would wrap round to a huge unsigned number, hence the floor of 0.
    return static_cast<std::uint32_t>(std::max(0, pilot.StatsManager.GetStatValue(type)));
}

std::uint32_t QualificationOf(const Pilot& pilot) {
    return StatOf(pilot, StatsType::QUALIFICATION);
}

/// Of the circuit's factors; 1 without any.
float MeanFactor(const StatsSystem::StatWeights& factors) {
    // Without this an empty table would divide 0 by 0.
    if (factors.IsEmpty()) return 1;
    float sum = 0;
    for (const auto& [type, factor] : factors)
        sum += factor;
    return sum / static_cast<float>(factors.Size());
}

}  // namespace

// The argument has been moved from by the time the other members are set, so they read _party,
// which must stay declared before them. The configuration is kept by reference and has to outlive
// the simulator.
QualifyingSimulator::QualifyingSimulator(Engine::Share<Parties::Party> party,
                                         const QualifyingSimulatorConfig& config)
    : _party(std::move(party)),
      _config(config),
      _track(_party->GetTrack()),
      _playerPilots(_party->Player()->Team, &QualificationOf),
      _level(CompetitionLevel::Of(*_party)) {}

void QualifyingSimulator::ComputeAll() const {
    for (const std::shared_ptr<Parties::Participant>& participant : _party->Participants())
        for (const auto& pilot : participant->Team.Riders()) {
            // The result hangs on the bike's vehicle, so a rider without a bike has nowhere to
            // keep one.
            if (!pilot->BikeController()) continue;
            // One draw serves both the time and the verdict, so the two agree.
            const float luck = Engine::Random::Shared().Float(MostLuck, LeastLuck);
            QualifyingPilotResult& result =
                *pilot->BikeController()->RacingVehicle().QualifyingPilotResult();
            result.TotalTime = ComputeQualifyingTime(*participant, *pilot, luck);
            result.Quality = QualityOf(luck);
        }
}

float QualifyingSimulator::ComputeQualifyingTime(const Parties::Participant& participant,
                                                 const Pilot& pilot, float luck) const {
    const float performance = BikePerformance(pilot, participant.Type == ParticipantType::PLAYER);
    const float skill = Skill(participant, pilot);
    Engine::Log::Info(fmt::format("[QualifyingSimulator] bikePerformance: {}", performance));
    Engine::Log::Info(
        fmt::format("[QualifyingSimulator] bikePerformance after Qualif Stat Multiplier({}): {}.",
                    skill, performance * skill));

    // The yardstick is the mean of skill and average circuit factor, scaled to the top of the stat
    // range. With skill 1.2, factor 1 and a top of 100 it is 110.
    const float best =
        (skill + MeanFactor(_track->Stats)) * 0.5f * StatsConfigs::Get().Vehicles.StatsRangeMax;
    // A performance of 80 with skill 1.2 gives 96 / 110, or about 0.87. A yardstick of 0 gives a
    // share of 0 and so the full penalty.
    const float share = best > 0 ? performance * skill / best : 0;
    // The reference time is in ms, the rest in s. With a share of 0.87, a penalty of at most 10 s
    // and a reference of 60000, the time is about 61.3 s plus luck. A share above 1 brings it
    // below the reference.
    const float time = luck + _config.MaxMalusTime * (1 - share) +
                       static_cast<float>(_track->ReferenceTime) / 1000;
    Engine::Log::Info(
        fmt::format("[QualifyingSimulator] ComputeQualifyingTime for Pilot: {}. Result {}",
                    pilot.Data->GetDisplayName(), time));
    return time;
}

// The mean of its stats.
float QualifyingSimulator::BikePerformance(const Pilot& pilot, bool isPlayer) const {
    const StatsConfig& config = StatsConfigs::Get().Vehicles;
    // The player's bikes count in full; a null limiter leaves the others' values alone too.
    const CommonInventoryStatLimiter* const limiter = isPlayer ? nullptr : LimiterOf(config);
    float performance = 0;
    for (const StatModifier& modifier : config.StatModifiers) {
        std::uint32_t value = pilot.Bike->UnlimitedStats.ValueOr(modifier.Type, 0);
        if (limiter) value = limiter->Limit(value, StatOf(*_playerPilots.Stronger, modifier.Type));
        // Dividing each term by the count makes the sum a mean: values 60 and 80 with factors 1
        // and 1.5 give 30 + 60 = 90. A stat that the bike lacks counts as 0, a factor that the
        // circuit lacks as 1.
        performance += static_cast<float>(value) * _track->Stats.ValueOr(modifier.Type, 1) /
                       static_cast<float>(config.StatModifiers.size());
    }
    return performance;
}

float QualifyingSimulator::Skill(const Parties::Participant& participant,
                                 const Pilot& pilot) const {
    const StatsConfig& config = StatsConfigs::Get().Pilots;
    std::uint32_t value = QualificationOf(pilot);
    const CommonInventoryStatLimiter* const limiter = LimiterOf(config);
    if (limiter && participant.Type != ParticipantType::PLAYER) {
        // The rider's own team is ranked by the same stat as the player's, so that his counterpart
        // can be looked up by rank.
        const RankedPilots own(participant.Team, &QualificationOf);
        value = limiter->Limit(value, QualificationOf(_playerPilots.CounterpartOf(pilot, own)));
    }
    const auto modifier =
        std::ranges::find(config.StatModifiers, StatsType::QUALIFICATION, &StatModifier::Type);
    if (modifier == config.StatModifiers.end())
        throw Engine::Error("the table of riders' stats lacks QUALIFICATION");
    return config.GenerateRaceStat(value, *modifier);
}

// Unlike on the track, who fits none has the last one.
const CommonInventoryStatLimiter* QualifyingSimulator::LimiterOf(const StatsConfig& config) const {
    // Null comes back only when the table has no limiters at all, and both callers then use the
    // value as it is.
    if (const auto* limiter = config.LimiterFor(_level.Serie, _level.League)) return limiter;
    return config.Limiters().empty() ? nullptr : &config.Limiters().back();
}

}  // namespace Orvane::Race

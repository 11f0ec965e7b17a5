#include "game/race/stats/TransferStatsService.h"

#include <algorithm>

#include "engine/base/Reflection.h"
#include "game/core/debugger/OrvaneLogger.h"
#include "game/race/stats/RankedPilots.h"
#include "game/race/stats/StatsLimits.h"
#include "game/race/vehicle/BikeControllerComponent.h"
#include "game/records/cards/DrinkData.h"

namespace Orvane::Race {

using Debugger::OrvaneLogger;
using StatsSystem::StatsType;

namespace {

constexpr std::string_view Name = "TransferStatsService";

std::uint32_t BikeStat(const Pilot& pilot, StatsType type) {
    const std::shared_ptr<DrinkData>& drink = pilot.EquippedDrink();
    return pilot.Bike->Stats.ValueOr(type, 0) + (drink ? drink->Stats.ValueOr(type, 0) : 0);
}

std::uint32_t PilotStat(const Pilot& pilot, StatsType type) {
    return static_cast<std::uint32_t>(std::max(0, pilot.StatsManager.GetStatValue(type)));
}

/// As they count now, with drinks and with what the circuit changes.
void LogStats(const Pilot& pilot) {
    OrvaneLogger::Log(fmt::format("[STATS MANAGER] Logging stats for {} {} : {}",
                                  Engine::EnumName(DataType::PILOT), pilot.Data->ID,
                                  pilot.StatsManager.ToString()));
}

/// "[SPEED, 40], [BRAKING, 32]".
void Note(std::string& text, StatsType type, std::uint32_t value) {
    text += fmt::format("{}[{}, {}]", text.empty() ? "" : ", ", Engine::EnumName(type), value);
}

}  // namespace

TransferStatsService::TransferStatsService(Engine::Share<Parties::Party> party)
    : _party(std::move(party)), _level(CompetitionLevel::Of(*_party)) {}

void TransferStatsService::Transfer(const Parties::Participant& participant) const {
    const bool isPlayer = participant.Type == Parties::ParticipantType::PLAYER;
    const RankedPilots own(participant.Team, &RaceStrength);
    const RankedPilots players(_party->Player()->Team, &RaceStrength);

    std::string bikeStats;
    std::string pilotStats;
    char letter = 'A';
    for (const auto& pilot : participant.Team.Riders()) {
        if (isPlayer) LogStats(*pilot);
        const std::string ofBike = TransferBike(*pilot, isPlayer);
        if (bikeStats.empty()) bikeStats = ofBike;
        const Pilot* const reference = isPlayer ? nullptr : &players.CounterpartOf(*pilot, own);
        pilotStats +=
            fmt::format(" | Pilot {} Stats {}", letter++, TransferPilot(*pilot, reference));
    }
    OrvaneLogger::Log(fmt::format("[{}] Transfer for Participant {} | Bike Stats {}{}", Name,
                                  participant.Data ? participant.Data->Name : participant.ID,
                                  bikeStats, pilotStats));
}

std::string TransferStatsService::TransferBike(const Pilot& pilot, bool isPlayer) const {
    const StatsConfig& config = StatsConfigs::Get().Vehicles;
    const CommonInventoryStatLimiter* const limiter = LimiterOf(config, "VehicleStatConfig");
    const Pilot& reference = *_party->Player()->Team.PilotA;
    const std::shared_ptr<TrackData> track = _party->GetTrack();
    std::string note;
    for (const StatModifier& modifier : config.StatModifiers) {
        std::uint32_t value = BikeStat(pilot, modifier.Type);
        if (limiter && !isPlayer)
            value = limiter->Limit(value, reference.Bike->Stats.ValueOr(modifier.Type, 0));
        Note(note, modifier.Type, value);
        const float race =
            config.GenerateRaceStat(value, modifier) * track->Stats.ValueOr(modifier.Type, 1);
        pilot.BikeController()->VehicleRaceProperties().SetStat(
            modifier.Type, config.ApplyPhysicStatModifier(race, _level.League, _level.Serie));
    }
    return note;
}

std::string TransferStatsService::TransferPilot(const Pilot& pilot, const Pilot* reference) const {
    const StatsConfig& config = StatsConfigs::Get().Pilots;
    const CommonInventoryStatLimiter* const limiter = LimiterOf(config, "PilotStatConfig");
    std::string note;
    for (const StatModifier& modifier : config.StatModifiers) {
        std::uint32_t value = PilotStat(pilot, modifier.Type);
        if (limiter && reference)
            value = limiter->Limit(value, PilotStat(*reference, modifier.Type));
        Note(note, modifier.Type, value);
        const float race = config.GenerateRaceStat(value, modifier);
        pilot.BikeController()->PilotRaceProperties().SetStat(
            modifier.Type, config.ApplyPhysicStatModifier(race, _level.League, _level.Serie),
            value);
    }
    return note;
}

const CommonInventoryStatLimiter* TransferStatsService::LimiterOf(const StatsConfig& config,
                                                                  std::string_view name) const {
    const CommonInventoryStatLimiter* const limiter =
        config.LimiterFor(_level.Serie, _level.League);
    if (!limiter || !limiter->ActiveLeagueStatLimit)
        OrvaneLogger::Log(fmt::format("[{}] No Stat Limiter in {} for player league: {}", Name,
                                      name, _level.League));
    return limiter;
}

}  // namespace Orvane::Race

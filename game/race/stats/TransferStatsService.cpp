/*
 * Turns the stats on the cards into the values a bike rides with. For each rider of a participant,
 * the configured stats of bike and rider are read, converted by the stats config and written to
 * the bike's controller, which therefore has to exist by then. Series and league are read once, at
 * construction, and hold for every later transfer. Along the way the figures before conversion are
 * gathered into a single log line.
 */
#include "game/race/stats/TransferStatsService.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/base/Reflection.h"
#include "game/bike/model/PilotRaceProperties.h"
#include "game/bike/model/StatsConfig.h"
#include "game/bike/model/VehicleRaceProperties.h"
#include "game/bike/vehicle/BikeControllerComponent.h"
#include "game/core/debugger/OrvaneLogger.h"
#include "game/tables/cards/DrinkData.h"

namespace Orvane::Race {

using Debugger::OrvaneLogger;
using StatsSystem::StatsType;

namespace {

constexpr std::string_view Name = "TransferStatsService";

// A drink adds to the bike's own figure, so 40 with a drink of 5 counts as 45. A stat that either
// of them lacks counts as 0.
std::uint32_t BikeStat(const Pilot& pilot, StatsType type) {
    const std::shared_ptr<DrinkData>& drink = pilot.EquippedDrink();
    return pilot.Bike->Stats.ValueOr(type, 0) + (drink ? drink->Stats.ValueOr(type, 0) : 0);
}

std::uint32_t PilotStat(const Pilot& pilot, StatsType type) {
    // The manager's figure is signed and may fall below zero; cast without the clamp, -3 would
    // become 4294967293.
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
    // Text that is still empty marks the first entry, which gets no comma before it.
    text += fmt::format("{}[{}, {}]", text.empty() ? "" : ", ", Engine::EnumName(type), value);
}

void TellMissingLimit(const StatsConfig& config, std::string_view name,
                      const CompetitionLevel& level) {
    const auto* const limiter = config.LimiterFor(level.Serie, level.League);
    // A limiter without an active league limit is reported just like a missing one. It is only a
    // message: the transfer goes on either way.
    if (!limiter || !limiter->ActiveLeagueStatLimit)
        OrvaneLogger::Log(fmt::format("[{}] No Stat Limiter in {} for player league: {}", Name,
                                      name, level.League));
}

}  // namespace

// The level is read through the member, because the parameter has been moved from by then. This
// relies on _party being declared before _level.
TransferStatsService::TransferStatsService(Engine::Share<Parties::Party> party)
    : _party(std::move(party)), _level(CompetitionLevel::Of(*_party)) {
    TellMissingLimit(StatsConfigs::Get().Vehicles, "VehicleStatConfig", _level);
    TellMissingLimit(StatsConfigs::Get().Pilots, "PilotStatConfig", _level);
}

void TransferStatsService::Transfer(const Parties::Participant& participant) const {
    std::string bikeStats;
    std::string pilotStats;
    char letter = 'A';
    for (const auto& pilot : participant.Team.Riders()) {
        if (participant.Type == Parties::ParticipantType::PLAYER) LogStats(*pilot);
        const std::string ofBike = TransferBike(*pilot);
        // Both bikes receive their values, but the log keeps only the first note that isn't empty.
        if (bikeStats.empty()) bikeStats = ofBike;
        pilotStats += fmt::format(" | Pilot {} Stats {}", letter++, TransferPilot(*pilot));
    }
    OrvaneLogger::Log(fmt::format("[{}] Transfer for Participant {} | Bike Stats {}{}", Name,
                                  participant.ID, bikeStats, pilotStats));
}

std::string TransferStatsService::TransferBike(const Pilot& pilot) const {
    const StatsConfig& config = StatsConfigs::Get().Vehicles;
    const std::shared_ptr<TrackData> track = _party->GetTrack();
    std::string note;
    for (const StatModifier& modifier : config.StatModifiers) {
        const std::uint32_t value = BikeStat(pilot, modifier.Type);
        Note(note, modifier.Type, value);
        // The circuit scales the converted value before the physics modifier sees it: 20 on a
        // circuit with 1.5 for this stat goes on as 30. A stat the circuit doesn't list is
        // multiplied by 1.
        const float race =
            config.GenerateRaceStat(value, modifier) * track->Stats.ValueOr(modifier.Type, 1);
        pilot.BikeController()->VehicleRaceProperties().SetStat(
            modifier.Type, config.ApplyPhysicStatModifier(race, _level.League, _level.Serie));
    }
    return note;
}

std::string TransferStatsService::TransferPilot(const Pilot& pilot) const {
    const StatsConfig& config = StatsConfigs::Get().Pilots;
    std::string note;
    for (const StatModifier& modifier : config.StatModifiers) {
        const std::uint32_t value = PilotStat(pilot, modifier.Type);
        Note(note, modifier.Type, value);
        const float race = config.GenerateRaceStat(value, modifier);
        // Riders get no circuit factor at this point, and the figure before conversion is stored
        // beside the race value.
        pilot.BikeController()->PilotRaceProperties().SetStat(
            modifier.Type, config.ApplyPhysicStatModifier(race, _level.League, _level.Serie),
            value);
    }
    return note;
}

}  // namespace Orvane::Race

#pragma once

#include <memory>
#include <optional>
#include <span>
#include <string>
#include <vector>
#include "engine/base/Share.h"
#include "game/records/GrandPrixRacePassPlayerData.h"
#include "game/records/competition/GrandPrixRaceResultData.h"
#include "game/terms/GrandPrixSession.h"

namespace Orvane {

struct GrandPrixData;
class Pilot;
namespace Parties {
struct Participant;
}

/// The player's best results of one weekend.
class GrandPrixPlayerData {
public:
    GrandPrixPlayerData() = default;
    explicit GrandPrixPlayerData(const GrandPrixData& grandPrix);

    std::uint16_t ID = 0;
    std::uint32_t QualifyingAttempts = 0;
    std::optional<GrandPrixRaceResultData> QualifyingPlayerResultData;
    std::uint32_t SprintAttempts = 0;
    std::optional<GrandPrixRaceResultData> SprintPlayerResultData;
    std::uint32_t MainRaceAttempts = 0;
    std::optional<GrandPrixRaceResultData> MainRacePlayerResultData;
    /// Once it was asked for.
    std::shared_ptr<GameStateSystem::GrandPrixRacePassPlayerData> RacePass;

    const GameStateSystem::GrandPrixRacePassPlayerData& GetRacePass() const;

    /// The qualifying decides who starts where, and which teams take part.
    bool HasStartingGrid() const;
    /// The opponents' teams, best first. Only with a starting grid.
    std::vector<std::uint16_t> GetOfficialTeamIDsByQualifyingRank() const;
    /// Their riders, best first; none when these are not the teams of the qualifying.
    std::optional<std::vector<Engine::Share<Pilot>>> GetStartingGrid(
        std::span<const Parties::Participant> participants) const;

    /// Of all sessions when none is named.
    std::uint32_t GetAttempts(std::optional<GrandPrixSession> session = {}) const;
    std::string ToString() const;

private:
    BOOST_DESCRIBE_CLASS(GrandPrixPlayerData, (),
                         (ID, QualifyingAttempts, QualifyingPlayerResultData, SprintAttempts,
                          SprintPlayerResultData, MainRaceAttempts, MainRacePlayerResultData,
                          RacePass),
                         (), ())
};

}  // namespace Orvane

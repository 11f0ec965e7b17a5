#include "game/records/competition/GrandPrixPoints.h"
#include <span>

namespace Orvane::GrandPrixPoints {

namespace {

constexpr std::uint32_t QualifyingPoints[] = {8, 6, 5, 4, 3, 2, 1};
constexpr std::uint32_t SprintPoints[] = {12, 9, 7, 6, 5, 4, 3, 2, 1};
constexpr std::uint32_t MainRacePoints[] = {25, 20, 16, 13, 11, 10, 9, 8, 7, 6, 5, 4, 3, 2, 1};

std::span<const std::uint32_t> TableOf(GrandPrixSession session) {
    if (session == GrandPrixSession::QUALIFYING) return QualifyingPoints;
    if (session == GrandPrixSession::SPRINT) return SprintPoints;
    return MainRacePoints;
}

}  // namespace

std::uint32_t GetPoints(GrandPrixSession session, std::uint32_t position) {
    const std::span<const std::uint32_t> points = TableOf(session);
    return position == 0 || position > points.size() ? 0 : points[position - 1];
}

std::uint32_t GetPlayerPoints(GrandPrixSession session, std::uint32_t pilotAPosition,
                              std::uint32_t pilotBPosition) {
    return GetPoints(session, pilotAPosition) + GetPoints(session, pilotBPosition);
}

std::uint32_t GetPlayerPoints(GrandPrixSession session, const GrandPrixRaceResultData* result) {
    if (!result) return 0;
    const GrandPrixTeamResult& team = result->PlayerTeamResult;
    return GetPlayerPoints(session, team.PilotAResult.Position, team.PilotBResult.Position);
}

bool IsBetter(GrandPrixSession session, const GrandPrixRaceResultData& candidate,
              const GrandPrixRaceResultData* current) {
    if (!current) return true;
    return GetPlayerPoints(session, &candidate) > GetPlayerPoints(session, current);
}

}  // namespace Orvane::GrandPrixPoints

/*
 * Turns finishing places into points through the table of sessions and compares results by the sum
 * of both riders.
 */
#include "game/records/competition/GrandPrixPoints.h"

#include "game/records/competition/GrandPrixSessions.h"

namespace Orvane::GrandPrixPoints {

std::uint32_t GetPoints(GrandPrixSession session, std::uint32_t position) {
    // Place 3 in the sprint reads points[2], which is 7; place 10 is past the end and gives 0.
    // Place 0 is caught first, as the unsigned subtraction would wrap.
    const std::span<const std::uint32_t> points = GrandPrixSessions[session].Points;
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
    // Sprint places 1 and 10 give 12, as do 3 and 5, so neither replaces the other.
    return GetPlayerPoints(session, &candidate) > GetPlayerPoints(session, current);
}

}  // namespace Orvane::GrandPrixPoints

#pragma once

#include "game/records/competition/GrandPrixRaceResultData.h"
#include "game/terms/GrandPrixSession.h"

namespace Orvane::GrandPrixPoints {

/// 0 for a place without points, and for none.
std::uint32_t GetPoints(GrandPrixSession session, std::uint32_t position);
/// Of both riders.
std::uint32_t GetPlayerPoints(GrandPrixSession session, std::uint32_t pilotAPosition,
                              std::uint32_t pilotBPosition);
/// 0 without a result.
std::uint32_t GetPlayerPoints(GrandPrixSession session, const GrandPrixRaceResultData* result);
/// A tie is no better. Anything is better than no result.
bool IsBetter(GrandPrixSession session, const GrandPrixRaceResultData& candidate,
              const GrandPrixRaceResultData* current);

}  // namespace Orvane::GrandPrixPoints

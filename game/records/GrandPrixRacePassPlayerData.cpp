/*
 * Feeds the race pass with the growth of each session's best points, not with the full points of
 * every result. The session picks its field through a member pointer in GrandPrixSessions. The
 * pass uses the key of the weekends' record, so marking it dirty saves them together.
 */
#include "game/records/GrandPrixRacePassPlayerData.h"

#include <fmt/format.h>

#include "game/records/Keys.h"
#include "game/records/competition/GrandPrixSessions.h"
#include "game/tables/economy/RacePassDatabases.h"

namespace Orvane::GameStateSystem {

GrandPrixRacePassPlayerData::GrandPrixRacePassPlayerData(std::uint16_t grandPrixID)
    : RacePassPlayerData(Keys::GAME_STATE_GRAND_PRIX), GrandPrixID(grandPrixID) {}

std::shared_ptr<const RacePass::RacePassSeasonData> GrandPrixRacePassPlayerData::GetPassData()
    const {
    return RacePass::GrandPrixRacePassDatabase::GetInstance()->GetGrandPrixRacePass(GrandPrixID);
}

std::uint32_t GrandPrixRacePassPlayerData::GetBestPoints(GrandPrixSession session) const {
    return this->*GrandPrixSessions[session].BestPoints;
}

std::uint32_t GrandPrixRacePassPlayerData::AddSessionPoints(GrandPrixSession session,
                                                            std::uint32_t points) {
    std::uint32_t& best = this->*GrandPrixSessions[session].BestPoints;
    if (points <= best) return 0;
    // The exchange stores the new best and yields the old one: with a best of 40, 65 points grant
    // 25, and a later 50 grants nothing. The check above keeps the unsigned difference from
    // wrapping.
    const std::uint32_t earned = points - std::exchange(best, points);
    GrantPoints(earned);
    return earned;
}

std::string GrandPrixRacePassPlayerData::ToString() const {
    return fmt::format("[GRAND PRIX RACE PASS DATA] (GrandPrix: {}, Points: {}, Level: {})",
                       GrandPrixID, RacePoint, Level);
}

}  // namespace Orvane::GameStateSystem

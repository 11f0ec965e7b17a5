#include "game/records/GrandPrixRacePassPlayerData.h"

#include <fmt/format.h>

#include "game/records/Keys.h"
#include "game/tables/economy/RacePassDatabases.h"

namespace Orvane::GameStateSystem {

GrandPrixRacePassPlayerData::GrandPrixRacePassPlayerData(std::uint16_t grandPrixID)
    : RacePassPlayerData(Keys::GAME_STATE_GRAND_PRIX), GrandPrixID(grandPrixID) {}

std::shared_ptr<const RacePass::RacePassSeasonData> GrandPrixRacePassPlayerData::GetPassData()
    const {
    return RacePass::GrandPrixRacePassDatabase::GetInstance()->GetGrandPrixRacePass(GrandPrixID);
}

std::uint32_t& GrandPrixRacePassPlayerData::BestPoints(GrandPrixSession session) {
    if (session == GrandPrixSession::QUALIFYING) return QualifyingPoints;
    return session == GrandPrixSession::SPRINT ? SprintPoints : MainRacePoints;
}

std::uint32_t GrandPrixRacePassPlayerData::GetBestPoints(GrandPrixSession session) const {
    return const_cast<GrandPrixRacePassPlayerData*>(this)->BestPoints(session);
}

std::uint32_t GrandPrixRacePassPlayerData::AddSessionPoints(GrandPrixSession session,
                                                            std::uint32_t points) const {
    const std::uint32_t best = GetBestPoints(session);
    if (points <= best) return 0;
    Change(*this, [&](auto& self) {
        self.BestPoints(session) = points;
        GrantPoints(points - best);
    });
    return points - best;
}

std::string GrandPrixRacePassPlayerData::ToString() const {
    return fmt::format("[GRAND PRIX RACE PASS DATA] (GrandPrix: {}, Points: {}, Level: {})",
                       GrandPrixID, RacePoint, Level);
}

}  // namespace Orvane::GameStateSystem

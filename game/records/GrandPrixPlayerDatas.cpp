#include "game/records/GrandPrixPlayerDatas.h"

#include <algorithm>

#include "engine/base/Error.h"
#include "game/core/service/ServiceLocator.h"
#include "game/records/IGameStateService.h"
#include "game/records/Keys.h"
#include "game/records/competition/GrandPrixPoints.h"
#include "game/tables/competition/GrandPrixDatabase.h"

namespace Orvane::GameStateSystem {

GrandPrixPlayerDatas::GrandPrixPlayerDatas() : IGameStateData(Keys::GAME_STATE_GRAND_PRIX) {}

Engine::Share<GrandPrixPlayerDatas> GrandPrixPlayerDatas::CreateDefaultGrandPrixDatas() {
    const auto weekends = Engine::MakeShare<GrandPrixPlayerDatas>();
    for (const GrandPrixDatabase::Row& weekend : GrandPrixDatabase::GetInstance()->Items())
        weekends->GetOrCreateGrandPrixPlayerData(weekend->ID);
    return weekends;
}

GrandPrixPlayerData* GrandPrixPlayerDatas::GetGrandPrixPlayerDataByID(std::uint16_t id) {
    const auto found = std::ranges::find(GrandPrixPlayerDataList, id, &GrandPrixPlayerData::ID);
    return found == GrandPrixPlayerDataList.end() ? nullptr : &*found;
}

const GrandPrixPlayerData& GrandPrixPlayerDatas::GetOrCreateGrandPrixPlayerData(
    std::uint16_t id) const {
    if (const GrandPrixPlayerData* weekend = GetGrandPrixPlayerDataByID(id)) return *weekend;
    auto& weekends = const_cast<GrandPrixPlayerDatas*>(this)->GrandPrixPlayerDataList;
    GrandPrixPlayerData& weekend = weekends.emplace_back();
    weekend.ID = id;
    return weekend;
}

std::uint32_t GrandPrixPlayerDatas::AddGrandPrixPlayerResultData(
    std::uint16_t grandPrixID, GrandPrixSession session,
    const GrandPrixRaceResultData& resultData) const {
    GetOrCreateGrandPrixPlayerData(grandPrixID);
    return Change(*this, [&](auto& self) {
        GrandPrixPlayerData& weekend = *self.GetGrandPrixPlayerDataByID(grandPrixID);
        const auto keep = [&](std::optional<GrandPrixRaceResultData>& best,
                              std::uint32_t& attempts) {
            if (GrandPrixPoints::IsBetter(session, resultData, best ? &*best : nullptr))
                best = resultData;
            ++attempts;
        };
        switch (session) {
            case GrandPrixSession::QUALIFYING:
                keep(weekend.QualifyingPlayerResultData, weekend.QualifyingAttempts);
                break;
            case GrandPrixSession::SPRINT:
                keep(weekend.SprintPlayerResultData, weekend.SprintAttempts);
                break;
            case GrandPrixSession::MAIN_RACE:
                keep(weekend.MainRacePlayerResultData, weekend.MainRaceAttempts);
                break;
        }
        return weekend.GetRacePass().AddSessionPoints(
            session, GrandPrixPoints::GetPlayerPoints(session, &resultData));
    });
}

void GrandPrixPlayerDatas::SetDirty() const {
    if (Service::ServiceLocator::Current().Has<IGameStateService>()) IGameStateData::SetDirty();
}

}  // namespace Orvane::GameStateSystem

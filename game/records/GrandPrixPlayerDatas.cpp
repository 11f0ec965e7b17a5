/*
 * Keeps an entry for each weekend asked for and turns session results into race pass points. A
 * result first goes to the weekend's entry, where it counts as an attempt and may replace the best
 * one; then its points are compared with the session's best in the pass. GrandPrixSessions gives
 * the member pointers for all of this, so one path serves every session.
 */
#include "game/records/GrandPrixPlayerDatas.h"

#include <algorithm>

#include "game/core/service/ServiceLocator.h"
#include "game/records/Edit.h"
#include "game/records/IGameStateService.h"
#include "game/records/Keys.h"
#include "game/records/competition/GrandPrixPoints.h"
#include "game/records/competition/GrandPrixSessions.h"
#include "game/tables/competition/GrandPrixDatabase.h"

namespace Orvane::GameStateSystem {

GrandPrixPlayerDatas::GrandPrixPlayerDatas() : IGameStateData(Keys::GAME_STATE_GRAND_PRIX) {}

Engine::Share<GrandPrixPlayerDatas> GrandPrixPlayerDatas::CreateDefaultGrandPrixDatas() {
    const auto weekends = Engine::MakeShare<GrandPrixPlayerDatas>();
    for (const GrandPrixDatabase::Row& weekend : GrandPrixDatabase::GetInstance()->Items())
        weekends->GetOrCreateGrandPrixPlayerData(weekend->ID);
    return weekends;
}

const GrandPrixPlayerData& GrandPrixPlayerDatas::GetOrCreateGrandPrixPlayerData(
    std::uint16_t id) const {
    if (const GrandPrixPlayerData* weekend = GetGrandPrixPlayerDataByID(id)) return *weekend;
    // Adding may move the whole list, so references to other weekends taken before this call no
    // longer hold.
    GrandPrixPlayerData& weekend = WithoutSaving(*this).GrandPrixPlayerDataList.emplace_back();
    weekend.ID = id;
    return weekend;
}

std::uint32_t GrandPrixPlayerDatas::AddGrandPrixPlayerResultData(
    std::uint16_t grandPrixID, GrandPrixSession session,
    const GrandPrixRaceResultData& resultData) {
    // Makes sure that the lookup below finds an entry. The writable pointer is fetched only
    // afterwards, because adding may move the list.
    GetOrCreateGrandPrixPlayerData(grandPrixID);
    GrandPrixPlayerData& weekend = *GetGrandPrixPlayerDataByID(grandPrixID);
    const GrandPrixSessionRow& row = GrandPrixSessions[session];
    std::optional<GrandPrixRaceResultData>& best = weekend.*row.Result;
    // Without an earlier result a null goes into the comparison. The attempt below counts even
    // when the result is no better.
    if (GrandPrixPoints::IsBetter(session, resultData, best ? &*best : nullptr)) best = resultData;
    ++(weekend.*row.Attempts);

    const std::uint32_t points = GrandPrixPoints::GetPlayerPoints(session, &resultData);
    const GrandPrixRacePassPlayerData& pass = weekend.GetRacePass();
    // Asked before the edit opens, since an edit saves and tells its listeners even when no points
    // are added.
    if (points <= pass.*row.BestPoints) return 0;
    return Edit(pass)->AddSessionPoints(session, points);
}

// The base would skip only the saving and still tell the listeners; this check stops both.
void GrandPrixPlayerDatas::SetDirty() const {
    if (Service::ServiceLocator::Current().Has<IGameStateService>()) IGameStateData::SetDirty();
}

}  // namespace Orvane::GameStateSystem

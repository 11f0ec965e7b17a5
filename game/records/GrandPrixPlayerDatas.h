#pragma once

#include <vector>

#include "game/core/utils/ListExtensions.h"
#include "game/records/IGameStateData.h"
#include "game/records/competition/GrandPrixPlayerData.h"

namespace Orvane::GameStateSystem {

/// The player's Grand Prix weekends.
class GrandPrixPlayerDatas : public IGameStateData {
public:
    GrandPrixPlayerDatas();
    /// With an entry for each weekend that there is.
    static Engine::Share<GrandPrixPlayerDatas> CreateDefaultGrandPrixDatas();

    std::vector<GrandPrixPlayerData> GrandPrixPlayerDataList;

    /// None without an entry. It holds until one comes.
    GrandPrixPlayerData* GetGrandPrixPlayerDataByID(std::uint16_t id) {
        return Utils::FindBy(GrandPrixPlayerDataList, id, &GrandPrixPlayerData::ID);
    }
    const GrandPrixPlayerData* GetGrandPrixPlayerDataByID(std::uint16_t id) const {
        return Utils::FindBy(GrandPrixPlayerDataList, id, &GrandPrixPlayerData::ID);
    }
    /// One without a result is no news: it is saved with the next edit.
    const GrandPrixPlayerData& GetOrCreateGrandPrixPlayerData(std::uint16_t id) const;
    /// Keeps the better result of a session, and answers the points that it brought for the
    /// weekend's race pass.
    std::uint32_t AddGrandPrixPlayerResultData(std::uint16_t grandPrixID, GrandPrixSession session,
                                               const GrandPrixRaceResultData& resultData);

    /// Without a service to save it, nobody hears of it either.
    void SetDirty() const override;

private:
    BOOST_DESCRIBE_CLASS(GrandPrixPlayerDatas, (IGameStateData), (GrandPrixPlayerDataList), (), ())
};

}  // namespace Orvane::GameStateSystem

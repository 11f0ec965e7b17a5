#pragma once

#include "game/race/parties/Party.h"
#include "game/records/competition/GrandPrixPoints.h"
#include "game/records/competition/GrandPrixRaceResultData.h"
#include "game/tables/competition/GrandPrixData.h"
#include "game/terms/GrandPrixSession.h"

namespace Orvane::Parties {

/// A session of a Grand Prix weekend: official teams race for points, without a rival or a prize.
class GrandPrixParty : public Party {
public:
    const std::shared_ptr<GrandPrixData> GrandPrix;
    const GrandPrixSession Session;

    std::shared_ptr<TrackData> GetTrack() const override { return GrandPrix->Track; }
    bool IsPlayerLeader() const override { return true; }
    std::uint64_t GetPrice() const override { return 0; }
    void StartRace() override;
    /// By the session's own table.
    int PointsFor(int position) const override {
        return static_cast<int>(
            GrandPrixPoints::GetPoints(Session, static_cast<std::uint32_t>(std::max(position, 0))));
    }
    /// As in the player's best qualifying, if all who are here rode there. Otherwise he is last.
    std::vector<Pilot*> GetStartingOrder() override;

protected:
    GrandPrixParty(std::shared_ptr<GrandPrixData> grandPrix, GrandPrixSession session);

    void NoteResults() override;
    /// The player's better result of the session counts for his weekend, and so does the attempt.
    void Book() override;

private:
    std::vector<Pilot*> PlayerLast() const;

    GrandPrixRaceResultData _result;
};

}  // namespace Orvane::Parties

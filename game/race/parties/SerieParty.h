#pragma once

#include <optional>

#include "game/race/parties/DuelOutcome.h"
#include "game/race/parties/Party.h"
#include "game/race/qualifying/QualifyingResults.h"
#include "game/tables/competition/SerieData.h"

namespace Orvane::Parties {

/// A duel: eleven teams race on a circuit of a series, and the player's is measured against one of
/// them, the rival's.
class SerieParty : public Party {
public:
    static constexpr int MicroSectorsPerSector = 10;

    /// On the series' present circuit, unless another one is named. It keeps it when the series
    /// moves on.
    explicit SerieParty(std::shared_ptr<SerieData> serie,
                        std::shared_ptr<TrackData> track = nullptr);
    ~SerieParty() override;

    const std::shared_ptr<SerieData> Serie;
    const std::shared_ptr<Participant>& Rival() const { return _rival; }
    Engine::Share<Race::QualifyingResults> QualifyingResults;  // from StartQualifying on
    std::optional<DuelOutcome> Outcome;                        // from the moment it is booked

    void SetParticipants(std::vector<std::shared_ptr<Participant>> participants) override;
    void Wake() override;
    void StartRace() override;
    void Dispose() override;

    void StartQualifying();
    void EndQualifying();
    std::vector<Pilot*> GetStartingOrder() override;
    /// Where a rider stands who has just needed this long up to that piece of the lap.
    int GetEstimatedQualifPosition(float sectorTime, int microSectorIndex) const;
    /// The largest number before anybody has been there.
    float GetBestTimeAtMicroSector(int microSectorIndex) const;

    /// Tells the analytics of it, with its series and the player's league.
    void Report(const std::string& eventName) const;

    /// Every duel counts as lost from its beginning, so that nobody leaves one to save his
    /// trophies.
    void TakeLossInAdvance();
    /// Once; for a win, and for a race that can't be ridden.
    void GiveBackLossInAdvance();
    /// The race can't be ridden: all is as it was before the player paid.
    void CallOff();
    std::uint32_t PaidFee = 0;  // coins

    bool IsPlayerLeader() const override;
    std::uint64_t GetPrice() const override;
    std::shared_ptr<TrackData> GetTrack() const override { return _track; }
    bool IsSerieParty() const override { return true; }
    bool RidersMayFall() const override;
    bool IsPlayingOnMostAdvancedSerie() const;
    ParticipantPilot GetRivalParticipantPilot(int pilotIndex) const {
        return PilotOf(_rival, pilotIndex);
    }

private:
    /// His place now, or the one at which his race ended.
    static std::optional<int> PlaceOf(const Pilot* pilot);
    void RemovePartyModifiers();

    std::shared_ptr<TrackData> _track;
    std::optional<std::int32_t> _turnBefore;  // of the series' circuits
    std::shared_ptr<Participant> _rival;
    std::vector<std::pair<StatsSystem::StatsType, Engine::Share<StatsSystem::StatsModifier>>>
        _partyModifiers;
};

}  // namespace Orvane::Parties

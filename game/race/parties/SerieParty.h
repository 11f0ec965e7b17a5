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
    Engine::Share<Race::QualifyingResults> QualifyingResults;  // from StartQualifying on
    std::optional<DuelOutcome> Outcome;                        // from the moment it is booked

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

    /// With its series and the player's league.
    void Report(const std::string& eventName) const override;

    /// Takes the fee. The duel counts as lost from here on, so that nobody leaves it to save his
    /// trophies.
    void Begin() override;
    void CallOff() override;
    /// Once; for a win, and for a race that can't be ridden.
    void GiveBackLossInAdvance();
    std::uint32_t EntryFee = 0;      // coins; none for a duel that nobody pays for
    int TrophiesTakenInAdvance = 0;  // and given back after a win

    bool IsPlayerLeader() const override;
    std::uint64_t GetPrice() const override;
    std::shared_ptr<TrackData> GetTrack() const override { return _track; }
    const RaceKind& Kind() const override { return RaceKinds::Duel; }
    std::shared_ptr<SerieData> GetSerie() const override { return Serie; }
    bool RidersMayFall() const override;
    bool IsPlayingOnMostAdvancedSerie() const;

protected:
    void Book() override;

private:
    /// His place now, or the one at which his race ended.
    static std::optional<int> PlaceOf(const Pilot* pilot);
    void RemovePartyModifiers();

    std::shared_ptr<TrackData> _track;
    std::uint32_t _paidFee = 0;
    std::optional<std::int32_t> _turnBefore;  // of the series' circuits
    std::vector<std::pair<StatsSystem::StatsType, Engine::Share<StatsSystem::StatsModifier>>>
        _partyModifiers;
};

}  // namespace Orvane::Parties

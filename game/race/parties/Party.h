#pragma once

#include <vector>

#include "game/race/results/RaceResults.h"
#include "game/records/cards/IStatsService.h"
#include "game/records/competition/Participant.h"
#include "game/tables/circuits/TrackData.h"
#include "game/terms/WeatherType.h"

namespace Orvane::Vehicle {
class RacingVehicle;
}

namespace Orvane::Parties {

/// One rider of a party, and on whose side he is.
struct ParticipantPilot {
    Pilot* Rider = nullptr;
    ParticipantType Type = ParticipantType::OPPONENT;
};

/// A race from beginning to end: who rides against whom, where, how long and for what. One is
/// played at a time; the party service holds it.
class Party : public Engine::Counted {
public:
    // In the order of a party's life.
    virtual void Initialize();  // it is hosted
    virtual void SetParticipants(std::vector<std::shared_ptr<Participant>> participants);
    virtual void Wake();           // the circuit's factors count from here on
    virtual void StartRace();      // there are results to score into
    virtual void SaveResults() {}  // it is over, and all riders have their places
    virtual void Dispose();        // nothing of it counts any more

    const std::vector<std::shared_ptr<Participant>>& Participants() const { return _participants; }
    /// None before there are participants.
    const std::shared_ptr<Participant>& Player() const { return _player; }

    /// The riders as they lie now, the first in front. Who still races has his position from here.
    /// The list is the party's own, and the next call changes it.
    virtual const std::vector<ParticipantPilot>& GetAllParticipantsInOrder();
    /// The first one stands in front.
    virtual std::vector<Pilot*> GetStartingOrder();
    virtual bool IsPlayerLeader() const = 0;
    virtual std::uint64_t GetPrice() const = 0;  // coins for a win
    virtual std::shared_ptr<TrackData> GetTrack() const = 0;
    /// The tutorial has its own, whatever the circuit.
    virtual int GetLapCount() const;

    // What kind of race it is decides over these. None of them is a duel's.
    virtual bool IsSerieParty() const { return false; }
    virtual bool IsTimedQualifying() const { return false; }  // a gauge of risk in place of stamina
    virtual bool IsGrandPrixRace() const { return false; }    // tyres last twice as long
    virtual bool RidersMayFall() const { return false; }      // by chance, without being touched

    /// 0 is rider A, any other number rider B.
    ParticipantPilot GetPlayerParticipantPilot(int pilotIndex) const;
    /// Of all riders; 0 before any has a time.
    float GetCurrentMaxTime() const;
    /// Of all riders; the largest number before any has a lap.
    float GetCurrentBestLapTime() const;

    /// What a place is worth; nothing outside the table.
    virtual int PointsFor(int position) const;

    Engine::Share<Race::RaceResults> RaceResults;  // from StartRace on
    Orvane::WeatherType WeatherType = Orvane::WeatherType::SUNNY;
    /// How many trophies were taken in advance, and are given back after a win.
    int TrophiesTakenInAdvance = 0;

    /// Every rider who has a bike, in the participants' order.
    template <class Visit>
    void ForEachVehicle(const Visit& visit) const {
        for (const std::shared_ptr<Participant>& participant : _participants)
            for (const auto& pilot : {participant->Team.PilotA, participant->Team.PilotB})
                if (Vehicle::RacingVehicle* vehicle = VehicleOf(pilot.Get())) visit(*vehicle);
    }

protected:
    static ParticipantPilot PilotOf(const std::shared_ptr<Participant>& participant,
                                    int pilotIndex);
    static Vehicle::RacingVehicle* VehicleOf(const Pilot* pilot);
    /// Whether the first one lies in front of the second.
    virtual bool IsAhead(const Vehicle::RacingVehicle& first,
                         const Vehicle::RacingVehicle& second) const;

    Engine::Share<StatsSystem::IStatsService> _statsService;

private:
    std::vector<std::shared_ptr<Participant>> _participants;
    std::shared_ptr<Participant> _player;
    std::vector<std::int32_t> _racePointsTable;
    std::vector<ParticipantPilot> _ordered;
};

}  // namespace Orvane::Parties

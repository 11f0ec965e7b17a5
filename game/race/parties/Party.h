#pragma once

#include <optional>
#include <vector>

#include "engine/base/Task.h"
#include "game/race/parties/RaceKind.h"
#include "game/race/results/RaceResults.h"
#include "game/records/competition/Participant.h"
#include "game/records/stats/IStatsService.h"
#include "game/tables/circuits/TrackData.h"
#include "game/tables/competition/SerieData.h"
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
    /// From here on every screen shows the strength that rides.
    void SetParticipants(std::vector<std::shared_ptr<Participant>> participants);
    virtual void Wake();       // the circuit's factors count from here on
    virtual void Begin() {}    // nobody leaves it any more without a loss
    virtual void StartRace();  // there are results to score into
    /// It is over, and all riders have their places. Day and season are settled, which may wait for
    /// the network; then the race is booked, once, whether that has failed or not. Whoever shows
    /// what it has brought waits for the same booking.
    const Engine::Task<>& SaveResults();
    virtual void Dispose();  // nothing of it counts any more
    /// In place of the rest of its life, when it can't be ridden: all is as before it began.
    virtual void CallOff() {}

    const std::vector<std::shared_ptr<Participant>>& Participants() const { return _participants; }
    /// None before there are participants.
    const std::shared_ptr<Participant>& Player() const { return _player; }
    /// Only a duel has one.
    const std::shared_ptr<Participant>& Rival() const { return _rival; }

    /// The riders as they lie now, the first in front. Who still races has his position from here.
    /// The list is the party's own, and the next call changes it.
    virtual const std::vector<ParticipantPilot>& GetAllParticipantsInOrder();
    /// The first one stands in front.
    virtual std::vector<Pilot*> GetStartingOrder();
    virtual bool IsPlayerLeader() const = 0;
    virtual std::uint64_t GetPrice() const = 0;  // coins for a win
    virtual std::shared_ptr<TrackData> GetTrack() const = 0;
    virtual int GetLapCount() const;

    virtual const RaceKind& Kind() const = 0;
    bool IsTimedQualifying() const { return Kind().Rules.IsTimedQualifying; }
    virtual bool RidersMayFall() const { return false; }  // by chance, without being touched
    /// None for a Grand Prix.
    virtual std::shared_ptr<SerieData> GetSerie() const { return nullptr; }
    /// The series by which opponents are chosen and play: its own, or the furthest one that the
    /// player has reached.
    std::shared_ptr<SerieData> GetDifficulty() const;
    /// Tells the analytics of it, if they count such races.
    virtual void Report(const std::string& eventName) const {}

    ParticipantPilot GetPlayerParticipantPilot(Teams::TeamSlot slot) const;
    ParticipantPilot GetRivalParticipantPilot(Teams::TeamSlot slot) const;
    /// Of all riders; 0 before any has a time.
    float GetCurrentMaxTime() const;
    /// Of all riders; the largest number before any has a lap.
    float GetCurrentBestLapTime() const;

    /// What a place is worth; nothing outside the table.
    virtual int PointsFor(int position) const;

    Engine::Share<Race::RaceResults> RaceResults;  // from StartRace on
    /// From the end of the race on.
    bool IsScored() const { return RaceResults && !RaceResults->TeamResults().empty(); }
    Orvane::WeatherType WeatherType = Orvane::WeatherType::SUNNY;

    /// Every rider who has a bike, in the participants' order.
    template <class Visit>
    void ForEachVehicle(const Visit& visit) const {
        for (const std::shared_ptr<Participant>& participant : _participants)
            for (const auto& pilot : participant->Team.Riders())
                if (Vehicle::RacingVehicle* vehicle = VehicleOf(pilot.Get())) visit(*vehicle);
    }

protected:
    /// Takes down what only the riders on the circuit know. They may be gone when it is booked.
    virtual void NoteResults() {}
    /// Books all that the race brings the player, without a wait, so that it is saved whole or not
    /// at all.
    virtual void Book() {}

    static ParticipantPilot PilotOf(const std::shared_ptr<Participant>& participant,
                                    Teams::TeamSlot slot);
    static Vehicle::RacingVehicle* VehicleOf(const Pilot* pilot);
    /// Whether the first one lies in front of the second.
    virtual bool IsAhead(const Vehicle::RacingVehicle& first,
                         const Vehicle::RacingVehicle& second) const;

    Engine::Share<StatsSystem::IStatsService> _statsService;

private:
    Engine::Task<> SettleAndBook();

    std::vector<std::shared_ptr<Participant>> _participants;
    std::shared_ptr<Participant> _player;
    std::shared_ptr<Participant> _rival;
    std::vector<std::int32_t> _racePointsTable;
    std::vector<ParticipantPilot> _ordered;
    std::optional<Engine::Task<>> _booking;
};

}  // namespace Orvane::Parties

#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/base/Signal.h"
#include "game/bike/timers/QualifyingPilotResult.h"
#include "game/bike/timers/RaceTimerData.h"
#include "game/bike/vehicle/VehicleControlInput.h"
#include "game/core/timer/CountdownTimer.h"
#include "game/driving/controllers/CarController.h"
#include "game/driving/line/AIPath.h"
#include "game/records/teams/Pilot.h"
#include "game/terms/ParticipantType.h"

namespace Orvane::Race {
struct RaceSession;
}

namespace Orvane::Vehicle {

/// One rider's race: who he is, how far he has come, how long it took him and how it ended.
///
/// Progress is measured in metres along the line that he follows and goes on from lap to lap, so it
/// also ranks the riders.
class RacingVehicle : public Engine::Referable, public Engine::Owner {
public:
    RacingVehicle(Zelvic::CarController& controller, VehicleControlInput& vehicleControlInput);
    ~RacingVehicle();

    bool IsPlayer = false;
    Parties::ParticipantType ParticipantType = Parties::ParticipantType::OPPONENT;
    std::string PlayerName = "UNKNOWN";
    Engine::Share<Orvane::Pilot> Pilot;
    std::function<void(bool)> VisibilitySwitch;  // may be empty

    /// The race in which he rides. Before he joins one it is his alone.
    Race::RaceSession& Session() const { return *_session; }
    void Join(Engine::Share<Race::RaceSession> session);

    Zelvic::CarController& Controller() const { return _controller; }
    VehicleControlInput& ControlInput() const { return _controlInput; }

    Engine::Signal<> OnVehicleStarted;  // before the clock runs
    Engine::Signal<> OnStartedRace;
    Engine::Signal<> OnCheckpointCrossed;
    Engine::Signal<int> OnMicroSectorFinished;
    Engine::Signal<RacingVehicle&> OnLapCompleted;
    Engine::Signal<> OnFinishedRace;  // also when he is out
    Engine::Signal<RacingVehicle&> OnDNFRace;

    /// Puts his progress where the bike stands.
    void InitializeProgressDistance();
    /// In each physics step.
    void UpdateProgressDistance();
    void StartRacing();
    bool HasStarted() const { return _hasStarted; }
    void StartQualifying(int microSectorPerSector);
    /// Without it the pieces of each lap would be timed in the race, too.
    void EndQualifying() { _isQualifying = false; }

    // The line, and how far along it he is.
    Zelvic::AIPath* AIPath() const { return _path.Get(); }
    const Zelvic::RoutePoint& ProgressPoint() const { return _progressPoint; }
    float ProgressDistance() const { return _progressDistance; }  // m
    bool HasCrossedStartLine() const { return _hasCrossedStartLine; }
    /// Of the race, from the first crossing of the line on.
    float ProgressDistanceNormalized() const;
    float UnclampedProgressDistanceNormalized() const;
    bool IsPitstop() const { return _isPitLane && _path; }
    void UpdateNewPath(std::same_as<bool> auto excludesCurrent) {  // a text is no bool
        FollowClosestPath(excludesCurrent);
    }
    /// Keeps the present line when none has such a name.
    void UpdateNewPath(std::string_view pathName);

    // Checkpoints and laps.
    int NextCheckpointIndex() const { return _nextCheckpointIndex; }
    void SetNextCheckpointIndex(int index) { _nextCheckpointIndex = index; }
    void RegisterCheckpointTime();
    /// Of the whole race; checkpoints count on from lap to lap. -1 when there is none.
    float GetCheckpointTime(int index) const;
    /// He crossed the line so many seconds ago.
    void OnCompleteLap(float ago = 0);
    int CurrentLap() const { return _timer ? _timer->CurrentLap() : 0; }
    void SetCurrentLap(int lap);
    void ResetCurrentLap();
    /// Before the race, where his bike stands now. What happened in the qualifying doesn't count.
    void TakeGridPlace(int position);

    // Times in seconds of the real circuit.
    const Engine::Share<Race::RaceTimerData>& RaceTimerData() const { return _timer; }
    float CurrentLapTime() const { return _timer ? _timer->CurrentLapTime() : 0; }
    float BestLapTime() const { return _timer ? _timer->BestTimer() : 0; }
    int BestLapTimeIndex() const { return _timer ? _timer->BestTimerIndex() : -1; }
    float TotalTime() const { return _timer ? _timer->TotalTime() : 0; }
    /// Of all riders.
    float CurrentBestLapTime() const;

    // Positions, from 1.
    int CurrentPosition() const { return _currentPosition; }
    void UpdatePosition(int newPosition);
    /// Who has finished by his place, then who still rides by how far he has come, then who is out.
    bool IsAheadOf(const RacingVehicle& other) const;
    /// Who still rides and is next ahead of him; none for the first one, or in a timed qualifying.
    const RacingVehicle* NextAhead() const;
    const std::vector<int>& PositionPerLap() const { return _positionPerLap; }
    int RaceResultPosition() const { return _raceResultPosition; }

    // The end.
    bool IsFinished() const;
    void OnFinishRace();
    /// For a rider who is still on his way when the race ends, as if he had needed so many seconds.
    void ForceFinish(float totalTime);
    /// In a timed qualifying nobody finishes: he keeps his laps, and this is his place.
    void EndSession(int position);
    bool IsDNF() const { return _isDNF; }
    /// Out of the race, if there is one and he still rides in it.
    void SetDNF();
    void ResetDNF() { _isDNF = false; }

    // Qualifying is timed in small pieces of the lap.
    const Engine::Share<Race::QualifyingPilotResult>& QualifyingPilotResult() const {
        return _qualifyingResult;
    }
    void RegisterMicroSectorTime();
    float GetMicroSectorTime(int index) const;

    void SetVisible(bool isVisible);
    void SetPause(bool isPaused);
    void DebugCrashOut();
    void DebugForceLap(int lap);
    void Dispose();

private:
    void FollowClosestPath(bool excludesCurrent);
    void FollowPath(Zelvic::AIPath* path);
    void TimeMicroSector();
    int FreePosition() const;
    void HideLater();

    Zelvic::CarController& _controller;
    VehicleControlInput& _controlInput;
    Engine::Share<Race::RaceSession> _session;

    Engine::Ref<Zelvic::AIPath> _path;
    bool _hasStarted = false;
    bool _isPitLane;  // that line
    Zelvic::RoutePoint _progressPoint;
    float _progressDistance = 0;
    bool _hasCrossedStartLine = false;

    Engine::Share<Race::RaceTimerData> _timer;
    int _nextCheckpointIndex = 0;
    std::vector<float> _checkpointTimes;

    std::vector<int> _positionPerLap;
    int _currentPosition = 0;
    int _raceResultPosition = 0;  // 0 until his race has ended
    bool _isDNF = false;
    Engine::Share<Timer::CountdownTimer> _hidingTimer;

    Engine::Share<Race::QualifyingPilotResult> _qualifyingResult;
    int _microSectorPerSector = 0;
    int _currentMicroSectorIndex = 0;
    bool _isQualifying = false;
};

}  // namespace Orvane::Vehicle

/*
 * Follows one rider through a race: his distance along a line, his clock, his place and his end.
 * In each physics step UpdateProgressDistance pushes a point on the line ahead of the bike, and
 * that distance feeds both the share of the race done and the ranking in IsAheadOf. The lap number
 * comes from the clock, which StartRacing makes and registers with the shared session, so Join has
 * to come first. The last lap, a forced finish and a fall all lead to OnFinishRace, which settles
 * the place once through FreePosition.
 */
#include "game/bike/vehicle/RacingVehicle.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Log.h"
#include "engine/base/Time.h"
#include "game/bike/events/RacePIPCrashEvent.h"
#include "game/bike/vehicle/BikeControllerComponent.h"
#include "game/bike/vehicle/RaceSession.h"
#include "game/core/events/EventBus.h"
#include "game/core/service/ServiceLocator.h"

using Engine::Vector3;

namespace Orvane::Vehicle {

namespace {

constexpr float ProbeDistance = 0.5f;      // m
constexpr float WreckVisibleTime = 10.0f;  // s
constexpr float SectorShare = 0.25f;       // of a lap

// Null for a controller that is no bike, so callers have to test the result.
Zelvic::BikeController* AsBike(Zelvic::CarController& controller) {
    return dynamic_cast<Zelvic::BikeController*>(&controller);
}

bool IsPitLane(const Zelvic::AIPath* path) {
    return path && path->GetObject().Name().find("Pit") != std::string::npos;
}

float At(const std::vector<float>& times, int index) {
    return index >= 0 && index < static_cast<int>(times.size()) ? times[index] : -1;
}

}  // namespace

RacingVehicle::RacingVehicle(Zelvic::CarController& controller,
                             VehicleControlInput& vehicleControlInput)
    : _controller(controller),
      _controlInput(vehicleControlInput),
      _session(Engine::MakeShare<Race::RaceSession>()),
      _path(Zelvic::AIPath::GetPath(controller)),
      _isPitLane(IsPitLane(_path.Get())) {}

RacingVehicle::~RacingVehicle() {
    Dispose();
}

void RacingVehicle::Join(Engine::Share<Race::RaceSession> session) {
    // A clock is registered with the session held at that moment, so this belongs before
    // StartRacing.
    _session = std::move(session);
}

float RacingVehicle::CurrentBestLapTime() const {
    return _session->BestLapTime;
}

void RacingVehicle::InitializeProgressDistance() {
    if (!_path) {
        Engine::Log::Warning("AIPath is not assigned. Cannot initialize progress distance.");
        return;
    }
    const Vector3 position = _controller.Position();
    float nearest = (_path->GetRoutePosition(0).Position - position).SquaredLength();
    _progressDistance = 0;
    // Tries the whole line in steps of half a metre and keeps the nearest spot. On a tie the
    // earlier one stays.
    for (float distance = 0; distance < _path->Length();) {
        distance += ProbeDistance;
        const float squared =
            (_path->GetRoutePosition(distance).Position - position).SquaredLength();
        if (squared >= nearest) continue;
        nearest = squared;
        _progressDistance = distance;
    }
    _progressPoint = _path->GetRoutePoint(_progressDistance);
}

void RacingVehicle::UpdateProgressDistance() {
    if (!_path) return;
    const float before = UnclampedProgressDistanceNormalized();
    const Vector3 position = _controller.Position();
    // A negative product means that the point lies behind the bike. It moves on until it no longer
    // does, so progress never shrinks here. The minimum of half a metre keeps the loop advancing
    // even when the bike stands still.
    while (Dot(_progressPoint.Direction, _progressPoint.Position - position) < 0) {
        _progressDistance +=
            std::max(_controller.CurrentSpeed() * Engine::Time::PhysicsStep, ProbeDistance);
        _progressPoint = _path->GetRoutePoint(_progressDistance);
    }
    // Until the first crossing no pieces of a lap are timed. With a line of 4000 m and 3 laps, the
    // share goes from 0.329 at 3950 m to almost 0 at 4001 m, and that drop marks the crossing.
    if (!_hasCrossedStartLine) {
        // The share of the lap falls only where the line begins again.
        if (UnclampedProgressDistanceNormalized() >= before) return;
        _hasCrossedStartLine = true;
    }
    if (_isQualifying) TimeMicroSector();
}

void RacingVehicle::TimeMicroSector() {
    const auto lapsDone = static_cast<float>(CurrentLap() - 1);
    const auto laps = static_cast<float>(_session->TotalLaps);
    // The part of the present lap that is done: half of a race of 3 laps gives 1.5, and with one
    // lap behind him 0.5 remains.
    const float share = ProgressDistanceNormalized() * laps - lapsDone;
    // With 5 pieces to a sector and index 7, the threshold is 0.25 / 5 * 8 = 0.4 of the lap. One
    // call registers one piece at most.
    const float threshold = SectorShare / static_cast<float>(_microSectorPerSector) *
                            static_cast<float>(_currentMicroSectorIndex + 1);
    if (std::clamp(share, 0.0f, 1.0f) >= std::clamp(threshold, 0.0f, 1.0f))
        RegisterMicroSectorTime();
}

float RacingVehicle::ProgressDistanceNormalized() const {
    if (CurrentLap() < 1 || !_hasCrossedStartLine || !_path) return 0;
    const float length = _path->Length();
    // The first length of the line is the run up to the start, so it is taken off. At 6000 m on a
    // line of 4000 m with 3 laps, 2000 of 12000 m are done, about 0.17.
    const float covered = std::max(_progressDistance - length, 0.0f);
    const auto laps = static_cast<float>(_session->TotalLaps);
    return std::clamp(covered / (length * laps), 0.0f, 1.0f);
}

float RacingVehicle::UnclampedProgressDistanceNormalized() const {
    if (CurrentLap() < 1 || !_path) return 0;
    const float length = _path->Length();
    const auto laps = static_cast<float>(_session->TotalLaps);
    return std::clamp(std::fmod(_progressDistance, length) / length / laps, 0.0f, 1.0f);
}

void RacingVehicle::FollowClosestPath(bool excludesCurrent) {
    FollowPath(
        Zelvic::AIPath::GetClosestPath(_path.Get(), _controller.Position(), excludesCurrent));
}

void RacingVehicle::UpdateNewPath(std::string_view pathName) {
    if (Zelvic::AIPath* path = Zelvic::AIPath::GetPath(pathName)) FollowPath(path);
}

void RacingVehicle::FollowPath(Zelvic::AIPath* path) {
    if (!path) return;
    const float distance = Zelvic::AIPath::PathProgressDistance(path, _controller.Position());
    float covered = 0;
    // Between two lines around the whole track, the laps behind him still count.
    if (_path && _path->LoopedPath && path->LoopedPath && _path->Length() > 0 && path->Length() > 0)
        covered = path->Length() *
                  std::round(_progressDistance / _path->Length() - distance / path->Length());
    _path = path;
    _isPitLane = IsPitLane(path);
    _progressDistance = distance + covered;
    _progressPoint = path->GetRoutePoint(_progressDistance);
}

void RacingVehicle::StartRacing() {
    _hasStarted = true;
    _controller.Gearbox.AutomaticGearBox = true;
    _controlInput.EnableControls(true);
    OnVehicleStarted.Raise();
    // On a new start the old clock leaves the session before another takes its place, so he never
    // has two registered there.
    if (_timer) _session->Timers.UnregisterTimer(_timer);
    _timer = Engine::MakeShare<Race::RaceTimerData>();
    _session->Timers.RegisterTimer(_timer);
    OnStartedRace.Raise();
}

void RacingVehicle::StartQualifying(int microSectorPerSector) {
    _qualifyingResult = Engine::MakeShare<Race::QualifyingPilotResult>();
    // Pilot and participant type are taken as they are now, so they must be set before.
    _qualifyingResult->Pilot = Pilot;
    _qualifyingResult->ParticipantType = ParticipantType;
    _microSectorPerSector = microSectorPerSector;
    _isQualifying = true;
}

void RacingVehicle::RegisterMicroSectorTime() {
    if (!_qualifyingResult || CurrentLapTime() <= 0) return;
    // Stored before the signal, so that listeners find the time already there.
    _qualifyingResult->MicroSectorTimes.push_back(CurrentLapTime());
    OnMicroSectorFinished.Raise(_currentMicroSectorIndex);
    ++_currentMicroSectorIndex;
}

float RacingVehicle::GetMicroSectorTime(int index) const {
    return _qualifyingResult ? At(_qualifyingResult->MicroSectorTimes, index) : -1;
}

void RacingVehicle::RegisterCheckpointTime() {
    _checkpointTimes.push_back(TotalTime());
    OnCheckpointCrossed.Raise();
}

float RacingVehicle::GetCheckpointTime(int index) const {
    return At(_checkpointTimes, index);
}

void RacingVehicle::OnCompleteLap(float ago) {
    _nextCheckpointIndex = 0;
    // The clock closes the lap first, so listeners to OnLapCompleted already see the new state of
    // the timer.
    if (_timer) _timer->StoreAndResetTimer(_session->Timers.OnClocks(ago));
    _positionPerLap.push_back(_currentPosition);
    OnLapCompleted.Raise(*this);
    // Updated after the signal, so a listener can still compare with the former best. Without a
    // clock the best lap is 0, which must not become the record of the whole race.
    if (BestLapTime() > 0) _session->BestLapTime = std::min(BestLapTime(), _session->BestLapTime);
    if (IsFinished()) OnFinishRace();
}

void RacingVehicle::SetCurrentLap(int lap) {
    if (_timer) _timer->SetCurrentLap(lap);
}

void RacingVehicle::ResetCurrentLap() {
    SetCurrentLap(1);
    _nextCheckpointIndex = 0;
    _hasCrossedStartLine = false;
    // A place above 0 counts as finished, so it has to go before he can ride again.
    _raceResultPosition = 0;
}

void RacingVehicle::TakeGridPlace(int position) {
    _hasStarted = false;
    InitializeProgressDistance();
    ResetDNF();
    ResetCurrentLap();
    // Comes last, because UpdatePosition ignores a rider whose lap is past the last one, and
    // ResetCurrentLap has just put him back on lap 1.
    UpdatePosition(position);
}

void RacingVehicle::UpdatePosition(int newPosition) {
    if (CurrentLap() <= _session->TotalLaps) _currentPosition = newPosition;
}

bool RacingVehicle::IsAheadOf(const RacingVehicle& other) const {
    const auto stage = [](const RacingVehicle& vehicle) {
        // The fall is tested first, since IsFinished is also true for those who are out. Two equal
        // riders are not ahead of each other, as sorting requires.
        return vehicle.IsDNF() ? 2 : vehicle.IsFinished() ? 0 : 1;
    };
    if (stage(*this) != stage(other)) return stage(*this) < stage(other);
    if (stage(*this) == 1) return _progressDistance > other._progressDistance;
    return _raceResultPosition < other._raceResultPosition;
}

const RacingVehicle* RacingVehicle::NextAhead() const {
    // Places by lap times say nothing of who rides where.
    if (_session->Rules.IsTimedQualifying) return nullptr;
    const Race::RacingVehicles& order = *_session->Vehicles;
    if (_currentPosition < 2 || _currentPosition > std::ssize(order)) return nullptr;
    // Places count from 1 and the list from 0: for the third, index 1 holds the second.
    const RacingVehicle* const next = order[_currentPosition - 2].Get();
    // At the start they don't stand in race order yet.
    const bool isNext = next && next->_currentPosition == _currentPosition - 1;
    return isNext && !next->IsFinished() ? next : nullptr;
}

bool RacingVehicle::IsFinished() const {
    return _isDNF || _raceResultPosition > 0 || CurrentLap() > _session->TotalLaps;
}

void RacingVehicle::EndSession(int position) {
    _raceResultPosition = _currentPosition = position;
    if (_timer) _timer->StopTimer();
}

void RacingVehicle::ForceFinish(float totalTime) {
    // A rider who never started has no clock yet, but OnFinishRace reads the total from it.
    if (!_timer) _timer = Engine::MakeShare<Race::RaceTimerData>();
    _timer->ForceFinish(totalTime, _session->TotalLaps);
    OnFinishRace();
}

void RacingVehicle::OnFinishRace() {
    if (_isQualifying) {
        RegisterMicroSectorTime();
        // The largest float puts a rider who is out behind every real time.
        _qualifyingResult->TotalTime = _isDNF ? std::numeric_limits<float>::max() : TotalTime();
        _isQualifying = false;
    }
    _raceResultPosition = _currentPosition = FreePosition();
    // OnCompleteLap noted the place before it was final, so the last entry is replaced by the
    // result.
    if (!_isDNF && !_positionPerLap.empty()) _positionPerLap.back() = _raceResultPosition;
    if (_timer) _timer->StopTimer();
    OnFinishedRace.Raise();
    // Cleared after the signal, so its listeners can still read the checkpoint times.
    _checkpointTimes.clear();
}

// By the order over the line, from the front; by that of the falls, from behind.
int RacingVehicle::FreePosition() const {
    if (_session->Vehicles->empty()) return _currentPosition;

    int riders = 0;
    int before = 0;
    for (const Engine::Ref<RacingVehicle>& other : *_session->Vehicles) {
        ++riders;
        if (other.Get() != this && other->IsFinished() && other->_isDNF == _isDNF) ++before;
    }
    // With 10 riders, the fourth to finish gets 1 + 3 = 4, and the third to fall gets 10 - 2 = 8.
    // This relies on _isDNF being set before the call.
    return _isDNF ? riders - before : 1 + before;
}

void RacingVehicle::SetDNF() {
    const Race::RaceStage stage = _session->Stage();
    // Whoever has finished or is already out keeps his result, so a second fall changes nothing.
    if (IsFinished() || stage == Race::RaceStage::Other) return;

    // Set before OnFinishRace, which picks the total time and the place by it.
    _isDNF = true;
    OnFinishRace();
    OnDNFRace.Raise(*this);

    HideLater();
    if (stage == Race::RaceStage::Ridden)
        EventBus<Race::RacePIPCrashEvent>::Raise({&_controller.GetObject(), this});
}

void RacingVehicle::HideLater() {
    _hidingTimer = Engine::MakeShare<Timer::CountdownTimer>(*this, WreckVisibleTime);
    _hidingTimer->OnTimerStop.Add(*this, [this] { SetVisible(false); });
    _hidingTimer->Start();
}

void RacingVehicle::SetVisible(bool isVisible) {
    // Drops a pending countdown, so that a bike shown again doesn't vanish when the old time runs
    // out.
    if (_hidingTimer) _hidingTimer->Dispose();
    _hidingTimer = nullptr;
    if (VisibilitySwitch) VisibilitySwitch(isVisible);
}

void RacingVehicle::SetPause(bool isPaused) {
    if (_timer) isPaused ? _timer->StopTimer() : _timer->ActiveTimer();
    if (Zelvic::BikeController* bike = AsBike(_controller)) bike->SetPaused(isPaused);
}

void RacingVehicle::DebugCrashOut() {
    if (IsFinished()) return;
    if (Zelvic::BikeController* bike = AsBike(_controller)) {
        // A bike is only asked to crash here; for other vehicles the race ends at once.
        bike->RequestCrash();
    } else {
        SetDNF();
    }
}

void RacingVehicle::DebugForceLap(int lap) {
    // Only the lap number changes and the signal is raised: no time or place is stored, and the
    // finish isn't checked.
    SetCurrentLap(lap);
    OnLapCompleted.Raise(*this);
}

void RacingVehicle::Dispose() {
    OnVehicleStarted.RemoveAll();
    OnStartedRace.RemoveAll();
    OnLapCompleted.RemoveAll();
    OnFinishedRace.RemoveAll();
    OnDNFRace.RemoveAll();
    if (_hidingTimer) _hidingTimer->Dispose();
    _hidingTimer = nullptr;
    // The session may outlive this rider through its other owners, so his clock is taken out of
    // it.
    if (_timer) _session->Timers.UnregisterTimer(_timer);
}

}  // namespace Orvane::Vehicle

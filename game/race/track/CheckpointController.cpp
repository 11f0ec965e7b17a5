/*
 * Tracks how far each rider has come through the checkpoints and decides when laps and the race
 * are complete. OnStarted gathers the gates below its object in lap order and registers for
 * RaceStartedEvent, which opens the controller for triggers and fetches the positioning service.
 * CheckpointTriggered then compares the gate with the vehicle's next index, moves that index on
 * and, at the last gate, completes the lap. The player's passages also refresh the visuals and set
 * _lastPlayerCheckpoint, which decides at which gate passages are reported to the positioning
 * service.
 */
#include "game/race/track/CheckpointController.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/base/Log.h"
#include "engine/base/Time.h"
#include "engine/scene/Register.h"
#include "game/bike/vehicle/RaceSession.h"
#include "game/core/events/EventBus.h"
#include "game/core/service/ServiceLocator.h"
#include "game/race/events/RaceStartedEvent.h"

namespace Orvane::Race {

REGISTER_COMPONENT(CheckpointController);

namespace {

// He may have reached the gate at any moment of this physics step. Without it, laps that differ by
// less than a step would be equally long.
float SecondsSince(const Checkpoint& gate, const Vehicle::RacingVehicle& vehicle) {
    constexpr float Reach = 1.25f;  // m from its middle to that of a bike that touches it
    const Engine::Vector3 way = vehicle.Controller().Position() - gate.GetObject().Position();
    // Counts along the gate's forward direction, so a passage far to one side changes nothing. A
    // middle still 0.25 m before the gate gives -0.25 + 1.25 = 1 m since the first touch, and at a
    // speed of 50 that makes 0.02.
    const float beyond = Dot(way, gate.GetObject().Rotation() * Engine::Vector3::Forward) + Reach;
    // The floor of 1 keeps a bike that stands in the gate from causing a division by zero.
    const float speed = std::max(vehicle.Controller().CurrentSpeed(), 1.0f);
    return std::clamp(beyond / speed, 0.0f, Engine::Time::PhysicsStep);
}

}  // namespace

void CheckpointController::OnStarted() {
    for (Checkpoint* checkpoint : GetObject().GetAllBelow<Checkpoint>())
        _checkpoints.emplace_back(checkpoint);
    // Leaves before the registration below, so without checkpoints the start event has no effect
    // here.
    if (_checkpoints.empty()) return Engine::Log::Error("No _checkpoints found in the scene.");

    for (const Engine::Ref<Checkpoint>& checkpoint : _checkpoints)
        checkpoint->EnableVisualForPlayer(checkpoint == _checkpoints.front());
    EventBus<RaceStartedEvent>::Register(*this, [this] {
        if (!IsWorking()) return;
        StartRace();
        InitPositioningService();
    });
}

void CheckpointController::StartRace() {
    if (_checkpoints.empty())
        return Engine::Log::Error("Cannot start race: No _checkpoints available.");
    _raceStarted = true;
}

void CheckpointController::InitPositioningService() {
    _positioningService = Service::ServiceLocator::Current().Get<IRacePositioningService>();
}

void CheckpointController::CheckpointTriggered(Vehicle::RacingVehicle& vehicle,
                                               Checkpoint& checkpoint) {
    // StartRace sets this flag; a bike that touches a gate earlier makes no progress.
    if (!_raceStarted)
        return Engine::Log::Warning("Checkpoint triggered but the race has not started.");
    if (vehicle.IsFinished()) return;
    const int index = vehicle.NextCheckpointIndex();
    // An index out of bounds gives null here, which equals no gate, so it ends in this branch too.
    if (GetCheckpoint(index) != &checkpoint) {
        // The grid and the pits stand behind the finishing line: the first lap begins on the way.
        const bool isStart =
            index == 0 && vehicle.CurrentLap() <= 1 && &checkpoint == _checkpoints.back();
        if (!isStart) Engine::Log::Warning("Wrong checkpoint triggered.");
        return;
    }

    // Raised before the index moves on, so listeners still find the passed gate as the vehicle's
    // next one.
    OnCheckpointReached.Raise(vehicle, index);
    vehicle.RegisterCheckpointTime();
    vehicle.SetNextCheckpointIndex(index + 1);
    if (vehicle.IsPlayer) ShowToPlayer(vehicle, checkpoint, index);

    const int total = static_cast<int>(_checkpoints.size());
    const int last = _lastPlayerCheckpoint;
    // ShowToPlayer has just set this index if the player is the one passing, so his own passage
    // counts, and so do those of riders who follow through the same gate. The finishing line is
    // left out: with 5 checkpoints, 0 to 3 lead to an update and 4 does not.
    if (last >= 0 && last < total - 1 && _checkpoints[last] == &checkpoint && _positioningService)
        _positioningService->PointUpdate(last);

    if (index + 1 >= total) vehicle.OnCompleteLap(SecondsSince(checkpoint, vehicle));
    // Vehicles that had finished earlier returned at the top, so the signals below come in the
    // call in which the vehicle finishes.
    if (!vehicle.IsFinished()) return;
    OnVehicleFinishedRace.Raise(vehicle);
    if (vehicle.IsPlayer) OnRaceFinished.Raise();
}

void CheckpointController::ShowToPlayer(const Vehicle::RacingVehicle& player, Checkpoint& passed,
                                        int index) {
    // His other rider may still come to this one. After the last one, the first one is next again.
    const auto isNext = [&](std::size_t checkpoint) {
        return std::ranges::any_of(*player.Session().Vehicles, [&](const auto& rider) {
            // The modulo is needed because the lap is completed only after this method: with 5
            // checkpoints, passing index 4 leaves 5 as the next one, and 5 % 5 shows gate 0.
            return rider->IsPlayer && !rider->IsFinished() &&
                   rider->NextCheckpointIndex() % _checkpoints.size() == checkpoint;
        });
    };
    for (std::size_t i = 0; i < _checkpoints.size(); ++i)
        _checkpoints[i]->EnableVisualForPlayer(isNext(i));
    passed.OnPlayerEntered.Raise();
    _lastPlayerCheckpoint = index;
    passed.OnEnableFinishLine.Raise(player.CurrentLap() + 1, true);
}

Checkpoint* CheckpointController::GetCheckpoint(int index) const {
    if (index >= 0 && index < static_cast<int>(_checkpoints.size()))
        return _checkpoints[index].Get();
    Engine::Log::Error(fmt::format("Checkpoint index {} is out of bounds.", index));
    return nullptr;
}

// Does not wrap round: an index equal to the count, which CheckpointTriggered sets after the last
// gate, gives an error and null.
Checkpoint* CheckpointController::GetNextCheckpointForVehicle(
    const Vehicle::RacingVehicle& vehicle) const {
    const int index = vehicle.NextCheckpointIndex();
    if (index >= 0 && index < static_cast<int>(_checkpoints.size()))
        return _checkpoints[index].Get();
    Engine::Log::Error(fmt::format("Next checkpoint index {} is out of bounds.", index));
    return nullptr;
}

}  // namespace Orvane::Race

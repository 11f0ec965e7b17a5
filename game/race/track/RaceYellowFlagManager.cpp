/*
 * Keeps a yellow flag for each sector and the sector of each watched rider. Init must run after
 * the checkpoints have been collected, as it makes one sector with its own timer for each of them.
 * A rider who drops out starts the timer of his sector and turns it yellow, and the timer's stop
 * clears it again. Riders are held back or released in two ways: SetYellow reaches those already
 * in the sector, and OnCheckpointReached those who enter or leave it.
 */
#include "game/race/track/RaceYellowFlagManager.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/base/Log.h"
#include "engine/scene/Register.h"
#include "game/bike/ai/AIFollowSpline.h"
#include "game/bike/ai/AIOvertake.h"
#include "game/bike/ai/AISensor.h"
#include "game/bike/model/RacePaceVehicle.h"
#include "game/bike/vehicle/BikeControllerComponent.h"
#include "game/race/track/CheckpointController.h"

namespace Orvane::Race {

REGISTER_COMPONENT(RaceYellowFlagManager);

using Vehicle::RacingVehicle;

namespace {

/// Under a flag a rider keeps behind whoever is ahead, a little slower, and looks no further than
/// he has to.
void SetOvertakingAllowed(const RacingVehicle& vehicle, bool isAllowed) {
    // The cast is unchecked, so the vehicle's controller has to be a BikeControllerComponent.
    auto& bike = static_cast<Vehicle::BikeControllerComponent&>(vehicle.Controller());
    RacePaceStrategy& pace = bike.RacePaceVehicle().Strategy;
    // The strategy's previous mode is what gives the rider his own pace back when the flag goes.
    pace.SetMode(isAllowed ? pace.PreviousMode() : PaceMode::YellowFlag, true);
    bike.OvertakeControl().EnableControls(isAllowed);
    bike.Sensor().YellowFlagModifier = isAllowed ? 0 : -5;
    bike.Sensor().YellowFlagSensorLimiter = isAllowed ? 1 : 0;
    bike.FollowSpline().YellowFlagModifier = isAllowed ? 1 : 0;
    bike.FollowSpline().YellowFlagSpeedLimiter = isAllowed ? 1 : 0.99f;
}

bool IsUnderFlag(const RacingVehicle& vehicle) {
    auto& bike = static_cast<Vehicle::BikeControllerComponent&>(vehicle.Controller());
    return bike.RacePaceVehicle().Strategy.CurrentMode() == PaceMode::YellowFlag;
}

}  // namespace

void RaceYellowFlagManager::OnCreated() {
    // The signal may come before Init; OnCheckpointReached then finds no sectors and does nothing.
    CheckpointController::OnCheckpointReached.Add(*this,
                                                  &RaceYellowFlagManager::OnCheckpointReached);
}

void RaceYellowFlagManager::Init(const std::vector<Engine::Ref<RacingVehicle>>& vehicles) {
    for (const Engine::Ref<RacingVehicle>& vehicle : vehicles) {
        _watched.push_back({.Vehicle = vehicle});
        vehicle->OnDNFRace.Add(*this, &RaceYellowFlagManager::OnDNFRace);
    }
    const CheckpointController* const checkpoints = CheckpointController::Instance();
    // Without a controller or checkpoints there are no sectors, and no flag is ever shown.
    const int count = checkpoints ? static_cast<int>(checkpoints->Checkpoints().size()) : 0;
    for (int i = 0; i < count; ++i) {
        const auto timer =
            Engine::MakeShare<Timer::CountdownTimer>(*this, SectorYellowFlagDuration);
        timer->OnTimerStop.Add(*this, [this, i] { SetYellow(i, false); });
        _sectors.push_back({.Timer = timer});
    }
}

void RaceYellowFlagManager::OnDNFRace(RacingVehicle& vehicle) {
    const Watched* const watched = Find(vehicle);
    // A rider who drops out before his first checkpoint still has sector 0, so the flag comes out
    // there.
    if (!watched || !IsSector(watched->Sector)) return;
    Timer::CountdownTimer& timer = *_sectors[static_cast<std::size_t>(watched->Sector)].Timer;
    // Another one who drops out there keeps the flag out.
    if (timer.IsRunning()) {
        timer.Reset();
    } else {
        timer.Start();
    }
    SetYellow(watched->Sector, true);
}

// The sector must be a valid index, as it isn't checked here. A second rider who drops out raises
// the signal with true again, so listeners must bear repeats.
void RaceYellowFlagManager::SetYellow(int sector, bool isYellow) {
    _sectors[static_cast<std::size_t>(sector)].IsYellow = isYellow;
    Engine::Log::Info(fmt::format("[{}] OnSectorYellowFlag Index {} | Value {}", GetObject().Name(),
                                  sector, isYellow));
    OnSectorYellowFlag.Raise(sector, isYellow);
    for (const Watched& watched : _watched)
        if (watched.Vehicle && watched.Sector == sector)
            SetOvertakingAllowed(*watched.Vehicle, !isYellow);
}

// Passing a checkpoint leads into the sector after it: with 5 checkpoints, index 0 gives sector 1,
// and index 4 gives 5 % 5 = 0.
void RaceYellowFlagManager::OnCheckpointReached(RacingVehicle& vehicle, int checkpoint) {
    Watched* const watched = Find(vehicle);
    if (!watched || _sectors.empty()) return;
    // The last checkpoint is the line, where the first sector begins.
    const std::size_t sector = static_cast<std::size_t>(checkpoint + 1) % _sectors.size();
    watched->Sector = static_cast<int>(sector);
    const bool isYellow = _sectors[sector].IsYellow;
    // A rider without a flag who enters a clear sector is left alone, so his mode isn't replaced
    // by the previous one.
    if (isYellow || IsUnderFlag(vehicle)) SetOvertakingAllowed(vehicle, !isYellow);
}

// Compares addresses and gives null for a vehicle that Init wasn't given. The pointer holds until
// _watched grows, which happens in Init.
RaceYellowFlagManager::Watched* RaceYellowFlagManager::Find(const RacingVehicle& vehicle) {
    const auto found = std::ranges::find(
        _watched, &vehicle, [](const Watched& watched) { return watched.Vehicle.Get(); });
    return found == _watched.end() ? nullptr : &*found;
}

}  // namespace Orvane::Race

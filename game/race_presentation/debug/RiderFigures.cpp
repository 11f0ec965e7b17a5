/*
 * Writes the followed rider's figures into a label each frame. Most are read from the bike on the
 * spot, but braking, jumps and checkpoints arrive as events, so their last state is kept in
 * fields. When another bike is followed, the subscriptions move to it before the text is written.
 */
#include "game/race_presentation/debug/RiderFigures.h"

#include <fmt/format.h>

#include <limits>

#include "engine/scene/Register.h"
#include "game/bike/model/RaceCrashVehicle.h"
#include "game/bike/model/RacePaceVehicle.h"
#include "game/bike/model/RaceTires.h"
#include "game/race/RaceManager.h"
#include "game/race_presentation/cameras/RaceCameraController.h"

namespace Orvane::Race {

REGISTER_COMPONENT(RiderFigures);

namespace {

std::string InSeconds(float time) {
    const bool isKnown = time >= 0 && time < std::numeric_limits<float>::max();
    return isKnown ? fmt::format("{:.2f} s", time) : "-";
}

}  // namespace

void RiderFigures::OnFrame() {
    const auto* const camera = GetObject().GetAbove<RaceCameraController>();
    Vehicle::RacingVehicle* const followed = camera ? camera->FollowedVehicle() : nullptr;
    // The label is emptied, or the figures of the last rider would remain.
    if (!followed) return _text->SetText("");
    Vehicle::BikeControllerComponent& bike = RaceManager::BikeOf(*followed);
    // Compared by address, so it subscribes once for each change of bike and not in every frame.
    if (_bike != &bike) Follow(bike);
    const RaceTires& tires = bike.RaceTires();
    const float bestLap = followed->CurrentBestLapTime();
    _text->SetText(fmt::format(
        "risk {:.0f} %   sideways {:.1f} g   front {:.0f} %   rear {:.0f} %{}{}\n"
        "last checkpoint {}   best lap of all {}",
        bike.RacePaceVehicle().Risk.CurrentValueNormalized() * 100,
        bike.RaceCrashVehicle().GForceX(), tires.FrontTire.GetDurability() * 100,
        tires.RearTire.GetDurability() * 100, _isBraking ? "   brakes" : "",
        _isInAir ? "   in the air" : "", InSeconds(_checkpointTime), InSeconds(bestLap)));
}

void RiderFigures::Follow(Vehicle::BikeControllerComponent& bike) {
    // The old bike has to go first, or its events would go on changing the figures of the new one.
    for (Engine::Subscription* const old : {&_braking, &_jumping, &_passing})
        old->Remove();
    _bike = &bike;
    _isInAir = false;
    // Shown as a dash until he crosses a checkpoint while he is followed.
    _checkpointTime = -1;
    _braking = bike.BrakeLightAction.Add(*this, [this](bool isBraking) { _isBraking = isBraking; });
    _jumping =
        bike.OnGroundedStateChanged.Add(*this, [this](bool isGrounded) { _isInAir = !isGrounded; });
    Vehicle::RacingVehicle& rider = bike.RacingVehicle();
    _passing = rider.OnCheckpointCrossed.Add(*this, [this, &rider] {
        // The times end at the first negative one, and the last before it stays: 30.1, 61.5, -1
        // leaves 61.5.
        for (int i = 0; rider.GetCheckpointTime(i) >= 0; ++i)
            _checkpointTime = rider.GetCheckpointTime(i);
    });
}

}  // namespace Orvane::Race

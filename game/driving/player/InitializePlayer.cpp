/*
 * Ties a part of the player to a vehicle and keeps its references, its flag and its object's
 * active state in step.
 */
#include "game/driving/player/InitializePlayer.h"

#include "engine/base/Log.h"
#include "engine/scene/Object.h"

namespace Zelvic {

void InitializePlayer::OnStarted() {
    // An Initialize() made before the start wins over TargetVehicle.
    if (_isInitialized) return;
    if (TargetVehicle) {
        Initialize(TargetVehicle.Get());
    } else {
        GetObject().SetActive(false);
    }
}

bool InitializePlayer::Initialize(VehicleController* vehicle) {
    // Virtual, so a subclass lets go of the old vehicle before the new one is stored. It also
    // hides the object, hence SetActive(true) after it.
    if (_isInitialized) Uninitialize();
    GetObject().SetActive(true);
    _vehicle = vehicle;
    _car = dynamic_cast<CarController*>(vehicle);
    _isInitialized = vehicle != nullptr;
    if (!_isInitialized) Engine::Log::Error("Error initialize player: Car is null");
    return _isInitialized;
}

void InitializePlayer::Uninitialize() {
    _vehicle = nullptr;
    _car = nullptr;
    _isInitialized = false;
    GetObject().SetActive(false);
}

}  // namespace Zelvic

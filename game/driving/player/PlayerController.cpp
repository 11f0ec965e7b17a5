/*
 * Gives the player a vehicle and takes it away again, for himself and for the parts in
 * InitializeObjects. Initialize() lets the base class store the vehicle first, since later steps
 * read Car(). Uninitialize() goes the other way and does its work on the vehicle before the base
 * class clears it. EnterInCar() and ExitFromCar() wrap the two for a player who may get out.
 */
#include "game/driving/player/PlayerController.h"

#include "engine/device/Device.h"
#include "engine/scene/Register.h"
#include "game/driving/controllers/Settings.h"
#include "game/driving/effects/VehicleSFX.h"

namespace Zelvic {

REGISTER_COMPONENT(PlayerController);

PlayerController* PlayerController::GetOrCreatePlayerController() {
    if (_instance) return _instance.Get();
    const ResourcesSettings& resources = Settings::Shared().ResourcesSettings;
    const auto& player = Engine::Device::Current().IsMobile ? resources.MobilePlayerController
                                                            : resources.DesktopPlayerController;
    const auto original = Engine::Assets::Get<Engine::Template>(player.Address());
    // Null when the template can't be had, so callers have to check.
    return original ? original->Original().Copy().Get<PlayerController>() : nullptr;
}

void PlayerController::OnCreated() {
    InitializePlayer::OnCreated();
    _instance = this;
}

void PlayerController::OnDestroyed() {
    if (Vehicle()) Vehicle()->IsPlayerVehicle = false;
    InitializePlayer::OnDestroyed();
}

bool PlayerController::Initialize(VehicleController* vehicle) {
    // On a change of vehicles the base class calls this class's Uninitialize() first, which stops
    // the old car and clears its IsPlayerVehicle.
    if (!InitializePlayer::Initialize(vehicle)) {
        GetObject().Destroy();
        return false;
    }
    SetWorldPos(vehicle->GetObject());
    for (const Engine::Ref<InitializePlayer>& part : InitializeObjects)
        part->Initialize(vehicle);
    vehicle->IsPlayerVehicle = true;
    auto* sounds = vehicle->GetObject().GetBelow<VehicleSFX>();
    if (Car() && sounds && NeedAddAudioListenerToCar) sounds->AddAudioListener();
    return true;
}

void PlayerController::Uninitialize() {
    if (Car()) {
        auto* sounds = Car()->GetObject().GetBelow<VehicleSFX>();
        if (sounds && NeedAddAudioListenerToCar) sounds->RemoveAudioListener();
        Car()->StopEngine();
    }
    if (Vehicle()) Vehicle()->IsPlayerVehicle = false;
    InitializePlayer::Uninitialize();
    for (const Engine::Ref<InitializePlayer>& part : InitializeObjects)
        part->Uninitialize();
}

void PlayerController::SetWorldPos(const Engine::Object& place) {
    GetObject().SetPosition(place.Position());
    GetObject().SetRotation(place.Rotation());
}

void PlayerController::EnterInCar(VehicleController& vehicle) {
    // Stays false after a failed Initialize(), and ExitFromCar() then does nothing.
    CanExitFromCar = Initialize(&vehicle);
}

void PlayerController::ExitFromCar() {
    if (!CanExitFromCar) return;
    // Kept here because Uninitialize() clears Vehicle(), while the signal must still name the one
    // he left.
    const Engine::Ref<VehicleController> left = Vehicle();
    Uninitialize();
    OnExitAction.Raise(left.Get());
}

}  // namespace Zelvic

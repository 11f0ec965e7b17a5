/*
 * Walks the player about in first person and hands him over to a car and back. Each frame turns
 * head and camera, walks where the head points and shows the offers if CarAhead finds a car.
 * TryEnterCar gives the camera away, switches this object off and waits for the exit signal, on
 * which OnExitFromCar puts him back and fetches the camera.
 */
#include "game/proving_ground/walking/SimpleCharacterController.h"

#include "engine/audio/AudioListener.h"
#include "engine/base/Log.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/physics/RigidBody.h"
#include "engine/scene/Register.h"
#include "game/core/utils/MathExtensions.h"
#include "game/driving/controllers/Settings.h"
#include "game/driving/player/PlayerController.h"
#include "game/proving_ground/camera/CameraController.h"

namespace Zelvic {

REGISTER_COMPONENT(SimpleCharacterController);

using Engine::Quaternion;
using Engine::Vector3;

namespace {

constexpr float Reach = 2;          // m to a car that he can get into
constexpr float SteepestLook = 45;  // degrees up or down

}  // namespace

void SimpleCharacterController::OnStarted() {
    if (Input)
        Input->OnEnterInCar.Add(*this, &SimpleCharacterController::TryEnterCar);
    else
        Engine::Log::Error("Input for CharacterController is null");
    CameraParent->GetOrAdd<Engine::AudioListener>();
    TakeCamera();
}

void SimpleCharacterController::OnEnabled() {
    Component::OnEnabled();
    if (Input) Input->GetObject().SetActive(true);
}

void SimpleCharacterController::OnDisabled() {
    // With its object off, the input can't ask for a car during the drive.
    if (Input) Input->GetObject().SetActive(false);
    // TakeCamera sets the camera level again, and the stored angle has to agree with that.
    _cameraVerticalAngle = 0;
    Component::OnDisabled();
}

void SimpleCharacterController::TakeCamera() {
    if (!Camera) Camera = CameraController::FindMainCamera(*CameraParent);
    if (!Camera) return;
    Engine::Object& camera = Camera->GetObject();
    camera.SetParent(CameraParent.Get(), Engine::KeepPose::Local);
    // Together with the cleared rotation this puts the camera exactly where the head is.
    camera.SetLocalPosition({});
    camera.SetLocalRotation({});
}

void SimpleCharacterController::OnFrame() {
    if (!Input) return;
    const Engine::Vector2 look = Input->ViewInput();
    // The head turns only sideways and the camera below it takes the tilt, so looking up or down
    // doesn't change the walking direction.
    CameraParent->SetLocalRotation(Quaternion::AngleAxis(look.X, Vector3::Up) *
                                   CameraParent->LocalRotation());
    // The angle counts downwards, so looking up lowers it: 40 with a look.Y of -10 would be 50 and
    // stops at 45.
    _cameraVerticalAngle =
        Orvane::Utils::Clamp(_cameraVerticalAngle - look.Y, -SteepestLook, SteepestLook);
    if (Camera) Camera->GetObject().SetLocalRotation(Quaternion::Euler(_cameraVerticalAngle, 0, 0));

    const Engine::Vector2 move = Input->MoveInput();
    Body().Walk((CameraParent->Forward() * move.Y + CameraParent->Right() * move.X) * MaxSpeed);
    const bool canGetIn = CarAhead();
    for (const Engine::Ref<Engine::Object>& offer : GetInOffers)
        offer->SetActive(canGetIn);
}

CarController* SimpleCharacterController::CarAhead() const {
    if (!Camera) return nullptr;
    // Who stands at a door looks over the roof, and still means this car.
    const Engine::Object& eye = Camera->GetObject();
    // The first ray follows the camera with its tilt, the second starts lower, at his own
    // position, with the head's rotation alone.
    const Engine::Pose reaches[] = {{eye.Position(), eye.Rotation()},
                                    {GetObject().Position(), CameraParent->Rotation()}};
    for (const Engine::Pose& from : reaches) {
        Engine::RayHit hit;
        const Engine::Ray ray{.Origin = from.Position,
                              .Direction = from.Rotation * Vector3::Forward,
                              .Length = Reach,
                              .Ignored = GetObject().Get<Engine::RigidBody>()};
        if (!Engine::Physics::Raycast(ray, hit)) continue;
        // The collider may sit on a part below the car's object, hence the search upwards. A hit
        // on something else leaves the second ray its chance.
        if (auto* car = hit.Collider->GetObject().GetAbove<CarController>()) return car;
    }
    return nullptr;
}

void SimpleCharacterController::TryEnterCar() {
    CarController* car = CarAhead();
    PlayerController* player = car ? PlayerController::GetOrCreatePlayerController() : nullptr;
    // From here on Camera is set, because CarAhead finds no car without one.
    if (!player) return;
    // While he can still be seen: otherwise the car would get a second camera.
    if (auto* rig = player->GetObject().GetBelow<CameraController>(true)) rig->TakeCamera(*Camera);
    // Subscribed before the ride begins, and kept while this object is switched off.
    _driving = player->OnExitAction.Add(*this, &SimpleCharacterController::OnExitFromCar);
    GetObject().SetActive(false);
    player->EnterInCar(*car);
}

void SimpleCharacterController::OnExitFromCar(VehicleController* car) {
    // Each ride subscribes anew, so this subscription ends with its ride.
    _driving.Remove();
    // He is moved before he is switched on, so he doesn't show up at the old place. Without a car
    // he stays where he got in.
    if (car) StandBeside(*car);
    GetObject().SetActive(true);
    TakeCamera();
}

void SimpleCharacterController::StandBeside(const VehicleController& car) {
    const Engine::Object& place = car.GetObject();
    const Engine::Object* seat = car.FirstPersonCameraPos.Get();
    // A seat left of the car's middle puts him on the left; without a seat he stands on the right.
    const float side = seat && place.ToLocal(seat->Position()).X < 0 ? -1.0f : 1.0f;
    // A radius of 0.3 and a car 1.8 m wide make 1.2 m from the car's middle, so he just touches
    // its side.
    const float away = Body().Radius() + car.Bounds.Size().X / 2;
    GetObject().SetPosition(place.Position() + place.Right() * (away * side) +
                            Vector3::Up * (Body().Height() / 2));
    GetObject().SetRotation({});
    const Vector3 forward = place.Forward();
    // Without the height part the head stays level even if the car stands on a slope.
    CameraParent->SetLocalRotation(Quaternion::LookRotation({forward.X, 0, forward.Z}));
}

}  // namespace Zelvic
